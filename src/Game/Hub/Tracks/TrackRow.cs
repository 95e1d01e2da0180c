using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Tracks;

/// <summary>Tracks side by side, moved by drags, taps, the wheel and keys. One of them always comes to rest in the middle.</summary>
public sealed class TrackRow : Component, IBeforeDrag
{
    private const float MoveSeconds = 0.5f;

    /// <summary>How far the row can be pulled beyond its ends. It gives way more and more slowly.</summary>
    private const float LongestPull = 200;

    /// <summary>Turns of the mouse wheel within this time count as one: a flick moves one track.</summary>
    private const float SecondsOfTurn = 0.15f;

    private const float SecondsBeforeEntrance = 0.25f;
    private const float EnterSeconds = 0.25f;
    private const float FirstScale = Shares.Quarter;

    /// <summary>The content and the spots in it have to be placed by their middles.</summary>
    public ScrollView ScrollView = null!;

    /// <summary>On a row without ends each track has several spots.</summary>
    public TrackSpot[] Spots = [];

    /// <summary>The width after which a row without ends repeats itself, or 0 for a row with ends.</summary>
    public float Period;

    /// <summary>A row that glides more slowly than this, in units per second, goes to the nearest track.</summary>
    public float SlowestGlide;

    /// <summary>How many seconds the row waits, after the player has let it go, before it goes to the nearest track.</summary>
    public float Patience;

    /// <summary>A row that rests this near to a track, in units, stays there.</summary>
    public float Tolerance;

    /// <summary>Size of spots that are a spot's width or more away from the middle.</summary>
    public float ScaleBeside = 1;

    private float _from;
    private float _to;
    private float _moveTime = MoveSeconds;
    private bool _isPressed;
    private bool _isHeld;
    private float _lastPosition;
    private float _secondsLeftAlone;

    /// <summary>The track that was chosen last.</summary>
    private TrackId _chosen;
    private float _enterTime = EnterSeconds;

    /// <summary>Another track has come to the middle.</summary>
    public event Action? Passed;

    /// <summary>
    /// The player has tapped a track, or has left the row there. It may be the one that was chosen before: another row could be on its
    /// way elsewhere.
    /// </summary>
    public event Action<TrackId>? Chosen;

    /// <summary>The chosen track is in the middle.</summary>
    public event Action? Arrived;

    /// <summary>The player has tapped the track that is in the middle already. Where nobody listens, the tap brings it there exactly.</summary>
    public event Action? Confirmed;

    /// <summary>The track that is nearest to the middle, also while the row moves.</summary>
    public TrackId Centred { get; private set; }

    private float Position
    {
        get => ScrollView.Content!.AnchoredPosition.X;
        set => ScrollView.Content!.AnchoredPosition = ScrollView.Content.AnchoredPosition with { X = value };
    }

    private bool IsMoving => _moveTime < MoveSeconds;

    /// <summary>How far the row was pulled beyond its first or last track.</summary>
    private float Overshoot =>
        Period > 0 ? 0 : Position - Scalars.Clamp(Position, -Spots[^1].Rect.AnchoredPosition.X, -Spots[0].Rect.AnchoredPosition.X);

    /// <summary>Lets the spots grow to their size.</summary>
    public void Enter() => _enterTime = -SecondsBeforeEntrance;

    public void MoveTo(TrackId track, bool atOnce = false) => MoveTo(NearestSpot(Position, spot => spot.Track == track)!, atOnce);

    /// <summary>A finger on the row holds it, also before it pulls.</summary>
    public void OnBeforeDrag(PointerEvent pointer) => _isPressed = true;

    internal void Tap(TrackSpot spot)
    {
        if (spot.IsCentred && Confirmed is not null)
            Confirmed.Raise();
        else
            Choose(spot);
    }

    protected override void OnUpdate()
    {
        _isPressed &= Pointer.IsHeld;
        bool isLetGo = _isHeld && !_isPressed;
        _isHeld = _isPressed;
        if (_isHeld)
            Pull();
        else if (!isLetGo && Position != _lastPosition && ScrollView.Velocity.X == 0)
            Turn();
        bool wasMoving = IsMoving;
        if (wasMoving)
            Move();
        else
            FollowPlayer();
        NoteCentred();
        if (wasMoving && !IsMoving)
            Arrived.Raise();
        _lastPosition = Position;
        _enterTime += Clock.UnscaledDelta;
        Scale();
    }

    private void Choose(TrackSpot spot)
    {
        MoveTo(spot, atOnce: false);
        Chosen.Raise(spot.Track);
    }

