/*
 * Measures one track by flying simulated races in batches and writing shares won, margins and
 * other averages to the console. A trial picks two entries, has the course choose a route or cup
 * round, and flies the pair; the batch is then summed up as a table row, and in many trials also
 * goes into the averages shared with the caller. The course keeps the chosen route between calls,
 * so choosing must come before running. Ships, weapons and routes are drawn from one random
 * generator, so adding or reordering draws changes the results that follow.
 */
using Quennarvolt.EconomyBalance;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables.Championship;

namespace Quennarvolt.RaceBalance;

/// <summary>Lets ships race on a track many times for each question, and writes the answers.</summary>
internal sealed class Trials(Course course, int races, Averages averages)
{
    /// <summary>
    /// Sets the weapon level in Armed by whole division: ships 1 to 12 carry level 1, ship 13
    /// begins level 2, and ship 60 has 1 + 59 / 12 = 5.
    /// </summary>
    private const int ShipsOfClass = 12;
    /// <summary>
    /// Also the highest ship number, as ships count from 1.
    /// </summary>
    private const int Ships = 60;
    /// <summary>
    /// With steps of 8 this gives ten places on either side of zero, so Grid tries 21 of them.
    /// </summary>
    private const float LongestStagger = 80;
    private const float StaggerStep = 8;
    /// <summary>
    /// In seconds, for either sign of the margin.
    /// </summary>
    private const float LuckyMargin = 0.4f;
    /// <summary>
    /// Upper ends, themselves not reached, of the delays and reactions that Losses draws.
    /// </summary>
    private const float LatestStart = 4;
    private const float SlowestReaction = 3;

    /// <summary>
    /// Each pair of track and seed gets a number of its own: with 4 tracks, the track at index 1
    /// and seed 2 give 1 + 2 * 4 = 9. The same pair repeats the same draws as long as the trials
    /// ask for them in the same order.
    /// </summary>
    private readonly Random _random = new(Array.IndexOf(Course.Tracks, course.Track) + course.Seed * Course.Tracks.Length);

    /// <summary>The table that <see cref="Write"/> fills.</summary>
    private Table? _table;

    /// <summary>
    /// Unarmed, equal ships leave the route itself as what differs between rows. The sides are not
    /// swapped, so the share won shows what the left place is worth.
    /// </summary>
    public void Routes()
    {
        foreach (var route in course.Routes)
        {
            course.Choose(route);
            Write(route.Name, Repeat(_ => RunEqual(WeaponType.NONE, WeaponType.NONE)));
        }
    }

    /// <summary>
    /// Finds fair places on the grid: those with which neither of two equal, armed ships is ahead on average, also when the places are a
    /// little different. Who keeps to the inner side of most bends has the shorter way, and so starts farther back.
    /// </summary>
    public void Grid()
    {
        // A place is judged together with two neighbours on each side, which smooths out chance
        // and passes over a place that is fair only by itself.
        const int beside = 2;
        // Place 0 is -80, place 10 is 0 and place 20 is 80; negative ones put the left ship
        // behind.
        float[] places =
        [
            .. Enumerable
                .Range(0, 2 * (int)(LongestStagger / StaggerStep) + 1)
                .Select(static place => place * StaggerStep - LongestStagger),
        ];
        foreach (var route in course.Routes)
        {
            course.Choose(route);
            // The races are shared among the places, so 1000 races give 47 to each of 21. At least
            // one is flown, because Average throws on an empty sequence.
            float[] leads = Array.ConvertAll(places, ahead => LeadWith(ahead, Math.Max(1, races / places.Length)));
            // Only indices 2 to 18 are tried, which are -64 to 64, so that the five leads around
            // each lie within the array. Of equally fair places the first, farthest back, is
            // taken.
            int fairest = Enumerable.Range(beside, places.Length - 2 * beside).MinBy(place => MathF.Abs(LeadAround(place)));
            Console.WriteLine($"{course.Track} {route.Name} {places[fairest]:0}, ahead by {LeadAround(fairest):0.00} s");

            // The end of a range is exclusive, hence the + 1: place 2 averages leads 0 to 4.
            float LeadAround(int place) => leads[(place - beside)..(place + beside + 1)].Average();
        }
    }

