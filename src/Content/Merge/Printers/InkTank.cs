using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Merge.Printers;

/// <summary>Ink in a ball of glass. The ball sits on a spring and lags behind as the head dashes about, and the ink sloshes in it.</summary>
internal sealed class InkTank : Component
{
    public const float Radius = 0.17f;

    /// <summary>Strength of the spring that swings the ball: about two swings a second, each of them weaker.</summary>
    private const float Spring = 158;
    private const float Damping = 2.3f;

    /// <summary>Longest step of the spring in seconds: with longer ones it would gain strength.</summary>
    private const float LongestStep = 0.005f;
    private const float TiltByPush = 0.4f;

    /// <summary>The ball can't lean farther without leaving its cup.</summary>
    private const float SteepestTilt = 0.2f;

    /// <summary>Dims the ink's light, which would turn white in its full strength.</summary>
    private static readonly Color Dimmed = new(0.55f, 0.55f, 0.55f);

    private static readonly Mesh Ink = BuildInk();
    private static readonly Material Liquid = new("ink", Shading.Liquid);
    private static readonly Mesh Mount = BuildMount();
    private static readonly Mesh Ball = MeshBuilder.Ball("ink tank", 20);
    private static readonly Material Glass = BuildGlass();

    private MeshRenderer _ink = null!;
    private Vector3 _place;
    private Vector2 _velocity;
    private Vector2 _tilt;
    private Vector2 _tiltSpeed;

    public Color Color
    {
        set => _ink.Overrides.SetColor(ShaderProperty.Glow, value * Dimmed);
    }

    public static InkTank AddTo(Transform parent, float height)
    {
        var tank = PrinterModel.Show("Ink tank", Mount, parent);
        tank.Transform.LocalPosition = new Vector3(0, height, 0);
        PrinterModel.Show("Glass", Ball, tank.Transform, Glass).Transform.LocalScale = new Vector3(Radius);
        return tank.Object.Add<InkTank>();
    }

    protected override void OnCreated()
    {
        _ink = PrinterModel.Show("Ink", Ink, Transform, Liquid);
        var wobble = _ink.Object.Add<Wobble>();
        (wobble.MaxWobble, wobble.WobbleSpeed, wobble.Recovery) = (0.03f, 2, 2);
    }

    protected override void OnStart() => _place = Transform.Position;

    protected override void OnLateUpdate()
    {
        float delta = Clock.Delta;
        if (delta <= 0)
            return;
        var way = Transform.Position - _place;
        _place = Transform.Position;
        var velocity = new Vector2(way.X, way.Z) / delta;
        _tiltSpeed += (velocity - _velocity) * TiltByPush;
        _velocity = velocity;
        Swing(delta);
        if (_tilt.Length() > SteepestTilt)
            _tilt *= SteepestTilt / _tilt.Length();
        Transform.LocalRotation = Rotations.FromTo(Vector3.UnitY, new Vector3(_tilt.X, 1, _tilt.Y));
    }

    private void Swing(float seconds)
    {
        int steps = (int)MathF.Ceiling(seconds / LongestStep);
        for (int i = 0; i < steps; i++)
        {
            Maths.StepSpring(ref _tilt.X, ref _tiltSpeed.X, Spring, Damping, externalForce: 0, mass: 1, seconds / steps);
            Maths.StepSpring(ref _tilt.Y, ref _tiltSpeed.Y, Spring, Damping, externalForce: 0, mass: 1, seconds / steps);
        }
    }

    /// <summary>The ink: a ball cut off above its middle, which fits into the glass however it turns.</summary>
    private static Mesh BuildInk()
    {
        const int Steps = 9;
        const float Size = Radius * 0.9f;
        const float Highest = 0.25f;
        var body = MeshBuilder.Glowing(Color.Black, 0.75f);
        var surface = MeshBuilder.Glowing(Color.White, 1);
        var builder = new MeshBuilder { Surface = Finish.Enamel };
        float end = MathF.PI / 2 + MathF.Asin(Highest);
        LatheRing[] points =
        [
            .. Enumerable
                .Range(0, Steps + 1)
                .Select(i => new LatheRing(-MathF.Cos(end * i / Steps) * Size, MathF.Sin(end * i / Steps) * Size, body)),
            new(Highest * Size, MathF.Cos(MathF.Asin(Highest)) * Size, surface),
            new(Highest * Size, 0, surface),
        ];
        builder.Lathe(Vector3.Zero, Vector3.UnitY, 20, points);
        return builder.Build("ink", 40);
    }

    /// <summary>The cup below the ball, and the lid where the ink comes in.</summary>
    private static Mesh BuildMount()
    {
        var builder = new MeshBuilder { Surface = Finish.Lacquer };
        builder.Lathe(
            Vector3.Zero,
            Vector3.UnitY,
            16,
            new(-Radius - 0.01f, 0, Workshop.White),
            new(-Radius - 0.01f, 0.1f, Workshop.White),
            new(-Radius * 0.72f, 0.135f, Palette.HotTop),
            new(-Radius * 0.72f, 0.11f, Workshop.White)
        );
        builder.Lathe(
            Vector3.Zero,
            Vector3.UnitY,
            12,
            new(Radius * 0.93f, 0.07f, Workshop.White),
            new(Radius * 1.12f, 0.06f, Palette.HotTop),
            new(Radius * 1.2f, 0, Workshop.White)
        );
        return builder.Build("ink tank mount", 30);
    }

    private static Material BuildGlass()
    {
        var glass = new Material("ink tank", Shading.Shield) { Tint = Color.Hex(0xBFE4FF) };
        glass.SetFloat(ShaderProperty.Flash, 0.8f);
        return glass;
    }
}
