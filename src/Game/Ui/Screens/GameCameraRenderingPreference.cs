namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Says whether the 3D view behind a screen is drawn. Popups leave it as it is.</summary>
public enum GameCameraRenderingPreference
{
    None,
    Enabled,
    Disabled,
}
