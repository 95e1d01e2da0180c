using Quennarvolt.Game.Data.Defines;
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
            PathType.TrackBoundsPrimary,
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
        snap.TrackPathOverride = road;
        snap.Snap();
        return snap;
    }

    private static TrackSegmentPlotter.Plot Plot(TrackSection section)
    {
        var side = section.Right * section.HalfWidth;
        return new TrackSegmentPlotter.Plot(section.Position - side, section.Position, section.Position + side);
    }

    private static void AddFlagSection(Transform parent, TrackPath road, TrackLine line, TrackRange<RoadFeature> feature)
    {
        var section = new SceneObject($"{feature.What} section", parent).Add<TrackFlagSection>();
        section.Flag = feature.What switch
        {
            RoadFeature.Gap => WayPoint.WayPointFlags.InAir,
            RoadFeature.Roof => WayPoint.WayPointFlags.Covered,
            RoadFeature.Magnets => WayPoint.WayPointFlags.Maglock,
            _ => WayPoint.WayPointFlags.ForceMinLookahead,
        };
        section.SnapToTrackPathStart = new SceneObject("Start", section.Transform).PlaceOnTrack(road, line, feature.From);
        section.SnapToTrackPathEnd = new SceneObject("End", section.Transform).PlaceOnTrack(road, line, feature.To);
        section.PaintFlags();
    }
}
