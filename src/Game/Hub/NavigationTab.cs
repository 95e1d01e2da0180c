using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>A tab of the navigation bar. Until the pilot has the rank for it, it shows a padlock with that rank.</summary>
public sealed class NavigationTab : Component
{
    private const float LockedAlpha = 0.4f;

    public eFeature Feature;

    /// <summary>The name of the screen that it opens.</summary>
    public string Screen = "";
    public IconMark Icon = null!;
    public Label Text = null!;
    public InterfaceRect Padlock = null!;
    public Label PadlockLevel = null!;
    public Color ActiveColour;
    public Color InactiveColour;

    /// <summary>None until it was shown for the first time.</summary>
    private (bool IsActive, bool IsUnlocked)? _shown;

    public void Refresh(bool isActive)
    {
        bool isUnlocked = ControllerProgression.IsFeatureUnlocked(Feature) && Facades<ScreenFacade>.Instance.OrNone()?.FindScreen(Screen) != null;
        if (_shown == (isActive, isUnlocked))
            return;
        _shown = (isActive, isUnlocked);
        var colour = (isActive ? ActiveColour : InactiveColour).WithAlpha(isUnlocked ? 1 : LockedAlpha);
        Icon.Color = Text.Color = colour;
        Icon.Object.SetActive(isUnlocked);
        Padlock.Object.SetActive(!isUnlocked);
        PadlockLevel.Text = GlobalDefines.LevelToFormattedString(GameData._pInstance._pLevelData.GetMinPlayerLevelForFeature(Feature));
        if (Get<Button>() is { } button)
            button.IsInteractable = isUnlocked;
    }
}
