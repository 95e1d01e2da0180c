/*
 * Writes the game's sounds and music to files, checks the pieces and records scenes of the running
 * game, as the first argument chooses. The recording commands hand Recording.Judge a function that
 * makes the recording and fills the list of started sounds it is given. Commands that finish, and
 * the help text, lead to exit code 0; only a missing speech program returns 1.
 */
using System.ComponentModel;
using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Sound;
using Quennarvolt.SoundStudio;

switch (args)
{
    case ["render", var folder, .. var parts]:
        new SoundFiles(folder).Render(id => IsWanted(id, parts));
        break;
    case ["start"]:
        SoundFiles.TimeAll();
        break;
    case ["voice"]:
        try
        {
            // The path is relative, so this works only from the project's folder. Starting a
            // program that can't be found throws the Win32Exception caught below.
            SpeechRecorder.Record("src/Sound/Voice/lines.txt");
        }
        catch (Win32Exception)
        {
            Console.Error.WriteLine(
                "The lines are spoken by the program espeak-ng, which isn't installed here. Most systems have a package of that name."
            );
            return 1;
        }
        break;
    case ["check", .. var parts]:
        foreach (var piece in Bank.Music.Where(piece => IsWanted(piece.Id, parts)))
        {
            foreach (string clash in piece.Clashes())
                Console.WriteLine($"{piece.Title, -14}{clash}");
            foreach (var (musician, lufs) in piece.Levels())
                Console.WriteLine($"{piece.Title, -14}{musician, -12}{lufs, 6:0.0}");
        }
        break;
    case ["hub" or "mix", var folder, .. var rest]:
        // Only a single further argument is read as the length; with none, or with more than one,
        // it stays at 60 seconds.
        float seconds = rest is [var text] ? float.Parse(text, CultureInfo.InvariantCulture) : 60;
        Recording.Judge(folder, "HUB", isOverUsual: false, started => HubRecording.Record(seconds, isWhole: args[0] == "mix", started));
        break;
    case ["race", var folder, .. var names]:
        // Names have to match the enum's spelling and case, or Enum.Parse throws. They are parsed
        // one at a time as the loop reaches them, so a wrong second name shows only after the
        // first weapon has been recorded.
        foreach (var weapon in names.Length > 0 ? names.Select(Enum.Parse<WeaponType>) : WeaponKind.All)
            Recording.Judge(folder, $"RACE_{weapon}", isOverUsual: true, started => RaceRecording.Record(weapon, started));
        break;
    default:
        Console.WriteLine(
            """
            Sounds and music as files, and how they stand against each other: dotnet run -c Release --project tools/SoundStudio -- COMMAND
              render FOLDER [part of a name]...  saves all sounds, or those whose name holds one of the parts
              start                              how long all sounds take together
              voice                              makes the spoken lines anew, with espeak-ng; from the project's folder
              check [part of a name]...          pieces: notes that clash with their chord, and how loud each musician is
              hub FOLDER [seconds]               records the ships on the hub's track and tells how loud they are
              mix FOLDER [seconds]               records the hub as the player hears it and tells how far each sound stands out
              race FOLDER [WEAPON]...            the same of a race with each weapon
            """
        );
        break;
}

return 0;

// Without parts everything is wanted; otherwise one part found anywhere in the id is enough, so
// "missile" picks both MISSILE and MISSILE_HIT.
static bool IsWanted(string id, string[] parts) =>
    parts.Length == 0 || parts.Any(part => id.Contains(part, StringComparison.OrdinalIgnoreCase));
