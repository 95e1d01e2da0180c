using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Tutorials.Comics;

/// <summary>A white page over everything, or in a wide window two on a dark ground; a tap anywhere leads on.</summary>
internal static class ComicPopupLayout
{
    /// <summary>The dots on the ground are one picture, put side by side. So many cover the widest window; beyond them the ground is plain.</summary>
    private const int DottedStripes = 7;

    /// <summary>By how much an upright page lies higher, so that the words below its last panel have room.</summary>
    private const float Lift = 6;

    private static readonly Color Night = Palette.Ink2;
    private static readonly Color Dawn = Color.Hex(0xB8506A);
    private static readonly Color Shade = Color.Hex(0x7080B0);

    public static void Build(InterfaceRect page, ScreenComicPopup screen)
    {
        screen.TapButton = page.TapAnywhere("Tap", screen.OnTapButton);
        var paper = page.Decoration("Paper", Place.Fill(), ShapeStyle.Plain(Color.White));
        screen.Background = paper.Object;
        screen.IntroBackground = AddNight(paper);
        var safe = screen.ScreenSafeRect = page.Element("Safe area", Place.Fill());
        screen.ComicParent = safe.Element("Comic", Place.Centre(Canvas.DesignSize.X, Canvas.DesignSize.Y, 0, -Lift))
            .WhenWide(Place.Centre(Canvas.DesignSize.X, Canvas.DesignSize.Y));
        (screen.Draw, screen.CastOfStrips) = (
            ComicStrips.Draw,
            static () => HashCode.Combine(ComicStrips.YourShip, ComicStrips.YourHue, ComicStrips.HitShip)
        );
        screen.LoadingSign = safe.Spinner("Loading", Place.Centre(64, 64)).Object;
        // The sign and the words lie between the last panel and the edge of the window.
        var next = safe.Icon("Next", Place.BottomRight(20, -1, 24, 24), "chevron-double-right");
        next.Rect.WhenWide(Place.BottomRight(28, 42, 48, 48));
        var red = new GlyphPaint(Palette.Hot, EdgeColor: Color.White);
        next.Look = red;
        next.Rect.WhenWide(isWide => next.Look = isWide ? red with { Outline = 3 } : red);
        screen.TapSign = next.Object;
        var onPaper = TextStyles.Caption.Sized(16) with { Paint = red with { Outline = 2 }, Spacing = 0.08f };
        var words = safe.ContinueHint("Continue", Place.BottomRight(48, 2, 420, 18), onPaper, align: 1);
        words.Rect.WhenWide(Place.BottomRight(28, 16, 420, 18));
        words.Rect.WhenWide(isWide => words.Style = isWide ? TextStyles.Caption.Sized(18) : onPaper);
        screen.TapText = words.Object;
    }

    /// <summary>Adds the ground of a wide window, and returns the dawn that lies over it when the game begins.</summary>
    private static SceneObject AddNight(InterfaceRect paper)
    {
        var night = paper.Decoration("Night", Place.Fill(), ShapeStyle.Plain(Night));
        // As wide as some of their diagonals, so that the dots go on from one stripe to the next.
        var stripe = new Vector2(22 * MathF.Sqrt(2) * ComicShapes.DotDistance, 1100);
        var dots = night.Draw("Dots", Place.Centre(stripe.X, stripe.Y), () => ComicShapes.Sky(stripe.X, stripe.Y, Night, Shade));
        for (int i = 0; i < DottedStripes; i++)
            night.Image($"Dots {i}", Place.Centre(stripe.X, stripe.Y, (i - DottedStripes / 2) * stripe.X), dots);
        var dawn = night.Decoration("Dawn", Place.Fill(), ShapeStyle.Gradient(Night, Dawn, radius: 0)).Object;
        night.Object.SetActive(false);
        paper.WhenWide(night.Object.SetActive);
        return dawn;
    }
}