    /// <summary>Seconds by which the left one of two equal ships wins on average if it starts so far ahead. Large margins are luck, and count less.</summary>
    private float LeadWith(float leftPlaceAhead, int count)
    {
        course.LeftPlaceAhead = leftPlaceAhead;
        // Margins of 3, -0.1 and -0.1 s average 0.07 s after clamping instead of 0.93 s, so one
        // runaway win can't decide which place looks fair.
        return Enumerable.Range(0, count).Average(_ => Math.Clamp(RunEqual(AnyWeapon(), AnyWeapon()).Margin, -LuckyMargin, LuckyMargin));
    }

    /// <summary>
    /// The unarmed rival is the yardstick. Because the two take turns on the sides, the share won
    /// is not tilted by the better place on the grid.
    /// </summary>
    public void Weapons()
    {
        foreach (var weapon in Course.Weapons)
            Write($"{weapon}", RepeatAnywhere(race => RunInTurns(race, weapon, WeaponType.NONE)));
    }

    /// <summary>
    /// Here the weapon stays with the person, on the left, against a rival's weapon drawn for each
    /// race. Unlike in Weapons the sides don't change, so the figures include what that side is
    /// worth.
    /// </summary>
    public void Fights()
    {
        foreach (var weapon in Course.WeaponsOfPeople)
            Write($"{weapon}", RepeatAnywhere(_ => RunEqual(weapon, AnyWeapon())));
    }

    public void Pairs()
    {
        // The order of this array numbers the rows and columns of the matrix as well as the
        // headings, so all of them must come from the same one.
        var weapons = Course.Weapons;
        double[,] won = new double[weapons.Length, weapons.Length];
        var table = new Table($"{course.Track}", [.. weapons.Select(static weapon => $"{weapon}"), "on average"]);
        for (int i = 0; i < weapons.Length; i++)
        {
            // A weapon against itself isn't flown but set to half. It counts in the row's average:
            // 50, 60 and 70 give 60.
            won[i, i] = 50;
            // Each pair is flown once, and the mirrored cell gets the rest up to 100. Cells left
            // of the diagonal were filled by earlier rows, so row i is complete once this loop
            // ends.
            for (int k = i + 1; k < weapons.Length; k++)
                won[k, i] = 100 - (won[i, k] = RepeatAnywhere(race => RunInTurns(race, weapons[i], weapons[k])).PercentWon());
            var row = Enumerable.Range(0, weapons.Length).Select(k => won[i, k]).ToList();
            table.Write($"{weapons[i]}", row.Append(row.Average()).Select(Text));
            averages.Add($"{weapons[i]}", row.Average());
        }
    }

    /// <summary>
    /// Rows are the rivals' weapons and columns the person's, so reading along a row shows which
    /// weapon answers that rival best. The cells don't go into the averages.
    /// </summary>
    public void Answers()
    {
        var table = new Table($"{course.Track}", [.. Course.WeaponsOfPeople.Select(static weapon => $"{weapon}")]);
        foreach (var rivals in Course.Weapons)
            table.Write(
                $"{rivals}",
                Course.WeaponsOfPeople.Select(weapon => Text(RepeatAnywhere(_ => RunEqual(weapon, rivals)).PercentWon()))
            );
    }

    public void Starts()
    {
        // Null stands for a perfect start, which differs from 0: that is a start without delay but
        // also without the perfect bonus flag.
        foreach (float? seconds in (float?[])[null, 0, 1, 2, 4])
            Write(
                seconds is null ? "perfect" : $"{seconds} s late",
                RepeatAnywhere(_ =>
                {
                    // Both get the same ship, so that only the start and the drawn weapons
                    // separate them.
                    int ship = AnyShip();
                    return course.Run(
                        Armed(ship, AnyWeapon()),
                        Armed(ship, AnyWeapon()),
                        hasPerfectStart: seconds is null,
                        secondsLate: seconds ?? 0
                    );
                })
            );
    }

    public void Aims()
    {
        // Null is passed on as a person who never fires, the lower bound for the other rows.
        foreach (float? reaction in (float?[])[0.25f, Person.UsualReaction, 1, 2, null])
            Write(reaction is null ? "never fires" : $"fires after {reaction} s", FlyEqual(reaction));
    }

