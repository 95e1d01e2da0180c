/*
 * Registers a scene for each track stretch and cup, and builds the one that is opened. RegisterAll
 * only stores builders; nothing of a scene exists until its steps are taken from Build. Build
 * first finishes the track, then adds rules, sight, the round with its two lines, and the stages
 * around them. RaceSession.Current decides the rest: a chosen race brings the objects of its whole
 * cup with one active round, no choice brings a lone round, which becomes an exhibition if
 * World.IsWatched. Watch starts work on the chosen track early, over the same part of the road
 * that Build will ask for.
 */
using System.Numerics;
using Quennarvolt.Content.Actors;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Filming;
using Quennarvolt.Game.Races.Gates;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Races;

/// <summary>A race of two ships over a stretch of a track or its whole lap. The race begins when both racers are named.</summary>
public static class RoundScene
{
    public static void RegisterAll()
    {
        foreach (var track in TrackDesigns.All)
        {
            // The name without a stretch opens the hairpin, just as the name with Stretch.Hairpin
            // does.
            Scenes.Register(SceneNames.Round(track.Id), () => Build(track, line => RaceRoute.Over(line, Stretch.Hairpin)));
            foreach (var stretch in Enum.GetValues<Stretch>())
                Scenes.Register(SceneNames.Round(track.Id, stretch), () => Build(track, line => RaceRoute.Over(line, stretch)));
        }
        // Counts through the enum, so the cup ids must follow one another without gaps from
        // VEXHOLT_1 up to NUM_CUPS.
        for (var id = CupId.VEXHOLT_1; id < CupId.NUM_CUPS; id++)
        {
            // The builder runs later and needs a copy of its own: a for loop has one variable for
            // all passes, so each builder would find NUM_CUPS in it. The foreach variables above
            // are new in each pass.
            var cup = id;
            Scenes.Register(
                SceneNames.Round(cup),
                () => Build(TrackDesigns.Find(RaceRoute.OfBoss(cup).TrackId), _ => RaceRoute.OfBoss(cup))
            );
        }
    }

    /// <summary>Makes each track while the player sees who flies there, so that it opens soon after.</summary>
    public static void Watch() =>
        RaceSession.RoundDue += static () =>
        {
            if (World.IsWatched && RaceSession.Current is { } chosen)
                MakeAhead(chosen);
        };

    /// <summary>Puts the places of both ships onto the grid, the player's on the left.</summary>
    /// <param name="leftAhead">How far the left one lies ahead of the other.</param>
    public static void SetPlaces(StartingGrid grid, float leftAhead)
    {
        // Half the lead goes to each side, so the middle of the grid stays where it is: a lead of
        // 4 puts the left ship at +2 and the right one at -2. A negative lead puts the right ship
        // in front.
        grid.Positions = [Place("Place 1", -RoadPaint.GridColumn, leftAhead / 2), Place("Place 2", RoadPaint.GridColumn, -leftAhead / 2)];

        Transform Place(string name, float side, float ahead)
        {
            var place = new SceneObject(name, grid.Transform).Transform;
            place.LocalPosition = new Vector3(side, ShipTemplates.HeightAboveTrack, ahead);
            return place;
        }
    }

    /// <summary>Adds the starting grid or the finish line of a race.</summary>
    /// <param name="distance">Its place along the lap.</param>
    public static T AddLine<T>(this Round round, string name, TrackPath road, TrackLine line, float distance)
        where T : RaceLine, new()
    {
        var placed = new SceneObject(name, round.Transform);
        var raceLine = placed.Add<T>();
        placed.PlaceOnTrack(road, line, distance);
        return raceLine;
    }

