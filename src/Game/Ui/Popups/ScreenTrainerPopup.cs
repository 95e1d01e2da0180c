namespace Quennarvolt.Game.Ui.Popups;

/// <summary>The trainer herself asks, or says something that wants an answer.</summary>
public sealed class ScreenTrainerPopup : ScreenMessagePopupBase<ScreenTrainerPopup>;
