/*
 * Scrolls a pooled list twice over the same way and reports the bytes that this thread allocates
 * per frame of the second pass. The list asks its owner component for the number of rows and has
 * it write the text whenever a pooled row is given to an element. The first pass is there only to
 * warm up the pool and the code.
 */
using System.Globalization;
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Benchmarks;

/// <summary>Memory that a frame takes while a list of 1,000 rows with texts scrolls.</summary>
public sealed class List1000() : Figure("list-1000", "bytes")
{
    private const int Frames = 600;

    /// <summary>How far the list scrolls, in design units: through most of its rows.</summary>
    private const float Way = 60_000;

    public override double Measure()
    {
        using var host = new HeadlessHost(static () => AssetLibrary.Register("row", MakeRow));
        var panel = Building.NewCanvas("Canvas").Rect.Element("List", Place.Fill(20));
        // The panel is off while the list gets its owner, template and pool size, so that it
        // becomes active only with all of them set.
        panel.Object.SetActive(false);
        var list = panel.Object.Add<VerticalScrollingPooledList>();
        list.Owner = panel.Object.Add<Rows>();
        list.ListElementTemplate = AssetLibrary.Find<SceneObject>("row");
        list.ListElementUIPoolSize = 24;
        panel.Object.SetActive(true);

        var content = list.ScrollView.Content!;
        // 60,000 units over 600 frames are 100 a frame, more than the height of a row (70), so
        // rows are handed out again all the time.
        var step = new Vector2(0, Way / Frames);
        Scroll(host, content, step);
        // Back to the top, so that the measured pass covers the same rows as the first and doesn't
        // run on past the end.
        content.AnchoredPosition = Vector2.Zero;
        long before = GC.GetAllocatedBytesForCurrentThread();
        Scroll(host, content, step);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames;
    }

    private static void Scroll(HeadlessHost host, InterfaceRect content, Vector2 step)
    {
        for (int i = 0; i < Frames; i++)
        {
            content.AnchoredPosition += step;
            host.Frame();
        }
    }

    private static SceneObject MakeRow()
    {
        var row = Building.NewElement("row", Place.Sized(680, 70));
        row.Panel("Panel", Place.Fill(0, 2, 0, 2), Styles.Panel).Label("Text", Place.Fill(20, 0, 20, 0), "", TextStyles.Row);
        return row.Object;
    }

    private sealed class Rows : Component, ScrollingPooledListBase.IOwner
    {
        /// <summary>
        /// Built once, so that binding a row allocates no string of its own.
        /// </summary>
        private static readonly string[] Texts =
        [
            .. Enumerable.Range(0, 1000).Select(i => string.Create(CultureInfo.InvariantCulture, $"Row {i} of the list")),
        ];

        public int ElementCount => Texts.Length;

        public void InitialiseElementUI(SceneObject elementUI, int elementIdx) =>
            elementUI.GetInChildren<Label>(includeInactive: true)!.Text = Texts[elementIdx];

        /// <summary>
        /// Nothing to undo: the next binding overwrites the text.
        /// </summary>
        public void UninitialiseElementUI(SceneObject elementUI, int elementIdx) { }
    }
}
