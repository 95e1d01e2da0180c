using Quennarvolt.Content.Ui;
using Quennarvolt.Game.DevTools.Profiling;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.DevTools.Overlays;

/// <summary>
/// The panel with the time of each frame. A press opens its second half with the costliest classes, and writes all that is measured to the
/// log; another one closes it.
/// </summary>
internal static class FrameTimeLayout
{
    public static void Build(InterfaceRect page)
    {
        var overlay = page.Object.Add<FrameTimeOverlay>();
        var panel = page.Panel("Frame time", Place.At(12, 12, 696, 196), DeveloperOverlays.Glass);
        overlay.Rate = panel.Label("Rate", Place.At(18, 8, 100, 52), "", TextStyles.Number);
        overlay.Note = panel.Label("Note", Place.At(112, 10, 250, 66), "", TextStyles.Label.Sized(15).Wrapping());
        overlay.Note.Color = Pal.Body;
        AddGraph(panel);
        overlay.Sections =
        [
            AddRow(panel, 0, Pal.Cyan, "Objects"),
            AddRow(panel, 1, Pal.Good, "Physics"),
            AddRow(panel, 2, Pal.Player, "Animation"),
            AddRow(panel, 3, Pal.Amber, "Interface"),
            AddRow(panel, 4, Pal.Opponent, "Drawing"),
        ];
        overlay.Memory = AddRow(panel, 5, Pal.Mute, "Memory");

        var classes = page.Decoration("Classes", Place.At(12, 216, 696, 370), DeveloperOverlays.Glass);
        var style = TextStyles.Row.Sized(17).Wrapping();
        overlay.Classes = classes.Label("Names", Place.Fill(18, 12, 90, 12), "", style);
        overlay.ClassTimes = classes.Label("Times", Place.Right(80, 18, 12, 12), "", style, align: 1);
        overlay.Classes.AlignY = overlay.ClassTimes.AlignY = 0;
        classes.Object.SetActive(false);
        panel.Object.Add<Button>().Clicked += () =>
        {
            classes.Object.SetActive(!classes.Object.IsActive);
            if (classes.Object.IsActive)
                Log.Info(Profiler.Dump());
        };
    }

    private static void AddGraph(InterfaceRect panel)
    {
        var graph = panel.Element<FrameGraph>("Graph", Place.At(18, 80, 330, 102));
        (graph.Work, graph.Waiting) = (Pal.Cyan.WithAlpha(0.75f), Pal.Cyan.WithAlpha(0.2f));
        (graph.TooLong, graph.Line) = (Pal.HotTop.WithAlpha(0.7f), Color.White.WithAlpha(0.6f));
        graph.TakesTouches = false;
    }

    private static SectionRow AddRow(InterfaceRect panel, int index, Color colour, string name)
    {
        var row = panel.Element(name, Place.At(372, 12 + index * 29, 306, 26));
        row.Label("Name", Place.Left(110), name, TextStyles.Label.Sized(17)).Color = Pal.Body;
        var bar = row.Decoration("Bar", Place.At(112, 7, 150, 12), ShapeStyle.Plain(colour, 3));
        return new SectionRow(name, bar, row.Label("Time", Place.Right(56), "", TextStyles.Label.Sized(17), align: 1));
    }
}
