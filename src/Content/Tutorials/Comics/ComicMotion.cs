using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Tutorials.Comics;

/// <summary>How the parts of a strip come in, panel by panel. Outside of a strip nothing moves.</summary>
internal static class ComicMotion
{
    private const float SecondsForPanel = 1.2f;
    private const float FrameSeconds = 0.22f;
    private const float FigureSeconds = 0.26f;
    private const float WordsDelay = FrameSeconds + 0.12f;
    private const float NoiseDelay = FrameSeconds + 0.2f;

    private const float TumbleSeconds = 0.7f;

    private static readonly Curve Appear = Curve.Linear(0, 0, 0.08f, 1);
    private static readonly Curve Rise = Curve.EaseOut(1, 0, FrameSeconds);
    private static readonly Curve Sway = new(new(0, 0, 6, 6), new(0.25f, 1), new(0.75f, -1), new(1, 0, 6, 6));
    private static readonly Curve Rush = Curve.EaseOut(1, 0, 0.45f);
    private static readonly Curve Steadily = new(new CurveKey(0, -277));
    private static readonly Curve Boil = new(new(0, 1), new(0.3f, 1.035f), new(0.45f, 0.985f), new(0.7f, 1.025f), new(1, 1));
    private static readonly Curve Gutter = new(new CurveKey(0, 0.9f));
    private static readonly Curve Turn = new(new(0, 1), new(0.5f, 0.2f), new(1, 1));
    private static readonly Curve Flip = new(new(0, -90), new(0.22f, 24), new(0.4f, 0));
    private static readonly Curve Swing = new(new(0, 84), new(0.25f, -58), new(0.5f, 40), new(0.75f, -24), new(1, 0));
    private static readonly Curve Landing = Motion.Land(1.6f, 0.2f);

    /// <summary>Seconds until everything in a strip has come to rest. What goes on moving doesn't count.</summary>
    public static float SecondsOf(InterfaceRect paper) =>
        paper
            .GetAllInChildren<ComicElement>(includeInactive: true)
            .SelectMany(static part => part.Motions)
            .Where(static motion => motion.Period == 0)
            .Max(static motion => motion.Delay + motion.Curve.EndTime);

    /// <summary>Lets panels come one after the other, in the order in which they are laid out.</summary>
    public static void ComeAsPanel(this InterfaceRect panel)
    {
        if (!IsStrip(panel.ParentRect))
            return;
        float start = panel.SiblingIndex * SecondsForPanel;
        panel.Move(
            new(ComicMotionType.Translate, Rise) { Vector = new Vector3(0, -40, 0), Delay = start },
            new(ComicMotionType.Alpha, Appear) { Delay = start }
        );
    }

    public static void ComeAsFigure(this InterfaceRect figure) => figure.Grow(0.9f, FrameSeconds / 2, FigureSeconds);

    public static void ComeAsWords(this InterfaceRect words) => words.Grow(0.6f, WordsDelay, FigureSeconds);

    /// <summary>Lets a loud word burst out of its panel before it lands there.</summary>
    public static void ComeAsNoise(this InterfaceRect noise)
    {
        if (StartOf(noise) is not { } start)
            return;
        start += NoiseDelay;
        noise
            .Move(
                new(ComicMotionType.Scale, Landing) { Delay = start },
                new(ComicMotionType.Alpha, Appear) { Delay = start },
                new(ComicMotionType.Mask, Curve.Linear(0, 0, Landing.EndTime, 1)) { Delay = start }
            )
            .IsHeavy = true;
    }

    /// <summary>Lets a figure sway up and down, as if it hovered.</summary>
    public static void Hover(this Image figure) =>
        figure.Also(new(ComicMotionType.Translate, Sway) { Vector = new Vector3(0, 6, 0), Period = 2 });

    /// <summary>Lets a ship come in from behind. It doesn't stand still after that.</summary>
    public static void Fly(this Image ship)
    {
        ship.Also(
            new(ComicMotionType.Translate, Rush)
            {
                Vector = new Vector3(-520, -20, 0),
                Delay = (StartOf(ship.Rect) ?? 0) + FrameSeconds / 2,
            }
        );
        ship.Hover();
    }

    public static void Roll(this Image figure) => figure.Also(new(ComicMotionType.Spin, Steadily));

    public static void Simmer(this Image figure) => figure.Also(new(ComicMotionType.Stretch, Boil) { Period = 0.9f });

    /// <summary>Lets a light flicker, as if it weren't quite sure.</summary>
    public static void Flicker(this Image light) => light.Also(new(ComicMotionType.Flicker, Gutter) { Vector = new Vector3(3, 0, 0) });

