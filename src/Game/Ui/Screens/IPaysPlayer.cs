namespace Quennarvolt.Game.Ui.Screens;

/// <summary>A popup whose coins and gems the player sees arrive: what the player has stays in front of it.</summary>
public interface IPaysPlayer;
