using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tutorials.Hints;

/// <summary>
/// Who has done nothing on the hub for a while, or tries to buy a ship in vain, sees a hand that shows what could be done next,
/// with rests, until the next touch.
/// </summary>
public sealed class ControllerDynamicTutorials : Component
{
    private const float SecondsOfShowing = 6.5f;
    private const float SecondsOfRest = 6;

    private float _idleSeconds;
    private (Transform? From, Transform? To) _shown;

    /// <summary>At the printers all ways lead back there, as if they were the hub.</summary>
    private static bool IsHubOnTop => ScreenHelper.HudOnTop && ScreenMainUI.Instance is { IsShowing: true };

    protected override void OnCreated() => ScreenLayerNavigationPanel.QuickBuyRefused += ShowSoon;

    protected override void OnDestroyed() => ScreenLayerNavigationPanel.QuickBuyRefused -= ShowSoon;

    protected override void OnUpdate()
    {
        _idleSeconds = Pointer.IsHeld || !IsHubOnTop ? 0 : _idleSeconds + Clock.UnscaledDelta;
        float waited = _idleSeconds - GameData.Instance.DynamicTutorialWaitTime;
        bool isTime = waited > 0 && waited % (SecondsOfShowing + SecondsOfRest) < SecondsOfShowing && !HubMoments.HasToMakeRoom(HubMoment.IdleHint);
        var hint = isTime ? FindHint() : default;
        if (hint != _shown)
            Show(hint);
    }

    private void ShowSoon() => _idleSeconds = GameData.Instance.DynamicTutorialWaitTime;

    /// <summary>A ship that could fly, a pair that could be merged, or a ship that the player could buy.</summary>
    private static (Transform? From, Transform? To) FindHint()
    {
        if (MergeManager.Instance.OrNone() is not { IsAGridLoaded: true } grid)
            return default;
        if (!GameData.Instance.AutoDeploy && !grid.AreMaxShipsInPlay() && grid.SlotsNotInPlay().MaxBy(static slot => slot.MergeableObject!.ItemId).OrNone() is { } resting)
            return (resting.Transform, GameSlot.Place);
        if (grid.FindDuplicates(notMax: true) is [var one, var other])
            return (one.Transform, other.Transform);
        return ScreenLayerNavigationPanel.Instance is { BtnQuickBuy: { CanBeUsed: true } buy } ? (buy.Transform, null) : default;
    }

    /// <summary>As a layer of the hub, which stays the player's meanwhile.</summary>
    private void Show((Transform? From, Transform? To) hint)
    {
        _shown = hint;
        if (hint.From == null)
        {
            ScreenMainUI.Instance.OrNone()?.RemoveLayer(ScreenLayerTutorialHand.Instance);
            ScreenLayerTutorialHand.Withdraw(this);
            return;
        }
        ScreenMainUI.Instance!.AddLayer(ScreenLayerTutorialHand.Instance);
        if (hint.To == null)
            ScreenLayerTutorialHand.DoTapAnim(this, hint.From);
        else
            ScreenLayerTutorialHand.DoDragAnim(this, hint.From, hint.To);
    }
}