    /// <summary>Flies equal ships, a person's with each weapon in turn.</summary>
    /// <param name="reaction">Seconds that the person needs to fire; null for somebody who never does.</param>
    public IReadOnlyList<Result> FlyEqual(float? reaction) =>
        RepeatAnywhere(race =>
        {
            int ship = AnyShip();
            // The race number picks the weapon, so the weapons get equal shares, give or take one:
            // 10 races over 4 weapons give 3, 3, 2 and 2.
            var weapon = Course.WeaponsOfPeople[race % Course.WeaponsOfPeople.Length];
            return course.Run(Armed(ship, weapon), Armed(ship, AnyWeapon()), reaction: reaction);
        });

    public void BetterShips()
    {
        // The row for 0 is the control, in which both have the same ship.
        foreach (int better in (int[])[0, 1, 2, 4, 7])
            Write(
                $"{better} better",
                RepeatAnywhere(race =>
                {
                    // Leaves room for the better ship: with 7 better the rival is at most ship 53
                    // and the other at most 60. The better one can also fall into the next class,
                    // and then carries a weapon one level higher.
                    int ship = AnyShip(best: Ships - better);
                    return RunInTurns(race, Armed(ship + better, AnyWeapon()), Armed(ship, AnyWeapon()));
                })
            );
    }

    /// <summary>Tells what each stat is worth on each route: how often a ship wins against one that has a tenth less of it.</summary>
    public void Stats()
    {
        var table = new Table($"{course.Track}", [.. Twins.Stats.Select(static stat => $"{stat}"), "marked"]);
        foreach (var route in course.Routes)
        {
            course.Choose(route);
            var marked = Course.CountingStatOf(route);
            // The cells must follow the order of the headings, with the name of the marked stat
            // last. The races of one stat are finished before the next stat is weakened.
            table.Write(route.Name, [.. Twins.Stats.Select(stat => Text(PercentWonByMore(stat, isMarked: stat == marked))), $"{marked}"]);
        }
    }

    private double PercentWonByMore(ShipStat stat, bool isMarked)
    {
        // Changes the ships in the shared game data, so it has to come before the races. It
        // rewrites all the listed stats of each twin, which also undoes the weakening for the stat
        // before.
        Twins.Weaken(stat);
        // Repeat rather than RepeatAnywhere, because the result is meant for the route that Stats
        // has chosen.
        double won = Repeat(race =>
            {
                int ship = Twins.First(_random.Next(Twins.Pairs));
                // The first ship has an odd number and its twin the next one. Changing only the
                // number keeps the weapon level worked out for the first, so the stat stays the
                // one built-in difference.
                return RunInTurns(race, Armed(ship, AnyWeapon()), Armed(ship, AnyWeapon()) with { Ship = ship + 1 });
            })
            .PercentWon();
        // The name keeps routes that mark the stat apart from the others in the averages.
        averages.Add($"{stat}{(isMarked ? " where it is marked" : "")}", won);
        return won;
    }

    public void UnequalShips(UnequalShips results)
    {
        foreach (var weapon in Course.WeaponsOfPeople)
        foreach (int better in RaceBalance.UnequalShips.Differences)
            results.Add(
                weapon,
                better,
                RepeatAnywhere(race =>
                {
                    // Keeps both numbers within 1 to 60. For -3 the rival is 4 to 60 and the
                    // person 1 to 57; for 3 it is the other way round. The + 1 is there because
                    // the upper end of Next is exclusive.
                    int rival = _random.Next(Math.Max(1, 1 - better), Math.Min(Ships, Ships - better) + 1);
                    return course.Run(Armed(rival + better, weapon), Armed(rival, AnyWeapon()), hasPerfectStart: IsEven(race));
                })
            );
    }

