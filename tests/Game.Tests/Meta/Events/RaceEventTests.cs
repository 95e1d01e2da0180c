/*
 * Checks the timed race events: how tickets run out and return, where the player stands in the
 * table, when the prize box is paid, which cup and rule are drawn, and how the saved texts survive
 * damage. FinishRace is the short way in, spending a ticket and reporting a result without any
 * flying, while some tests go through RaceSession instead. Time passes through the host, with
 * PutAway leaving the game loaded and Restart making it read its state again. An event's time has
 * to run out before TakeResult can pay anything, and taking the result starts the event afresh.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Tables;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Tests.Meta.Events;

public sealed class RaceEventTests : IDisposable
{
    /// <summary>
    /// Built from the separators of the entries text, where "¬" stands between entries, ";" between
    /// values and "@" between tickets, so splitting at them yields nothing but empty pieces.
    /// </summary>
    private const string Damage = "¬;@";
    private const string NoTicket = "no available tickets";
    private const string NoTrack = "Can't start challenge";
    /// <summary>
    /// Takes the place of a number in the saved entries, so an error that quotes it is expected in
    /// Dispose.
    /// </summary>
    private const string NoNumber = "many";
    private const string StillRuns = "Not flagging as seen";

    /// <summary>Moments are saved to the second.</summary>
    private static readonly TimeSpan Rounding = TimeSpan.FromSeconds(1);

    /// <summary>
    /// The test runner makes a new instance for each test and runs field initialisers before the
    /// constructor body, so the host exists before the sample player is created in it.
    /// </summary>
    private readonly HeadlessHost _host = new(GameContent.Register);

    public RaceEventTests() => SamplePlayer.Racer.Create();

    /// <summary>
    /// Looked up again at each use, so after a restart the tests read the event that the list holds
    /// then and not one from before.
    /// </summary>
    private static RaceEvent Derby => RaceEvents.All[0];

    private static RaceEvent Wild => RaceEvents.All[2];

    /// <summary>
    /// An entered event counts as over as soon as exactly this much time has passed: the tests
    /// race, put the game away for Length and expect HasResult at once.
    /// </summary>
    private static TimeSpan Length => TimeSpan.FromHours(Derby.Info.Hours);

    public void Dispose()
    {
        // Several tests provoke errors on purpose. An error passes if it contains one of these
        // texts, and any other fails the test even when its own assertions held.
        string[] expected = [Damage, NoTicket, NoTrack, NoNumber, StillRuns];
        Assert.DoesNotContain(_host.Errors, error => !expected.Any(error.Contains));
        _host.Dispose();
    }

    [Fact]
    public void Tickets_come_back_one_by_one_also_while_the_game_is_closed()
    {
        // Each ticket runs on its own clock. The first is used at 0 and the other two at half the
        // renewal time, so the first is back at 1 and both others at 1.5, which takes the count
        // from 1 straight to 3.
        var renewTime = TimeSpan.FromMinutes(Derby.Info.MinutesPerTicket);
        FinishRace(isWon: true);
        _host.PutAway(renewTime / 2);
        FinishRace(isWon: false);
        FinishRace(isWon: false);
        Assert.Equal((0, 1, 2), (Derby.Tickets.Left, WinsOf(Derby), LossesOf(Derby)));
        Assert.InRange(Derby.Tickets.TimeUntilNext, renewTime / 2 - Rounding, renewTime / 2 + Rounding);

        _host.Restart(renewTime / 2);
        Assert.Equal(1, Derby.Tickets.Left);
        Assert.InRange(Derby.Tickets.TimeUntilNext, renewTime / 2 - Rounding, renewTime / 2 + Rounding);
        _host.Restart(renewTime / 2);
        Assert.Equal((3, TimeSpan.Zero), (Derby.Tickets.Left, Derby.Tickets.TimeUntilNext));
    }

    [Fact]
    public void Who_has_come_to_the_start_without_a_ticket_races_and_gets_none_back()
    {
        int races = 0;
        RaceSession.RoundDue += () => races++;
        // The loop runs once more than there are tickets, so the last race begins with none. It
        // still reaches RoundDue, which makes Count + 1 races, and calling it off must not create
        // a ticket that was never paid.
        for (int i = 0; i <= Derby.Tickets.Count; i++)
        {
            Derby.ChooseRace();
            RaceSession.Begin([.. Enumerable.Repeat(new Racer(ItemId.SHIP_01, 1), Race.UsualRoundCount)]);
        }
        Assert.Equal((Derby.Tickets.Count + 1, 0), (races, Derby.Tickets.Left));
        RaceSession.CallOff();
        Assert.Equal(0, Derby.Tickets.Left);
        Assert.Contains(_host.Errors, static error => error.Contains(NoTicket));
    }

    [Fact]
    public void A_pilot_looks_the_same_in_every_table()
    {
        var looks = Enumerable
            .Range(1, 20)
            .SelectMany(static seed => new LeagueTable(Derby.Info, seed, player: null).Entrants)
            .Select(static pilot => (pilot.Name, pilot.Avatar, pilot.Ground))
            .Distinct()
            .ToArray();
        // Distinct looks and distinct names are equal in number only if no name appears with two
        // different looks across the 20 seeds.
        Assert.Equal(looks.Length, looks.Select(static look => look.Name).Distinct().Count());
        // Two pilots may share avatar and ground, but more than half as many pairs as pilots must
        // differ, or the table would look uniform.
        Assert.True(looks.Select(static look => (look.Avatar, look.Ground)).Distinct().Count() > looks.Length / 2);
        Assert.DoesNotContain(RaceSession.Player.Avatar, looks.Select(static look => look.Avatar));
    }

    [Fact]
    public void Who_has_no_more_ships_than_an_event_admits_reads_of_no_lowest_one()
    {
        // The best ship's value plus one is taken as the number of ships. Admitting that many
        // excludes none, so the rule is Open; admitting one fewer leaves out the first, and the
        // lowest ship allowed is number 2.
        int ships = (int)SamplePlayer.Racer.BestShip + 1;
        Assert.Equal(RaceCriterion.CriterionType.Open, RaceCriterion.ForBestShips(ShipClass.D, count: ships).Type);
        Assert.Equal(2, RaceCriterion.ForBestShips(ShipClass.D, count: ships - 1).ShipNumber);
    }

    [Fact]
    public void An_event_tells_how_fast_the_ships_are_that_meet_in_it()
    {
        // RivalSpeeds has to match the slowest and fastest rival exactly, not just enclose them,
        // so 60 races are drawn to make it likely that both ends turn up.
        int[] rivals = [.. Enumerable.Range(0, 60).SelectMany(static _ => SpeedsOfNextRivals())];
        Assert.Equal((rivals.Min(), rivals.Max()), Wild.RivalSpeeds);

        // With ships up to number 3 admitted, the player's speed is the best among the first
        // three, each at level 1.
        Wild.Criterion = new(RaceCriterion.CriterionType.MaxShipNumber) { ShipNumber = 3 };
        Assert.Equal(
            GameData.Instance.ShipData.Ships.Take(3).Max(static ship => ship.GetStat(ShipStat.SPEED, shipLevel: 1)),
            Wild.PlayersSpeed
        );

        static IEnumerable<int> SpeedsOfNextRivals()
        {
            Wild.ChooseRace();
            var race = RaceSession.Current!;
            return race
                .Race.Challenges.Select((_, round) => race.GetRival(round, playersShip: null))
                .Select(static rival => GameData.Instance.GetShipData(rival.Ship)!.GetStat(ShipStat.SPEED, rival.ShipLevel));
        }
    }

    [Fact]
    public void A_race_without_a_track_costs_no_ticket()
    {
        FinishRace(isWon: true);
        _host.PutAway(TimeSpan.FromMinutes(Derby.Info.MinutesPerTicket) / 2);
        var wait = Derby.Tickets.TimeUntilNext;
        Derby.ChooseRace();
        RaceSession.Begin([.. Enumerable.Repeat(new Racer(ItemId.SHIP_01, 1), Race.UsualRoundCount)]);
        // Begin has taken the second ticket. StartRound finds no track and gives it back, while
        // the first ticket, used half a renewal time earlier, must keep its own remaining wait.
        Assert.Equal(Derby.Tickets.Count - 2, Derby.Tickets.Left);
        RaceSession.StartRound();
        Assert.Equal(Derby.Tickets.Count - 1, Derby.Tickets.Left);
        Assert.InRange(Derby.Tickets.TimeUntilNext, wait - Rounding, wait + Rounding);
    }

    [Fact]
    public void A_ticket_costs_gems_or_is_a_gift_of_the_day()
    {
        double gems = Wallet.Gems;
        // With all tickets in hand there is nothing to buy, so the purchase is refused and the
        // gems compared below are still untouched.
        Assert.False(Derby.Tickets.Buy());
        FinishRace(isWon: true);
        _host.PutAway(TimeSpan.FromMinutes(Derby.Info.MinutesPerTicket) / 2);
        FinishRace(isWon: true);
        FinishRace(isWon: true);
        Assert.True(Derby.Tickets.Buy());
        Assert.Equal(EventTickets.Price.Amount, gems - Wallet.Gems);
        // A bought ticket stands for the one that would have come back next, so the others still take their whole time.
        Assert.InRange(Derby.Tickets.TimeUntilNext.TotalMinutes, Derby.Info.MinutesPerTicket - 1, Derby.Info.MinutesPerTicket);

        // One bought ticket and one gift make 2. The second call on the same day adds nothing.
        Derby.Tickets.TakeGift();
        Derby.Tickets.TakeGift();
        Assert.Equal(2, Derby.Tickets.Left);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void Where_there_are_no_ads_who_has_used_all_tickets_gets_one_more_on_each_day(bool hasAds, int given)
    {
        if (hasAds)
            AdSystems.Connect(new AdNetwork(new TestAds()));
        _host.StartOnHub();
        // The standings screen is shown without naming an event, so the choice has to be made
        // beforehand.
        RaceEvents.Chosen = Derby;
        FinishRace(isWon: true);
        Visit();
        // A visit with tickets still left gives nothing, even where there are no ads. The gift
        // needs an empty stock, and the last visit below shows that it comes once a day.
        Assert.Equal(Derby.Tickets.Count - 1, Derby.Tickets.Left);
        while (Derby.Tickets.TryUse()) { }
        Visit();
        Assert.Equal(given, Derby.Tickets.Left);
        while (Derby.Tickets.TryUse()) { }
        Visit();
        Assert.Equal(0, Derby.Tickets.Left);

        void Visit()
        {
            ScreenStack.Instance.ShowScreen<ScreenEventStandings>();
            _host.Advance(1);
            ScreenBase.GoToTopLevelMenu();
            _host.Advance(1);
        }
    }

    [Fact]
    public void A_ticket_from_the_shop_is_for_an_event_that_goes_on()
    {
        PilotProgress.SetPlayerLevel(GameData.Instance.LevelData.GetMinPlayerLevelForFeature(Feature.EVENTS));
        var ticket = GameData.Instance.PremiumStoreData.FindItemByName("EVENT_TICKET")!;
        // Stops one minute before the end, so the tickets are used up while Derby still runs. Two
        // more minutes then carry it past its end with none left.
        _host.PutAway(Derby.TimeLeft - TimeSpan.FromMinutes(1));
        while (Derby.Tickets.TryUse()) { }
        _host.PutAway(TimeSpan.FromMinutes(2));
        Assert.Equal((true, 0), (Derby.HasResult, Derby.Tickets.Left));
        // Owned here means that no running event has room for a ticket: Derby is over and the
        // others are full. Using one ticket elsewhere makes the item available again, and the gift
        // goes there instead of to Derby.
        Assert.True(ticket.IsOwned);

        RaceEvents.All[1].TryUseTicket();
        Assert.False(ticket.IsOwned);
        ticket.Give();
        Assert.Equal((0, RaceEvents.All[1].Tickets.Count), (Derby.Tickets.Left, RaceEvents.All[1].Tickets.Left));
    }

    [Fact]
    public void A_ticket_from_the_shop_is_for_the_event_that_lacks_the_most()
    {
        PilotProgress.SetPlayerLevel(GameData.Instance.LevelData.GetMinPlayerLevelForFeature(Feature.EVENTS));
        var other = RaceEvents.All[1];
        FinishRace(isWon: true);
        other.TryUseTicket();
        other.TryUseTicket();
        RaceEvents.Chosen = Derby;
        var left = new List<(int, int)>();
        // Each pass notes the tickets left before giving one. From (2, 1) the other event lacks
        // more and gets the first, at (2, 2) the tie goes to the chosen Derby, and at (3, 2) the
        // last goes to the other, after which the item counts as owned and the loop ends.
        for (var ticket = GameData.Instance.PremiumStoreData.FindItemByName("EVENT_TICKET")!; !ticket.IsOwned; ticket.Give())
            left.Add((Derby.Tickets.Left, other.Tickets.Left));
        Assert.Equal([(2, 1), (2, 2), (3, 2)], left);
    }

    [Theory]
    [InlineData("open")]
    [InlineData("closed")]
    [InlineData("racing")]
    public void The_best_get_their_box_once_however_the_event_ends(string moment)
    {
        // One win more than MostWins puts the player first whatever the rivals reach. Refilling
        // after each race keeps the ticket count from mattering.
        for (int i = 0; i <= Derby.Info.MostWins; i++)
        {
            FinishRace(isWon: true);
            Derby.Tickets.Refill();
        }
        Assert.Equal(1, Derby.Table.PlayersPlace);
        Assert.Empty(Derby.TakeResult());
        string rivals = NamesOf(Derby);
        // Here the ticket is used before the end and the result reported after it, so the late win
        // must neither lose the result nor change the rivals' names.
        if (moment == "racing")
            Derby.TryUseTicket();
        if (moment == "closed")
            _host.Restart(Length);
        else
            _host.PutAway(Length);
        if (moment == "racing")
            Derby.OnRaceOver(isWon: true);

        Assert.True(Derby.HasResult);
        Assert.Equal(rivals, NamesOf(Derby));
        _host.Restart();
        Assert.Equal(1, Features.CountNews(Feature.EVENTS));
        int saves = 0;
        // Taking the result clears it and hands over the box in memory, with no save in between,
        // so both reach the disk together or not at all.
        SaveData.Saving += () => saves++;
        Assert.NotEmpty(Derby.TakeResult());
        Assert.True(saves == 0, "A kill could leave the result without the box, or both");

        Assert.Empty(Derby.TakeResult());
        _host.Restart();
        Assert.Equal(0, Features.CountNews(Feature.EVENTS));
        // The next run has its whole Length left because its time doesn't start until the player
        // enters.
        Assert.Equal((false, Length), (Derby.IsEntered, Derby.TimeLeft));
    }

    [Fact]
    public void The_last_of_the_best_places_brings_the_box_too()
    {
        int? wins;
        // Not every table has a number of wins that ends exactly on the last prize place. The
        // search works on a table rebuilt from the saved seed, and if it finds none, the event is
        // renewed for another seed.
        while ((wins = WinsForLastPrize()) is null)
        {
            _host.PutAway(Length);
            Derby.Renew();
        }
        for (int win = 0; win < wins; win++)
        {
            FinishRace(isWon: true);
            Derby.Tickets.Refill();
        }
        Assert.Equal(Derby.Info.TopPlaces, Derby.Table.PlayersPlace);
        _host.PutAway(Length);
        Assert.NotEmpty(Derby.TakeResult());

        // Rivals may be so close together that no number of wins leads exactly there.
        static int? WinsForLastPrize() =>
            Enumerable
                .Range(1, Derby.Info.MostWins)
                .Where(static wins =>
                    new LeagueTable(Derby.Info, Saved.Int("EVENT_DERBY_SEED").Value, (wins, 0)).PlayersPlace == Derby.Info.TopPlaces
                )
                .Select(static wins => (int?)wins)
                .FirstOrDefault();
    }

    [Fact]
    public void The_box_is_the_one_of_the_event_that_is_over_and_not_of_the_next()
    {
        for (int seed = 1; seed <= 5; seed++)
        {
            // TryUse may fail once the tickets are gone, but its answer is ignored and the win is
            // reported all the same.
            for (int win = 0; win <= Wild.Info.MostWins; win++)
            {
                Wild.Tickets.TryUse();
                Wild.OnRaceOver(isWon: true);
            }
            _host.PutAway(Wild.TimeLeft + Rounding);
            // The same seed is set before both openings, so equal boxes mean an equal reward. The
            // expected box is opened first, because taking the result renews the event and Info
            // may then name another reward.
            SharedRandom.Seed(seed);
            var box = PrinterBox.Open(Wild.Info.Reward, source: null);
            SharedRandom.Seed(seed);
            Assert.Equal(box, Wild.TakeResult());
        }
    }

    [Fact]
    public void Nobody_waits_for_an_event_without_the_player_and_the_last_win_nothing()
    {
        // Five lengths pass without an entry, yet the event still has its whole time left, and
        // place -1 says that the player isn't in the table.
        _host.Restart(Length * 5);
        Assert.Equal((Length, -1), (Derby.TimeLeft, Derby.Table.PlayersPlace));

        FinishRace(isWon: false);
        _host.PutAway(Length);
        Assert.True(Derby.HasResult);
        Assert.Empty(Derby.TakeResult());
        Assert.Equal(Length, Derby.TimeLeft);
    }

    [Fact]
    public void Planned_events_are_flown_on_the_last_cups_that_are_open_and_the_wild_card_anywhere()
    {
        // Wins all races of the cups before TORVENNA_1, which makes that one the last open cup.
        // Planned events are then expected on it and the two cups before it.
        for (var cup = CupId.VEXHOLT_1; cup < CupId.TORVENNA_1; cup++)
        for (int race = 0; race < Cup.RaceCount; race++)
            CupProgress.SetRaceWon(cup, race);
        HashSet<CupId> drawn = [];
        HashSet<CupId> wild = [];
        for (int i = 0; i < 40; i++)
        {
            // Long enough to carry both events past their end, so each Renew draws again.
            _host.PutAway(Length + Wild.TimeLeft);
            Derby.Renew();
            Wild.Renew();
            drawn.Add(Derby.Cup.Id);
            wild.Add(Wild.Cup.Id);
        }
        Assert.True(wild.Count > drawn.Count && wild.Max() > CupId.TORVENNA_1);
        Assert.Equal([CupId.QUORMANT_1, CupId.DRELSPIRE_1, CupId.TORVENNA_1], drawn.Order());
    }

    [Fact]
    public void A_clock_that_was_wrong_stops_nothing_for_longer()
    {
        _host.Restart(TimeSpan.FromDays(4000));
        FinishRace(isWon: true);
        // The saved moments now lie 4000 days ahead. The time left must be cut to Length, and the
        // missing ticket must return after one normal renewal time.
        _host.Restart(TimeSpan.FromDays(-4000));
        Assert.Equal((Length, 2), (Derby.TimeLeft, Derby.Tickets.Left));
        _host.PutAway(TimeSpan.FromMinutes(Derby.Info.MinutesPerTicket));
        Assert.Equal(Derby.Tickets.Count, Derby.Tickets.Left);
        _host.PutAway(Length);
        Assert.True(Derby.HasResult);
    }

    /// <summary>Whatever has happened to one value, the other event and everything else stay as they are.</summary>
    [Fact]
    public void A_damaged_record_costs_only_itself()
    {
        var other = RaceEvents.All[1];
        FinishRace(isWon: true);
        other.TryUseTicket();
        string[] keys = [.. Preferences.Keys.Where(key => key.StartsWith("EVENT_DERBY", StringComparison.Ordinal))];
        // Makes sure that the loop has records to damage and doesn't pass by finding nothing.
        Assert.True(keys.Length > 3);
        double gems = Wallet.Gems;
        foreach (string key in keys)
        {
            Preferences.SetString(key, Damage);
            _host.Restart();
            // Reads the values for the sake of reading: a damaged record must not make any of them
            // throw. Damage done in earlier passes isn't put right here, so it can add up.
            _ = (Derby.Table, Derby.Cup, Derby.Tickets.TimeUntilNext, Derby.TimeLeft);
            Assert.InRange(Derby.Tickets.Left, 0, Derby.Tickets.Count);
            Assert.Equal((true, 2), (RaceEvents.All[1].IsEntered, RaceEvents.All[1].Tickets.Left));
        }
        Assert.Equal(gems, Wallet.Gems);
        Derby.TakeResult();
        Assert.Equal(Length, Derby.TimeLeft);
    }

    [Fact]
    public void The_players_entries_are_one_text_of_which_each_value_can_be_lost_alone()
    {
        FinishRace(isWon: true);
        FinishRace(isWon: false);
        RaceEvents.All[1].TryUseTicket();
        string text = Saved.Text("CE_PEE").Value;
        // One race won and one lost leave one ticket free, written as 0, and two waiting. The
        // pattern leaves room in the waiting values for the moment that passes before saving.
        Assert.Matches(
            "^event_id=DERBY;wins=1;losses=1;tickets=time_until_available~0@time_until_available~3[56]\\d{9}@time_until_available~3[56]\\d{9};seen_result=False¬event_id=MECHANICS;",
            text
        );
        // Only the wins become unreadable and fall back to 0; the loss, the single ticket left and
        // the other event's entry stay.
        Preferences.SetString("CE_PEE", text.Replace("wins=1", $"wins={NoNumber}"));
        _host.Restart();
        Assert.Equal((0, 1, 1, true), (Derby.Wins, Derby.Losses, Derby.Tickets.Left, RaceEvents.All[1].IsEntered));

        Preferences.SetString("CE_PEE", Damage);
        _host.Restart();
        Assert.Equal((false, 3), (Derby.IsEntered, Derby.Tickets.Left));
    }

    [Fact]
    public void An_entry_can_be_changed_as_one_line_and_another_line_changes_nothing()
    {
        FinishRace(isWon: true);
        Derby.EntryText = Derby.EntryText.Replace("wins=1", "wins=5");
        // A line without the expected form is ignored as a whole, so the 5 wins set just before
        // remain.
        Derby.EntryText = "5 wins";
        Assert.Equal((5, 0, 2), (Derby.Wins, Derby.Losses, Derby.Tickets.Left));
    }

    [Fact]
    public void The_wild_card_is_another_event_each_time_and_the_player_can_fill_its_rounds()
    {
        // The loadout must offer a weapon whenever the rule asks for a type, so the player needs
        // some in stock.
        foreach (var weapon in (WeaponType[])[WeaponType.ROCKET, WeaponType.QUAKE])
            OwnedWeapons.AddOwnedWeapons(weapon, 1, 1);
        var rules = new HashSet<RaceCriterion.CriterionType>();
        var prizes = new HashSet<Rarity>();
        for (int time = 0; time < 100; time++)
        {
            var wild = Wild;
            rules.Add(wild.Criterion.Type);
            prizes.Add(wild.Info.Reward);
            wild.ChooseRace();
            var loadout = Loadout.For(RaceSession.Current!.Race, wild.Criterion);
            Assert.True(loadout.Ships.Count >= loadout.Rounds, TermsOf(wild));
            Assert.True(wild.Criterion.Type != RaceCriterion.CriterionType.WeaponType || loadout.Weapons.Count > 0);
            _host.PutAway(wild.TimeLeft + Rounding);
            wild.Renew();
        }
        // Exact counts, so a rule type or reward added to the wild card's choices changes them.
        Assert.Equal((8, 4), (rules.Count, prizes.Count));
        string latest = TermsOf(Wild);
        _host.Restart();
        Assert.Equal(latest, TermsOf(Wild));
    }

    [Fact]
    public void An_event_that_has_lost_its_rule_gets_it_again_and_keeps_the_players_races()
    {
        var rule = Derby.Criterion;
        FinishRace(isWon: true);
        FinishRace(isWon: true);
        // Removing only the rule must bring the same rule back, not a newly drawn one, and must
        // not restart the event, or both wins would be gone.
        Saved.Text("EVENT_DERBY_RULE").Delete();
        _host.Restart();
        Assert.Equal((rule, 2), (Derby.Criterion, WinsOf(Derby)));
    }

    [Fact]
    public void An_event_that_comes_while_the_game_runs_has_the_cup_and_the_rule_that_it_names()
    {
        var info = Derby.Info with
        {
            Id = "REGATTA",
            Cup = CupId.DRELSPIRE_1,
            Rule = new() { Weapon = WeaponType.ROCKET },
        };
        RaceEvents.Register(info);
        // Registering the same Id twice must add a single event, which the count below proves.
        RaceEvents.Register(info);
        var regatta = RaceEvents.All[^1];
        Assert.Equal(EventData.Instance.Events.Length + 1, RaceEvents.All.Count);
        for (int time = 0; time < 5; time++)
        {
            Assert.Equal((CupId.DRELSPIRE_1, WeaponType.ROCKET), (regatta.Cup.Id, regatta.Criterion.WeaponType));
            _host.PutAway(Length);
            regatta.Renew();
        }
    }

    /// <summary>
    /// Each case reads a rule from table text and compares the words shown for it. The empty rule
    /// still ends in a limit on the ship class, and its text has a no-break space before the
    /// letter.
    /// </summary>
    [Theory]
    [InlineData("""{"_teams": ["VASKEN", "SOLVEN"]}""", "Vasken & Solven only")]
    [InlineData("""{"_lowestShip": 3}""", "Ships from level 3")]
    [InlineData("""{"_highestShip": 3}""", "Ships up to level 3")]
    [InlineData("""{"_lowestRank": 3}""", "Pilots from rank 3")]
    [InlineData("""{"_highestRank": 3}""", "Pilots up to rank 3")]
    [InlineData("{}", "Ships up to class\u00A0D")]
    public void A_table_can_say_who_may_race(string rule, string condition)
    {
        RaceEvents.Register(Derby.Info with { Id = "REGATTA", Cup = CupId.VEXHOLT_1, Rule = TableReader.Read<EventRule>(rule) });
        Assert.Equal(condition, $"{RaceEvents.All[^1].Criterion}");
    }

    /// <summary>
    /// Describes an event as text so that two can be compared. Choices is replaced by an empty
    /// value to keep it out of the comparison.
    /// </summary>
    private static string TermsOf(RaceEvent competition) => $"{competition.Criterion} {competition.Info with { Choices = new() }}";

    /// <summary>
    /// The answer of TryUseTicket is ignored, so the result counts even without a ticket. Callers
    /// that care about the number left refill or count for themselves.
    /// </summary>
    private static void FinishRace(bool isWon)
    {
        Derby.TryUseTicket();
        Derby.OnRaceOver(isWon);
    }

    /// <summary>
    /// Single throws unless exactly one entrant is the player, so the event has to be entered
    /// first.
    /// </summary>
    private static Entrant Player(RaceEvent competition) => competition.Table.Entrants.Single(static entrant => entrant.IsPlayer);

    private static int WinsOf(RaceEvent competition) => Player(competition).Wins;

    private static int LossesOf(RaceEvent competition) => Player(competition).Losses;

    /// <summary>
    /// Keeps the order of the table, so comparing two of these texts also notices rivals that
    /// changed places.
    /// </summary>
    private static string NamesOf(RaceEvent competition) =>
        string.Join(' ', competition.Table.Entrants.Where(static entrant => !entrant.IsPlayer).Select(static entrant => entrant.Name));
}
