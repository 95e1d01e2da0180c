using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Rendering.Effects;

/// <summary>
/// Sparks, smoke and debris: small faces that fly out of the object and fade. The fields describe the effect; children
/// with particle systems play along with their parent.
/// </summary>
public sealed class ParticleSystem : WorldEffect
{
    public int MostParticles = 64;

    /// <summary>All at once when it starts.</summary>
    public int Burst;

    /// <summary>New ones a second while it plays.</summary>
    public float Rate;

    /// <summary>How long it sends out new ones; endless for 0.</summary>
    public float Duration = 1;

    public bool PlaysWhenEnabled = true;

    public float Lifetime = 0.6f;
    public float Speed = 10;

    /// <summary>0 keeps to the object's forward axis, 1 flies anywhere.</summary>
    public float Spread = 1;

    /// <summary>They start within this distance.</summary>
    public float Radius;

    public float Gravity;

    /// <summary>Share of the speed that is lost each second.</summary>
    public float Drag = 1;

    public float Size = 0.3f;
    public float EndSize;
    public Color StartColor = Color.White;
    public Color EndColor = Color.Clear;

    /// <summary>They stretch along their way by this much for each unit of speed.</summary>
    public float Stretch;

    /// <summary>Moves with the object instead of staying in the world.</summary>
    public bool IsLocal;

    private static readonly RandomSource Chance = new(1);

    private Particle[] _particles = [];
    private int _count;
    private float _due;
    private float _time;

    public bool IsPlaying { get; private set; }

    /// <summary>It has stopped and nothing of it is left to see.</summary>
    public bool IsOver => !IsPlaying && _count == 0;

    private struct Particle
    {
        public Vector3 Position;
        public Vector3 Velocity;
        public float Age;
        public float Lifetime;
        public float Size;
    }

    /// <summary>From the beginning, together with all systems below.</summary>
    public void Play()
    {
        PlayAlone();
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform[i].Get<ParticleSystem>()?.Play();
    }

    /// <summary>Sends out no more; what flies fades, unless it is cleared.</summary>
    public void Stop(bool doClear = false)
    {
        IsPlaying = false;
        if (doClear)
            _count = 0;
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform[i].Get<ParticleSystem>()?.Stop(doClear);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _count = 0;
        if (PlaysWhenEnabled)
            PlayAlone();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        IsPlaying = false;
    }

    protected override void OnLateUpdate()
    {
        if (IsPlaying)
            SendOut();
        Move();
    }

    public override void Paint(EffectList list)
    {
        for (int i = 0; i < _count; i++)
        {
            ref readonly var particle = ref _particles[i];
            float age = particle.Age / particle.Lifetime;
            var color = Color.Lerp(StartColor, EndColor, age);
            if (!IsSmoke)
                color = new Color(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
            float size = particle.Size * Scalars.Lerp(1, Size > 0 ? EndSize / Size : 0, age);
            var position = IsLocal ? Transform.ToWorldPoint(particle.Position) : particle.Position;
            if (Stretch <= 0)
            {
                list.Flare(position, size, color);
                continue;
            }
            var way = (IsLocal ? Transform.ToWorldDirection(particle.Velocity) : particle.Velocity) * Stretch;
            list.Strip(position + way / 2, position - way / 2, size, size * 0.4f, color, color);
        }
    }

    private void PlayAlone()
    {
        if (_particles.Length < MostParticles)
            _particles = new Particle[MostParticles];
        _count = 0;
        _due = 0;
        _time = 0;
        IsPlaying = true;
        for (int i = 0; i < Burst; i++)
            Add();
    }

    private void SendOut()
    {
        _time += Clock.Delta;
        if (Duration > 0 && _time > Duration)
        {
            IsPlaying = false;
            return;
        }
        for (_due += Rate * Clock.Delta; _due >= 1; _due--)
            Add();
    }

    private void Add()
    {
        if (_count >= _particles.Length)
            return;
        var direction = Vectors.Normalise(Vector3.Lerp(Vector3.UnitZ, Chance.OnUnitSphere, Spread));
        var position = Chance.OnUnitSphere * (Radius * Chance.Value);
        float speed = Speed * (0.5f + 0.5f * Chance.Value);
        _particles[_count++] = new Particle
        {
            Position = IsLocal ? position : Transform.ToWorldPoint(position),
            Velocity = (IsLocal ? direction : Transform.ToWorldDirection(direction)) * speed,
            Lifetime = Lifetime * (0.6f + 0.4f * Chance.Value),
            Size = Size * (0.6f + 0.4f * Chance.Value),
        };
    }

    private void Move()
    {
        float delta = Clock.Delta;
        float kept = MathF.Exp(-Drag * delta);
        for (int i = _count - 1; i >= 0; i--)
        {
            ref var particle = ref _particles[i];
            particle.Age += delta;
            if (particle.Age >= particle.Lifetime)
            {
                particle = _particles[--_count];
                continue;
            }
            particle.Velocity = particle.Velocity * kept - Vector3.UnitY * (Gravity * delta);
            particle.Position += particle.Velocity * delta;
        }
    }
}
