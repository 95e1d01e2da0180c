namespace Quennarvolt.Game.Ui.Screens;

/// <summary>A popup from which rewards fly to the player's counters, which therefore stand before it.</summary>
public interface IRewardingPopup;
