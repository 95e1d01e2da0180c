namespace Quennarvolt.Game.Ui.Popups;

/// <summary>Tells what the keys of the keyboard do.</summary>
public sealed class ScreenKeys : ScreenClosablePopup<ScreenKeys>;
