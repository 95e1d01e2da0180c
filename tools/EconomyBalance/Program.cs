/*
 * Runs a single command of the balance tool, chosen by the shape of its arguments. Diaries and the
 * worth of coins and gems go line by line to the console, while the other reports go through
 * Report and the tables are written to their folder. Whatever matches no command prints the help.
 */
using Quennarvolt.Content.Tables;
using Quennarvolt.EconomyBalance;
using Quennarvolt.EconomyBalance.Tables;

// Relative to the working directory, so both the override below and the "tables" command depend on
// where the tool is started. The override comes before the switch, so it holds for each command.
const string Tables = "src/Content/Tables";

// From the project's folder, a changed value can be tried without a build.
if (Directory.Exists(Tables))
    GameTables.Folder = Tables;

// A failed guard doesn't stop the matching: an unknown name or an unreadable seed falls through to
// the help.
switch (args)
{
    // "play regular" has an empty rest and gets seed 1, "play regular 7" gets 7, and a further
    // argument gives null and thus the help. Live is lazy, so each visit is printed as soon as it
    // is played, before the next one begins.
    case ["play", var name, .. var rest]
        when Array.Find(Habits.All, habits => habits.Name == name) is { } habits && ReadSeed(rest) is { } seed:
        using (var life = new Life(habits, seed))
            foreach (var visit in life.Live())
                Console.WriteLine(visit);
        break;
    case ["weeks", var name] when Array.Find(Habits.All, habits => habits.Name == name) is { } habits:
        Report.Write($"weeks {name}", Weeks.Make(habits));
        break;
    case ["coins", var name] when Array.Find(Habits.All, habits => habits.Name == name) is { } habits:
        foreach (string line in CoinWorth.Make(habits))
            Console.WriteLine(line);
        break;
    case ["gems"]:
        foreach (string line in GemWorth.Make())
            Console.WriteLine(line);
        break;
    case ["greed"]:
        Report.Write("greed", GreedyHour.Make());
        break;
    case ["calendar"]:
        Report.Write("calendar", Calendar.Make());
        break;
    // Elsewhere than in the project's folder this doesn't match, and the help appears instead of
    // files in a wrong place.
    case ["tables"] when Directory.Exists(Tables):
        CurvedTables.Write(Tables);
        break;
    default:
        Console.WriteLine(
            $"""
            People play by the rules of the game itself, without a window: dotnet run -c Release --project tools/EconomyBalance -- COMMAND
              play WHO [seed]  somebody's diary: {string.Join(", ", Habits.All.Select(static habits => habits.Name))}
              weeks WHO        what each week brings that is new
              coins WHO        what coins are worth on each track, and how dear the button on the hub is against the garage
              gems             how much gems bring of what coins bring, too
              greed            what an hour brings to somebody who takes whatever comes for nothing
              calendar         when each of them reaches what
              tables           writes the tables of ships and ranks anew after a change of their curves; from the project's folder
            """
        );
        break;
}

// Null for a text that isn't a seed.
static int? ReadSeed(string[] arguments) =>
    arguments switch
    {
        [] => 1,
        [var text] when int.TryParse(text, out int seed) => seed,
        _ => null,
    };
