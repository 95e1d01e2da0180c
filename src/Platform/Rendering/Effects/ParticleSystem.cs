using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Rendering.Effects;

/// <summary>
/// Sparks, smoke and debris: small faces that fly out of the object and fade. The fields describe the effect; children
/// with particle systems play along with their parent. Particles are only moved when somebody looks at them: most are never in a picture.
/// </summary>
public sealed class ParticleSystem : WorldEffect
{
    public int MostParticles = 64;

    /// <summary>Number of particles that fly out at once when the system starts.</summary>
    public int Burst;

    /// <summary>Number of particles that fly out each second while the system plays.</summary>
    public float Rate;

    /// <summary>How long the system sends out particles; 0 for endlessly.</summary>
    public float Duration = 1;

    public bool PlaysWhenEnabled = true;

    public float Lifetime = 0.6f;
    public float Speed = 10;

    /// <summary>With 0 particles fly along the object's forward axis, with 1 anywhere.</summary>
    public float Spread = 1;

    /// <summary>Particles start within this distance of the object.</summary>
    public float Radius;

    /// <summary>Particles start on a line to both sides of the object, instead of anywhere around it.</summary>
    public bool IsLine;

    public float Gravity;

    /// <summary>Share of its speed that a particle loses each second.</summary>
    public float Drag = 1;

    public float Size = 0.3f;
    public float EndSize;

    /// <summary>
    /// Share of the picture's width that a particle may fill, however near it is. A flash before the camera would dazzle.
    /// </summary>
    public float WidestInPicture = float.MaxValue;
    public Color StartColor = Color.White;
    public Color EndColor = Color.Clear;

    /// <summary>How much a particle stretches along its way for each unit of speed.</summary>
    public float Stretch;

    /// <summary>Particles are drawn in front of what is near them, such as the ground, which would cut them off.</summary>
    public bool IsInFront;

    /// <summary>Particles move with the object instead of staying in the world.</summary>
    public bool IsLocal;

    private static readonly Throw[] Throws = Throw.MakeAll();
    private static int _throw;

    private readonly ParticleCloud _cloud = new();
    private readonly List<ParticleSystem> _family = [];
    private bool _isPlaying;
    private double _lastMove;

    /// <summary>How long the system has been sending out particles.</summary>
    private float _time;

    /// <summary>Particles that should have left, and haven't yet. Less than one waits for the next time.</summary>
    private float _due;

    static ParticleSystem() => StaticState.OnReset(static () => _throw = 0);

    /// <summary>The system sends out particles.</summary>
    public bool IsPlaying
    {
        get
        {
            Advance();
            return _isPlaying;
        }
    }

    public bool IsPaused { get; private set; }

    /// <summary>The system has stopped, and none of its particles is left.</summary>
    public bool IsOver => !IsPlaying && _cloud.IsEmpty;

    /// <summary>An interface element shows the particles instead of the world, and slow motion doesn't hold them up.</summary>
    internal bool IsInInterface { get; set; }

    private double Now => IsInInterface ? Clock.UnscaledTime : Clock.Time;

    internal ReadOnlySpan<Particle> Particles
    {
        get
        {
            Advance();
            return _cloud.Particles;
        }
    }

    /// <summary>Starts this and all systems below, or lets them go on after a pause.</summary>
    public void Play()
    {
        foreach (var system in Family)
            if (system.IsPaused)
                system.Resume();
            else if (!system.IsPlaying)
                system.Start();
    }

    /// <summary>Plays this and all systems below from the beginning.</summary>
    public void Restart()
    {
        foreach (var system in Family)
            system.Start();
    }

    /// <summary>Holds this and all systems below where they are.</summary>
    public void Pause()
    {
        foreach (var system in Family)
            system.IsPaused = !system.IsOver;
    }

    /// <summary>This and all systems below send out no more. What flies fades, unless it is cleared.</summary>
    public void Stop(bool doClear = false)
    {
        foreach (var system in Family)
        {
            system.Advance();
            system._isPlaying = system.IsPaused = false;
            if (doClear)
                system._cloud.Clear(0);
        }
    }

