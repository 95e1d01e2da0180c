using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Tutorials.Comics;

/// <summary>In a wide window a strip lies open like a book: its lower half stands on a page of its own, beside the upper one.</summary>
internal static class ComicSpread
{
    private const float Fold = 16;

    /// <summary>Width of the paper around the panels.</summary>
    private const float Margin = 16;

    private static readonly ShapeStyle Sheet = ShapeStyle.Plain(Color.White, 4).WithShadow(30, 0.6f, 10);

    public static void Open(InterfaceRect paper)
    {
        InterfaceRect[] parts = [.. paper.Children.Cast<InterfaceRect>()];
        var size = Canvas.DesignSize;
        float cut = parts.Select(TopOf).MinBy(top => MathF.Abs(top - size.Y / 2));
        AddPage("Left page", 0, cut + Margin - ComicPage.Gap, -1, part => TopOf(part) < cut);
        AddPage("Right page", cut - Margin, size.Y, 1, part => TopOf(part) >= cut);

        void AddPage(string name, float top, float bottom, int side, Func<InterfaceRect, bool> isOnIt)
        {
            var (x, y) = (side * (size.X + Fold) / 2, (size.Y - top - bottom) / 2);
            var page = paper.Element(name, Place.Fill()).WhenWide(Place.Fill(x, y, -x, -y));
            var sheet = page.Decoration("Sheet", Place.Top(bottom - top, top), Sheet).Object;
            sheet.SetActive(false);
            page.WhenWide(sheet.SetActive);
            InterfaceRect[] panels = [.. parts.Where(isOnIt)];
            foreach (var panel in panels)
                panel.SetParent(page, keepWorldPose: false);
            // The sheet comes in with the first of its panels.
            sheet.Add<ComicElement>().Motions = panels[0].Get<ComicElement>()!.Motions;
        }
    }

    private static float TopOf(InterfaceRect part) => -part.OffsetMax.Y;
}
