using GameDefines;
using Quennarvolt.Game.Data;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>A tab of the navigation bar. Until the pilot has the rank for it, it shows a padlock with that rank.</summary>
public sealed class NavigationTab : Component
{
    private const float LockedAlpha = 0.4f;

    public FeatureScreen Opens;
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
        bool isUnlocked = Opens.IsOpen;
        if (_shown == (isActive, isUnlocked))
            return;
        _shown = (isActive, isUnlocked);
        var colour = (isActive ? ActiveColour : InactiveColour).WithAlpha(isUnlocked ? 1 : LockedAlpha);
        Icon.Color = Text.Color = colour;
        Icon.Object.SetActive(isUnlocked);
        Padlock.Object.SetActive(!isUnlocked);
        if (Get<Button>() is { } button)
            button.IsInteractable = isUnlocked;
    }

    /// <summary>No rank opens what doesn't exist.</summary>
    public void ShowRank() =>
        PadlockLevel.Text = Opens.Exists
            ? GlobalDefines.LevelToFormattedString(GameData._pInstance._pLevelData.GetMinPlayerLevelForFeature(Opens.Feature))
            : "";
}
