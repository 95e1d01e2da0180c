using System.Numerics;
using Quennarvolt.Content.Actors;
using Quennarvolt.Content.Hub;
using Quennarvolt.Content.Hub.Reveal;
using Quennarvolt.Content.Sound;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Content.Tracks.Traffic;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>A track as a scene: its paths, its cameras and the line that counts laps.</summary>
public static class TrackScene
{
    public static void RegisterAll()
    {
        foreach (var design in TrackDesigns.All)
            Scenes.Register(Track.SceneOf($"{design.Id}"), () => BuildMergeTrack(design));
        // The still sea has no waves, which cost a little for every pixel.
        AssetLibrary.Register(
            nameof(LowFidelityMaterials),
            static () => new LowFidelityMaterials { Counterparts = { [Land.Water] = new Material("still sea") } }
        );
    }

    /// <summary>Begins to make a track's ships on other threads, while the program still starts.</summary>
    public static void PrepareShips(TrackId track)
    {
        if (World.IsWatched)
            MergeGrid.Of(track).PrepareShips();
    }

    private static IEnumerable<float> BuildMergeTrack(TrackDesign design)
    {
        var grid = MergeGrid.Of(design.Id);
        grid.PrepareShips();
        // The hub's pictures are made behind the loading screen. A comic in its place would jerk.
        if (ScreenLoadingGeneric.Instance is { IsShowing: true })
            HubPictures.MakeAhead(grid.Track);
        var track = new TrackBuilding(design);
        foreach (float progress in track.Steps())
            yield return progress;
        while (!grid.PrepareShips())
            yield return 1;
        var site = LaunchSite.Of(track.Line);
        AddLapLine(track.Line, site.LapLineDistance);
        LaunchTubes.AddToScene(site);
        Encounters.AddToScene(track.Line);
        RevealStage.AddToScene(track.Line);
        new SceneObject("Rules").Add<HubRules>();
        new SceneObject("Music").Add<MergeModeMusicStarter>();
        new SceneObject("Validator").Add<MergeModeSceneValidator>();
        // Missing sounds are only made now: all threads were needed for the track.
        if (World.IsWatched)
            SoundLibrary.MakeMissingEffects();
    }

    /// <summary>Adds the line that counts laps, thick enough that no ship jumps over it between two frames.</summary>
    private static void AddLapLine(TrackLine line, float distance)
    {
        const float height = 60;
        const float thickness = 12;
        var section = line.At(distance);
        var gate = new SceneObject("Lap line") { Layer = GameLayers.LapLine };
        gate.Transform.SetPose(section.Position, section.Rotation);
        var trigger = gate.Add<Collider>();
        trigger.Size = new Vector3(section.HalfWidth * 2 + 20, height, thickness);
    }
}
