using System.Buffers;
using System.Numerics;

namespace Quennarvolt.Platform.Rendering.Effects;

internal struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;
    public float Size;
    public float Lifetime;
    public float Age;

    /// <summary>Share of its life that the particle has lived, 0 to 1.</summary>
    public readonly float Progress => Age / Lifetime;
}

/// <summary>All particles of a system that are in the air. Systems that aren't shown lend their room to others.</summary>
internal sealed class ParticleCloud
{
    private Particle[] _particles = [];
    private int _capacity;
    private int _count;

    public ReadOnlySpan<Particle> Particles => _particles.AsSpan(0, _count);

    public bool IsEmpty => _count == 0;

    public void Clear(int capacity)
    {
        _count = 0;
        if (_particles.Length < capacity)
        {
            Release();
            _particles = ArrayPool<Particle>.Shared.Rent(capacity);
        }
        _capacity = Math.Max(_capacity, capacity);
    }

    public void Release()
    {
        if (_particles.Length > 0)
            ArrayPool<Particle>.Shared.Return(_particles);
        _particles = [];
        _capacity = _count = 0;
    }

    /// <summary>Adds a particle, if there is room.</summary>
    public void Add(in Particle particle)
    {
        if (_count < _capacity)
            _particles[_count++] = particle;
    }

    /// <summary>Moves all particles. A single long step takes them as far as many short ones.</summary>
    public void Move(float seconds, float drag, float gravity)
    {
        var flight = new Flight(seconds, drag, gravity);
        for (int i = _count - 1; i >= 0; i--)
        {
            ref var particle = ref _particles[i];
            if (particle.Age + seconds >= particle.Lifetime)
                particle = _particles[--_count];
            else
                flight.Move(ref particle);
        }
    }
}

/// <summary>The effect of some time on particles that drag slows and gravity pulls down.</summary>
internal readonly struct Flight
{
    private readonly float _seconds;
    private readonly float _kept;
    private readonly float _way;
    private readonly Vector3 _gain;
    private readonly Vector3 _fall;

    public Flight(float seconds, float drag, float gravity)
    {
        _seconds = seconds;
        _kept = MathF.Exp(-drag * seconds);
        _way = drag > 0 ? (1 - _kept) / drag : seconds;
        _gain = -Vector3.UnitY * (gravity * _way);
        _fall = -Vector3.UnitY * (gravity * (drag > 0 ? (seconds - _way) / drag : seconds * seconds / 2));
    }

    public void Move(ref Particle particle)
    {
        particle.Age += _seconds;
        particle.Position += particle.Velocity * _way + _fall;
        particle.Velocity = particle.Velocity * _kept + _gain;
    }
}