    /// <summary>Adds the player's round among all of its cup. Without a cup it is a race of its own.</summary>
    private static Round AddRound()
    {
        // Without a chosen race the pattern doesn't match, and the round stands alone with no
        // SceneCup or SceneRace above it.
        if (RaceSession.Current is not { Cup: var cup, Race.IndexInCup: var chosen, RoundIndex: var chosenRound })
            return new SceneObject("Race").Add<Round>();
        var cupObject = new SceneObject($"{cup.Id}");
        cupObject.Add<SceneCup>().CupId = cup.Id;
        Round? current = null;
        foreach (var race in cup.Races)
        {
            var raceObject = new SceneObject($"Race {race.IndexInCup + 1}", cupObject.Transform);
            raceObject.Add<SceneRace>();
            for (int i = 0; i < race.Challenges.Length; i++)
            {
                var round = new SceneObject($"Round {i + 1}", raceObject.Transform).Add<Round>();
                // Both indices must match, because each race of the cup has a round with the same
                // number. Only the chosen round stays active; the others exist but are switched
                // off.
                bool isCurrent = race.IndexInCup == chosen && i == chosenRound;
                round.Object.SetActive(isCurrent);
                current = isCurrent ? round : current;
            }
            raceObject.SetActive(race.IndexInCup == chosen);
        }
        // The chosen race and round must be found in the cup. If neither loop met them, this would
        // be null, and Build uses it at once.
        return current!;
    }

    /// <summary>
    /// Build makes a TrackBuilding of its own, so the route here has to end where the one in Build
    /// does, or the work done ahead would cover another part of the road.
    /// </summary>
    private static void MakeAhead(ChosenRace chosen)
    {
        var track = new TrackBuilding(TrackDesigns.Find(chosen.Cup.TrackId));
        track.MakeAhead(UpToGate(RaceRoute.Of(track.Line, chosen.Cup, chosen.Race, chosen.Challenge)));
    }

    /// <summary>
    /// Changes a copy only. The caller's route keeps its own finish, which Build needs afterwards
    /// to place the finish line.
    /// </summary>
    private static RaceRoute UpToGate(RaceRoute route) => route with { Finish = route.Gate };

    /// <summary>
    /// A track that no cup uses borrows the first cup of the table, which therefore mustn't be
    /// empty.
    /// </summary>
    private static Cup CupOn(TrackId track)
    {
        var cups = GameData.Instance.ChampionshipData;
        return cups.GetFirstCupOnTrack(track) ?? cups.Cups[0];
    }

    /// <summary>
    /// As an iterator it does nothing until its first step is taken, and everything below the loop
    /// is added only when the caller goes on to the end.
    /// </summary>
    private static IEnumerable<float> Build(TrackDesign design, Func<TrackLine, RaceRoute> routeOn)
    {
        if (!GameModes.GameModeIsRaceType)
            GameModes.Current = GameModes.GameMode.Championship;
        if (World.IsWatched)
            StartGantry.PaintAhead();
        // An exhibition needs both: the world is watched and no race is chosen. The racers are
        // null exactly when the cup is.
        var exhibited = World.IsWatched && RaceSession.Current is null ? CupOn(design.Id) : null;
        (Racer, Racer)? racers = exhibited is null ? null : Exhibition.ChooseRacers(exhibited);
        var track = new TrackBuilding(design);
        var route = routeOn(track.Line);
        foreach (float progress in track.Steps(UpToGate(route)))
            yield return progress;
        var (line, road) = (track.Line, track.Road);
        // Another scene may have brought the queue already, so it is added only if there is none.
        if (!StartUpQueue.Exists)
            new SceneObject("Start-up").Add<StartUpQueue>();

        new SceneObject("Rules").Add<RaceRules>();
        new SceneObject("Sight").Add<TrackSight>().Obstacles = track.Obstacles.Around(
            line.At(route.Gate).Position,
            FinishCamera.LongestView
        );
        var round = AddRound();
        // The grid has to be on the round before the next lines read it for the ships' places and
        // the stage.
        round.StartingGrid = round.AddLine<StartingGrid>("Starting grid", road, line, route.Start);
        SetPlaces(round.StartingGrid, route.LeftPlaceAhead);
        round.FinishLine = round.AddLine<FinishLine>("Finish line", road, line, route.Finish);
        round.Object.CloseRoads(road, route.LeftOut);
        new GridStage(round.StartingGrid, line, route.Start).Add();
        FinishStage.AddTo(round.FinishLine, line, route.Gate);

        if (exhibited is not null)
        {
            var exhibition = round.Object.Add<Exhibition>();
            (exhibition.Cup, exhibition.Next) = (exhibited, racers);
            round.Object.Add<SetScreenSleepTimeout>().Timeout = SetScreenSleepTimeout.SleepTimeout.NeverSleep;
        }
    }
}
