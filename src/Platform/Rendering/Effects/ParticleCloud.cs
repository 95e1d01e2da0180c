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

    /// <summary>0 to 1 over its life.</summary>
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

    /// <summary>Nothing happens when there is no room.</summary>
    public void Add(in Particle particle)
    {
        if (_count < _capacity)
            _particles[_count++] = particle;
    }

    public void Move(float seconds, float drag, float gravity)
    {
        float kept = MathF.Exp(-drag * seconds);
        for (int i = _count - 1; i >= 0; i--)
        {
            ref var particle = ref _particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime)
            {
                particle = _particles[--_count];
                continue;
            }
            particle.Velocity = particle.Velocity * kept - Vector3.UnitY * (gravity * seconds);
            particle.Position += particle.Velocity * seconds;
        }
    }
}
