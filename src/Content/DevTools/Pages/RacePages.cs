/*
 * Offers developers a page that starts any race of any cup, bends or ends the race that runs, and
 * inspects the events. Make builds the top page, and CupPage and EventPage build those below it,
 * one for each cup and each event. Rows hold delegates that look up RaceSession.Current or
 * RaceSession.Round when they are read or pressed, so they follow the session instead of keeping
 * an old round. Where there is no session or round they show a default and a press changes
 * nothing. Changes to cups go through CupProgress by the cup's ID, whereas event rows act on the
 * RaceEvent itself.
 */
using Quennarvolt.Content.DevTools.Overlays;
using Quennarvolt.Content.Races;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>Any race, how the one that runs ends, and the events.</summary>
internal static class RacePages
{
    /// <summary>
    /// Without a session the opponent's factor reads as 1, and the null-conditional assignment
    /// drops what is set. The comparison with true likewise turns a missing session into "off" for
    /// the switch below it.
    /// </summary>
    public static DeveloperPage Make()
    {
        // Made once, outside the lambda that builds the groups, so that each rebuild of the page
        // shows the row of the same overlay.
        var perfectStarts = new DeveloperOverlay("Shown at each start", DeveloperOverlays.OverAll, PerfectStartLayout.Build);
        return new(
            "flag-checkered",
            "Races",
            () =>
                [
                    new(
                        "Cups",
                        [
                            .. GameData.Instance.ChampionshipData.Cups.Select(static cup => new PageRow(CupPage(cup))),
                            new ActionRow("Begin the championship anew", CupProgress.ResetAll),
                        ]
                    ),
                    new(
                        "The race that is chosen",
                        new NumberRow(
                            "Opponent's stats, times",
                            static () => RaceSession.Current?.RivalsStatBoost ?? 1,
                            static times => RaceSession.Current?.RivalsStatBoost = times,
                            1,
                            2
                        ),
                        new FlagRow(
                            "The opponent stays behind, from the next round",
                            static () => RaceSession.Current?.Race.Challenges.All(static round => round.ForcePlayerWin) == true,
                            LetPlayerWin
                        )
                    ),
                    new(
                        "The race that runs",
                        new FactRow("Round", NameOfRound),
                        Outcome("Win", isWon: true),
                        Outcome("Lose", isWon: false)
                    ),
                    new(
                        "Perfect start, until the race has begun",
                        PerfectStart(
                            "Player",
                            static round => round.PerfectPlayer,
                            static (round, isPerfect) => round.PerfectPlayer = isPerfect
                        ),
                        PerfectStart(
                            "Opponent",
                            static round => round.PerfectOpponent,
                            static (round, isPerfect) => round.PerfectOpponent = isPerfect
                        ),
                        perfectStarts.Row
                    ),
                    new("Events", [.. RaceEvents.All.Select(static running => new PageRow(EventPage(running)))]),
                ]
        );
    }

    /// <summary>
    /// The race is not changed in place: a copy is made in which each round is itself a copy with
    /// the new flag, and RaceSession.ChangeRace puts it in the place of the chosen one. The switch
    /// reads as on only if all rounds carry the flag, so a race where just some do reads as off.
    /// </summary>
    private static void LetPlayerWin(bool isToWin)
    {
        if (RaceSession.Current?.Race is { } race)
            RaceSession.ChangeRace(
                race with
                {
                    Challenges = Array.ConvertAll(race.Challenges, round => round with { ForcePlayerWin = isToWin }),
                }
            );
    }

    /// <summary>
    /// The pattern needs the round, its challenge, its race and its cup all to be there; if one is
    /// null the text is empty. IndexInRace counts from 0, so the first round is written as 1.
    /// </summary>
    private static string NameOfRound() =>
        RaceSession.Round is { Challenge: { } round, ParentRace: { Race: { } race, ParentCup.Cup: { } cup } }
            ? $"{cup.Name}, {race.Name}, {round.IndexInRace + 1}: {round.Name}"
            : "";

    /// <summary>
    /// The round is looked up at the press, not when the row is made, so the outcome goes to the
    /// round that runs then.
    /// </summary>
    private static ActionRow Outcome(string name, bool isWon) =>
        new(name, () => RaceSession.Round.OrNone()?.Decide(isWon)) { LeavesMenu = true };

