namespace Quennarvolt.Game.Ui.Screens;

/// <summary>The sounds of the interface, with the names of their sound groups.</summary>
public enum GuiSounds
{
    GUI_FORWARD,
    GUI_BACK,
    GUI_CONFIRM,
    GUI_DECLINE,
    GUI_COLLECTLOOT,
    GUI_EARNCOIN,
    GUI_EARNPART,
    GUI_EARNGEM,
}
