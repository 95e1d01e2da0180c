using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Tracks;

/// <summary>The way of a race over a stretch of a track, or over the whole lap.</summary>
public sealed record RaceRoute
{
    public TrackId TrackId { get; init; }

    public Stretch? Stretch { get; init; }

    /// <summary>The cup whose boss has this lap. Null for a race over a stretch.</summary>
    public CupId? Cup { get; init; }

    public string Name => Stretch?.ToString() ?? $"{Cup}";

    /// <summary>Start and finish as distances along the lap.</summary>
    public float Start { get; init; }
    public float Finish { get; init; }

    /// <summary>Where the finish gate stands.</summary>
    public float Gate => Finish - Round.FinishBeforeEnd;

    /// <summary>The left place of the grid lies so far ahead of the right one that both have the same chance.</summary>
    public float LeftPlaceAhead { get; init; }

    /// <summary>The names of the side roads that are closed; of the others each replaces the part of the lap beside it.</summary>
    public string[] LeftOut { get; init; } = [];

    private static RaceRoute[] Table => AssetLibrary.Find<RouteData>(nameof(RouteData))!.Routes;

    public static RaceRoute[] AllOn(TrackLine line) => Array.FindAll(Table, route => route.TrackId == line.Track);

    public static RaceRoute Over(TrackLine line, Stretch stretch) =>
        Array.Find(AllOn(line), route => route.Stretch == stretch)
        ?? throw new ArgumentException($"routes.json has no race over the {stretch} of {line.Track}");

    /// <summary>The route of a race against a boss, which goes over the whole lap.</summary>
    public static RaceRoute OfBoss(CupId cup) =>
        Array.Find(Table, route => route.Cup == cup) ?? throw new ArgumentException($"routes.json has no race for the boss of {cup}");

    /// <summary>The route of a round: its stretch, or the whole lap against a boss.</summary>
    public static RaceRoute Of(TrackLine line, Cup cup, Race race, Challenge challenge) =>
        race.IsBoss ? OfBoss(cup.Id) : Over(line, challenge.Stretch);

    /// <summary>Plots the route over the roads of a merge track, on an object below the parent.</summary>
    public RaceRoutePlotter PlotOver(TrackLine line, Transform parent)
    {
        var lap = TrackRoads.Road;
        return new RaceRoutePlotter(
            Name,
            parent,
            lap,
            PosAt(line, Start),
            lap,
            PosAt(line, Finish),
            TrackRoads.Roads.Where(road => LeftOut.Contains(road.Name))
        );
    }

    /// <summary>Position on the lap's path at a distance along the lap.</summary>
    public static float PosAt(TrackLine line, float distance) =>
        TrackRoads.Road.OrNone() is { } lap ? lap.StandardizePos(lap.FindClosestPoint(line.At(distance).Position)) : 0;
}