    /// <summary>Lets one person lose again and again, in the same ship and against the same rival.</summary>
    public void Losses()
    {
        // Drawn once, outside the loop, so that the races differ in how the person flies and not
        // in what is flown. No route is chosen here: the course keeps the one it has.
        int ship = AnyShip();
        var (player, rival) = (Armed(ship, AnyWeapon()), Armed(ship, AnyWeapon()));
        Console.WriteLine($"{course.Track}, {player.Weapon} against {rival.Weapon}");
        var lost = new List<LostRace>();
        // Only lost races are counted, so the number flown depends on how often the person loses.
        while (lost.Count < races)
        {
            float secondsLate = LatestStart * _random.NextSingle();
            float reaction = SlowestReaction * _random.NextSingle();
            var result = course.Run(player, rival, secondsLate: secondsLate, reaction: reaction);
            // A negative margin is a loss; its sign is turned, so that the list holds by how many
            // seconds the person was behind.
            if (result.Margin < 0)
                lost.Add(new(secondsLate, reaction, result.Hits, -result.Margin));
        }
        foreach (var race in lost)
            Console.WriteLine(race);
        // Null means that there is no percentage to tell, and then nothing enters the averages.
        if (LostRace.PercentCloserIfBetterFlown(lost) is { } percent)
            averages.Add("better flown and closer", percent);
    }

    /// <summary>Flies rounds as players enter them. Of ten starts four are perfect, five are good, and one is missed.</summary>
    public IEnumerable<(RankedRound Round, Result Result)> Enter(IEnumerable<RankedRound> rounds)
    {
        // Being an iterator, this flies a round only when the caller asks for the next result.
        // Rounds on other tracks are passed over.
        foreach (var round in rounds.Where(round => round.Cup.TrackId == course.Track))
        {
            course.Choose(round.Cup, round.Race, round.Index);
            // Start values 0 to 3 are perfect, 4 to 8 are 0.15 s late, and 9 is 4 s late.
            bool isMissed = round.Start == 9;
            bool isPerfect = round.Start < 4;
            yield return (
                round,
                course.Run(
                    round.Player,
                    round.Rival,
                    isPerfect,
                    secondsLate: isMissed ? 4
                        : isPerfect ? 0
                        : 0.15f
                )
            );
        }
    }

    public void Cups(IEnumerable<CupRace> entered)
    {
        var rounds = new List<CupRound>();
        foreach (var (cup, entry) in OfTrack(entered))
            rounds.AddRange(TryCupRace(cup, entry));
        // The same rounds are grouped twice, by the person's weapon and by the rival's. Both lines
        // tell how often the person won, so a low share in the second marks a strong rival.
        WriteWon("with", rounds.GroupBy(static round => round.Weapon));
        WriteWon("against", rounds.GroupBy(static round => round.Rivals));
    }

    /// <summary>
    /// Flies quick races on each cup, with the ships of those who enter it: with a perfect start and shots, with shots alone, and with
    /// neither.
    /// </summary>
    public void QuickRaces(IEnumerable<CupRace> entered)
    {
        // Keeps only the entry for a cup's first race, so that a cup isn't flown again for its
        // later ones.
        foreach (var (cup, entry) in OfTrack(entered).Where(static race => race.Entry.Index == 0))
        {
            Write($"{cup.Id} perfect", Repeat(_ => RunQuickRace(cup, entry, startsPerfectly: true, Person.UsualReaction)));
            Write($"{cup.Id} firing", Repeat(_ => RunQuickRace(cup, entry, startsPerfectly: false, Person.UsualReaction)));
            Write($"{cup.Id} careless", Repeat(_ => RunQuickRace(cup, entry, startsPerfectly: false, reaction: null)));
        }
    }

    /// <summary>Flies the quick races of a new player, up to the first cup race won, in each of the ships that people have by then.</summary>
    public void FirstRaces()
    {
        const int worstShip = 5;
        const int ships = 5;
        const int pilots = 2;
        // Only the track of the first cup has anything to tell here; on the others this returns
        // without output.
        var cup = Course.Cups.First();
        if (cup.TrackId != course.Track)
            return;
        foreach (var race in cup.Races.Take(pilots))
        foreach (int ship in Enumerable.Range(worstShip, ships))
        {
            var trial = new RaceTrial(course, cup, race, races);
            var player = new Entry(ship, ShipLevel: 1, WeaponLevel: 1);
            // Lazy: the races are flown when the line below joins the texts, once for each driver.
            var won = Driver.All.Select(driver =>
                $"{driver.Name} {RaceTrial.PercentWon(trial.Fly(0, player, trial.Rivals[0], driver)):0} %"
            );
            Console.WriteLine($"{race.Opponent.Name}, against ship {ship}: {string.Join(", ", won)}");
        }
    }

