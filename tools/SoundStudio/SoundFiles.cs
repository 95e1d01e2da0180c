using System.Diagnostics;
using Quennarvolt.Sound;
using Quennarvolt.Sound.Kit;

namespace Quennarvolt.SoundStudio;

/// <summary>Saves sounds and music, and tells how long each took, how long and large it is, and how loud.</summary>
internal sealed class SoundFiles(string folder)
{
    private double _milliseconds;
    private double _bytes;

    public void Render(Predicate<string> isWanted)
    {
        Directory.CreateDirectory(folder);
        Bank.Sounds["GUI_FORWARD"].Make(); // the first one also pays for compiling
        Console.WriteLine($"{"sound", -28}{"ms", 7}{"s", 8}{"KB", 7}{"LUFS", 8}");
        foreach (var (id, recipe) in Bank.Sounds.Where(sound => isWanted(sound.Key)))
            Save(id, () => recipe.Make());
        Console.WriteLine($"{"total", -28}{_milliseconds, 7:0}{"", 8}{_bytes / 1024, 7:0}");
        foreach (var piece in Bank.Music.Where(piece => isWanted(piece.Id)))
            Save(piece.Id, () => piece.Render(), isLong: true);
        foreach (var (id, scene) in Demo.Scenes.Where(scene => isWanted(scene.Key)))
            Save(id, scene, isLong: true);
    }

    public static void TimeAll()
    {
        var watch = Stopwatch.StartNew();
        var all = Bank.Sounds.Values.SelectMany(static recipe => Enumerable.Range(0, recipe.Variants).Select(variant => (recipe, variant)));
        short[][] samples = [.. all.AsParallel().Select(static sound => sound.recipe.Make(sound.variant).ToPcm())];
        Console.WriteLine(
            $"{samples.Length} sounds with variants on all cores: {watch.ElapsedMilliseconds} ms, {samples.Sum(static sound => sound.Length * 2.0) / (1 << 20):0} MB"
        );
    }

    /// <param name="isLong">If true, the loudness of the whole is told, and not that of the loudest part.</param>
    private void Save(string id, Func<SoundBuffer> make, bool isLong = false)
    {
        var watch = Stopwatch.StartNew();
        var sound = make();
        double milliseconds = watch.Elapsed.TotalMilliseconds;
        byte[] file = sound.ToWav();
        File.WriteAllBytes(Path.Combine(folder, $"{id}.wav"), file);
        Console.WriteLine(
            $"{id, -28}{milliseconds, 7:0.0}{sound.Seconds, 8:0.00}{file.Length / 1024, 7}{sound.Loudness(isLong), 8:0.0}{(sound.Loops ? "  loop" : "")}"
        );
        _milliseconds += milliseconds;
        _bytes += file.Length;
    }
}
