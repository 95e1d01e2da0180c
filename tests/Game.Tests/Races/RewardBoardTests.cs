/*
 * Plays the board on which the player turns over reward cards after a race, and checks that
 * nothing earned is lost, given twice or taken for free. Most tests start on the hub, earn picks
 * with Earn, wait for the board with WaitForCards and then tap cards as a player would. Restarting
 * the host, or opening a copy of its data in a second one, shows what has really been saved. A few
 * tests ask RewardPicks or RewardDeal directly, without the board.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;

namespace Quennarvolt.Game.Tests.Races;

public sealed class RewardBoardTests : IDisposable
{
    /// <summary>
    /// Not readonly, because one test replaces it by a second host that runs on copied data.
    /// Dispose then deals with the host that is current.
    /// </summary>
    private HeadlessHost _host = new(GameContent.Register);
    /// <summary>
    /// Set only by the test of the killed game. The folder is deleted after the host that runs on
    /// it has been disposed.
    /// </summary>
    private string? _folder;

    /// <summary>
    /// Looked up at each use, so that no test holds on to a board from before a restart.
    /// </summary>
    private static ScreenRewardBoard Board => ScreenRewardBoard.Instance!;

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
        if (_folder is not null)
            Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void Cards_wait_for_the_player_while_the_game_is_closed_and_one_that_was_turned_over_is_the_players()
    {
        _host.StartOnHub();
        Earn(true, true);
        ComeBack();
        WaitForCards();
        ComeBack();
        WaitForCards();
        // The card is turned over but not collected before the game restarts. Its weapon must be
        // there all the same, and one pick must be gone: two stars make four picks where there are
        // no ads, so three are left.
        _host.Tap("Card 2");
        ComeBack();
        Assert.Equal(1, OwnedWeapons.GetNumOwnedWeapons());

        WaitForCards();
        double before = Wealth();
        Assert.Equal(3, RewardPicks.Left);
        // Starts at card 5 and moves on by one each time, since a card that lies open can't be
        // picked again. With three picks left it takes cards 5, 6 and 7.
        for (int card = 5; RewardPicks.AreWaiting; card++)
            PickAndCollect(card);
        Assert.True(Wealth() > before);
        int weapons = OwnedWeapons.GetNumOwnedWeapons();
        // With no picks left, one more restart must neither bring the board back nor book a reward
        // again.
        ComeBack();
        _host.Advance(5);
        Assert.True(ScreenStack.IsHubUncovered);
        Assert.Equal(weapons, OwnedWeapons.GetNumOwnedWeapons());

        void ComeBack()
        {
            _host.Restart();
            _host.StartOnHub();
        }
    }

    [Fact]
    public void What_was_taken_before_the_game_was_killed_lies_open_and_cannot_be_taken_again()
    {
        _host.StartOnHub();
        Earn(true, true, true);
        WaitForCards();
        PickAndCollect();
        _host.Tap("Card 2");
        _host.Frame();
        var taken = RewardPicks.Taken;
        // Copied while the game is still running, so that nothing it writes when disposed gets
        // into the copy. That is what makes it a killed game and not one that was closed.
        _folder = KilledGame.CopyDataOf(_host);
        _host.Dispose();
        _host = new HeadlessHost(GameContent.Register, _folder);
        _host.StartOnHub();
        WaitForCards();
        Assert.Equal(
            taken,
            Board.Cards.Where(static card => card.IsOpen).OrderBy(static card => card.Number).Select(static card => card.Reward)
        );
        // Three stars make six picks here. One card was collected and one only turned over, and
        // both count as taken, which leaves four.
        Assert.Equal((2, 4), (taken.Length, RewardPicks.Left));
        Assert.DoesNotContain(Board.Cards, static card => card.IsOpen && card.Button.IsInteractable);
    }

    [Fact]
    public void Nobody_misses_the_faces_of_the_cards_before_they_are_mixed()
    {
        _host.StartOnHub();
        Earn(true);
        Assert.True(_host.AdvanceUntil(static () => Board.IsShowing));
        // The first key press may hurry the board along until the faces show. The second comes
        // while they are open and must not shorten their time: they still have to lie open 0.8 s
        // later.
        _host.Press(Key.Space);
        Assert.True(_host.AdvanceUntil(AreOpen, 4));
        _host.Press(Key.Space);
        _host.Advance(0.8);
        Assert.True(AreOpen());

        static bool AreOpen() => Array.TrueForAll(Board.Cards, static card => card.IsOpen);
    }

    [Fact]
    public void Where_there_are_no_ads_the_player_picks_twice_as_many_cards_at_once()
    {
        _host.StartOnHub();
        Earn(true);
        WaitForCards();
        Assert.Equal(2, RewardPicks.Left);
        PickAndCollect();
        PickAndCollect(card: 6);
        Assert.True(_host.AdvanceUntil(static () => ScreenStack.IsHubUncovered, 4));
    }

    /// <param name="hasAds">With ads, the player has to watch a video for them. Otherwise a purchase has removed the ads.</param>
    [Theory, InlineData(true), InlineData(false)]
    public void Who_would_like_more_gets_as_many_picks_again_but_only_once(bool hasAds)
    {
        // Decided before the hub starts. Both ways lead to the same offer, but only with ads does
        // a video come between the answer and the new cards.
        if (hasAds)
            AdSystems.Connect(new AdNetwork(new TestAds()));
        else
            AdSystems.HaveAdsBeenRemoved = true;
        _host.StartOnHub();
        Earn(true);
        WaitForCards();
        PickAndCollect();
        _host.Advance(2);
        _host.Tap("Yes");
        if (hasAds)
        {
            _host.Advance(7);
            _host.Tap("ScreenFakeAd/Close");
        }
        WaitForCards();
        // One star gives one pick, which is used up before the offer, and accepting adds one more.
        // After that the hub must appear without a second offer.
        Assert.Equal(1, RewardPicks.Left);

        PickAndCollect();
        Assert.True(_host.AdvanceUntil(static () => ScreenStack.IsHubUncovered));
    }

    [Fact]
    public void Who_may_pick_more_than_there_are_cards_gets_new_ones()
    {
        _host.StartOnHub();
        // One star more than there are cards. Declining the bonus keeps the picks from being
        // doubled, so that after a full board exactly one is left for the new cards.
        Earn([.. Enumerable.Repeat(true, Board.Cards.Length + 1)]);
        RewardPicks.DeclineBonus();
        WaitForCards();
        for (int card = 1; card <= Board.Cards.Length; card++)
            PickAndCollect(card);
        WaitForCards();
        PickAndCollect();
        Assert.False(RewardPicks.AreWaiting);
    }

    [Fact]
    public void Whatever_lies_under_a_card_has_a_name_and_can_be_given()
    {
        var kinds = new HashSet<RewardKind>();
        // What lies under the cards is drawn by chance, so 1500 cards are looked at to meet as
        // many kinds as possible. The checks below cover the kinds that turned up.
        for (int board = 0; board < 100; board++)
        {
            var deal = new RewardDeal(cards: 15);
            for (int card = 0; card < 15; card++)
            {
                Assert.DoesNotContain('.', PrizeLooks.NameOf(deal[card] with { Amount = 1 }));
                kinds.Add(deal[card].Kind);
            }
        }
        foreach (var kind in (RewardKind[])[RewardKind.Coins, RewardKind.Gems, RewardKind.Shards, .. RewardKind.PrinterKeys[..2]])
            Assert.Contains(kind, kinds);
        foreach (var kind in kinds)
        {
            // Each kind is given singly and has to raise the sum. A new kind of reward therefore
            // has to be added to Wealth too, or this fails although it was booked.
            double before = Wealth();
            Rewards.Give(kind, 1, RewardSource.REWARD_BOARD, default);
            Assert.True(Wealth() > before, $"{kind} was not booked, or {nameof(Wealth)} doesn't count it");
        }
        foreach (var kind in kinds)
            Rewards.Promise(new(kind, 1), RewardSource.REWARD_BOARD);
        // Wealth is read after the promises were made, and one is added for each kind. The test
        // thus expects the promises to be booked by the restart and the return to the hub, not
        // before.
        double promised = Wealth() + kinds.Count;
        _host.Restart();
        _host.StartOnHub();
        Assert.True(Wealth() >= promised, "Something was lost that had been seen under a card");
    }

    [Fact]
    public void Cards_that_the_last_race_has_left_are_added_to_those_of_the_next()
    {
        Earn(true, true, false);
        RewardPicks.Take();
        Earn(true, true, true);
        // Two stars less the pick taken leave 1, and three stars are added to it, so 4 are left.
        // Earned tells of the last race alone.
        Assert.Equal((1 + 3, 3), (RewardPicks.Left, RewardPicks.Earned));
    }

    [Fact]
    public void Coins_lie_under_a_weapons_card_once_the_armoury_is_full()
    {
        RewardPicks.HasTakenPromised = true;
        // Leaves room for exactly one more weapon.
        OwnedWeapons.AddOwnedWeapons(WeaponType.BOMB, 1, GameData.Instance.MaxAllowedWeaponsInInventory - 1);
        RewardDeal deal;
        int[] weapons;
        // Deals again until two weapons lie under the cards, as chance may bring fewer.
        do
        {
            deal = new RewardDeal(cards: 15);
            weapons = [.. Enumerable.Range(0, 15).Where(card => IsWeapon(deal[card]))];
        } while (weapons.Length < 2);
        var first = deal.Pick(weapons[0]);
        Assert.True(IsWeapon(first));
        Rewards.GiveAtOnce(first, RewardSource.REWARD_BOARD);
        // The cards were dealt while there was still room, and the first weapon has just taken the
        // last place. The second must therefore be exchanged for coins when it is picked, not when
        // it is dealt.
        Assert.Equal(RewardKind.Coins, deal.Pick(weapons[1]).Kind);

        static bool IsWeapon(RewardAmount reward) => WeaponRewards.WeaponOf(reward.Kind) is not null;
    }

    /// <summary>A boss brings better things than the races before him, but only when he is beaten for the first time.</summary>
    [Theory]
    [InlineData(CupId.VEXHOLT_1, false, 1, 3)]
    [InlineData(CupId.NUM_CUPS - 1, false, 3, 4)]
    [InlineData(CupId.NUM_CUPS - 1, true, 4, 5)]
    public void Later_cups_bring_no_weapons_that_a_player_has_long_outgrown(CupId cup, bool isNewlyWon, int least, int most)
    {
        RewardPicks.HasTakenPromised = true;
        var races = GameData.Instance.GetCup(cup)!;
        RewardPicks.Earn(races, races.Races[^1], [true, true, true], isNewlyWon);
        // Cards without a weapon yield null, which OfType drops. Both ends of the range must
        // really occur, not just bound it, so the number of deals has to stay large enough for the
        // rarest level.
        int[] levels =
        [
            .. Enumerable
                .Range(0, 100)
                .Select(static _ => new RewardDeal(cards: 15))
                .SelectMany(static deal => Enumerable.Range(0, 15).Select(card => WeaponRewards.WeaponOf(deal[card].Kind)?.Level))
                .OfType<int>(),
        ];
        Assert.Equal((least, most), (levels.Min(), levels.Max()));
    }

    /// <summary>
    /// Each true is a star won and earns a pick, while false earns none.
    /// </summary>
    private static void Earn(params bool[] stars)
    {
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        RewardPicks.Earn(cup, cup.Races[1], stars);
    }

    /// <summary>Adds up everything that a card can bring.</summary>
    private static double Wealth() =>
        Wallet.Coins + Wallet.Gems + Wallet.Shards + Wallet.GetNumPrinterKeys() + OwnedWeapons.GetNumOwnedWeapons();

    /// <summary>
    /// Waits until the intro is over as well, because the board already shows while the cards are
    /// still being dealt with.
    /// </summary>
    private void WaitForCards() => Assert.True(_host.AdvanceUntil(() => Board is { IsShowing: true, IsIntroSequenceRunning: false }));

    /// <summary>
    /// The card must not lie open yet, so a test that picks several times on one board has to name
    /// a different one each time.
    /// </summary>
    private void PickAndCollect(int card = 5)
    {
        _host.Tap($"Card {card}");
        _host.Advance(1);
        _host.Tap("Collect");
        _host.Advance(1);
    }
}
