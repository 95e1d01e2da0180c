/*
 * Builds the frame time panel and the tree of sections below it, and hands their labels and rows
 * to a FrameTimeOverlay on the page. Texts start empty, since the overlay gets the elements and
 * not their contents. The panel itself is the button, and a press reaches the tree through the
 * variable that the click handler captures.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.DevTools.Profiling;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.DevTools.Overlays;

/// <summary>
/// The panel with the time of each frame, and below it all sections of the last one. A press writes these to the log, and hides them or
/// shows them again.
/// </summary>
internal static class FrameTimeLayout
{
    private const int TreeColumns = 3;

    /// <summary>Size of the tree's text over the width of the window, so that the longest names fit into their column.</summary>
    private const float TextSize = 1 / 60f;

    /// <summary>
    /// With TextSize, the lower bound holds up to a width of 720 and the upper one from 960.
    /// </summary>
    private static readonly Range TextSizes = new(12, 16);

    public static void Build(InterfaceRect page)
    {
        var overlay = page.Object.Add<FrameTimeOverlay>();
        var panel = page.Panel("Frame time", Place.At(12, 12, 696, 196), DeveloperOverlays.Glass);
        overlay.Rate = panel.Label("Rate", Place.At(18, 8, 100, 52), "", TextStyles.Number);
        overlay.Note = panel.Label("Note", Place.At(112, 10, 250, 66), "", TextStyles.Label.Sized(15).Wrapping());
        overlay.Note.Color = Palette.Body;
        AddGraph(panel);
        // The index sets just the height of a row in the panel; the memory row continues the count
        // at 5 but is kept apart from the sections.
        overlay.Sections =
        [
            AddRow(panel, 0, Palette.Cyan, "Objects"),
            AddRow(panel, 1, Palette.Good, "Physics"),
            AddRow(panel, 2, Palette.Player, "Animation"),
            AddRow(panel, 3, Palette.Amber, "Interface"),
            AddRow(panel, 4, Palette.Opponent, "Drawing"),
        ];
        overlay.Memory = AddRow(panel, 5, Palette.Mute, "Memory");

        var tree = page.Decoration("Tree", Place.Fill(12, 216, 12, 12), ShapeStyle.Plain(Color.Black.WithAlpha(0.5f), 12));
        // A width of 800 gives 13.3, floored to 13. The width is read once, while building, so a
        // later change of it leaves the text size as it is.
        float size = MathF.Floor(Math.Clamp(page.Width * TextSize, TextSizes.Min, TextSizes.Max));
        overlay.Tree = [.. Enumerable.Range(0, TreeColumns).Select(index => AddColumn(tree, index, TextStyles.Row.Sized(size)))];
        // The dump comes before the switch and doesn't depend on it, so a press that hides the
        // tree writes to the log too.
        panel.Object.Add<Button>().Clicked += () =>
        {
            Log.Info(Profiler.Dump());
            tree.Object.SetActive(!tree.Object.IsActive);
        };
    }

    private static Label AddColumn(InterfaceRect tree, int index, TextStyle style)
    {
        // Column 1 of 3 spans from 1/3 to 2/3 of the tree. The cast matters: whole numbers would
        // divide to 0 for each index here.
        var place = Place.Fill(18, 12, 0, 12) with
        {
            AnchorMin = new((float)index / TreeColumns, 0),
            AnchorMax = new((index + 1f) / TreeColumns, 1),
        };
        var column = tree.Label("Sections", place, "", style);
        (column.AlignY, column.IsPlain) = (0, true);
        return column;
    }

    private static void AddGraph(InterfaceRect panel)
    {
        var graph = panel.Element<FrameGraph>("Graph", Place.At(18, 80, 330, 102));
        (graph.Work, graph.Waiting) = (Palette.Cyan.WithAlpha(0.75f), Palette.Cyan.WithAlpha(0.2f));
        (graph.TooLong, graph.Line) = (Palette.HotTop.WithAlpha(0.7f), Color.White.WithAlpha(0.6f));
        // The graph lies on the panel that is the button, so it must let presses through.
        graph.TakesTouches = false;
    }

    private static SectionRow AddRow(InterfaceRect panel, int index, Color color, string name)
    {
        // Rows are 26 high and 29 apart. Row 5 begins at 157 and ends at 183, within the panel's
        // 196; a further one would stick out.
        var row = panel.Element(name, Place.At(372, 12 + index * 29, 306, 26));
        row.Label("Name", Place.Left(110), name, TextStyles.Label.Sized(17)).Color = Palette.Body;
        var bar = row.Decoration("Bar", Place.At(112, 7, 150, 12), ShapeStyle.Plain(color, 3));
        return new SectionRow(name, bar, row.Label("Time", Place.Right(56), "", TextStyles.Label.Sized(17), align: 1));
    }
}
