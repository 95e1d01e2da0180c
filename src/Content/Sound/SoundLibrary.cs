using System.Runtime.InteropServices;
using Quennarvolt.Content.Sound.Kit;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Content.Sound;

/// <summary>All sounds and music as clips. They are computed when they are first heard and kept for as long as the program runs.</summary>
internal static class SoundLibrary
{
    private static readonly Dictionary<string, AudioClip[]> Effects = Bank.Sounds.ToDictionary(
        entry => entry.Key,
        entry => Enumerable.Range(0, entry.Value.Variants).Select(variant => Clip(entry.Key, entry.Value, variant)).ToArray()
    );

    private static readonly Dictionary<string, AudioClip> Music = Bank.Music.ToDictionary(piece => piece.Id, Clip);

    public static AudioClip[] ClipsOf(string id) => Effects[id];

    public static AudioClip MusicOf(string id) => Music[id];

    /// <summary>Makes all effects one after the other in the background, the interface first, so that none is late when it is needed.</summary>
    public static Task PrepareAll() =>
        Task.Run(async () =>
        {
            foreach (var clip in Effects.Values.SelectMany(variants => variants))
                await clip.Prepare();
        });

    private static AudioClip Clip(string id, Recipe recipe, int variant) =>
        new($"{id}_{variant + 1}", () => ToSamples(recipe.Make(variant)));

    private static AudioClip Clip(Piece piece) => new(piece.Id, () => FromCache(piece)) { ExpectedSeconds = piece.Length };

    private static AudioSamples ToSamples(SoundBuffer sound) => new(sound.ToPcm(), sound.Mono ? 1 : 2);

    /// <summary>A piece takes seconds to compute: that is done once for each version of the game and kept as a file.</summary>
    private static AudioSamples FromCache(Piece piece)
    {
        string folder = Path.Combine(Application.CacheFolder, "music");
        string file = Path.Combine(folder, $"{piece.Id}-{typeof(Piece).Module.ModuleVersionId:N}.pcm");
        if (File.Exists(file))
            return new AudioSamples(MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file)).ToArray(), 2);
        var samples = ToSamples(piece.Render());
        Directory.CreateDirectory(folder);
        foreach (string older in Directory.GetFiles(folder, $"{piece.Id}-*"))
            File.Delete(older);
        string unfinished = file + ".new";
        File.WriteAllBytes(unfinished, MemoryMarshal.AsBytes(samples.Data.AsSpan()));
        File.Move(unfinished, file, overwrite: true);
        return samples;
    }
}
