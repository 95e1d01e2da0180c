/*
 * Builds a scene of moving objects and interface elements, lets it settle, and divides what this
 * thread then allocates over a run of frames by their number. The components work in their own
 * update, so the measuring loop does nothing but step the host. Allocations on other threads don't
 * count.
 */
using System.Globalization;
using System.Numerics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Benchmarks;

/// <summary>Memory that a frame takes with 200 moving objects and 500 interface elements, of which 20 texts change.</summary>
public sealed class FrameBytes() : Figure("frame-bytes", "bytes")
{
    private const int Frames = 600;

    public override double Measure()
    {
        using var host = new HeadlessHost(static () => { });
        for (int i = 0; i < 200; i++)
            new SceneObject("mover").Add<Mover>().Object.Add<MeshRenderer>();
        var panel = Building.NewCanvas("Canvas").Rect;
        // Twenty columns by 24 rows: i = 45 gives column 5 and row 2, thus the place (180, 80).
        for (int i = 0; i < 480; i++)
            panel.Element<Shape>("shape", Place.At(i % 20 * 36, i / 20 * 40, 30, 30));
        for (int i = 0; i < 20; i++)
            panel.Element<Label>("label", Place.At(i * 36, 1000, 30, 30)).Object.Add<Ticker>();

        // What is allocated once at the start must be over before the first reading, or it would
        // count as a cost of the frames.
        host.Advance(2);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
            host.Frame();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames;
    }

    private sealed class Mover : Component
    {
        protected override void OnUpdate() => Transform.LocalPosition += new Vector3(Clock.Delta, 0, 0);
    }

    private sealed class Ticker : Component
    {
        /// <summary>
        /// Made in advance, so that the figure holds the cost of showing a new text but not of
        /// formatting a number.
        /// </summary>
        private static readonly string[] Texts = [.. Enumerable.Range(0, 100).Select(i => i.ToString(CultureInfo.InvariantCulture))];

        private Label _label = null!;

        protected override void OnCreated() => _label = Get<Label>()!;

        protected override void OnUpdate() => _label.Text = Texts[Clock.Frame % Texts.Length];
    }
}
