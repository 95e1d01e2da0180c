using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Bars;

/// <summary>A tab of the navigation bar. Until the pilot has the rank for it, it shows a padlock with that rank.</summary>
public sealed class NavigationTab : Component
{
    private const float LockedAlpha = 0.4f;

    public Feature Feature;

    /// <summary>Null for the home tab, which is only the place of the large buttons and has neither word nor icon nor padlock.</summary>
    public Label? Text;
    public IconMark? Icon;
    public UILockOverlay? Padlock;

    /// <summary>Tells players who press the padlock what it waits for.</summary>
    public BriefSign? Tip;
    public Color ActiveColor;
    public Color InactiveColor;

    /// <summary>Null until the tab was shown for the first time.</summary>
    private (bool IsActive, bool IsUnlocked)? _shown;

    public void Refresh(bool isActive)
    {
        bool isUnlocked = Features.IsOpen(Feature);
        if (_shown == (isActive, isUnlocked))
            return;
        _shown = (isActive, isUnlocked);
        if (!Icon)
            return;
        var color = (isActive ? ActiveColor : InactiveColor).WithAlpha(isUnlocked ? 1 : LockedAlpha);
        Text!.Color = Icon.Color = color;
        Icon.Object.SetActive(isUnlocked);
        Padlock!.Object.SetActive(!isUnlocked);
        Get<Button>()!.IsInteractable = isUnlocked;
    }

    protected override void OnCreated()
    {
        if (Get<ButtonEffects>() is { } effects)
            effects.Refused += ShowTip;
    }

    private void ShowTip()
    {
        if (Features.Exists(Feature))
            Tip.OrNone()?.Say(PilotRankText.Describe("UI.RACE.NEED_RANK", Feature));
    }

    public void ShowRank() => Padlock.OrNone()?.SetFeatureRankText(Feature);
}
