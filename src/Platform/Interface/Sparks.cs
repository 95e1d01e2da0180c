using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Interface;

/// <summary>Glowing particles over the interface. They start anywhere in the element's rectangle and fly on real time.</summary>
public sealed class Sparks : Graphic
{
    public int MostParticles = 48;

    /// <summary>Per second while it plays.</summary>
    public float Rate;

    /// <summary>Thrown at once when it starts.</summary>
    public int Burst;

    public bool PlaysWhenEnabled = true;
    public float Lifetime = 0.6f;
    public float Speed = 120;

    /// <summary>Degrees, anticlockwise from the right; none for all directions.</summary>
    public float? Direction;

    /// <summary>Degrees to either side.</summary>
    public float Spread = 20;

    public float Gravity;
    public float Size = 10;
    public Color StartColor = Color.White;
    public Color EndColor = Color.Clear;

    private static readonly RandomSource Chance = new(1);

    private Particle[] _particles = [];
    private int _count;
    private float _due;

    public Sparks() => TakesTouches = false;

    public bool IsPlaying { get; private set; }

    /// <summary>Nothing flies any more.</summary>
    public bool IsOver => !IsPlaying && _count == 0;

    public void Play()
    {
        IsPlaying = Rate > 0;
        for (int i = 0; i < Burst; i++)
            Throw();
    }

    public void Stop(bool doClear = false)
    {
        IsPlaying = false;
        if (doClear)
            _count = 0;
        InterfaceSystem.MarkChanged();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (_particles.Length != MostParticles)
            _particles = new Particle[MostParticles];
        if (PlaysWhenEnabled)
            Play();
    }

    protected override void OnDisabled()
    {
        Stop(doClear: true);
        base.OnDisabled();
    }

    protected override void OnUpdate()
    {
        if (IsOver)
            return;
        float seconds = Clock.UnscaledDelta;
        if (IsPlaying)
            for (_due += Rate * seconds; _due >= 1; _due--)
                Throw();
        for (int i = _count - 1; i >= 0; i--)
        {
            ref var particle = ref _particles[i];
            particle.Age += seconds;
            particle.Velocity.Y -= Gravity * seconds;
            particle.Position += particle.Velocity * seconds;
            if (particle.Age >= particle.Lifetime)
                particle = _particles[--_count];
        }
        InterfaceSystem.MarkChanged();
    }

    protected internal override void Paint(Painter painter)
    {
        for (int i = 0; i < _count; i++)
        {
            ref readonly var particle = ref _particles[i];
            float age = particle.Age / particle.Lifetime;
            var color = Color.Lerp(StartColor, EndColor, age) * Color;
            float size = particle.Size * (1 - age / 2);
            var corner = particle.Position - new Vector2(size / 2);
            painter.Box(new Rect(corner.X, corner.Y, size, size), new BoxPaint(color, color, size, Softness: size / 3));
        }
    }

    private void Throw()
    {
        if (_count == _particles.Length)
            return;
        var area = Rect.Area;
        float angle = (Direction is { } middle ? middle + Chance.Range(-Spread, Spread) : Chance.Range(0f, 360f)) * MathF.PI / 180;
        _particles[_count++] = new Particle
        {
            Position = area.Min + area.Size * new Vector2(Chance.Range(0f, 1f), Chance.Range(0f, 1f)),
            Velocity = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Speed * Chance.Range(0.5f, 1f),
            Lifetime = Lifetime * Chance.Range(0.6f, 1f),
            Size = Size * Chance.Range(0.6f, 1f),
        };
    }

    private struct Particle
    {
        public Vector2 Position;
        public Vector2 Velocity;
        public float Age;
        public float Lifetime;
        public float Size;
    }
}
