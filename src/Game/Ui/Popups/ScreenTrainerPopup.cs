namespace Quennarvolt.Game.Ui.Popups;

/// <summary>A message or a question from the trainer.</summary>
public sealed class ScreenTrainerPopup : ScreenMessagePopupBase<ScreenTrainerPopup>;
