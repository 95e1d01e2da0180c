namespace Quennarvolt.Game.Ui.Popups;

/// <summary>Tells what is new in this version.</summary>
public sealed class ScreenUpdateLog : ScreenClosablePopup<ScreenUpdateLog>;
