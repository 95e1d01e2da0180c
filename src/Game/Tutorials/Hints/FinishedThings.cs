using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tutorials.Hints;

/// <summary>What a player can finish for good. The trainer has a word for each, once.</summary>
internal static class FinishedThings
{
    private const double SecondsBetweenLooks = 1;

    private static readonly (Func<bool> IsFinished, string[] Words)[] _all =
    [
        (static () => HasAllCards, ["TEXT_ALL_CARDS"]),
        (static () => IsGridFullOfLastShips, ["TEXT_BEST_GRID"]),
        (static () => HasAll, ["TEXT_ALL_DONE", "TEXT_ALL_DONE_2"]),
    ];

    /// <summary>A bit for each thing of which the trainer has spoken.</summary>
    private static readonly Saved<int> _told = Saved.Int("CMP_FINISHED");

    private static double _nextLook;

    /// <summary>Index of what was finished, and not yet spoken of; below 0 for nothing.</summary>
    private static int _untold = -1;

    static FinishedThings() => StaticState.OnReset(static () => (_nextLook, _untold) = (0, -1));

    private static bool HasAllCards => CollectedCards.UnlockedCount >= CollectedCards.TotalCards;

    private static Ship LastShip => GameData.Instance.ShipData.Ships[^1];

    private static bool IsGridFullOfLastShips =>
        MergeBoard.Instance is { IsAGridLoaded: true } board
        && Array.TrueForAll(board.MergeSlots, static slot => slot.MergeableObject == LastShip);

    private static bool HasAll =>
        PilotProgress.HasHighestRank
        && HasAllCards
        && KnownShips.IsUnlocked(LastShip.ItemId)
        && CupProgress.GetNormalizedChampionshipCompletion() >= 1;

    /// <summary>Can be asked in each frame: it looks once a second.</summary>
    public static bool IsAnyUntold()
    {
        if (Clock.UnscaledTime >= _nextLook)
        {
            _nextLook = Clock.UnscaledTime + SecondsBetweenLooks;
            _untold = Enumerable.Range(0, _all.Length).FirstOrDefault(static thing => !IsTold(thing) && _all[thing].IsFinished(), -1);
        }
        return _untold >= 0;
    }

    public static void Tell()
    {
        _told.Value |= 1 << _untold;
        var lines = _all[_untold].Words.Select(static words => new CharacterPopupData.ComicNode(ComicCharacter.YSOLT_POSE_05, words));
        _untold = -1;
        ScreenCharacterPopup.ShowYsolt(tapToContinue: true, [.. lines]);
    }

    private static bool IsTold(int thing) => (_told.Value & (1 << thing)) != 0;
}
