/*
 * Builds the timed fire button of a duel and wires it to a QteButton, which gets the clips, the
 * shade, the gauge and the result words to control. AddTo makes the tree: the ground, then an area
 * with the dial "Fire", and in that the element "Moving", which AddFace fills. AddBurst and the
 * result words attach to the dial beside "Moving", so the clips that scale and fade the face leave
 * them alone. The clips find their targets by path, so element names and the path constants have
 * to change together.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Actors.Words;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Hub.Encounters;

/// <summary>
/// The button over the ship that shoots. A marker runs around it against the clock, from the lower right to the lower left;
/// on the golden part of its way the player should press.
/// </summary>
internal static class DuelLayout
{
    /// <summary>
    /// Leaves a face of 268 - 2 * 46 = 176 across; the arcs of the gauge run in the margin around
    /// it.
    /// </summary>
    private const float FaceMargin = 46;
    private const float Size = 268;
    private const string Ground = "Ground";
    /// <summary>
    /// Has to match the names given in AddTo to the area, the dial and the moving element, or In
    /// and Out no longer reach the face.
    /// </summary>
    private const string Face = "Area/Fire/Moving";

    /// <summary>
    /// The face drops in from four times its size, visible after 0.1 s. The easing swings slightly
    /// past 1 before it settles, like something that lands.
    /// </summary>
    private static readonly AnimationClip In = new AnimationClip("In", 0.3f)
        .With(Ground, ObjectExtensions.SetAlpha, 0, 1, end: 0.2f)
        .With(Face, ObjectExtensions.SetAlpha, 0, 1, end: 0.1f)
        .With(Face, Animated.Scale, Easing.CurveOf(Easing.EaseType.EaseOutBack, 4, 1, 0.3f));

    private static readonly AnimationClip Out = new AnimationClip("Out", 0.25f)
        .With(Ground, ObjectExtensions.SetAlpha, 1, 0, end: 0.2f)
        .With(Face, ObjectExtensions.SetAlpha, 1, 0);

    /// <summary>
    /// Has no curve for the face, unlike Out: it only takes the dark ground away.
    /// </summary>
    private static readonly AnimationClip Hit = new AnimationClip("Hit", 0.2f).With(Ground, ObjectExtensions.SetAlpha, 1, 0);

    /// <summary>
    /// The ring stays nearly opaque for 0.15 s and fades by 0.5 s, while it grows to three times
    /// its first size (0.7 to 2.1).
    /// </summary>
    private static readonly AnimationClip Burst = new AnimationClip("Play", 0.5f)
        .With("", ObjectExtensions.SetAlpha, new Curve(new(0, 1), new(0.15f, 0.9f), new(0.5f, 0)))
        .With("", Animated.Scale, Easing.CurveOf(Easing.EaseType.EaseOut, 0.7f, 2.1f, 0.5f));

    /// <summary>
    /// The word springs from 5 to 1 within 0.5 s, stays readable until 1 s and is gone at 1.5 s.
    /// </summary>
    private static readonly AnimationClip Word = new AnimationClip("Word", 1.5f)
        .With("", ObjectExtensions.SetAlpha, new Curve(new(0, 0), new(0.2f, 1), new(1, 1), new(1.5f, 0)))
        .With("", Animated.Scale, Easing.CurveOf(Easing.EaseType.EaseOutElastic, 5, 1, 0.5f));

    /// <param name="panelHeight">Height of the merge panel, which gets dark meanwhile.</param>
    public static void AddTo(InterfaceRect page, float panelHeight)
    {
        var duel = page.Element("Duel", Place.Fill());
        var shot = duel.Object.Add<QteButton>();
        shot.Movement = duel.Object.Add<ClipPlayer>();
        shot.Movement.Clips = [In, Out, Hit];
        // Darkens the merge panel, at the bottom or, in a wide view, at the right, and reaches
        // past both sides of the page when it lies at the bottom.
        shot.GridShade = duel.Decoration(
                Ground,
                Place.Bottom(panelHeight, 0, -Kit.Beyond, -Kit.Beyond),
                ShapeStyle.Plain(Palette.Ink.WithAlpha(0.6f))
            )
            .WhenWide(Place.Right(Canvas.DesignSize.X))
            .Object;
        // Where the button's centre may lie. Each side is inset by half the button, 134, so the
        // whole dial stays on the page wherever in the area it is put: its edge keeps 200 from the
        // top (100 when wide) and off the merge panel.
        shot.ButtonArea = duel.Element("Area", Place.Fill(Size / 2, 200 + Size / 2, Size / 2, panelHeight + Size / 2))
            .WhenWide(Place.Fill(Size / 2, 100 + Size / 2, Canvas.DesignSize.X + Size / 2, Size / 2));
        // The ring of the focus runs around the whole dial.
        var dial = shot.ButtonArea.Panel("Fire", Place.Centre(Size, Size), ShapeStyle.Plain(Color.Clear, Size / 2));
        shot.FireButton = dial.Object.Add<ThumbButton>();
        shot.FireButton.Triggers = [Key.Space];
        shot.FireButton.Pressed += shot.OnFireButton;
        shot.FireButton.Rect.StaysInSight();
        shot.KeySpot = shot.FireButton.Object.Add<FocusSpot>();
        shot.KeySpot.HoldsFocus = true;
        // A layer of its own for all that the clips move, so that the button itself keeps its size
        // and the burst can show after the face is gone.
        var face = shot.FireButton.Rect.Element("Moving", Place.Fill());
        shot.Face = face.Object;
        AddFace(face, shot);
        AddBurst(shot.FireButton.Rect, shot);
        // Ordered from the plain hit to the perfect one; keep the order when adding a grade. The
        // miss is held apart.
        shot.Results = [Result("QTE_OK", Color.White), Result("QTE_GREAT", Palette.GoodTop), Result("QTE_PERFECT", Palette.Coin)];
        shot.Missed = Result("QTE_MISSED", Palette.Body);

        // Returns the holder, not the word in it. The clip sits on the word and starts anew when
        // the holder is shown.
        SceneObject Result(string key, Color color)
        {
            // The word is much larger for a moment. What pilots say shall not flee from that.
            var place = shot.FireButton.Rect.Element(key, Place.Centre(400, 90)).KeepsWordsOff();
            var word = place.Text("Word", Place.Centre(600, 110), key, TextStyles.Title.Shadowed(6).Sized(96), align: 0.5f);
            word.Color = color;
            word.Object.PlaysWhenShown(Word);
            return place.Object;
        }
    }

    /// <summary>Rings that fly apart from where the button was.</summary>
    private static void AddBurst(InterfaceRect button, QteButton shot)
    {
        // White at first. The gold is only handed over as BurstColorGreat, for the better hits.
        var ring = button.Arc("Burst", 20, 0, 1, 26, Color.White);
        (shot.Burst, shot.BurstColorGreat) = (ring, Palette.Coin);
        ring.Object.PlaysWhenShown(Burst);
    }

    private static void AddFace(InterfaceRect button, QteButton shot)
    {
        button.Halo(20, Palette.Hot.WithAlpha(0.4f));
        var light = button.Element("Light", Place.Fill());
        light.Halo(30, Palette.Coin.WithAlpha(0.55f));
        light.Object.Add<UIAnimShimmer>();
        // The track takes its ends from QteGauge's own constants, so it matches the way that the
        // gauge uses. The arcs share one middle line, 19 from the edge: 0 + 38 / 2 here, 15 + 8 /
        // 2, 5 + 28 / 2 and 1 + 36 / 2 below. Change an inset only together with its thickness.
        button.Arc("Way", 0, QteGauge.Start - QteGauge.Sweep, QteGauge.Start, 38, Palette.Ink.WithAlpha(0.85f));
        var gauge = shot.Gauge = button.Object.Add<QteGauge>();
        // This arc and the next two begin and end at 0, so they have no length until the gauge
        // sets their ends.
        gauge.TimeLeft = button.Arc("Time left", 15, 0, 0, 8, Color.White.WithAlpha(0.85f));
        gauge.Great = button.Arc("Great", 5, 0, 0, 28, Palette.Good);
        gauge.Perfect = button.Arc("Perfect", 1, 0, 0, 36, Palette.Coin);
        (gauge.Marker, gauge.Pointer) = button.Marker(0);
        gauge.PointerColorGreat = Palette.Coin;
        button.RoundFace(FaceMargin, RoundButtonLook.Ready);
        // The second face lies over the first at the same place. The gauge holds it together with
        // the light, to switch both for the golden part. Icon and word come after both faces and
        // so belong to either look.
        gauge.Golden = [light.Object, button.RoundFace(FaceMargin, RoundButtonLook.Now).Object];
        var face = button.Element("On the face", Place.Fill(FaceMargin));
        shot.IconPicture = face.Standing("Weapon", Place.Centre(128, 128, 0, -18), null).Picture;
        face.Text("Word", Place.Bottom(38, 18, 20, 20), "BTN_FIRE", TextStyles.Title.Sized(36).Shadowed(3), align: 0.5f);
        button.SpaceKey(Place.BottomCentre(-6, 130, 38));
    }
}
