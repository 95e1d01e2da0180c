using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Text;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Encounters;

/// <summary>The track from above with a coloured dot for each ship. It is shown as long as nothing lies over the hub, not even a warning.</summary>
public sealed class MiniMap : Graphic
{
    /// <summary>Number of points that draw the lap.</summary>
    private const int RoadPoints = 220;
    private const float RoadWidth = 6;

    /// <summary>Thinner than the lap, so that both can be told apart.</summary>
    private const float SideRoadWidth = 2.5f;
    private const float DotRadius = 7.5f;
    private const float OtherDotRadius = 9;

    /// <summary>How long the dot of a new ship pulses to show where it is.</summary>
    private const float SecondsOfNews = 6;
    private const float NewsPerSecond = 2;

    public Color TrafficColor = Color.White;
    public Color GoldenColor = Color.White;

    /// <summary>Shows and hides the map with its ground.</summary>
    public FadeGroup Group = null!;

    private readonly List<(Vector2 Place, Color Color, float Radius)> _dots = [];

    /// <summary>When each ship was first seen, by the id of its actor.</summary>
    private readonly Dictionary<int, double> _firstSeen = [];

    private Vector2[] _lapPoints = [];
    private Vector2[] _sideRoadPoints = [];
    private TrackPath? _lap;
    private Vector2 _size;
    private Vector2 _middle;
    private float _scale;

    /// <summary>Counts how often the dots were placed. The interface is only drawn again when a value of a graphic has changed.</summary>
    private int _placings;

    protected override void Paint(Painter painter)
    {
        foreach (var place in _sideRoadPoints)
            Dot(place, SideRoadWidth / 2, new BoxPaint(Color, Color, SideRoadWidth / 2));
        foreach (var place in _lapPoints)
            Dot(place, RoadWidth / 2, new BoxPaint(Color, Color, RoadWidth / 2));
        foreach (var (place, color, radius) in _dots)
            Dot(place, radius, new BoxPaint(color, color, radius, Border: 2, Color.White));

        void Dot(Vector2 place, float radius, in BoxPaint paint) =>
            painter.Box(new Rect(place.X - radius, place.Y - radius, radius * 2, radius * 2), paint);
    }

    protected override void OnCreated() => TakesTouches = false;

    protected override void OnUpdate()
    {
        // As long as the grid waits for another column, a slot may lie there.
        bool isShown =
            ScreenStack.IsHubUncovered && ScreenMainUI.Instance is { IsWarningShown: false } && !HubMoments.IsDue(HubMoment.GridShape);
        Group.Alpha = isShown ? 1 : 0;
        if (!isShown)
            return;
        if (TrackRoads.Road.OrNone() is { } lap && (lap != _lap || Rect.Size != _size))
            PlotRoads(lap);
        PlaceDots();
    }

    /// <summary>Finds the points of all roads, so that the whole track fits into the map.</summary>
    private void PlotRoads(TrackPath lap)
    {
        (_lap, _size) = (lap, Rect.Size);
        _firstSeen.Clear();
        float step = lap.PathLength / RoadPoints;
        var points = PointsOf(lap, step);
        var sideRoadPoints = TrackRoads.Roads.Skip(1).SelectMany(road => PointsOf(road, step * SideRoadWidth / RoadWidth)).ToArray();
        Vector2[] all = [.. points, .. sideRoadPoints];
        var (min, max) = (all.Aggregate(Vector2.Min), all.Aggregate(Vector2.Max));
        var room = Rect.Area.Size - new Vector2(OtherDotRadius * 2);
        _middle = (min + max) / 2;
        _scale = MathF.Min(room.X / (max.X - min.X), room.Y / (max.Y - min.Y));
        _lapPoints = Array.ConvertAll(points, OnMap);
        _sideRoadPoints = Array.ConvertAll(sideRoadPoints, OnMap);
    }

    private static Vector2[] PointsOf(TrackPath road, float step)
    {
        var points = new Vector2[(int)MathF.Round(road.PathLength / step)];
        for (int i = 0; i < points.Length; i++)
            points[i] = FromAbove(road.EvaluatePositionAtUnit(i * step, TrackPathBase.PositionUnits.Distance));
        return points;
    }

    private void PlaceDots()
    {
        _dots.Clear();
        foreach (var ship in ActorRegister.Ships)
        {
            if (!ship.IsActorAlive)
                continue;
            var place = OnMap(FromAbove(ship.Position));
            var (color, radius) =
                ship.ShipData is { } data ? (data.Color.WithHueTurned(ShipHues.GetShipHue0to1(data.ItemId)), DotRadius * (1 + NewsOf(ship)))
                : ship.Allegiance == Allegiance.Neutral ? (GoldenColor, OtherDotRadius)
                : (TrafficColor, OtherDotRadius);
            _dots.Add((place, color, radius));
        }
        Set(ref _placings, _placings + 1);
    }

    /// <summary>Pulses between 0 and 1 while the ship is new, so that the player who has merged or bought it finds it.</summary>
    private float NewsOf(ActorLogicShip ship)
    {
        _firstSeen.TryAdd(ship.IdActor, Clock.UnscaledTime);
        float age = (float)(Clock.UnscaledTime - _firstSeen[ship.IdActor]);
        return age < SecondsOfNews ? MathF.Abs(MathF.Sin(age * NewsPerSecond * MathF.PI)) : 0;
    }

    private static Vector2 FromAbove(Vector3 place) => new(place.X, place.Z);

    private Vector2 OnMap(Vector2 place) => Rect.Area.Centre + (place - _middle) * _scale;
}
