using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Actors.Words;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Hub.Encounters;

internal static class LaserButtonLayout
{
    private const float Width = 430;
    private const float Height = 104;

    /// <summary>Last share of the golden ship's lap on which a shot comes too late.</summary>
    private const float LateShare = 0.03f;

    private static readonly AnimationClip In = new AnimationClip("In", Motion.Panel)
        .With("", Animated.Y, Curve.EaseOut(-Motion.Rise * 3, 0, Motion.Panel))
        .With("", ObjectExtensions.SetAlpha, 0, 1);

    private static readonly AnimationClip Out = new AnimationClip("Out", Motion.PanelOut)
        .With("", Animated.Y, Curve.EaseIn(0, -Motion.Rise * 2, Motion.PanelOut))
        .With("", ObjectExtensions.SetAlpha, 1, 0);

    /// <summary>Plays when the target can be hit.</summary>
    private static readonly AnimationClip Ping = new AnimationClip("Ping", 0.35f).With("", Animated.Scale, Motion.Jump(1.12f, 0.35f));

    /// <summary>Plays when the player fires: the button gives way like a trigger.</summary>
    private static readonly AnimationClip Launch = new AnimationClip("Launch", 0.4f).With(
        "",
        Animated.Scale,
        new Curve(new(0, 1), new(0.07f, 0.88f), new(0.22f, 1.06f), new(0.4f, 1))
    );

    /// <summary>
    /// Adds the button, which enters from below. It leaves the map beside it free. A wide view has room below the golden ship, which
    /// flies in its middle.
    /// </summary>
    public static OrbitalLaserFireButton AddTo(InterfaceRect page, float y)
    {
        var place = page.Element("Laser", Place.TopCentre(y, Width, Height, -60)).WhenWide(Place.BottomCentre(40, Width, Height));
        var fire = place.Object.Add<OrbitalLaserFireButton>();
        var moving = place.Element("Moving", Place.Fill()).KeepsWordsOff();
        moving.Object.Add<FadeGroup>();
        fire.Movement = moving.Object.Add<ClipPlayer>();
        fire.Movement.Clips = [In, Out];
        fire.FireButton = moving.TouchArea("Fire", Place.Fill()).Object.Add<ThumbButton>();
        fire.FireButton.Triggers = [Key.Space];
        fire.FireButton.Pressed += fire.OnFireButton;
        fire.FireButton.Object.Add<FocusSpot>().Role = FocusRole.Way;
        fire.AcquiringFace = Face("Acquiring", "TEXT_ACQUIRING_TARGET", ButtonLook.Secondary);
        fire.FireFace = Face("Ready", "BTN_FIRE", ButtonLook.Hero, Ping);
        fire.LaunchedFace = Face("Launched", "TEXT_FIRED", ButtonLook.HeroDone, Launch);
        fire.Bar = fire.FireButton.Rect.Bar("Way", Place.Bottom(24, 16, 108, 40), Palette.Coin, Palette.Amber);
        AddLateEnd(fire.Bar);
        return fire;

        SceneObject Face(string name, string key, ButtonLook look, AnimationClip? move = null)
        {
            var face = fire.FireButton.Rect.Decoration(name, Place.Fill(), look.Shape);
            if (look != ButtonLook.HeroDone)
                AddRings(face.Element("Rings", Place.At(8, 2, 92, 92)));
            face.Icon("Icon", Place.At(24, 18, 60, 60), "laser-precision", shadow: 3);
            var word = face.Text("Word", Place.At(100, 10, 290, 46), key, TextStyles.Title.Sized(44).Shadowed(4), align: 0.5f);
            if (look == ButtonLook.Hero)
            {
                word.Object.Add<UIAnimScale>().Curve = Motion.Pulse;
                word.Object.Add<UrgentWord>();
                face.SpaceKey(Place.TopRight(20, -31, 130, 36));
            }
            if (move is not null)
                face.Object.PlaysWhenShown(move);
            return face.Object;
        }
    }

    /// <summary>Marks the last piece of the way, on which a shot comes too late: the laser has to aim first.</summary>
    private static void AddLateEnd(ProgressBar bar)
    {
        var end = bar.Fill!.ParentRect!.Decoration(
            "Late",
            Place.Fill(),
            Styles.BarFill(Palette.Hot.Lighter(0.2f), Palette.Hot).Leaning(Styles.Lean)
        );
        end.AnchorMax = end.AnchorMax with { X = LateShare };
    }

    /// <summary>The laser's sight: broken rings that keep turning and breathing.</summary>
    private static void AddRings(InterfaceRect sight)
    {
        foreach (var (margin, thickness, pieces) in (ReadOnlySpan<(float, float, int)>)[(2, 4, 3), (10, 3, 5)])
        {
            var ring = sight.Element<Ring>($"Ring of {pieces}", Place.Fill(margin));
            (ring.Thickness, ring.Segments, ring.Color) = (thickness, pieces, Color.White.WithAlpha(0.75f));
            ring.Object.Add<UIAnimRandomRotations>().Targets = [ring.Rect];
            ring.Object.Add<UIAnimRandomScaleAdjustments>();
        }
    }
}
