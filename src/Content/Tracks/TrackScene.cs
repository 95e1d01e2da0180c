using System.Numerics;
using GameDefines;
using Quennarvolt.Content.Actors;
using Quennarvolt.Content.Tracks.Cameras;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>A track as a scene: its paths, its cameras and the line that counts laps.</summary>
public static class TrackScene
{
    public static void RegisterAll()
    {
        foreach (var layout in TrackLayouts.All)
            Scenes.Register(NameFor(layout.Id), () => BuildMergeTrack(layout));
    }

    /// <summary>As in the table of tracks.</summary>
    public static string NameFor(string id) => $"Track{id[0]}{id[1..].ToLowerInvariant()}";

    /// <summary>The place, the road that ships follow and the cameras around it.</summary>
    internal static (TrackLine Line, TrackPath Road) BuildTrack(TrackLayout layout)
    {
        var line = TrackPlotter.Plot(layout);
        var place = Screen.IsWatched ? new PlaceModel(PlaceDesigns.Find(layout.Id), line) : null;
        place?.AddToScene();
        var road = TrackPaths.Build(layout.Id, line);
        TrackCameras.Build(line, road, place?.FindObstacles() ?? new Obstacles([]));
        PooledObjects.AddToScene();
        return (line, road);
    }

    private static void BuildMergeTrack(TrackLayout layout)
    {
        var (line, _) = BuildTrack(layout);
        var site = LaunchSite.Of(line);
        AddLapLine(line, site.LapLineDistance);
        LaunchTubes.AddToScene(site);
        new SceneObject("Music").Add<MergeModeMusicStarter>();
    }

    /// <summary>Thick enough that no ship jumps over it between two frames.</summary>
    private static void AddLapLine(TrackLine line, float distance)
    {
        const float height = 60;
        const float thickness = 12;
        var section = line.At(distance);
        var gate = new SceneObject("Lap line") { Layer = GlobalDefines.LAYER_MERGE_MODE_LAP_COMPLETE };
        gate.Transform.SetPose(section.Position, section.Rotation);
        var trigger = gate.Add<BoxCollider>();
        trigger.IsTrigger = true;
        trigger.Size = new Vector3(section.HalfWidth * 2 + 20, height, thickness);
    }
}
