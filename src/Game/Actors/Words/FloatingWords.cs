using System.Numerics;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Words;

/// <summary>
/// Words that float over the world. They go along with whatever they belong to, but keep off the interface and off words that have chosen their
/// places before.
/// </summary>
public sealed class FloatingWords : InterfacePart
{
    /// <summary>Room between words, in design units.</summary>
    private const float Gap = 6;

    /// <summary>Farther from where they belong, in design units, words tell nobody whose they are.</summary>
    private const float FarthestPlace = 130;

    /// <summary>How fast words go to another place while they cover something, and how fast they come back, in design units a second.</summary>
    private const float SpeedAside = 2400;
    private const float SpeedBack = 200;

    /// <summary>A place moves on with the ships. One that is farther from the last one, in design units, is another place.</summary>
    private const float MostMotion = 24;

    /// <summary>All that may show, in the order in which they choose their places.</summary>
    private static readonly List<FloatingWords> _all = [];

    [NeedsNoReset]
    private static readonly RoomForWords _room = new();

    public WordRank Rank;

    private Vector2 _home;

    /// <summary>Ways from where the words belong to their place, and from there to where they still are, in pixels of the window.</summary>
    private Vector2 _toPlace;
    private Vector2 _beforePlace;

    /// <summary>The whole way from where they belong.</summary>
    private Vector2 _aside;
    private Rect _area;
    private Camera? _seenBy;

    /// <summary>How far the words are from where they belong, as a share of their size.</summary>
    public Vector2 Aside => _area.IsEmpty ? Vector2.Zero : _aside / _area.Size;

    /// <summary>False where others leave no place that is near enough.</summary>
    public bool HasRoom { get; private set; }

    /// <summary>Whether there are any words in an area of the window.</summary>
    public static bool LieAt(in Rect area)
    {
        foreach (var words in _all)
            if (words._area.Overlaps(area))
                return true;
        return false;
    }

    /// <summary>
    /// Finds the place for this frame, if somebody is in the picture and not behind the interface above or below. Otherwise the words leave
    /// the picture together.
    /// </summary>
    public bool SettleBeside(Vector3 speaker)
    {
        if (SceneCameras.ActiveCamera.OrNone() is not { } camera)
            return false;
        var view = WordBarrier.ViewOf(camera);
        float height = camera.WorldToScreen(speaker).Y;
        if (camera.WorldToViewport(speaker) is { X: > 0 and < 1, Z: > 0 } && height > view.Y && height < view.Max.Y)
        {
            Settle(camera, view);
            return true;
        }
        _area = default;
        Rect.AnchoredPosition = _home;
        Move();
        return false;
    }

    /// <summary>Finds the place for this frame. To be called when whatever the words belong to has its own place.</summary>
    public void Settle()
    {
        if (SceneCameras.ActiveCamera.OrNone() is { } camera)
            Settle(camera, WordBarrier.ViewOf(camera));
    }

    /// <summary>Leaves the place to others, until the words settle again.</summary>
    public void Leave() => (_area, _aside, _seenBy) = (default, Vector2.Zero, null);

    protected override void OnCreated() => _home = Rect.AnchoredPosition;

    protected override void OnEnabled()
    {
        Leave();
        int place = _all.Count;
        while (place > 0 && _all[place - 1].Rank > Rank)
            place--;
        _all.Insert(place, this);
    }

    protected override void OnDisabled() => _all.Remove(this);

    private void Settle(Camera camera, in Rect view)
    {
        Rect.AnchoredPosition = _home;
        var usual = Rect.GetScreenArea();
        float unit = Canvas.WindowScale;
        FindOthers(view, Gap * unit);
        bool isNew = _seenBy.OrNone() != camera;
        _seenBy = camera;
        var last = isNew ? Vector2.Zero : _toPlace;
        var way = _room.FindWay(usual, last);
        _toPlace = way ?? last;
        HasRoom = way is not null && Vector2.Distance(_toPlace, _room.WayInto(usual)) < FarthestPlace * unit;
        if (isNew)
            _beforePlace = Vector2.Zero;
        else if (Vector2.Distance(_toPlace, last) > MostMotion * unit)
            _beforePlace += last - _toPlace;
        float speed = _room.IsFree(usual.MovedBy(_toPlace + _beforePlace)) ? SpeedBack : SpeedAside;
        _beforePlace = Vectors.MoveTowards(_beforePlace, Vector2.Zero, speed * unit * Clock.UnscaledDelta);
        _aside = _toPlace + _beforePlace;
        _aside += _room.WayInto(usual.MovedBy(_aside));
        _area = usual.MovedBy(_aside);
        Move();
    }

    private void FindOthers(in Rect view, float gap)
    {
        _room.Clear(view);
        foreach (var barrier in WordBarrier.All)
            if (barrier.Edge is null)
                _room.Take(barrier.Area, gap);
        foreach (var other in _all)
        {
            if (other == this)
                break;
            _room.Take(other._area, gap);
        }
    }

    private void Move()
    {
        if (_aside != Vector2.Zero && Rect.ParentRect!.ScreenToLocal(Rect.LocalToScreen(Vector2.Zero) + _aside, out var place))
            Rect.LocalPosition = new Vector3(place, 0);
    }
}
