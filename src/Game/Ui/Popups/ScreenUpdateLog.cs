namespace Quennarvolt.Game.Ui.Popups;

/// <summary>What is new in this version.</summary>
public sealed class ScreenUpdateLog : ScreenClosablePopup<ScreenUpdateLog>;
