using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>Lets the liquid that its object shows slosh as the object moves and turns. The liquid's material leans its surface.</summary>
public sealed class Wobble : Component
{
    /// <summary>What a degree that the object turns in a frame adds, compared with a unit that it moves in a second.</summary>
    private const float ShareOfTurn = 0.2f;

    /// <summary>The rate of frames for which the values are meant. At any other one the liquid sloshes alike.</summary>
    private const float FramesPerSecond = 60;

    /// <summary>How much a frame's motion adds to the waves for each unit a second, and how much at most.</summary>
    public float MaxWobble = 0.03f;

    /// <summary>Waves in a second.</summary>
    public float WobbleSpeed = 1;

    /// <summary>How quickly the liquid calms down: the share of its waves that it loses in a second.</summary>
    public float Recovery = 1;

    private MeshRenderer? _renderer;
    private Vector3 _lastPosition;
    private Vector3 _lastRotation;
    private float _time = 0.5f;

    /// <summary>Height of the waves along the x and the z axis.</summary>
    private Vector2 _waves;

    protected override void OnStart()
    {
        _renderer = Get<MeshRenderer>();
        (_lastPosition, _lastRotation) = (Transform.Position, Transform.Euler);
    }

    protected override void OnUpdate()
    {
        float delta = Clock.Delta;
        if (delta <= 0 || !_renderer)
            return;
        _time += delta;
        _waves *= 1 - Scalars.Clamp01(delta * Recovery);
        var lean = _waves * MathF.Sin(MathF.Tau * WobbleSpeed * _time);
        _renderer.Overrides.SetFloat(ShaderProperty.WobbleX, lean.X);
        _renderer.Overrides.SetFloat(ShaderProperty.WobbleZ, lean.Y);

        float frames = delta * FramesPerSecond;
        var velocity = (_lastPosition - Transform.Position) / delta;
        var turn = Maths.WrapAngles(Transform.Euler - _lastRotation) / frames;
        _waves += new Vector2(Push(velocity.X, turn.Z), Push(velocity.Z, turn.X)) * frames;
        (_lastPosition, _lastRotation) = (Transform.Position, Transform.Euler);
    }

    private float Push(float velocity, float turn) => Scalars.Clamp((velocity + turn * ShareOfTurn) * MaxWobble, -MaxWobble, MaxWobble);
}