    /// <summary>Lets a ship that was hit roll over its nose and come to rest on its tail. It has to be a living one.</summary>
    public static void Tumble(this Image ship)
    {
        ship.Also(new(ComicMotionType.ShipTurnX, Curve.Linear(0, 0, 1, -8)));
        ship.Also(new(ComicMotionType.ShipTurnY, Curve.EaseOut(20, 200, TumbleSeconds)));
        ship.Also(new(ComicMotionType.ShipTurnZ, Curve.EaseOut(-330, 12, TumbleSeconds)));
        ship.Also(new(ComicMotionType.ShipX, Curve.EaseOut(-5, 0, TumbleSeconds)));
    }

    /// <summary>Turns a living ship, so that it is seen from all sides.</summary>
    public static void ShowAround(this Image ship)
    {
        ship.Also(new(ComicMotionType.ShipTurnY, Curve.Linear(0, 20, 1, 380)) { Period = 1 });
        ship.Also(new(ComicMotionType.ShipTurnZ, new(new CurveKey(0, 6))));
    }

    /// <summary>Lets a glint get wider and narrower, as if it turned.</summary>
    public static void Twinkle(this Image glint) => glint.Also(new(ComicMotionType.Widen, Turn) { Period = 1.6f });

    /// <summary>Lets a stream pour from above, once its panel stands.</summary>
    public static void Pour(this Image stream)
    {
        (stream.FillDirection, stream.FillsBackwards) = (FillDirection.Vertical, true);
        stream.Also(new(ComicMotionType.Fill, Curve.Linear(0, 0, 0.3f, 1)) { Delay = (StartOf(stream.Rect) ?? 0) + FrameSeconds });
    }

    /// <summary>Plays a series of drawings once, as soon as its panel stands.</summary>
    public static void PlayOnce(this Image drawings, float seconds) =>
        drawings.Also(new(ComicMotionType.Play, Curve.Linear(0, 0, seconds, 1)) { Delay = (StartOf(drawings.Rect) ?? 0) + FrameSeconds });

    /// <summary>Lets the hand of a clock jump to where it points when the loud words come.</summary>
    public static void Strike(this InterfaceRect hand)
    {
        if (StartOf(hand) is { } start)
            hand.Move(
                new(ComicMotionType.Rotate, new Curve(new(0, 30), new(0.1f, -5), new(0.2f, 0)))
                {
                    Vector = Vector3.UnitZ,
                    Delay = start + NoiseDelay,
                },
                new(ComicMotionType.Alpha, Appear) { Delay = start + FrameSeconds }
            );
    }

    /// <summary>Lets somebody turn a card or a photo to the reader, who sees only its edge before that.</summary>
    public static void TurnToReader(this InterfaceRect card) => card.Rotate(Vector3.UnitY, Flip);

    /// <summary>Lets something that was just hung up by its upper edge swing to and fro.</summary>
    public static void SwingOnNail(this InterfaceRect thing)
    {
        thing.Pivot = new Vector2(0.5f, 1);
        thing.Rotate(Vector3.UnitX, Swing);
    }

    /// <summary>Lets a picture get clear by and by on what shows it, such as a photo or a mirror.</summary>
    public static void GetClear(this Image picture) =>
        picture.Also(
            new(ComicMotionType.PictureAlpha, Curve.EaseInOut(0, 0, 0.8f, 1)) { Delay = (StartOf(picture.Rect) ?? 0) + WordsDelay }
        );

    private static void Rotate(this InterfaceRect part, Vector3 axis, Curve angle)
    {
        if (StartOf(part) is { } start)
            part.Move(new ComicElementMotion(ComicMotionType.Rotate, angle) { Vector = axis, Delay = start + FrameSeconds });
    }

    private static void Also(this Image figure, ComicElementMotion motion)
    {
        if (StartOf(figure.Rect) is not null)
            figure.Object.GetOrAdd<ComicElement>().Motions.Add(motion);
    }

    private static void Grow(this InterfaceRect part, float from, float delay, float seconds)
    {
        if (StartOf(part) is not { } start)
            return;
        part.Move(
            new(ComicMotionType.Scale, Motion.Land(from, seconds)) { Delay = start + delay },
            new(ComicMotionType.Alpha, Appear) { Delay = start + delay }
        );
    }

    private static ComicElement Move(this InterfaceRect part, params ComicElementMotion[] motions) =>
        part.Moves(ComicMotionStage.In, motions);

    /// <summary>Seconds until the panel comes in that holds the part; null outside of strips.</summary>
    private static float? StartOf(InterfaceRect part)
    {
        var top = part;
        while (top.ParentRect is { } parent)
        {
            if (IsStrip(parent))
                return top == part ? 0 : top.Get<ComicElement>()?.Motions[0].Delay ?? 0;
            top = parent;
        }
        return null;
    }

    private static bool IsStrip(InterfaceRect? rect) => rect?.Get<ComicTapControl>() is not null;
}
