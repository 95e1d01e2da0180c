/*
 * Builds a warning band that crosses the page within two seconds, and returns its EventWarning for
 * the caller to use. AddTo makes the band with its ground and message, and Hazard adds a striped
 * edge above and below. The single clip Run moves these by their paths: Through gives ground and
 * message mirrored curves, and the stripes slide evenly meanwhile. Names in the tree and paths in
 * the clip have to stay equal.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Hub.Encounters;

/// <summary>A band across its page, with a message that runs in from one side, and a ground that comes from the other.</summary>
internal static class EventWarningLayout
{
    private const float Seconds = 2;
    /// <summary>
    /// Both parts rush in until 0.2 s, rest at 0 until 1.8 s and rush out. Through starts at three
    /// times the mean speed, 3 * 1600 / 0.2 = 24000 a second, so they brake on arrival and speed up
    /// again on leaving.
    /// </summary>
    private const float RunSeconds = 0.2f;
    /// <summary>
    /// Has to exceed the window's width, because the ground spans the window and must start and end
    /// outside it.
    /// </summary>
    private const float Beyond = 1600;
    /// <summary>
    /// The stripes travel four spacings, 224, during the clip, to the right above and to the left
    /// below. Hazard has to lay more spare stripes than that on both sides.
    /// </summary>
    private const float StripeSpacing = 56;

    private static readonly ShapeStyle Stripe = ShapeStyle.Plain(Palette.Ink.WithAlpha(0.85f)).Leaning(1);

    private static readonly AnimationClip Run = new AnimationClip("Run", Seconds)
        .With("Ground", Animated.X, Through(-Beyond))
        .With("Message", Animated.X, Through(Beyond))
        .With("Ground/Above/Stripes", Animated.X, Curve.Linear(0, 0, Seconds, StripeSpacing * 4))
        .With("Ground/Below/Stripes", Animated.X, Curve.Linear(0, 0, Seconds, -StripeSpacing * 4));

    public static EventWarning AddTo(InterfaceRect page, string topKey, string bottomKey, string icon, Color color, string voice)
    {
        var warning = page.Element(topKey, Place.Top(216, 290)).Object.Add<EventWarning>();
        warning.Voice = voice;
        var band = warning.Rect.Element("Band", Place.Fill());
        // Lets touches through to what lies under the band.
        band.Object.Add<FadeGroup>().TakesTouches = false;
        warning.Band = band.Object.Add<ClipPlayer>();
        warning.Band.Clips = [Run];
        var ground = band.Panel(
            "Ground",
            Place.Fill().AcrossWindow(),
            ShapeStyle.Gradient(color.Lighter(0.15f), color.Darker(0.12f), 0).WithShadow(26, 0.6f, 10)
        );
        Hazard(ground, "Above", Place.Top(30));
        Hazard(ground, "Below", Place.Bottom(30));
        var message = band.Element("Message", Place.Centre(720, 216));
        message.Medal("Left", Place.At(22, 48, 120, 120), icon, Palette.Hot);
        message.Medal("Right", Place.TopRight(22, 48, 120, 120), icon, Palette.Hot);
        message.Text("Top", Place.TopCentre(42, 420, 72), topKey, TextStyles.Title.Shadowed(5).Sized(60), align: 0.5f);
        message.Text(
            "Bottom",
            Place.TopCentre(118, 420, 50),
            bottomKey,
            TextStyles.Title with
            {
                Size = 38,
                Paint = new(Palette.Ink),
            },
            align: 0.5f
        );
        return warning;
    }

    /// <summary>Runs in from one side, and on to the other.</summary>
    private static Curve Through(float from) =>
        new(
            new CurveKey(0, from, SlopeOut: -3 * from / RunSeconds),
            new CurveKey(RunSeconds, 0),
            new CurveKey(Seconds - RunSeconds, 0),
            new CurveKey(Seconds, -from, SlopeIn: -3 * from / RunSeconds)
        );

    /// <summary>
    /// The mask cuts the stripes off at the edge's border. Only "Stripes" slides; the yellow ground
    /// behind it stays put.
    /// </summary>
    private static void Hazard(InterfaceRect band, string name, Place place)
    {
        var edge = band.Element<Mask>(name, place).Rect;
        edge.Decoration("Ground", Place.Fill(), ShapeStyle.Plain(Color.Hex(0xFFE27A)));
        var stripes = edge.Element("Stripes", Place.Fill());
        // Five spare stripes on each side outlast the shift of four, so no gap opens. On a width
        // of 720 they run from -280 to 952; shifted by 224 they still reach from -56, or to 728.
        // The width is read once, so the band must have it by now.
        for (float x = -5 * StripeSpacing; x < band.Width + 5 * StripeSpacing; x += StripeSpacing)
            stripes.Decoration("Stripe", Place.Left(26, x), Stripe);
    }
}