    public void Ask(CupTable table) => table.Add(course);

    private Result RunQuickRace(Cup cup, CupRace entry, bool startsPerfectly, float? reaction)
    {
        // The ship is the one entered for the first round, while the weapon and the opponent are
        // drawn anew in each repetition.
        var player = PlayerOf(entry, round: 0);
        var race = CupProgress.GetRandomRace(cup)!;
        course.Choose(cup, race, round: 0);
        return course.Run(player, Entry.OfRival(race, round: 0), hasPerfectStart: startsPerfectly, reaction: reaction);
    }

    /// <summary>
    /// First throws if an entry names a cup that isn't in the list. The query runs as it is read,
    /// so the caller's races happen between its steps.
    /// </summary>
    private IEnumerable<(Cup Cup, CupRace Entry)> OfTrack(IEnumerable<CupRace> entered) =>
        from entry in entered
        let cup = Course.Cups.First(cup => cup.Id == entry.Cup)
        where cup.TrackId == course.Track
        select (cup, entry);

    private CupRound[] TryCupRace(Cup cup, CupRace entry)
    {
        // One array for each try, holding its rounds in order. Adding race and round alternates
        // perfect starts both within a try and between tries: try 0 has them in rounds 0 and 2,
        // try 1 in round 1.
        CupRound[][] tries =
        [
            .. Enumerable
                .Range(0, races)
                .Select(race =>
                    entry.Rounds.Select((_, round) => RunRound(cup, entry, round, startsPerfectly: IsEven(race + round))).ToArray()
                ),
        ];
        // Flattened for figures by round; the nested form is still needed to add up the points of
        // a whole try.
        CupRound[] rounds = [.. tries.SelectMany(static rounds => rounds)];
        Console.WriteLine(
            $"{cup.Id} {entry.Index + 1}: won {Won(static round => round.Usual)} %, with only perfect starts {Won(static round => round.Perfect)} %, "
                + $"without {Won(static round => round.Without)} %, in the ships {string.Join(", ", entry.Rounds.Select(static round => $"{(int)round.Ship + 1} level {round.ShipLevel}"))}"
        );
        Write("  each challenge", [.. rounds.Select(static round => round.Usual)]);
        Console.WriteLine(
            $"  shots a round: {rounds.Average(static round => round.Perfect.Shots):0.0} after a perfect start, "
                + $"{rounds.Average(static round => round.Without.Shots):0.0} without"
        );
        return rounds;

        // A try is won if its points add up to zero or more, so a draw counts as won. The three
        // shares reuse the same flights and differ only in which result is read. Whole division
        // cuts off: 2 of 3 gives 66.
        int Won(Func<CupRound, Result> resultOf) => 100 * tries.Count(rounds => rounds.Sum(round => resultOf(round).Points) >= 0) / races;
    }

    private CupRound RunRound(Cup cup, CupRace entry, int round, bool startsPerfectly)
    {
        var race = cup.Races[entry.Index];
        course.Choose(cup, race, round);
        var (player, opponent) = (PlayerOf(entry, round), Entry.OfRival(race, round));
        // Both runs get the same entries, weapons included, so the start is the only setting that
        // differs between them.
        return new(
            player.Weapon,
            opponent.Weapon,
            startsPerfectly,
            course.Run(player, opponent, hasPerfectStart: true),
            course.Run(player, opponent)
        );
    }

    private Entry PlayerOf(CupRace entry, int round)
    {
        var (ship, shipLevel, weaponLevel) = entry.Rounds[round];
        // Item ids count from 0 and ship numbers from 1. The weapon is drawn at each call, so
        // calling this twice for a round can give two different entries.
        return new((int)ship + 1, shipLevel, AnyWeapon(), weaponLevel);
    }

    /// <summary>
    /// Building the list flies the races at once and in order. Callers rely on that, since they
    /// choose another route or weaken other ships right afterwards.
    /// </summary>
    private List<Result> Repeat(Func<int, Result> race) => [.. Enumerable.Range(0, races).Select(race)];