    private void MoveTo(TrackSpot spot, bool atOnce)
    {
        _chosen = spot.Track;
        ScrollView.StopMovement();
        float way = -DistanceOf(spot);
        TurnBack();
        (_from, _to) = (Position, Position + WithoutFullTurns(way));
        _moveTime = atOnce ? MoveSeconds : 0;
        if (atOnce)
        {
            Position = _to;
            Centred = spot.Track;
            Arrived.Raise();
        }
        _lastPosition = Position;
        Scale();
    }

    /// <summary>A way that ends at the same track, in the same direction, but never goes all around a row without ends.</summary>
    private float WithoutFullTurns(float way) => Period > 0 ? way - Period * MathF.Truncate((way + MathF.Sign(way)) / Period) : way;

    /// <summary>Brings a row without ends back by whole periods, which nobody sees. The spot that keys have chosen stays in its place.</summary>
    private void TurnBack()
    {
        float way = Period > 0 ? Period * MathF.Round(Position / Period) : 0;
        if (way == 0)
            return;
        Position -= way;
        if (Focus.Current.OrNone()?.Get<TrackSpot>() is { } spot && spot.Row == this)
            Focus.Current = NearestSpot(-spot.Rect.AnchoredPosition.X - way, other => other.Track == spot.Track)!.Get<Control>();
    }

    private void Pull()
    {
        _moveTime = MoveSeconds;
        float step = Position - _lastPosition;
        if (Maths.SameSideOfZero(Overshoot, step))
            Position -= step * MathF.Min(1, MathF.Abs(Overshoot) / LongestPull);
    }

    /// <summary>The wheel or a key has moved the row, however little: it goes on to the next track that way.</summary>
    private void Turn()
    {
        float way = Position - _lastPosition;
        float start = IsMoving ? _to : _lastPosition;
        var next = NearestSpot(Position);
        Position = _lastPosition;
        if (!IsThatWay(next))
        {
            if (_moveTime < SecondsOfTurn)
                return;
            next = NearestSpot(start, IsThatWay).OrNone() ?? NearestSpot(start);
        }
        Choose(next);

        bool IsThatWay(TrackSpot spot) => (-spot.Rect.AnchoredPosition.X - start) * MathF.Sign(way) > 1;
    }

    private void Move()
    {
        _moveTime = MathF.Min(MoveSeconds, _moveTime + Clock.UnscaledDelta);
        Position = Easing.Ease(Easing.EaseType.EaseInOut, _moveTime, MoveSeconds, _from, _to);
    }

    /// <summary>The player pulls the row, or it glides on.</summary>
    private void FollowPlayer()
    {
        _secondsLeftAlone = _isHeld ? 0 : _secondsLeftAlone + Clock.UnscaledDelta;
        bool isAtRest = !_isHeld && (MathF.Abs(ScrollView.Velocity.X) < SlowestGlide || Overshoot != 0);
        TurnBack();
        var nearest = NearestSpot(Position);
        if (isAtRest && _secondsLeftAlone > Patience && (MathF.Abs(DistanceOf(nearest)) > Tolerance || nearest.Track != _chosen))
            Choose(nearest);
    }

    private void NoteCentred()
    {
        var track = NearestSpot(Position).Track;
        if (track == Centred)
            return;
        Centred = track;
        Passed.Raise();
    }

    private void Scale()
    {
        float entrance = Easing.Ease(
            Easing.EaseType.EaseOutCircle,
            Scalars.Clamp(_enterTime, 0, EnterSeconds),
            EnterSeconds,
            FirstScale,
            1
        );
        foreach (var spot in Spots)
        {
            float away = Scalars.Clamp01(MathF.Abs(DistanceOf(spot)) / spot.Rect.Width);
            spot.Rect.LocalScale = new(entrance * Scalars.Lerp(1, ScaleBeside, away));
        }
    }

    /// <summary>Distance from the middle of the view.</summary>
    private float DistanceOf(TrackSpot spot) => spot.Rect.AnchoredPosition.X + Position;

    private TrackSpot NearestSpot(float position) => NearestSpot(position, static _ => true)!;

    private TrackSpot? NearestSpot(float position, Func<TrackSpot, bool> isMeant)
    {
        var (nearest, least) = ((TrackSpot?)null, float.PositiveInfinity);
        foreach (var spot in Spots)
        {
            float distance = MathF.Abs(spot.Rect.AnchoredPosition.X + position);
            if (distance < least && isMeant(spot))
                (nearest, least) = (spot, distance);
        }
        return nearest;
    }
}
