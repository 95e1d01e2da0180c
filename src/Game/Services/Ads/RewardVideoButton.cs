using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using AdPlacementId = Quennarvolt.Game.Services.Ads.AdMoments.AdPlacementId;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>Reports what the player did while a button that leads to a video was in sight.</summary>
public sealed class RewardVideoButton : Component
{
    private static readonly List<RewardVideoButton> _inSight = [];

    public AdPlacementId Placement;

    private ScreenBase? _screen;

    /// <summary>The latest thing that the player has done since the button came into sight.</summary>
    private (UserAction Kind, string? OtherId) _action;

    static RewardVideoButton() => StaticState.OnReset(_inSight.Clear);

    public static event Action<AdPlacementId>? Shown;

    public static event Action<AdPlacementId, UserAction, string?>? Gone;

    /// <summary>What the player did last while the button was in sight.</summary>
    public enum UserAction
    {
        None,
        Press,

        /// <summary>Pressed another button of the screen, whose name is reported, too.</summary>
        Other,
    }

    /// <summary>Counts the press. The first one of each button may be rewarded without a video.</summary>
    internal static bool TryUseFreePress(AdPlacementId placement)
    {
        foreach (var button in _inSight.FindAll(button => button.Placement == placement))
            button._action = (UserAction.Press, null);
        var count = Saved.Int($"RVABC_{placement}", ofDevice: true);
        count.Value++;
        return count.Value == 1 && AdData.Instance.IsFirstRewardFree;
    }

    protected override void OnEnabled()
    {
        (_screen, _action) = (ScreenOf(Object), default);
        _inSight.Add(this);
        ButtonEffects.Pressed += OnPressed;
        Shown.Raise(Placement);
    }

    protected override void OnDisabled()
    {
        ButtonEffects.Pressed -= OnPressed;
        _inSight.Remove(this);
        Gone.Raise(Placement, _action.Kind, _action.OtherId);
    }

    private static ScreenBase? ScreenOf(SceneObject part) => part.GetInParents<ScreenBase>(includeInactive: true);

    private void OnPressed(Button button)
    {
        if (button.Object != Object && ScreenOf(button.Object) == _screen)
            _action = (UserAction.Other, button.Object.Name);
    }
}
