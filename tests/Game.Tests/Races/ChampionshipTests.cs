/*
 * Checks the championship's rules: which races and cups are open, how saved progress is read, who
 * may enter and who wins. Progress goes through the static CupProgress, which stores one
 * comma-separated list of flags per cup in SaveData. Several tests restart the host in between, so
 * that what they read has come from the save. The rest build a RaceCriterion or a RaceScoreboard
 * directly and look at its text or verdict.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using static Quennarvolt.Game.Races.Championship.RaceCriterion;

namespace Quennarvolt.Game.Tests.Races;

public sealed class ChampionshipTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// Without a best class there is no limit, which reads the same as the highest class, S.
    /// </summary>
    [Theory, InlineData(ShipClass.D, "Ships up to class D"), InlineData(ShipClass.S, "Any ship"), InlineData(null, "Any ship")]
    public void An_open_race_promises_no_more_ships_than_it_admits(ShipClass? best, string text) =>
        Assert.Equal(text, $"{new RaceCriterion(CriterionType.Open, best)}");

    [Fact]
    public void A_won_race_opens_the_next_and_a_beaten_boss_the_next_cup_also_after_a_restart()
    {
        Assert.Equal((CupId.VEXHOLT_1, 0), (CupProgress.GetHighestUnlockedCup(), CupProgress.GetTotalRacesWon()));
        CupProgress.SetRaceWon(CupId.VEXHOLT_1, 0);
        CupProgress.SetRaceWon(CupId.VEXHOLT_1, 1);
        // Index 4 is the fifth race, the boss. Beating him opens the next cup, TORVENNA_1,
        // although the cups before are unfinished; two wins in VEXHOLT_1 do not open QUORMANT_1.
        CupProgress.SetRaceWon(CupId.DRELSPIRE_1, 4);

        _host.Restart();
        Assert.Equal("True,True,False,False,False", SaveData.Get("WON_RACES_ARRAY_VEXHOLT_1", ValueKind.Text, ""));
        // The index counts from 0: with races 0 and 1 won, the third is open.
        Assert.Equal(2, CupProgress.GetIndexOfHighestUnlockedRace(CupId.VEXHOLT_1));
        Assert.False(CupProgress.GetCupUnlocked(CupId.QUORMANT_1));
        Assert.Equal(CupId.TORVENNA_1, CupProgress.GetHighestUnlockedCup());
        CupProgress.SetNumRacesWon(CupId.VEXHOLT_3, 5);
        Assert.Equal(CupId.QUORMANT_3, CupProgress.GetHighestUnlockedCup());
        // 2 + 1 + 5 races are won, out of 60 in twelve cups of five.
        Assert.Equal(8 / 60f, CupProgress.GetNormalizedChampionshipCompletion());

        // A reset writes five times False for each cup, and this too has to outlast the restart.
        CupProgress.ResetAll();
        _host.Restart();
        Assert.Equal(0, CupProgress.GetTotalRacesWon());
        Assert.All(
            Enum.GetNames<CupId>(),
            static cup => Assert.Equal("False,False,False,False,False", SaveData.Get($"WON_RACES_ARRAY_{cup}", ValueKind.Text, ""))
        );
    }

    /// <summary>
    /// Ten entries are read as a cup of ten races and brought down to five: seven wins become four,
    /// and only ten shown here become five. Case does not matter, an unreadable entry is no win,
    /// and an empty text means no wins.
    /// </summary>
    [Theory]
    [InlineData("True,True,True,True,True,True,True,False,False,False", 4)]
    [InlineData("True,True,True,True,True,True,True,True,True,True", 5)]
    [InlineData("True,true,odd", 2)]
    [InlineData("", 0)]
    public void Progress_of_older_and_damaged_saves_is_read(string saved, int racesWon)
    {
        SaveData.Set("WON_RACES_ARRAY_VEXHOLT_1", ValueKind.Text, saved);
        Assert.Equal(racesWon, CupProgress.GetRacesWon(CupId.VEXHOLT_1));
        // The boss counts as beaten only with all five races won, which is why seven of ten must
        // not be rounded up to five.
        Assert.Equal(racesWon < 5, !CupProgress.HasBeatenBoss(CupId.VEXHOLT_1));
    }

    [Theory, InlineData(false, "1"), InlineData(true, "AGAIN")]
    public void A_boss_who_was_beaten_has_other_words_for_the_player(bool isBeaten, string line)
    {
        _host.StartOnHub();
        // The last race of the last cup is the boss's. Progress is set before the screen opens,
        // because it decides which line he speaks.
        var cup = GameData.Instance.GetCup(CupId.NUM_CUPS - 1)!;
        CupProgress.SetAllRacesWon(cup.Id, isBeaten);
        RaceSession.Choose(cup, cup.Races[^1], GameModes.GameMode.Championship);
        ScreenStack.Instance.ShowScreen<ScreenSelectShips>();
        Assert.True(_host.AdvanceUntil(static () => ScreenCharacterPopup.Instance is { IsSpeaking: true }, 5));
        Assert.Equal(
            LocalisedTexts.Instance.GetString($"DIALOGUE.CHAMP12_Race10_PRERACE.{line}"),
            ScreenCharacterPopup.Instance!.CurrentPanel.SpeechBubbleText.Text
        );
    }

    [Fact]
    public void Progress_from_cups_of_ten_races_is_converted_once()
    {
        SaveData.Set("WON_RACES_ARRAY_VEXHOLT_1", ValueKind.Text, "True,True,True,True,True,True,True,True,False,False");
        Assert.Equal(4, CupProgress.GetRacesWon(CupId.VEXHOLT_1));
        _host.Restart();
        // Eight of ten became four of five. Converting the result a second time after the restart
        // would lower it again, so the count must stay at 4.
        Assert.Equal(4, CupProgress.GetRacesWon(CupId.VEXHOLT_1));
        // The boss's race, won after the conversion, completes the cup and opens the next one.
        CupProgress.SetRaceWon(CupId.VEXHOLT_1, 4);
        _host.Restart();
        Assert.Equal((5, true), (CupProgress.GetRacesWon(CupId.VEXHOLT_1), CupProgress.GetCupUnlocked(CupId.QUORMANT_1)));
    }

    [Fact]
    public void Ten_entries_of_a_cup_that_were_converted_before_are_taken_as_they_are()
    {
        SaveData.Set("WON_RACES_ARRAY_VEXHOLT_1", ValueKind.Text, "True,True,True,True,True,False,False,False,False,False");
        // This flag marks the save as converted. Both values are set before progress is first
        // read; the five wins then count as five of five and are not brought down, in spite of the
        // ten entries.
        SaveData.Set("hcf10to5r", ValueKind.Bool, true);
        Assert.Equal((5, true), (CupProgress.GetRacesWon(CupId.VEXHOLT_1), CupProgress.HasBeatenBoss(CupId.VEXHOLT_1)));
    }

    [Fact]
    public void Who_has_as_many_points_as_the_rival_wins_the_race()
    {
        var board = new RaceScoreboard();
        board.SetResult(new RoundResult(100, 20, PlayerWon: true, 1), 0);
        // After two rounds it stands 120 to 120, which counts as a win for the player; the single
        // point of the third round makes it 120 to 121.
        board.SetResult(new RoundResult(20, 100, PlayerWon: false, -1), 1);
        Assert.True(board.IsPlayerWinningOverall);
        board.SetResult(new RoundResult(0, 1, PlayerWon: false, -1), 2);
        Assert.False(board.IsPlayerWinningOverall);
    }

    [Fact]
    public void A_boost_is_spent_once()
    {
        RaceBoosts.AddBoost(StatTier.Tier2);
        _host.Restart();
        // The result is a factor: above 1 while a boost is there, exactly 1 once it is spent. The
        // restart before shows that a boost is saved.
        Assert.True(RaceBoosts.UseBoost(StatTier.Tier2) > 1);
        Assert.Equal(1, RaceBoosts.UseBoost(StatTier.Tier2));
        Assert.False(RaceBoosts.HasBoosts);
    }

    /// <summary>The player has the first twelve ships, one of each team, and rank 5.</summary>
    [Theory]
    [InlineData(CriterionType.MinShipNumber, 10, true)]
    [InlineData(CriterionType.MinShipNumber, 11, false)]
    [InlineData(CriterionType.MaxPlayerLevel, 5, true)]
    [InlineData(CriterionType.MaxPlayerLevel, 4, false)]
    [InlineData(CriterionType.MinPlayerLevel, 6, false)]
    public void Who_may_enter_a_race(CriterionType type, int bound, bool isMet)
    {
        KnownShips.Unlock(ItemId.SHIP_12);
        PilotProgress.SetPlayerLevel(5);
        // The bound is given for ship and rank alike, and the rule takes the one that its type
        // asks for. Ship 12 is the best, yet a least number of 11 fails: only 11 and 12 would
        // qualify, and three ships are needed, as 10, 11 and 12 are. Rank bounds include the rank
        // itself.
        Assert.Equal(isMet, new RaceCriterion(type, ShipNumber: bound, PlayerLevel: bound).DoesPlayerMeetCriterion);
    }

    [Fact]
    public void A_race_for_the_best_ships_names_the_least_of_them()
    {
        var rule = new RaceCriterion(CriterionType.MinShipNumber, ShipClass.C, ShipNumber: 20);
        // The class limit does not appear in the text: with or without class C, the least ship
        // number decides the words.
        Assert.Equal(["Ships from level 20", "Ships from level 20"], [$"{rule}", $"{rule with { MaxShipClass = null }}"]);
    }

    [Fact]
    public void Whoever_asks_for_the_bound_of_another_rule_reads_of_it_in_the_log()
    {
        var written = new List<string>();
        Log.Written += entry => written.Add(entry.Message);
        var rule = new RaceCriterion(CriterionType.MinShipNumber, ShipNumber: 7, PlayerLevel: 9);
        // Asking for the wrong bound still returns its value, 9, and only leaves a message. The
        // matching ShipNumber logs nothing, hence the single entry.
        Assert.Equal((7, 9), (rule.ShipNumber, rule.PlayerLevel));
        Assert.Equal(
            ["RaceCriterion: PlayerLevel should only be called if Type == MinPlayerLevel or MaxPlayerLevel (Type == MinShipNumber)"],
            written
        );
    }

    [Fact]
    public void A_team_race_wants_a_ship_for_each_round()
    {
        KnownShips.Unlock(ItemId.SHIP_12);
        Team[] teams = [Team.RENQUIL, (Team)0, (Team)1];
        // Two teams give the player two ships, too few for three rounds; the third team makes up
        // the number.
        Assert.False(new RaceCriterion(CriterionType.Team, Teams: teams[..2]).DoesPlayerMeetCriterion);
        Assert.True(new RaceCriterion(CriterionType.Team, Teams: teams).DoesPlayerMeetCriterion);
    }
}
