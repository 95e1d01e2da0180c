namespace Quennarvolt.Game.Ui.Screens;

/// <summary>A popup from which rewards fly to the player's counters. The counters are shown in front of it.</summary>
public interface IRewardingPopup;
