using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tutorials.Hints;

/// <summary>
/// Shows a hand that points at something useful when the player has done nothing on the hub for a while, or couldn't buy a ship. It
/// goes with the next touch or key, or when something else has become more useful. The first time that the grid is full and nothing on it can
/// be merged, the trainer explains what to do.
/// </summary>
public sealed class IdleHints : Component
{
    private static readonly Saved<bool> _knowsScrap = Saved.Bool("CDT_KNOWS_SCRAP");

    private float _idleSeconds;

    /// <summary>Whether the player couldn't buy a ship for lack of room, and is to see at once how to make some.</summary>
    private bool _isRoomWanted;

    private Hint _shown;

    static IdleHints() => StaticState.OnReset(static () => IsOn = true);

    private enum HintKind
    {
        None,
        Deploy,
        Merge,
        Buy,
        MakeRoom,
    }

    /// <summary>Developers can switch the hints off.</summary>
    public static bool IsOn { get; set; } = true;

    private static MergeSlot? ShipInTheWay => MergeBoard.Instance is { IsAGridLoaded: true } board ? board.FindShipInTheWay() : null;

    protected override void OnCreated()
    {
        ScreenLayerNavigationPanel.QuickBuyRefused += ShowSoon;
        HubMoments.Add(HubMoment.FullGrid, static () => !_knowsScrap.Value && ShipInTheWay != null, SpeakOfScrap);
    }

    protected override void OnDestroyed() => ScreenLayerNavigationPanel.QuickBuyRefused -= ShowSoon;

    /// <summary>Looks for the best hint again after each further wait. A hint of the same kind stays as it is.</summary>
    protected override void OnUpdate()
    {
        bool isPlayerActive = Pointer.IsHeld || LastInput.IsNew;
        _isRoomWanted &= !(isPlayerActive && ScreenStack.IsHubUncovered);
        float wait = GameData.Instance.DynamicTutorialWaitTime;
        if (!IsOn || isPlayerActive || !ScreenStack.IsHubUncovered || HubMoments.HasToMakeRoom(HubMoment.IdleHint))
        {
            _idleSeconds = _isRoomWanted ? wait : 0;
            Show(default);
            return;
        }
        _idleSeconds += Clock.UnscaledDelta;
        if (_idleSeconds <= wait)
            return;
        _idleSeconds = 0;
        if (FindHint() is { Kind: not HintKind.None } hint && hint.Kind != _shown.Kind)
            Show(hint);
    }

    private void ShowSoon()
    {
        _isRoomWanted = true;
        _idleSeconds = GameData.Instance.DynamicTutorialWaitTime;
    }

    /// <summary>
    /// Explains how to throw ships away, once. If another track still has a better ship to build, the trainer mentions that, too.
    /// </summary>
    private void SpeakOfScrap()
    {
        _knowsScrap.Value = true;
        var scrap = new CharacterPopupData.ComicNode(ComicCharacter.YSOLT_POSE_02, "TEXT_FULL_GRID");
        var tracks = new CharacterPopupData.ComicNode(ComicCharacter.YSOLT_POSE_05, "TEXT_FULL_GRID_TRACKS");
        ScreenCharacterPopup.ShowYsoltBefore(
            ShipInTheWay!.Transform.Parent,
            GameData.Instance.TrackData.Tracks.Any(HasMoreToBuild) ? [scrap, tracks] : [scrap]
        );
        ShowSoon();
    }

    private static bool HasMoreToBuild(Track track) =>
        track.Id != MergeBoard.Instance!.CurrentlyLoadedGrid
        && OpenTracks.IsTrackOpen(track.Id)
        && !KnownShips.IsUnlocked(track.LastShip.ItemId);

    /// <summary>
    /// Finds something useful to do: let a ship fly, merge a pair, or buy a ship. Throwing one away is only suggested to players
    /// who want room for another.
    /// </summary>
    private Hint FindHint()
    {
        if (MergeBoard.Instance is not { IsAGridLoaded: true } board)
            return default;
        if (!board.AreMaxShipsInPlay() && board.SlotsNotInPlay().MaxBy(static slot => slot.MergeableObject!.ItemId).OrNone() is { } resting)
            return new(HintKind.Deploy, resting.Transform, GameSlot.DropArea);
        if (board.FindDuplicates(notMax: true) is [var one, var other])
            return new(HintKind.Merge, one.Transform, other.Transform);
        if (ScreenLayerNavigationPanel.Instance is not { } bar)
            return default;
        if (_isRoomWanted && board.FindShipInTheWay().OrNone() is { } slot)
            return new(HintKind.MakeRoom, slot.Transform, bar.TrashButton.Transform);
        return CanBuySomethingNew(board) && bar.BuyShipButton.CanBeUsed ? new(HintKind.Buy, bar.BuyShipButton.Transform, null) : default;
    }

    /// <summary>Whether the ship for sale isn't flying already. Players who have it on the track don't need another one just now.</summary>
    private static bool CanBuySomethingNew(MergeBoard board) =>
        !board.IsShipInPlay(KnownShips.GetQuickBuyShip(board.ShipClassForCurrentGrid).ItemId);

    /// <summary>Shows the hand as a layer of the hub, which can be used meanwhile.</summary>
    private void Show(in Hint hint)
    {
        if (hint.Kind == _shown.Kind)
            return;
        _shown = hint;
        if (hint.From == null)
        {
            ScreenMainUI.Instance?.RemoveLayer(ScreenLayerTutorialHand.Instance);
            ScreenLayerTutorialHand.Withdraw(this);
            return;
        }
        ScreenMainUI.Instance!.AddLayer(ScreenLayerTutorialHand.Instance);
        if (hint.To == null)
            ScreenLayerTutorialHand.DoTapAnim(this, hint.From);
        else
            ScreenLayerTutorialHand.DoDragAnim(this, hint.From, hint.To);
    }

    /// <param name="To">Where the hand drags something; null if it only taps.</param>
    private readonly record struct Hint(HintKind Kind, Transform? From, Transform? To);
}
