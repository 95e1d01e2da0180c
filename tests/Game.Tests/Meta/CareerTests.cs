/*
 * Checks the pilot's career on a headless host: points lead along a road of notches, each notch
 * has a free side and one that needs the pass, and a finished season leaves its unclaimed rewards
 * in a parcel. The tests change progress through the road, the saved keys or taps on the screen,
 * often restart the host with its clock shifted, and compare what has survived. Reading the road
 * has an effect of its own, because it begins a season that is due, so the order of reads matters
 * after a shift of time. Tests about weapons and free places first write a road with known prizes.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Tests.Meta;

/// <summary>
/// xUnit makes a new instance for each test and for each row of a theory, so progress in one test
/// is not carried into the next by the fields here.
/// </summary>
public sealed class CareerTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public CareerTests()
    {
        // The tests use the road without checking for null, so the career has to be open to the
        // player before the first of them touches it.
        PlayersRank.SetFor(Feature.CAREER);
    }

    private static int DaysOfSeason => GameData.Instance.TrophyRoadData.DaysPerCareerSeason;

    /// <summary>
    /// Asks again on each use instead of keeping the object, because a restart or a new season can
    /// put another road in its place. It is null once the career was ended, so tests must not use
    /// it then.
    /// </summary>
    private static TrophyRoad Road => PilotCareer.Road!;

    /// <summary>
    /// The notch counts from zero and the points are those gathered since that notch. With 10
    /// points per notch, 25 points give (2, 5).
    /// </summary>
    private static (int, int) Progress => (Road.NotchIndex, Road.PointsInNotch);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Points_lead_from_notch_to_notch_up_to_the_last_one()
    {
        int perNotch = GameData.Instance.TrophyRoadData.PointsPerNotch;
        var news = new List<string>();
        TrophyRoad.PointsChanged += () => news.Add("points");
        TrophyRoad.NotchIndexChanged += () => news.Add("notch");
        // Passes two notches at once and leaves 7 points over. Listeners still hear of the notch
        // only once, and after the points.
        Road.AddPoints(2 * perNotch + 7);
        Road.AddPoints(1);
        Assert.Equal(["points", "notch", "points"], news);
        // 8 points are there by now, so perNotch - 3 more reach notch 3 with 5 left: 8 + 10 - 3 =
        // 15 when a notch takes 10.
        Road.AddPoints(perNotch - 3);
        Assert.Equal((3, 5), Progress);
        _host.Restart();
        Assert.Equal((3, 5), Progress);
        // More points than the road has room for stop at the last notch with nothing left over,
        // and a further point changes nothing.
        Road.AddPoints(perNotch * Road.Notches.Count);
        Road.AddPoints(1);
        Assert.Equal((Road.Notches.Count - 1, 0), Progress);
    }

    [Fact]
    public void The_second_side_needs_the_pass_and_all_is_given_once()
    {
        Road.AddPoints(2 * GameData.Instance.TrophyRoadData.PointsPerNotch);
        // The notch at the start counts as reached, so two notches' worth of points opens indices
        // 0, 1 and 2.
        Assert.Equal(3, Road.GetNumUnclaimedRewards());
        Assert.Empty(Road.Claim(TrophyRoadSide.Vip, 2));
        // Index 3 lies beyond the points gathered. A claim that is not allowed returns an empty
        // list and does not throw.
        Assert.Empty(Road.Claim(TrophyRoadSide.Free, 3));

        PilotCareer.UnlockVip();
        // The pass also opens the second side of notches that were reached before it was bought:
        // three notches with two sides each.
        Assert.Equal(6, Road.GetNumUnclaimedRewards());
        // One claim takes the whole side of a notch. Both rewards of this side count as one in the
        // number of unclaimed ones, which therefore falls from 6 to 5.
        Assert.Equal(2, Road.Claim(TrophyRoadSide.Vip, 2).Length);
        Assert.Empty(Road.Claim(TrophyRoadSide.Vip, 2));
        _host.Restart();
        Assert.Empty(Road.Claim(TrophyRoadSide.Vip, 2));
        Assert.Equal(5, Road.GetNumUnclaimedRewards());
    }

    [Fact]
    public void Who_has_bought_a_product_with_the_pass_has_it_from_the_start()
    {
        // Writes the purchase straight into the save in its scrambled form, without UnlockVip, so
        // the pass can only come from the product when the host starts again.
        SaveData.Set("StoreIAPManager", ValueKind.Text, TextScrambler.Scramble("quennarvolt.bundle_vip", ProductPurchases.ScramblingKey));
        _host.Restart();
        // Only the first notch is reached, and its two sides make 2.
        Assert.Equal(2, Road.GetNumUnclaimedRewards());
    }

    [Fact]
    public void The_confirm_key_collects_all_prizes_and_one_press_too_many_does_not_lead_to_the_shop()
    {
        Road.AddPoints(10 * GameData.Instance.TrophyRoadData.PointsPerNotch);
        _host.StartOnHub();
        Features.Open(Feature.CAREER);
        _host.Advance(12);
        // Eleven notches are reached and the pass is missing, so 36 presses are far more than
        // there are prizes. The presses left over must neither leave the career screen nor open
        // another one.
        for (int press = 0; press < 36; press++)
        {
            _host.Press(Key.Confirm);
            _host.Advance(1);
        }
        Assert.Equal((0, "ScreenCareer"), (Road.GetNumUnclaimedRewards(), ScreenStack.Instance.CurrentLocation));
    }

    [Fact]
    public void A_season_that_ends_before_the_players_eyes_stays_until_the_player_leaves()
    {
        Road.AddPoints(18);
        _host.StartOnHub();
        Features.Open(Feature.CAREER);
        _host.Advance(5);
        // The season runs out while its screen is open. The time left stops at zero and the old
        // road stays in use.
        _host.PutAway(TimeSpan.FromDays(DaysOfSeason));
        _host.Advance(1);
        Assert.Equal(TimeSpan.Zero, PilotCareer.TimeUntilCurrentCareerSeasonEnds);
        double before = Wallet.Shards;
        // A change of language in this state must not bring in the new season either: the claim
        // below still pays from the old road.
        LocalisedTexts.Instance.Language = "FR";
        _host.Advance(1);
        // Names in the interface count from one, so "Notch 2" is index 1, the last one that 18
        // points reach.
        _host.Tap("Notch 2/Content/Free/Claim");
        _host.Advance(2);
        Assert.Equal(before + 8, Wallet.Shards);
        Assert.Equal((1, 8), Progress);

        // Leaving the screen is what lets the next season begin, with its first notch waiting to
        // be claimed.
        Features.Open(Feature.HOME);
        _host.Advance(1);
        Assert.Equal((0, 0), Progress);
        Assert.Equal(1, Road.GetNumUnclaimedRewards());
        _host.AssertNoErrors();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    public void The_road_leads_on_from_where_the_player_last_looked_until_a_tap_or_a_turn_of_the_wheel(float wheel)
    {
        // Multiplies before it divides, so the half notch is kept: 10 * 5 / 2 = 25 points, which
        // is index 2 with 5 points, shown as "3" and "5/10".
        Road.AddPoints(GameData.Instance.TrophyRoadData.PointsPerNotch * 5 / 2);
        _host.StartOnHub();
        // The bar starts where the player last saw it, here at the very beginning, and only then
        // moves on. A second later it passes the second notch.
        Assert.Equal(("1", "0/10"), Look(seconds: 1));
        _host.Advance(1.2);
        Assert.Equal("2", ScreenCareer.Instance!.PointsBar.NotchText.Text);
        // Zero stands for the tap, any other value for a turn of the wheel. Both must end the
        // movement at once, as no time passes before the next check.
        if (wheel == 0)
            _host.TapAt(default);
        else
            _host.Scroll(wheel);
        Assert.Equal(("3", "5/10"), Shown());
        Features.Open(Feature.HOME);
        _host.Advance(1);
        // This position has been seen now, so half a second after opening there is nothing left to
        // play.
        Assert.Equal(("3", "5/10"), Look(seconds: 0.5));

        (string, string) Look(double seconds)
        {
            Features.Open(Feature.CAREER);
            _host.Advance(seconds);
            return Shown();
        }

        static (string, string) Shown()
        {
            var bar = ScreenCareer.Instance!.PointsBar;
            return (bar.NotchText.Text, bar.PointsText.Text);
        }
    }

    [Fact]
    public void Weapons_of_the_road_show_themselves_one_after_the_other_and_coins_replace_what_no_shop_knows()
    {
        MakeRoadOfWeapons();
        _host.StartOnHub();
        // The free side names a product that the shop does not have, and the road offers coins for
        // it.
        Assert.Equal(RewardKind.Coins, Road.Notches[0].GetRewards(TrophyRoadSide.Free).Single().Kind);

        Features.Open(Feature.CAREER);
        _host.Advance(1);
        _host.Tap("Notch 1/Content/Vip/Claim");
        // One claim wins both weapons. Each popup has to be closed before the next can show, in
        // the order of the rewards in the notch.
        foreach (var weapon in (OwnedWeapon[])[new(WeaponType.QUAKE, 3), new(WeaponType.BOMB, 1)])
        {
            _host.Advance(1);
            Assert.True(ScreenWeaponPopup.Instance is { IsShowing: true });
            Assert.Equal(weapon, ScreenWeaponPopup.Instance!.Weapon);
            _host.Press(Key.Back);
        }
        _host.Advance(1);
        Assert.False(ScreenWeaponPopup.Instance!.IsShowing);
        Assert.Equal(2, OwnedWeapons.GetNumOwnedWeapons());
        // The unknown product reports an error whenever it is looked up, so the test allows this
        // message and no other.
        Assert.All(_host.Errors, static error => Assert.EndsWith("Couldn't find premium store item with product ID \"NAME\"", error));
    }

    [Fact]
    public void Coins_replace_a_weapon_if_the_one_beside_it_has_taken_the_last_place()
    {
        MakeRoadOfWeapons();
        // Leaves a single free place, while the claim below wins two weapons.
        OwnedWeapons.AddOwnedWeapons(WeaponType.BOMB, 1, GameData.Instance.MaxAllowedWeaponsInInventory - 1);
        double coins = Wallet.Coins;
        // Read before the claim, so the comparison shows that the player is promised exactly what
        // is then given, coins included.
        var shown = Road.Notches[0].GetRewards(TrophyRoadSide.Vip);
        var won = Road.Claim(TrophyRoadSide.Vip, 0);
        Assert.Equal(shown, won);
        Assert.Equal([WeaponRewards.KindOf(WeaponType.QUAKE, 3), RewardKind.Coins], won.Select(static reward => reward.Kind));
        Assert.Equal(coins + won[1].Amount, Wallet.Coins);
        // The swap for coins belongs to the claimed notch. The next one still promises weapons,
        // since there may be room again by the time it is claimed.
        Assert.All(Road.Notches[1].GetPromised(TrophyRoadSide.Vip), static prize => Assert.NotNull(WeaponRewards.WeaponOf(prize.Kind)));
        _host.Restart();
        // What was really given is saved with the notch, so a restart does not turn the coins back
        // into a weapon.
        Assert.Equal(won, Road.Notches[0].GetPromised(TrophyRoadSide.Vip));
    }

    [Fact]
    public void A_prize_that_the_shop_does_not_know_for_a_while_stays_on_the_road()
    {
        MakeRoadOfWeapons();
        Road.Claim(TrophyRoadSide.Vip, 0);
        // Coins stand in for the unknown product only while the road is read. The saved road keeps
        // the product's name after a claim on the other side, so the prize returns when the shop
        // knows it again.
        Assert.Contains("\"NAME\"", Saved.Text("CC_TR").Value);
    }

    [Fact]
    public void Where_weapons_wait_coins_are_shown_as_soon_as_the_armoury_is_full()
    {
        MakeRoadOfWeapons();
        // Two free places are just enough for the weapons of one notch. Claiming the first notch
        // fills them, so the second has to change from weapons to coins.
        OwnedWeapons.AddOwnedWeapons(WeaponType.BOMB, 1, GameData.Instance.MaxAllowedWeaponsInInventory - 2);
        Road.AddPoints(GameData.Instance.TrophyRoadData.PointsPerNotch);
        _host.StartOnHub();
        string before = Look();
        _host.Tap("Notch 1/Content/Vip/Claim");
        _host.Advance(1);
        // Read without reopening the screen, to show that the labels change by themselves. The
        // later look confirms that a fresh screen says the same.
        string shown = ShownAtSecondNotch();
        while (ScreenWeaponPopup.Instance!.IsShowing)
        {
            _host.Press(Key.Back);
            _host.Advance(1);
        }
        Features.Open(Feature.HOME);
        _host.Advance(1);
        Assert.NotEqual(before, shown);
        Assert.Equal(Look(), shown);

        string Look()
        {
            Features.Open(Feature.CAREER);
            _host.Advance(5);
            return ShownAtSecondNotch();
        }

        static string ShownAtSecondNotch() =>
            string.Join(' ', Elements.Find("Notch 2/Content/Vip")!.GetAllInChildren<Label>().Select(static label => label.Text));
    }

    [Fact]
    public void Two_months_with_an_odd_clock_are_four_seasons_and_bring_each_reward_once()
    {
        // The fixed seed gives the same days and jumps in each run, so a failure can be repeated.
        var random = new Random(5);
        var taken = new HashSet<(int Season, int Notch)>();
        double gems = Wallet.Gems;
        for (int day = 0; day < 60; day++)
        {
            Road.AddPoints(GameData.Instance.TrophyRoadData.PointsForRaceWon * random.Next(6));
            var reached = (PilotCareer.CareerSeasonIdx, Progress);
            // On about one day in six the clock jumps by -400 to 3999 days and then comes back. On
            // the other days both calls restart without moving it.
            var jump = TimeSpan.FromDays(random.Next(6) == 0 ? random.Next(-400, 4000) : 0);
            ComeBackAfter(jump);
            ComeBackAfter(-jump);
            Assert.Equal(reached, (PilotCareer.CareerSeasonIdx, Progress));
            ComeBackAfter(TimeSpan.FromDays(1));
        }
        // The index counts from zero and goes up with each finished season, so after 60 days it
        // equals the number of whole seasons in them.
        Assert.Equal(60 / DaysOfSeason, PilotCareer.CareerSeasonIdx);

        void ComeBackAfter(TimeSpan time)
        {
            // Tries every notch, also those out of reach or already claimed, which must give
            // nothing. This also happens at the far end of a jump, so a reward taken there must
            // not come again when its season is reached in the ordinary way.
            for (int notch = 0; notch < Road.Notches.Count; notch++)
            {
                var won = Road.Claim(TrophyRoadSide.Free, notch);
                if (won.Length > 0)
                    Assert.True(taken.Add((PilotCareer.CareerSeasonIdx, notch)));
                gems += won.Where(static reward => reward.Kind == RewardKind.Gems).Sum(static reward => reward.Amount);
            }
            _host.Restart(time);
            // The sum holds only gems from claims, so gems from any other source, or gems lost in
            // the restart, would show.
            Assert.Equal(gems, Wallet.Gems);
            // Only a look at the road begins the season that is due.
            _ = Road;
        }
    }

    [Fact]
    public void A_new_season_begins_from_zero()
    {
        Road.AddPoints(GameData.Instance.TrophyRoadData.PointsPerNotch);
        int shards = Wallet.Shards;
        _host.Restart(TimeSpan.FromDays(DaysOfSeason));
        Assert.Equal((0, 0), Progress);
        // Rewards left unclaimed are not paid straight into the wallet when the season turns.
        Assert.Equal(shards, Wallet.Shards);
    }

    [Fact]
    public void What_was_reached_and_not_taken_comes_once_in_a_parcel_that_names_its_season()
    {
        Road.AddPoints(GameData.Instance.TrophyRoadData.PointsPerNotch * 61);
        Road.Claim(TrophyRoadSide.Free, 0);
        // Index 61 is reached and index 0 is claimed, so indices 1 to 61 are left. The totals are
        // worked out now, because the road is replaced when the season ends.
        var waiting = Road.Notches.Take(62).Skip(1).SelectMany(static notch => notch.GetRewards(TrophyRoadSide.Free)).ToArray();
        (double gems, int shards) = (Wallet.Gems + SumOf(RewardKind.Gems), Wallet.Shards + (int)SumOf(RewardKind.Shards));
        int weapons = OwnedWeapons.GetNumOwnedWeapons() + waiting.Count(static reward => WeaponRewards.WeaponOf(reward.Kind) is not null);

        _host.Restart(TimeSpan.FromDays(DaysOfSeason));
        OpenParcel();
        // The game dies while the parcel is open. It has to come again, and the totals below show
        // that its content was still paid only once.
        _host.Kill();
        OpenParcel();
        Assert.Contains("1", ScreenSeasonParcel.Instance!.TitleText.Text);
        _host.Press(Key.Back);
        _host.Frame();
        _host.Kill();
        Assert.Equal((gems, shards, weapons), (Wallet.Gems, Wallet.Shards, OwnedWeapons.GetNumOwnedWeapons()));
        Assert.False(SeasonParcel.IsWaiting);

        // A clock that is set back brings the road back, but not what was on it.
        _host.Restart(-TimeSpan.FromDays(DaysOfSeason));
        Assert.Equal((61, 0), (Road.NotchIndex, Road.GetNumUnclaimedRewards()));
        _host.AssertNoErrors();

        double SumOf(RewardKind kind) => waiting.Where(reward => reward.Kind == kind).Sum(static reward => reward.Amount);

        void OpenParcel()
        {
            _host.StartOnHub();
            Assert.True(
                _host.AdvanceUntil(() =>
                {
                    // Other screens may cover the hub after the start, so Back closes them one by
                    // one until the parcel has arrived and stopped moving.
                    if (ScreenStack.IsHubUncovered is false && ScreenSeasonParcel.Instance is not { IsShowing: true })
                        _host.Press(Key.Back);
                    return ScreenSeasonParcel.Instance is { IsShowing: true, IsTweening: false };
                })
            );
        }
    }

    [Fact]
    public void A_parcel_holds_no_more_weapons_than_there_is_room_for()
    {
        MakeRoadOfWeapons();
        Road.AddPoints(GameData.Instance.TrophyRoadData.PointsPerNotch);
        // Two reached notches hold four weapons on the pass side, but only three places are free.
        // The inventory must end exactly full, with coins for the fourth weapon.
        OwnedWeapons.AddOwnedWeapons(WeaponType.BOMB, 1, GameData.Instance.MaxAllowedWeaponsInInventory - 3);
        _host.Restart(TimeSpan.FromDays(DaysOfSeason));
        // More than a check: this read begins the new season, and the parcel of the old one can be
        // looked for only after that.
        Assert.NotNull(Road);

        var parcel = SeasonParcel.FindNext()!;
        parcel.Open();

        Assert.Equal(GameData.Instance.MaxAllowedWeaponsInInventory, OwnedWeapons.GetNumOwnedWeapons());
        Assert.Contains(parcel.Content, static reward => reward.Kind == RewardKind.Coins);
        Assert.True(parcel.HasCoinsForWeapons);
    }

    [Fact]
    public void After_the_end_of_a_career_the_next_start_begins_another_one()
    {
        Road.AddPoints(25);
        _host.Restart(TimeSpan.FromDays(DaysOfSeason));
        // Progress stands first in the tuple on purpose, as it reads the road and so begins the
        // due season before the index is read.
        Assert.Equal(((0, 0), 1), (Progress, PilotCareer.CareerSeasonIdx));
        PilotCareer.EndCareer();
        Assert.Null(PilotCareer.Road);
        _host.Restart();
        Assert.Equal(((0, 0), 0), (Progress, PilotCareer.CareerSeasonIdx));
    }

    /// <summary>The player stands on the third notch and has taken everything but its reward.</summary>
    [Theory]
    [InlineData("CC_TR", 2, 1)]
    [InlineData("CC_CST", 2, 1)]
    [InlineData("CC_LSSI", 2, 1)]
    [InlineData("CC_SEASONS", 2, 1)]
    [InlineData("TRPP_NI", 0, 0)]
    [InlineData("TRPP_PIN", 2, 1)]
    [InlineData("TRPP_CRF", 2, 0)]
    [InlineData("TRPP_CRV", 2, 1)]
    public void A_damaged_record_costs_only_itself_and_nothing_is_given_twice(string key, int notch, int waiting)
    {
        Road.AddPoints(GameData.Instance.TrophyRoadData.PointsPerNotch * 5 / 2);
        Road.Claim(TrophyRoadSide.Free, 0);
        Road.Claim(TrophyRoadSide.Free, 1);
        // Removes the old entry with whatever kind of value it had, so that only the damaged text
        // is left under the key.
        SaveData.Values.DeleteKey(key);
        SaveData.Set(key, ValueKind.Text, "{damaged");

        _host.Restart(TimeSpan.FromDays(1));
        // Without the notch index the player is back at the start, where the reward is already
        // taken. Without the list of claimed free rewards nothing is left to claim, so a loss
        // never pays twice.
        Assert.Equal((notch, waiting), (Road.NotchIndex, Road.GetNumUnclaimedRewards()));
        Assert.Empty(Road.Claim(TrophyRoadSide.Free, 1));
        var rewards = Road.Notches.Select(static notch => notch.GetRewards(TrophyRoadSide.Free).First()).ToArray();
        // Together with the day above this is the last day of the season, and each notch must
        // still offer the same reward.
        _host.Restart(TimeSpan.FromDays(DaysOfSeason - 2));
        Assert.Equal(rewards, Road.Notches.Select(static notch => notch.GetRewards(TrophyRoadSide.Free).First()));
        Assert.True(PilotCareer.TimeUntilCurrentCareerSeasonEnds <= TimeSpan.FromDays(DaysOfSeason));
        // One more full season is enough to end the current one, even if its beginning had to be
        // set anew after the damage.
        _host.Restart(TimeSpan.FromDays(DaysOfSeason));
        Assert.Equal((0, 0), Progress);
        // Damage to the list of claims must not block the rewards of the next season.
        Assert.Single(Road.Claim(TrophyRoadSide.Free, 0));
    }

    /// <summary>For a while, the list of seasons had the name under which the season is kept today.</summary>
    [Fact]
    public void A_career_that_was_saved_with_the_seasons_under_other_names_goes_on()
    {
        Road.AddPoints(1);
        _host.Restart(TimeSpan.FromDays(DaysOfSeason));
        // Reading the road begins season 1 first, so the 25 points count there: notch 2 with 5
        // points, and two rewards left after the claim.
        Road.AddPoints(25);
        Road.Claim(TrophyRoadSide.Free, 0);
        SaveData.DeleteKey("CC_SEASONS");
        SaveData.DeleteKey("CC_LSSI");
        // The older form: the list of seasons stands under CC_LSSI and the current season under
        // CC_SEASON.
        SaveData.Set("CC_LSSI", ValueKind.Text, "0,1");
        SaveData.Set("CC_SEASON", ValueKind.Int, 1);

        _host.Restart();
        Assert.Equal(((2, 5), 1, 2), (Progress, PilotCareer.CareerSeasonIdx, Road.GetNumUnclaimedRewards()));
        _host.AssertNoErrors();
        _host.Restart(TimeSpan.FromDays(DaysOfSeason));
        Assert.Equal(((0, 0), 2), (Progress, PilotCareer.CareerSeasonIdx));
    }

    /// <summary>Gives the player the pass, and a road with two weapons on its side at each notch. The other side has what no shop knows.</summary>
    private void MakeRoadOfWeapons()
    {
        const string item = """{"type": "PREMIUM_STORE_ITEM", "prod_name": "NAME"}""";
        // With two dollar signs only double braces insert a value, so the single ones stay as
        // JSON.
        string notch =
            $$"""{"reward_free": {{item}}, "reward_vip1": {{item.Replace("NAME", "WEAPON_QUAKE_RARE")}}, "reward_vip2": {{item.Replace("NAME", "WEAPON_BOMB_COMMON")}}}""";
        PilotCareer.UnlockVip();
        // The road must exist before its saved form can be replaced, and its number of notches is
        // needed below.
        Assert.NotNull(Road);
        SaveData.Set("CC_TR", ValueKind.Text, $$"""{"notches": [{{string.Join(',', Enumerable.Repeat(notch, Road.Notches.Count))}}]}""");
        // The running game still holds the old road, and the new text is read only at a start.
        _host.Restart();
    }
}