    /// <summary>
    /// The page keeps the event that it was made for, and its facts read that event anew each time.
    /// Entrants are compared with Rivals + 1, as the player counts too: 49 rivals make "of 50". The
    /// place is only read once the player has entered. Copy and paste use the same property,
    /// EntryText, so a copied text is in the form that paste hands back.
    /// </summary>
    private static DeveloperPage EventPage(RaceEvent running) =>
        new(
            "ticket",
            LocalisedTexts.Instance.GetString(running.Info.TitleNode),
            () =>
                [
                    new(
                        "Event",
                        new FactRow("ID", () => running.Info.Id),
                        new FactRow("Description", () => running.Info.DescriptionNode),
                        new FactRow("Time left", () => TimeOf(running.TimeLeft)),
                        new FactRow("Cup", () => running.Cup.Name),
                        new FactRow("Criterion", () => $"{running.Criterion}"),
                        new FactRow("Reward", () => $"{running.Info.Reward}, top {running.Info.TopPlaces}"),
                        new FactRow("Ticket comes back after", () => TimeOf(TimeSpan.FromMinutes(running.Info.MinutesPerTicket))),
                        new FactRow("Entrants", () => $"{running.Table.Entrants.Count} of {running.Info.Rivals + 1}"),
                        new ActionRow("End in ten seconds", () => running.EndIn(TimeSpan.FromSeconds(10))) { LeavesMenu = true }
                    ),
                    new(
                        "Player",
                        new FactRow("Place", () => running.IsEntered ? $"{running.Table.PlayersPlace}" : "not entered"),
                        new FactRow("Wins, losses", () => $"{running.Wins}, {running.Losses}"),
                        new FactRow("Tickets", () => $"{running.Tickets.Left} of {running.Tickets.Count}"),
                        new FactRow("Next ticket", () => TimeOf(running.Tickets.TimeUntilNext)),
                        new FactRow("Result seen", () => $"{running.HasPlayerSeenResult}"),
                        new ActionRow("All tickets", running.Tickets.Refill),
                        new ActionRow("Copy all of this", () => Clipboard.Text = running.EntryText),
                        new ActionRow("Paste", () => running.EntryText = Clipboard.Text)
                    ),
                ]
        )
        {
            State = () => TimeOf(running.TimeLeft),
        };

    /// <summary>
    /// The backslashes make the colons and the dot literal, which a custom TimeSpan format demands.
    /// One day, 2 hours, 3 minutes and 4.5 seconds become "1:02:03:04.50".
    /// </summary>
    private static string TimeOf(TimeSpan time) => time.ToString(@"d\:hh\:mm\:ss\.ff");

    /// <summary>
    /// The two delegates choose the flag, so that the player and the opponent share this code.
    /// Without a round the switch reads as off.
    /// </summary>
    private static FlagRow PerfectStart(string name, Func<Round, bool> get, Action<Round, bool> set) =>
        new(
            name,
            () => RaceSession.Round.OrNone() is { } round && get(round),
            isPerfect =>
            {
                if (RaceSession.Round.OrNone() is { } round)
                    set(round, isPerfect);
            }
        );

    /// <summary>
    /// Both rows for the whole cup pass only its ID to CupProgress, and the state line below reads
    /// the number of won races back by the same ID.
    /// </summary>
    private static DeveloperPage CupPage(Cup cup) =>
        new(
            "trophy",
            cup.Name,
            () =>
                [
                    new("Race against", [.. cup.Races.Select(race => RaceRow(cup, race))]),
                    new(
                        "All races of the cup",
                        new ActionRow("Win", () => CupProgress.SetAllRacesWon(cup.Id, won: true)),
                        new ActionRow("Lose", () => CupProgress.SetAllRacesWon(cup.Id, won: false))
                    ),
                ]
        )
        {
            State = () => $"{CupProgress.GetRacesWon(cup.Id)} won on {cup.TrackId}, {Cup.RoundCount} rounds",
        };

    /// <summary>
    /// The copy made by "with" differs from the row of PlacePages.WayTo only in its state, so a
    /// press still does what WayTo set up for EvenRace.Begin.
    /// </summary>
    private static ActionRow RaceRow(Cup cup, Race race) =>
        PlacePages.WayTo(race.Opponent.Name, () => EvenRace.Begin(cup, race)) with
        {
            State = () => race.IsBoss ? "boss" : "",
        };
}
