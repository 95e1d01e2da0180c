namespace Quennarvolt.Game.Ui.Shell;

/// <summary>What is new in this version.</summary>
public sealed class ScreenUpdateLog : ScreenClosablePopup<ScreenUpdateLog>;
