using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Tracks;

/// <summary>Tracks side by side, dragged and tapped by the player. One of them always comes to rest in the middle.</summary>
public sealed class TrackRow : Component
{
    public const float MoveSeconds = 0.5f;

    /// <summary>Slower than this, in units per second, it doesn't glide on but goes to the nearest track.</summary>
    private const float SlowestGlide = 100;

    private const float EnterSeconds = 0.35f;
    private const float FirstScale = 0.25f;

    /// <summary>Its content and the spots in it are placed by their middles.</summary>
    public ScrollView ScrollView = null!;

    /// <summary>A track has several on a row without ends.</summary>
    public TrackSpot[] Spots = [];

    /// <summary>After that width a row without ends repeats itself; 0 for one with ends.</summary>
    public float Period;

    /// <summary>How long it stays where the player has left it, in seconds.</summary>
    public float Patience;

    /// <summary>Of those that are a spot's width or more away from the middle.</summary>
    public float ScaleBeside = 1;

    private float _from;
    private float _to;
    private float _moveTime = MoveSeconds;
    private float _lastPosition;
    private float _restingSeconds;
    private float _enterTime = EnterSeconds;

    /// <summary>The player has brought another track to the middle.</summary>
    public event Action<TrackId>? Chosen;

    /// <summary>The player has tapped the track that is in the middle already.</summary>
    public event Action? Confirmed;

    public TrackId Centred { get; private set; }

    private float Position
    {
        get => ScrollView.Content!.AnchoredPosition.X;
        set => ScrollView.Content!.AnchoredPosition = ScrollView.Content.AnchoredPosition with { X = value };
    }

    private bool IsMoving => _moveTime < MoveSeconds;

    /// <summary>The spots grow to their size.</summary>
    public void Enter() => _enterTime = 0;

    public void MoveTo(TrackId track, bool atOnce = false)
    {
        Centred = track;
        ScrollView.StopMovement();
        _from = Position;
        _to = -NearestSpot(spot => spot.Track == track).Rect.AnchoredPosition.X;
        _moveTime = atOnce ? MoveSeconds : 0;
        if (atOnce)
            Position = _lastPosition = _to;
        Scale();
    }

    internal void Tap(TrackId track)
    {
        if (track == Centred)
        {
            Confirmed.Raise();
            return;
        }
        MoveTo(track);
        Chosen.Raise(track);
    }

    protected override void OnUpdate()
    {
        if (ScrollView.IsDragging)
            _moveTime = MoveSeconds;
        if (IsMoving)
            Move();
        else
            FollowPlayer();
        _lastPosition = Position;
        _enterTime += Clock.UnscaledDelta;
        Scale();
    }

    private void Move()
    {
        _moveTime = MathF.Min(MoveSeconds, _moveTime + Clock.UnscaledDelta);
        Position = Easing.Ease(Easing.EaseType.EaseInOut, _moveTime, MoveSeconds, _from, _to);
    }

    /// <summary>It was pulled, glides on, or was turned by the wheel.</summary>
    private void FollowPlayer()
    {
        bool isAtRest = !ScrollView.IsDragging && MathF.Abs(ScrollView.Velocity.X) < SlowestGlide && Position == _lastPosition;
        _restingSeconds = isAtRest ? _restingSeconds + Clock.UnscaledDelta : 0;
        if (Period > 0)
            Position -= Period * MathF.Round(Position / Period);
        var nearest = NearestSpot(static _ => true);
        if (nearest.Track != Centred)
        {
            Centred = nearest.Track;
            Chosen.Raise(Centred);
        }
        if (_restingSeconds > Patience && MathF.Abs(DistanceOf(nearest)) > 0.5f)
            MoveTo(Centred);
    }

    private void Scale()
    {
        float entrance = Easing.Ease(Easing.EaseType.EaseOutBack, MathF.Min(_enterTime, EnterSeconds), EnterSeconds, FirstScale, 1);
        foreach (var spot in Spots)
        {
            float away = Scalars.Clamp01(MathF.Abs(DistanceOf(spot)) / spot.Rect.Width);
            spot.Rect.LocalScale = new(entrance * Scalars.Lerp(1, ScaleBeside, away));
        }
    }

    /// <summary>From the middle of the view.</summary>
    private float DistanceOf(TrackSpot spot) => spot.Rect.AnchoredPosition.X + Position;

    private TrackSpot NearestSpot(Func<TrackSpot, bool> isMeant) => Spots.Where(isMeant).MinBy(spot => MathF.Abs(DistanceOf(spot)))!;
}
