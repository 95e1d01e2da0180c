using GameDefines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Tracks;

/// <summary>Puts a track's line into a scene as the path that ships follow, with its flags.</summary>
public static class TrackPaths
{
    public static TrackPath Build(string id, TrackLine line)
    {
        var manager = new SceneObject("Track paths").Add<TrackManager>();
        var road = TrackSegmentPlotter.CreatePath(
            manager.Transform,
            $"{id} road",
            ePathType.TRACK_BOUNDS_PRIMARY,
            line.Sections.Select(Plot),
            shouldLoop: true
        );
        foreach (var feature in line.Features)
            AddFlagSection(manager.Transform, road, line, feature);
        return road;
    }

    /// <summary>Puts an object onto the track at a distance along the lap. Whoever listens to its snapping must be set before.</summary>
    public static SnapToTrackPath PlaceOnTrack(this SceneObject placed, TrackPath road, TrackLine line, float distance)
    {
        placed.Transform.Position = line.At(distance).Position;
        var snap = placed.GetOrAdd<SnapToTrackPath>();
        snap._trackPathOverride = road;
        snap.Snap();
        return snap;
    }

    private static TrackSegmentPlotter.Plot Plot(TrackSection section)
    {
        var side = section.Right * section.HalfWidth;
        return new TrackSegmentPlotter.Plot(section.Position - side, section.Position, section.Position + side);
    }

    private static void AddFlagSection(Transform parent, TrackPath road, TrackLine line, TrackRange<Feature> feature)
    {
        var section = new SceneObject($"{feature.What} section", parent).Add<TrackFlagSection>();
        section._flag = feature.What switch
        {
            Feature.Gap => WayPoint.eFlags.IN_AIR,
            Feature.Roof => WayPoint.eFlags.COVERED,
            Feature.Magnets => WayPoint.eFlags.MAGLOCK,
            _ => WayPoint.eFlags.FORCE_MIN_LOOKAHEAD,
        };
        section._snapToTrackPath_Start = new SceneObject("Start", section.Transform).PlaceOnTrack(road, line, feature.From);
        section._snapToTrackPath_End = new SceneObject("End", section.Transform).PlaceOnTrack(road, line, feature.To);
        section.PaintFlags();
    }
}