    public override void Paint(EffectList list)
    {
        if (IsInInterface)
            return;
        foreach (ref readonly var particle in Particles)
        {
            var color = ColorOf(particle);
            if (!IsSmoke)
                color = new Color(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
            var position = IsLocal ? Transform.ToWorldPoint(particle.Position) : particle.Position;
            float size = MathF.Min(SizeOf(particle), list.WidthAt(position) * WidestInPicture / 2);
            if (Stretch <= 0)
            {
                if (IsInFront)
                    list.FlareInFront(position, size, color);
                else
                    list.Flare(position, size, color);
                continue;
            }
            var way = (IsLocal ? Transform.ToWorldDirection(particle.Velocity) : particle.Velocity) * Stretch;
            list.Strip(position + way / 2, position - way / 2, size, size * 0.4f, color, color);
        }
    }

    /// <summary>Colour of a particle at its age. If the effect ends invisible, it fades and keeps its colour.</summary>
    internal Color ColorOf(in Particle particle) =>
        Color.Lerp(StartColor, EndColor.A > 0 ? EndColor : StartColor.WithAlpha(0), particle.Progress);

    internal float SizeOf(in Particle particle) => particle.Size * Scalars.Lerp(1, Size > 0 ? EndSize / Size : 0, particle.Progress);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _cloud.Clear(MostParticles);
        if (PlaysWhenEnabled)
            Start();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _isPlaying = IsPaused = false;
        _cloud.Release();
    }

    /// <summary>This system and all below.</summary>
    private List<ParticleSystem> Family
    {
        get
        {
            Object.GetAllInChildren(_family, includeInactive: true);
            return _family;
        }
    }

    private void Start()
    {
        _cloud.Clear(MostParticles);
        (_due, _time) = (0, 0);
        _isPlaying = true;
        Resume();
        if (!IsLocal && Rate > 0)
            ParticleStreams.Add(this);
        for (int i = 0; i < Burst; i++)
            _cloud.Add(Next());
    }

    private void Resume()
    {
        IsPaused = false;
        _lastMove = Now;
    }

    /// <summary>Brings the particles up to this moment, however long ago the last call was.</summary>
    private void Advance()
    {
        if (IsPaused || (!_isPlaying && _cloud.IsEmpty))
            return;
        float seconds = (float)(Now - _lastMove);
        if (seconds <= 0)
            return;
        _lastMove = Now;
        _cloud.Move(seconds, Drag, Gravity);
        if (_isPlaying)
            SendOut(seconds);
    }

    private void SendOut(float seconds)
    {
        _time += seconds;
        float sinceEnd = Duration > 0 ? MathF.Max(0, _time - Duration) : 0;
        _isPlaying = sinceEnd == 0;
        _due += Rate * (seconds - sinceEnd);
        float longGone = _due - 1 - Rate * Lifetime;
        for (_due -= MathF.Max(0, MathF.Floor(longGone)); _due >= 1; _due--)
        {
            var particle = Next();
            new Flight(sinceEnd + (_due - 1) / Rate, Drag, Gravity).Move(ref particle);
            if (particle.Age < particle.Lifetime)
                _cloud.Add(particle);
        }
    }

    private Particle Next()
    {
        _throw = (_throw + 1) % Throws.Length;
        ref readonly var chance = ref Throws[_throw];
        var direction = Vectors.Normalise(Vector3.Lerp(Vector3.UnitZ, chance.Direction, Spread));
        var position = IsLine ? Vector3.UnitX * (Radius * chance.Side.X) : chance.Side * (Radius * chance.Distance);
        float speed = Speed * chance.Speed;
        return new Particle
        {
            Position = IsLocal ? position : Transform.ToWorldPoint(position),
            Velocity = (IsLocal ? direction : Transform.ToWorldDirection(direction)) * speed,
            Lifetime = Lifetime * chance.Lifetime,
            Size = Size * chance.Size,
        };
    }

    /// <summary>Random values for one particle. There are a few hundred throws, which particles take in turn.</summary>
    /// <param name="Side">Direction from the middle to where the particle starts.</param>
    private readonly record struct Throw(Vector3 Direction, Vector3 Side, float Distance, float Speed, float Lifetime, float Size)
    {
        private const int Count = 509;

        public static Throw[] MakeAll()
        {
            var random = new RandomSource(1);
            return [.. Enumerable.Range(0, Count).Select(_ => Make(random))];
        }

        private static Throw Make(RandomSource random) =>
            new(
                random.OnUnitSphere,
                random.OnUnitSphere,
                Distance: random.Value,
                Speed: random.Range(0.5f, 1),
                Lifetime: random.Range(0.6f, 1),
                Size: random.Range(0.6f, 1)
            );
    }
}
