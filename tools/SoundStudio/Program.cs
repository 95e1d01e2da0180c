using System.Diagnostics;
using Quennarvolt.Content.Sound;
using Quennarvolt.Content.Sound.Kit;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Tools.SoundStudio;

// dotnet run --project tools/SoundStudio -- OUTDIR [part of a name]...      renders all sounds, or those whose name holds one of the parts
// dotnet run --project tools/SoundStudio -- voice                           makes the spoken lines anew (needs espeak-ng); from the project's folder
// dotnet run --project tools/SoundStudio -- start                           how long all sounds take together
// dotnet run --project tools/SoundStudio -- check [part of a name]          pieces: notes that clash with their chord, and how loud each track is
// dotnet run --project tools/SoundStudio -- hub OUTDIR [seconds]               records the ships on the hub's track and tells how loud they are
// dotnet run --project tools/SoundStudio -- mix OUTDIR [seconds]               records the hub as the player hears it and tells how far each sound stands out
// dotnet run --project tools/SoundStudio -- race OUTDIR [WEAPON]...             the same of a race with each weapon
if (args is ["hub" or "mix", var place, ..])
{
    var started = new List<SoundStart>();
    Measure("HUB", HubRecording.Record(args.Length > 2 ? int.Parse(args[2]) : 60, isWhole: args[0] == "mix", started), started, place);
    return;
}
if (args is ["race", var racePlace, .. var names])
{
    foreach (var weapon in names.Length > 0 ? names.Select(Enum.Parse<WeaponType>) : GlobalDefines.PilotWeapons.Append(WeaponType.CLOAK))
    {
        var started = new List<SoundStart>();
        Measure($"RACE_{weapon}", RaceRecording.Record(weapon, started), started, racePlace);
    }
    return;
}
if (args is ["voice"])
{
    Recorder.Record("src/Content/Sound/Voice/lines.txt");
    return;
}
if (args is ["start"])
{
    var start = Stopwatch.StartNew();
    var all = Bank.Sounds.Values.SelectMany(r => Enumerable.Range(0, r.Variants).Select(v => (r, v))).AsParallel().Select(s => s.r.Make(s.v).ToPcm()).ToList();
    Console.WriteLine($"{all.Count} sounds with variants on all cores: {start.ElapsedMilliseconds} ms, {all.Sum(p => p.Length * 2.0) / 1048576:0} MB");
    return;
}
if (args is ["check", ..])
{
    foreach (var piece in Bank.Music.Where(p => args.Skip(1).All(a => p.Id.Contains(a, StringComparison.OrdinalIgnoreCase))))
    {
        foreach (string clash in piece.Clashes())
            Console.WriteLine($"{piece.Title,-14}{clash}");
        foreach (var (track, lufs) in piece.Levels())
            Console.WriteLine($"{piece.Title,-14}{track,-12}{lufs,6:0.0}");
    }
    return;
}
string folder = args.Length > 0 ? args[0] : "out";
Directory.CreateDirectory(folder);
var wanted = args.Skip(1).ToArray();
bool Wanted(string id) => wanted.Length == 0 || wanted.Any(w => id.Contains(w, StringComparison.OrdinalIgnoreCase));

Bank.Sounds["GUI_FORWARD"].Make(); // the first one also pays for compiling
double total = 0, bytes = 0;
Console.WriteLine($"{"sound",-28}{"ms",7}{"s",8}{"KB",7}{"LUFS",8}");
foreach (var (id, recipe) in Bank.Sounds)
    if (Wanted(id))
        Save(id, () => recipe.Make());
Console.WriteLine($"{"total",-28}{total,7:0}{"",8}{bytes / 1024,7:0}");
foreach (var piece in Bank.Music)
    if (Wanted(piece.Id))
        Save(piece.Id, () => piece.Render(), whole: true);

foreach (var (id, scene) in Demo.Scenes)
    if (Wanted(id))
        Save(id, scene, whole: true);

void Save(string id, Func<SoundBuffer> make, bool whole = false)
{
    var watch = Stopwatch.StartNew();
    var sound = make();
    double ms = watch.Elapsed.TotalMilliseconds;
    total += ms;
    var file = sound.ToWav();
    bytes += file.Length;
    File.WriteAllBytes(Path.Combine(folder, id + ".wav"), file);
    Console.WriteLine($"{id,-28}{ms,7:0.0}{sound.Seconds,8:0.00}{file.Length / 1024,7}{sound.Loudness(whole),8:0.0}{(sound.Loops ? "  loop" : "")}");
}

static void Measure(string name, SoundBuffer recording, List<SoundStart> started, string place)
{
    Directory.CreateDirectory(place);
    File.WriteAllBytes(Path.Combine(place, name + ".wav"), recording.ToWav());
    var prominence = new Prominence(recording, isOverUsual: name != "HUB");
    Console.WriteLine($"{name + " rises by dB in",-28}{"times",7}{"bass",8}{"middle",8}{"treble",8}");
    foreach (var times in started.GroupBy(start => start.Sound, start => start.At).OrderBy(group => group.Key))
        if (prominence.Of(times) is [var bass, var middle, var treble])
            Console.WriteLine($"{times.Key,-28}{times.Count(),7}{bass,8:0.0}{middle,8:0.0}{treble,8:0.0}");
    var levels = Recording.Levels(recording);
    float At(float share) => levels[(int)(share * (levels.Length - 1))];
    Console.WriteLine($"quiet tenth {At(0.1f):0.0}, median {At(0.5f):0.0}, loud tenth {At(0.9f):0.0}, loudest {At(1):0.0} LUFS");
}