    /// <summary>Repeats a race, each time on any route.</summary>
    private List<Result> RepeatAnywhere(Func<int, Result> race) =>
        Repeat(number =>
        {
            // Chosen anew before each race, which replaces whatever route the course had.
            course.Choose(_random.GetItems(course.Routes, 1)[0]);
            return race(number);
        });

    private Result RunEqual(WeaponType left, WeaponType right)
    {
        int ship = AnyShip();
        return course.Run(Armed(ship, left), Armed(ship, right));
    }

    private Result RunInTurns(int race, WeaponType one, WeaponType other)
    {
        int ship = AnyShip();
        return RunInTurns(race, Armed(ship, one), Armed(ship, other));
    }

    /// <summary>
    /// Flies a race in which either ship is the person's every other time. Perfect starts come as often. The margin is that of the first
    /// ship.
    /// </summary>
    private Result RunInTurns(int race, Entry one, Entry other)
    {
        // Four races make a full cycle: 0 and 1 have a perfect start, 2 and 3 don't, and within
        // each two the ships change sides. A multiple of four shares everything out evenly.
        bool startsPerfectly = IsEven(race / 2);
        if (IsEven(race))
            return course.Run(one, other, startsPerfectly);
        var turned = course.Run(other, one, startsPerfectly);
        // Only the margin is turned. Shots, hits and the lead stay those of the ship flown first,
        // so in such trials these columns describe the person's ship, whichever that was.
        return turned with { Margin = -turned.Margin };
    }

    /// <summary>A ship with a weapon. Better classes carry better ones.</summary>
    private static Entry Armed(int ship, WeaponType weapon) =>
        new(ship, 1, weapon, weapon == WeaponType.NONE ? 0 : 1 + (ship - 1) / ShipsOfClass);

    /// <summary>
    /// Both ends are included.
    /// </summary>
    private int AnyShip(int best = Ships) => _random.Next(1, best + 1);

    private WeaponType AnyWeapon() => _random.GetItems(Course.Weapons, 1)[0];

    private static bool IsEven(int number) => number % 2 == 0;

    private static string Text(double percent) => $"{percent:0} %";

    /// <summary>
    /// Needs at least one result, because Average and ElementAt throw on none.
    /// </summary>
    private void Write(string name, IReadOnlyCollection<Result> results)
    {
        double won = results.PercentWon();
        averages.Add(name, won);
        // Made with the first row and kept, so trials that never get here print no empty heading,
        // and later rows join the same table.
        _table ??= new Table(
            $"{course.Track}",
            "won",
            "margin",
            "flown in",
            "shots",
            "hits",
            "weapon lasts",
            "in reach",
            "leads for",
            "passes"
        );
        // Cells follow the headings above. The margin is the median of its sizes, whoever won, so
        // a few runaway races don't move it; of an even number the upper middle one is taken, as
        // the third of four.
        _table.Write(
            name,
            Text(won),
            $"{results.Select(static result => MathF.Abs(result.Margin)).Order().ElementAt(results.Count / 2):0.00} s",
            $"{results.Average(static result => result.Seconds):0.0} s",
            $"{results.Average(static result => result.Shots):0.0}",
            $"{results.Average(static result => result.Hits):0.0}",
            Text(100 * results.Average(static result => result.Armed)),
            Text(100 * results.Average(static result => result.Reach)),
            Text(100 * results.Average(static result => result.Lead.Share)),
            $"{results.Average(static result => result.Lead.Passes):0.0}"
        );
    }

    private void WriteWon(string how, IEnumerable<IGrouping<WeaponType, CupRound>> weapons)
    {
        // Sorted by weapon so that the lines of different tracks can be compared.
        var shares = weapons
            .OrderBy(static rounds => rounds.Key)
            .Select(static rounds => $"{rounds.Key} {Text(rounds.Select(static round => round.Usual).PercentWon())}");
        Console.WriteLine($"{course.Track} rounds won {how} {string.Join(", ", shares)}");
    }

    /// <summary>A round of a cup. It is run twice, because people manage a perfect start every other time.</summary>
    private sealed record CupRound(WeaponType Weapon, WeaponType Rivals, bool StartsPerfectly, Result Perfect, Result Without)
    {
        /// <summary>
        /// Chooses between two flights already made, so asking again costs no race.
        /// </summary>
        public Result Usual => StartsPerfectly ? Perfect : Without;
    }
}
