using Quennarvolt.Content.Actors;
using Quennarvolt.Content.Tracks.Cameras;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Content.Tracks.Traffic;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Squads;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Memory;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Tracks;

/// <summary>
/// Adds a place, the road that ships follow and the cameras around it to the scene, in steps short enough for a loading
/// screen to move on.
/// </summary>
internal sealed class TrackBuilding(TrackDesign design)
{
    /// <summary>Shortest step: drawing the loading screen more often would only take time from the threads that build.</summary>
    private const int MillisecondsOfStep = 10;

    private const float ShareOfPlace = 0.5f;

    private static (TrackDesign Design, RaceRoute? Race, Task<Parts> Making)? _ahead;

    /// <summary>The place that was last built without a race. It stays in the memory during races, so that the way back is short.</summary>
    private static PlaceModel? _home;

    static TrackBuilding() => StaticState.OnReset(static () => (_ahead, _home) = (null, null));

    private sealed record Parts(PlaceModel Place, Obstacles Obstacles, SkyTraffic Traffic, ModelPart[] RaceStructures);

    /// <summary>It is only plotted when somebody asks: at the start of the program, a track is begun without it.</summary>
    public TrackLine Line => field ??= TrackPlotter.Plot(design);

    public TrackPath Road { get; private set; } = null!;

    public Obstacles Obstacles { get; private set; } = new([]);

    /// <summary>Begins on other threads, if this is the track that is opened next.</summary>
    /// <inheritdoc cref="Steps"/>
    public void MakeAhead(RaceRoute? race = null) => _ahead = (design, race, Task.Run(() => MakeParts(race)));

    /// <summary>Builds the track in steps. Each returns the progress, 0 to 1.</summary>
    /// <param name="race">
    /// The race that is flown, up to its gate. It has structures and a camera of its own, and needs no cameras along the road.
    /// </param>
    /// <param name="hasCameras">False if the scene brings its own cameras.</param>
    public IEnumerable<float> Steps(RaceRoute? race = null, bool hasCameras = true)
    {
        // Pools are made one kind in each frame, while there is other work to wait for.
        using var pools = PooledObjects.AddToScene().GetEnumerator();
        var tried = new TriedSites();
        if (World.IsWatched)
        {
            RenderList.Expect(design.Air);
            var making =
                _ahead is { } ahead && (ahead.Design, ahead.Race) == (design, race) ? ahead.Making : Task.Run(() => MakeParts(race));
            _ahead = null;
            while (!OtherThreads.HaveDone(making, MillisecondsOfStep))
            {
                pools.MoveNext();
                yield return 0;
            }
            (var place, Obstacles, var traffic, var structures) = making.Result;
            WorkingMemory.TidyBeside();
            traffic.AddTo(place.AddToScene());
            tried = place.TriedSites;
            if (race is null)
                _home = place;
            else
                RaceStructures.AddToScene(structures);
        }
        Road = race is { } route ? TrackPaths.BuildForRace(Line, route.LeftOut) : TrackPaths.Build(Line);
        if (race is not null)
            new SceneObject("Cameras").Add<SceneCameras>();
        else if (hasCameras)
        {
            foreach (float progress in new TrackCameras(Line, Road, Obstacles, tried).Steps())
            {
                pools.MoveNext();
                yield return ShareOfPlace + (1 - ShareOfPlace) * progress;
            }
            tried.AreComplete = true;
        }
        new CrashBarriers(Line).AddTriggers();
        new SceneObject("Squad").Add<SquadShip>();
        new SceneObject("Packs").Add<ShipPacks>();
        // The other pools are made in one go: drawing the loading screen after each would take longer.
        while (pools.MoveNext()) { }
    }

    private Parts MakeParts(RaceRoute? race)
    {
        // What nobody needs any more makes room.
        WorkingMemory.TidyBeside();
        var place = PlaceModel.Of(design.Id);
        // On the way back from a race, the place is still there, and so is all that its obstacles are needed for.
        if (race is null && place.TriedSites.AreComplete)
            return new Parts(place, new Obstacles([]), place.Traffic, []);
        var obstacles = place.FindObstacles();
        var structures = Task.Run(() => race is null ? [] : RaceStructures.Build(design, Line, race, obstacles));
        // This thread plans the traffic meanwhile.
        return new Parts(place, obstacles, place.Traffic, structures.Result);
    }
}
