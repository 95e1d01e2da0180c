using System.Runtime.InteropServices;
using static Quennarvolt.Sound.Kit.SoundBuffer;

namespace Quennarvolt.Sound.Kit;

/// <summary>
/// A loop with two sides that would take too much memory as a whole. Its samples are in a stream: those of the left side, then those of
/// the right one.
/// </summary>
internal sealed class LongLoop
{
    private const int Part = 4 * Rate;

    /// <summary>How long effects listen before the part that counts, and what they hear after it.</summary>
    private const int RunUp = Rate,
        Outlook = Rate / 100;

    private readonly Stream _stream;
    private readonly long _from;
    private readonly int _length;

    /// <summary>Begins with silence.</summary>
    /// <param name="from">The place in the stream where the loop begins. Nothing may be there yet.</param>
    /// <param name="length">Number of samples of each side.</param>
    public LongLoop(Stream stream, long from, int length)
    {
        (_stream, _from, _length) = (stream, from, length);
        stream.SetLength(PlaceOf(side: 2, 0));
    }

    /// <summary>Lays a sound over the loop. What is longer runs on into the start.</summary>
    public void Add(SoundBuffer sound, int at)
    {
        AddSide(0, sound.Left);
        AddSide(1, sound.Right);

        void AddSide(int side, float[] samples)
        {
            var sum = new float[Rate];
            for (int start = 0; start < samples.Length; start += Rate)
            {
                var part = sum.AsSpan(0, Math.Min(Rate, samples.Length - start));
                Pass(side, at + start, part, _stream.ReadExactly);
                AddScaled(samples.AsSpan(start, part.Length), part, 1);
                Pass(side, at + start, part, bytes => _stream.Write(bytes));
            }
        }
    }

    /// <summary>Plays the loop once, with an effect that needs no more than the second before a sample and the 10 ms after it.</summary>
    /// <param name="take">Gets it part by part, each with its place, in a buffer that is used again.</param>
    /// <returns>How loud it was.</returns>
    public float Play(Action<SoundBuffer>? effect = null, Action<SoundBuffer, int>? take = null)
    {
        var meter = new LoudnessMeter();
        SoundBuffer heard = OfLength(RunUp + Part + Outlook).Stereo(),
            part = OfLength(0);
        int place = 0;
        for (int start = 0; start < _length; start += Part)
        {
            Pass(0, start - RunUp, heard.Left, _stream.ReadExactly);
            Pass(1, start - RunUp, heard.Right, _stream.ReadExactly);
            // The part before is finished meanwhile, and here: whoever has the stream waits for its errors.
            var playing = Task.Run(() => effect?.Invoke(heard));
            FinishPart();
            playing.Wait();
            place = start;
            if (Math.Min(Part, _length - start) is var count && count != part.Length)
                part = OfLength(count).Stereo();
            Array.Copy(heard.Left, RunUp, part.Left, 0, count);
            Array.Copy(heard.Right, RunUp, part.Right, 0, count);
        }
        FinishPart();
        return meter.Whole;

        void FinishPart()
        {
            meter.Add(part);
            take?.Invoke(part, place);
        }
    }

    private delegate void Transfer(Span<byte> bytes);

    /// <summary>Reads or writes samples of a side. Before the start is the end, and after the end the start.</summary>
    private void Pass(int side, int at, Span<float> samples, Transfer transfer)
    {
        while (samples.Length > 0)
        {
            at = (at % _length + _length) % _length;
            int count = Math.Min(samples.Length, _length - at);
            _stream.Position = PlaceOf(side, at);
            transfer(MemoryMarshal.AsBytes(samples[..count]));
            samples = samples[count..];
            at += count;
        }
    }

    private long PlaceOf(int side, int sample) => _from + ((long)side * _length + sample) * sizeof(float);
}
