using Quennarvolt.Game.App.Audio;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Sound.Kit;

namespace Quennarvolt.SoundStudio;

internal readonly record struct SoundStart(string Sound, float At);

/// <summary>Plays a game without a window and keeps what the player would hear.</summary>
internal static class Recording
{
    private const int FramesPerSecond = 60;

    /// <param name="started">Gets each sound that begins, and when.</param>
    /// <param name="play">Called in each frame, to do what the player does.</param>
    public static SoundBuffer Take(HeadlessHost host, float seconds, List<SoundStart> started, Action? play = null)
    {
        AudioSystem.Mix.HasDevice = true;
        var recording = SoundBuffer.Make(seconds).Stereo();
        var frame = new float[SoundBuffer.Rate / FramesPerSecond * 2];
        var playing = new HashSet<SoundSource>();
        for (int at = 0; at + frame.Length / 2 <= recording.Length; at += frame.Length / 2)
        {
            play?.Invoke();
            host.Frame();
            WaitForSamples();
            foreach (var source in World.FindAll<SoundSource>())
                if (source.Get<AudioSource>() is not { IsPlaying: true, IsLooping: false })
                    playing.Remove(source);
                else if (playing.Add(source))
                    started.Add(new SoundStart(source.Effect!.SoundGroupName, (float)at / SoundBuffer.Rate));
            AudioSystem.Mix.Render(frame);
            for (int i = 0; i < frame.Length / 2; i++)
                (recording.Left[at + i], recording.Right[at + i]) = (frame[i * 2], frame[i * 2 + 1]);
        }
        return recording;
    }

    /// <summary>Saves a recording, and tells how far each sound rises over the others and how loud all is.</summary>
    /// <inheritdoc cref="Prominence"/>
    public static void Judge(string folder, string name, bool isOverUsual, Func<List<SoundStart>, SoundBuffer> record)
    {
        var started = new List<SoundStart>();
        var recording = record(started);
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, $"{name}.wav"), recording.ToWav());
        var prominence = new Prominence(recording, isOverUsual);
        Console.WriteLine($"{name + " rises by dB in", -28}{"times", 7}{"bass", 8}{"middle", 8}{"treble", 8}");
        foreach (var times in started.GroupBy(static start => start.Sound, static start => start.At).OrderBy(static group => group.Key))
            if (prominence.Of(times) is [var bass, var middle, var treble])
                Console.WriteLine($"{times.Key, -28}{times.Count(), 7}{bass, 8:0.0}{middle, 8:0.0}{treble, 8:0.0}");
        float[] levels = Levels(recording);
        Console.WriteLine($"quiet tenth {At(0.1f):0.0}, median {At(0.5f):0.0}, loud tenth {At(0.9f):0.0}, loudest {At(1):0.0} LUFS");

        float At(float share) => levels[(int)(share * (levels.Length - 1))];
    }

    /// <summary>Loudness of each 0.4 s, the quietest first.</summary>
    private static float[] Levels(SoundBuffer recording)
    {
        const float Part = 0.4f;
        int length = (int)(Part * SoundBuffer.Rate);
        var levels = new List<float>();
        for (int at = 0; at + length <= recording.Length; at += length)
        {
            var part = SoundBuffer.Make(Part).Stereo();
            Array.Copy(recording.Left, at, part.Left, 0, length);
            Array.Copy(recording.Right, at, part.Right, 0, length);
            levels.Add(part.Loudness());
        }
        return [.. levels.Order()];
    }

    /// <summary>Waits for samples that are still being made: the recording runs faster than that.</summary>
    private static void WaitForSamples()
    {
        foreach (var source in World.FindAll<AudioSource>())
            if (source is { IsPlaying: true, Clip.IsReady: false })
                source.Clip.Prepare().Wait();
    }
}
