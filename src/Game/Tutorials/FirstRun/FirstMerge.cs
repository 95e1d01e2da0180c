/*
 * Teaches buying and merging as one coroutine, Teach, which runs an optional comic and greeting
 * and then a loop that goes on until a merge is reported. Each round lets crates and merges
 * settle, then picks a purchase or the merge from the ships on the grid. Progress goes through
 * HighestCompletedStage, whose setter ignores lower values and saves higher ones, so a lesson
 * begun at an earlier stage takes nothing back. First only steers the greeting and the first
 * round.
 */
using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Tutorials.FirstRun.Welcome;

namespace Quennarvolt.Game.Tutorials.FirstRun;

/// <summary>
/// Lets the player buy two ships and merge them. Each step follows from what lies on the grid, so the lesson can begin at any
/// point.
/// </summary>
internal sealed class FirstMerge : Lesson
{
    private const float SecondsToLookAround = 1;
    private const float SecondsToLookAtIt = 2;

    /// <summary>The stage to begin with. Without one, that follows from how far the player has come.</summary>
    internal Stage? First { get; set; }

    protected override ScreenBase?[] RequiredScreens => [ScreenMainUI.Instance, ScreenShipReveal.Instance];

    private static MergeBoard Board => MergeBoard.Instance!;

    /// <summary>What the ships on the grid ask for next.</summary>
    private static Stage StageOfGrid =>
        Board.FindDuplicates(notMax: true).Length > 0 ? Stage.Merge
        : HasShip ? Stage.QuickBuy2
        : Stage.QuickBuy1;

    private static bool HasShip => Board.GetNthOccupiedMergeSlot(1) != null;

    protected override IEnumerator Teach()
    {
        if (First == Stage.IntroComic)
            yield return ScreenComicPopup.Tell(ComicStrip.FTUE_01, sound: SoundGroups.IntroComic);
        // First wins over saved progress: with First null and IntroComic completed, the next stage
        // is YsoltIntro, so the greeting plays; with First at QuickBuy1 it is skipped.
        if ((First ?? HighestCompletedStage + 1) <= Stage.YsoltIntro)
        {
            yield return Pause(SecondsToLookAround);
            yield return Say((ComicCharacter.YSOLT_LARGE_JUMPING, "FTUE05_SPEECH03"));
        }
        HighestCompletedStage = Stage.YsoltIntro;
        bool isMerged = false;
        // Subscribed before the first wait, so that a merge which happens during any pause still
        // ends the loop.
        MergeSlot.Merged += OnMerged;
        try
        {
            // The wanted stage counts for one round only. After that it is null and the grid
            // decides, so a purchase isn't repeated for its sake.
            for (var wanted = First; !isMerged; wanted = null)
            {
                if (Board.AreThereCratesOnGrid)
                    yield return WatchItComing();
                yield return Pause(HasShip ? SecondsToLookAtIt : SecondsToLookAround);
                // The player may have merged right before the lesson began.
                yield return WithoutTouches(WaitForMerges());
                if (isMerged)
                    break;
                // Only developers begin it on a grid where nothing can be bought or merged.
                if (!Board.IsThereFreeMergeSlot() && StageOfGrid != Stage.Merge)
                    yield break;
                // Both purchases need a free slot. A wanted Merge is left to the grid as well,
                // since it takes a pair: on an empty grid the round becomes BuyFirst.
                bool canBegin = wanted is Stage.QuickBuy1 or Stage.QuickBuy2 && Board.IsThereFreeMergeSlot();
                yield return (canBegin ? wanted : StageOfGrid) switch
                {
                    Stage.QuickBuy1 => BuyFirst(),
                    Stage.QuickBuy2 => BuyAnother(),
                    _ => Tell(ComicCharacter.YSOLT_SMALL_NEUTRAL, "FTUE05_SPEECH07", ShowMerge(() => isMerged)),
                };
            }
        }
        finally
        {
            // Runs after a merge and after the early exit above, so the static event doesn't hold
            // on to this run.
            MergeSlot.Merged -= OnMerged;
        }
        // Saved before the reveal and the last words, so quitting during them doesn't bring the
        // lesson back.
        HighestCompletedStage = Stage.Merge;
        // Touches are only held back until the reveal screen shows; the next wait leaves them on
        // and lasts until the ship is revealed and the hub is uncovered.
        yield return WithoutTouches(
            Wait.While(static () => KnownShips.ShipToReveal is not null && ScreenShipReveal.Instance is { IsShowing: false })
        );
        yield return Wait.For(static () => KnownShips.ShipToReveal is null && ScreenStack.IsHubUncovered);
        yield return Wait.Seconds(SecondsToLookAtIt);
        yield return Say((ComicCharacter.YSOLT_POSE_01, "FTUE05_SPEECH08"));

        void OnMerged(MergeSlot slot) => isMerged = true;
    }

    private IEnumerator BuyFirst()
    {
        yield return Buy("FTUE05_SPEECH04");
        HighestCompletedStage = Stage.QuickBuy1;
        yield return WatchItComing();
        yield return Pause(SecondsToLookAtIt);
        yield return WithTrackInSight(Say((ComicCharacter.YSOLT_POSE_01, "FTUE05_SPEECH05")));
    }

    private IEnumerator BuyAnother()
    {
        yield return WithTrackInSight(Buy("FTUE05_SPEECH06"));
        HighestCompletedStage = Stage.QuickBuy2;
    }

    /// <summary>Lets the player buy a ship. Missing coins are a present.</summary>
    private IEnumerator Buy(string text)
    {
        // With a price of 100 and 30 coins, 70 are added; with 150 coins the result is -50 and
        // nothing is.
        double missing = KnownShips.GetShipPurchaseCost(KnownShips.GetQuickBuyShip(Board.ShipClassForCurrentGrid)) - Wallet.Coins;
        if (missing > 0)
            Wallet.CurrencyAdd(missing, CurrencyUnit.CREDIT, Wallet.CurrencySource.FTUE);
        bool isBought = false;
        var panel = ScreenLayerNavigationPanel.Instance!;
        panel.QuickBuyWasPressed += OnBought;
        try
        {
            // The press handler sets isBought, and the pointing reads it through the lambda to
            // learn that the purchase is done.
            var press = PointAt(() => panel.BuyShipButton, () => isBought, Tight);
            yield return Tell(ComicCharacter.YSOLT_POSE_01, text, Pulsing(panel.BuyShipButton, press));
        }
        finally
        {
            panel.QuickBuyWasPressed -= OnBought;
        }

        void OnBought() => isBought = true;
    }

    private IEnumerator WatchItComing() => WithoutTouches(Wait.While(static () => Board.AreThereCratesOnGrid));
}
