using Quennarvolt.Content.Sound;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Storage;
using Quennarvolt.Sound;
using Quennarvolt.Sound.Kit;
using Quennarvolt.Sound.Music;

namespace Quennarvolt.Game.Tests.App;

public class MusicTests
{
    private static readonly Musician Kick = new(Band.SoftKick) { Drum = 49, Pushes = true },
        Pad =
            new(Band.Pad, -4)
            {
                Chord = [1, 3, 5],
                Hall = 0.5f,
                Duck = 0.8f,
            },
        Bell = new(Band.Bell, -4) { Octave = 5, Echo = 0.5f };

    /// <summary>
    /// A piece is made in stretches and then levelled in parts. In a loop that begins elsewhere their borders fall on other notes, so a
    /// seam, a tail that is cut off, or a jump in level would be heard in one of the two.
    /// </summary>
    [Fact]
    public void A_piece_sounds_the_same_wherever_its_loop_begins()
    {
        Section calm = new(8, "1 4 6 5")
        {
            [Pad] = "1--- ---- ---- ----",
            [Bell] = "1... ..3. .... ..5.",
            [Kick] = "x... .... .... x...",
        };
        Section loud = new(4, "6 5") { [Pad] = "1--- ---- 1--- ----", [Kick] = "X... X... X... X..." };
        float[] one = Play(calm, loud),
            other = Play(loud, calm);
        int start = one.Length / 3;
        other = [.. other[start..], .. other[..start]];
        // The loudness is measured from the first sample on, so it differs by a trace.
        float gain = one.Zip(other, static (a, b) => a * b).Sum() / one.Sum(static a => a * a);
        Assert.Equal(1, gain, 0.01f);
        Assert.InRange(one.Zip(other, (a, b) => Math.Abs(a * gain - b)).Max(), 0, 0.002f);

        static float[] Play(params Section[] form) =>
            new Piece("", "", Beats: 240, "D", Piece.Major, form) { EchoSteps = 16 }
                .Render()
                .Left;
    }

    [Fact]
    public void A_disk_that_refuses_music_leaves_it_in_memory()
    {
        using var host = new HeadlessHost(() => { });
        SoundLibrary.RegisterMusic();
        var piece = Bank.Music.MinBy(static piece => piece.Length)!;
        File.WriteAllText(Folders.Cache, "no folder");
        var (seconds, bytes) = Make();
        Assert.Equal(piece.Length, seconds, 0.001f);
        Assert.InRange(bytes, 1, long.MaxValue);

        File.Delete(Folders.Cache);
        Assert.Equal((seconds, 0), Make());

        (float Seconds, long Bytes) Make()
        {
            var clip = AssetLibrary.Find<AudioClip>(piece.Id)!;
            clip.Release();
            clip.Prepare().Wait();
            return (clip.Seconds, clip.Bytes);
        }
    }
}
