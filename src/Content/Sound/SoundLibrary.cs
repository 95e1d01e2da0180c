using System.Runtime.InteropServices;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Memory;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Storage;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Sound;
using Quennarvolt.Sound.Kit;

namespace Quennarvolt.Content.Sound;

/// <summary>All sounds and music as clips. Each is computed once for each version of the game, and read from the cache when it is first heard.</summary>
internal static class SoundLibrary
{
    /// <summary>
    /// The version of what computes sounds. It stays as it is when this class changes: whoever gives the files another form has to give them
    /// other names, too.
    /// </summary>
    private static readonly string Source = typeof(Bank).Module.ModuleVersionId.ToString();

    private static readonly Dictionary<string, AudioClip[]> Effects = Bank.Sounds.ToDictionary(
        entry => entry.Key,
        entry => Enumerable.Range(0, entry.Value.Variants).Select(variant => Clip(entry.Key, entry.Value, variant)).ToArray()
    );

    /// <summary>How long music that has yet to be made leaves all threads and the memory to a scene that loads.</summary>
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(2);

    /// <summary>Held while a piece of music is made: one needs some 40 MB until it is done.</summary>
    private static readonly Lock MakingMusic = new();

    [NeedsNoReset]
    private static Task? _makingEffects;

    public static AudioClip[] ClipsOf(string id) => Effects[id];

    /// <summary>Lets each effect be found by its id and the number of its variant.</summary>
    public static void RegisterEffects()
    {
        foreach (var clip in Effects.Values.SelectMany(static variants => variants))
            AssetLibrary.Register(clip.Name, () => clip);
    }

    /// <summary>Lets each piece of music be found by its id. Its clip is made when somebody chooses it.</summary>
    public static void RegisterMusic()
    {
        foreach (var piece in Bank.Music)
            AssetLibrary.Register(piece.Id, () => Clip(piece));
    }

    /// <summary>Computes, one after the other in the background, the effects that aren't in the cache, so that none is late when it is needed.</summary>
    public static void MakeMissingEffects() =>
        _makingEffects ??= Task.Run(static () =>
        {
            bool hasMade = false;
            foreach (var (id, recipe) in Bank.Sounds)
                for (int variant = 0; variant < recipe.Variants; variant++)
                    if (!Cache.Has(NameOf(id, variant), Source))
                    {
                        MakeAndCache(id, recipe, variant);
                        hasMade = true;
                    }
            if (hasMade)
                WorkingMemory.Tidy();
        });

    private static AudioClip Clip(string id, Recipe recipe, int variant) =>
        new(NameOf(id, variant), () => FromCache(id, variant) ?? MakeAndCache(id, recipe, variant));

    private static AudioClip Clip(Piece piece) => new(piece.Id, () => FromCache(piece)) { ExpectedSeconds = piece.Length };

    private static string NameOf(string id, int variant) => $"{id}_{variant + 1}";

    /// <summary>Samples of an effect in the cache; null if it isn't there. The first sample is the number of channels.</summary>
    private static AudioSamples? FromCache(string id, int variant) =>
        Cache.Read(NameOf(id, variant), Source) is { } data && MemoryMarshal.Cast<byte, short>(data) is [var channels, .. var samples]
            ? new AudioSamples(samples.ToArray(), channels)
            : null;

    private static AudioSamples MakeAndCache(string id, Recipe recipe, int variant)
    {
        var sound = recipe.Make(variant);
        short[] samples = sound.ToPcm();
        Cache.Write(NameOf(id, variant), Source, MemoryMarshal.AsBytes<short>([(short)sound.Channels, .. samples]).ToArray());
        return new AudioSamples(samples, sound.Channels);
    }

    /// <summary>
    /// Samples of a piece of music. It takes seconds to compute, so that is done once for each version of the game and kept as a file.
    /// </summary>
    private static AudioSamples FromCache(Piece piece)
    {
        string folder = Path.Combine(Folders.Cache, "music");
        string file = Path.Combine(folder, $"{piece.Id}-{Source}.pcm");
        // In simulated time the game itself waits for its music.
        if (!File.Exists(file) && !DeviceClock.IsSimulated)
            SpinWait.SpinUntil(static () => !Screen.StandsStill, LongestWait);
        using var turn = MakingMusic.EnterScope();
        if (File.Exists(file))
            return new AudioSamples(file, channels: 2);
        Cache.WriteFile(
            file,
            unfinished =>
            {
                foreach (
                    string older in Directory
                        .GetFiles(folder, $"{piece.Id}-*")
                        .Where(older => !older.StartsWith(file, StringComparison.Ordinal))
                )
                    ForgivingFiles.SafeDeleteFile(older);
                piece.WritePcm(unfinished);
            }
        );
        var samples = File.Exists(file) ? new AudioSamples(file, channels: 2) : InMemory(piece);
        WorkingMemory.Tidy();
        return samples;
    }

    /// <summary>A disk that is full or refuses leaves the piece in memory.</summary>
    private static AudioSamples InMemory(Piece piece)
    {
        using var memory = new MemoryStream();
        piece.WritePcm(memory);
        return new AudioSamples(MemoryMarshal.Cast<byte, short>(memory.GetBuffer().AsSpan(0, (int)memory.Length)).ToArray(), channels: 2);
    }
}
