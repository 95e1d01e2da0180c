using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Ui;

/// <summary>Light and sparks for what is to catch the eye.</summary>
public static class KitEffects
{
    private static readonly Color[] ConfettiColors = [Palette.Coin, Palette.Hot, Palette.Cyan, Palette.Good, Palette.Shard];

    private const float ShineWidth = 46;

    private static readonly ShapeStyle ShineLight = new()
    {
        Box = new BoxPaint(Color.White.WithAlpha(0.5f), Color.White.WithAlpha(0.5f), Lean: Styles.Lean * 2, Softness: 14),
    };

    /// <summary>A light that sweeps across again and again, or once with <see cref="Shine.SinglePulse"/>.</summary>
    public static Shine Shine(this InterfaceRect owner, float seconds = 2.5f)
    {
        var view = owner.Element<Mask>("Shine", Place.Fill(4)).Rect;
        view.LeaveToItself();
        var light = view.Decoration("Light", Place.Left(ShineWidth, -2 * ShineWidth, -10, -10), ShineLight);
        var shine = light.Object.Add<Shine>();
        shine.ShineMinPos = -ShineWidth;
        shine.ShineMaxPos = shine.ShineSpeed * seconds;
        return shine;
    }

    /// <summary>Plays a clip each time that the thing appears.</summary>
    public static void PlaysWhenShown(this SceneObject thing, AnimationClip clip)
    {
        var player = thing.Add<ClipPlayer>();
        (player.PlaysWhenEnabled, player.Clips) = (true, [clip]);
    }

    /// <summary>Sparks that fly apart from one point, each time they are played.</summary>
    public static ParticleSystem SparkBurst(
        this InterfaceRect owner,
        string name,
        Place place,
        int count,
        float seconds,
        float speed,
        float size
    ) =>
        owner
            .Element<Sparks>(name, place)
            .Object.Add(
                new ParticleSystem
                {
                    PlaysWhenEnabled = false,
                    Burst = count,
                    Duration = 0.1f,
                    Lifetime = seconds,
                    Speed = speed,
                    Drag = 3,
                    Size = size,
                    StartColor = Palette.Coin,
                }
            );

    /// <summary>Adds a burst for each colour. All play with the first.</summary>
    public static ParticleSystem Confetti(this InterfaceRect area)
    {
        ParticleSystem? first = null;
        foreach (var color in ConfettiColors)
        {
            var owner = first is null ? area : first.Rect;
            var burst = owner.SparkBurst("Confetti", Place.Centre(10, 10), count: 12, seconds: 1.1f, speed: 1500, size: 20);
            burst.StartColor = color;
            first ??= burst;
        }
        return first!;
    }

    /// <summary>Throws confetti from the middle of an area each time that this appears.</summary>
    public static void ThrowsConfetti(this InterfaceRect area)
    {
        foreach (var burst in area.Confetti().GetAllInChildren<ParticleSystem>())
            burst.PlaysWhenEnabled = true;
    }

    /// <summary>Sparks leave the owner's edges, and its label tells the bonus, while idle earnings are boosted.</summary>
    public static IdleBoostFX IdleBoost(this InterfaceRect owner, Label bonus)
    {
        var boost = owner.Object.Add<IdleBoostFX>();
        boost.BonusText = bonus;
        boost.ParticlesTop = owner.Edge("Top", Place.TopCentre(0, 0, 0));
        boost.ParticlesBottom = owner.Edge("Bottom", Place.BottomCentre(0, 0, 0));
        boost.ParticlesLeft = owner.Edge("Left", Place.Left(0), turn: 90);
        boost.ParticlesRight = owner.Edge("Right", Place.Right(0), turn: 90);
        return boost;
    }

    private static ParticleSystem Edge(this InterfaceRect owner, string name, Place place, float turn = 0)
    {
        var edge = owner.Element<Sparks>(name, place);
        edge.Rect.LocalRotation = Rotations.Euler(0, 0, turn);
        return edge.Object.Add(
            new ParticleSystem
            {
                IsLine = true,
                Duration = 0,
                Lifetime = 0.9f,
                Speed = 26,
                Size = 5,
                StartColor = Palette.Coin,
            }
        );
    }
}
