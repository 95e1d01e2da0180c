using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Tracks;

/// <summary>
/// Where a race on a track begins and ends, as distances along the lap, how far the left place of its grid lies ahead of the
/// right one, and the names of the side roads that it leaves out.
/// </summary>
public readonly record struct RaceRoute(float Start, float Finish, float LeftPlaceAhead, string[] LeftOut)
{
    /// <summary>Named after its stretch or, for the whole lap, after the cup.</summary>
    public string Name { get; private init; } = "";

    public static RaceRoute[] AllOn(TrackLine line) => [.. Table.Where(route => route.TrackId.ToString() == line.Track).Select(From)];

    public static RaceRoute Over(TrackLine line, Stretch stretch) => Array.Find(AllOn(line), route => route.Name == $"{stretch}");

    /// <summary>A boss wants a race over the whole lap.</summary>
    public static RaceRoute OfBoss(CupId cup) => From(Array.Find(Table, route => route.Cup == cup)!);

    /// <summary>A challenge is named after its stretch; those of bosses are not.</summary>
    public static RaceRoute Of(TrackLine line, Cup cup, Challenge challenge) =>
        Enum.TryParse<Stretch>(challenge.NameNode.Split('.')[^1], out var stretch) ? Over(line, stretch) : OfBoss(cup.Id);

    /// <summary>Below the object, over the roads of a merge track. None if the race would begin or end on a closed road.</summary>
    public TrackPath? PlotOver(TrackLine line, SceneObject host)
    {
        var lap = RaceRoutePlotter.PlotLap(host.Transform, TrackManager.Road!, LeftOut);
        return FindOn(lap, line.At(Start)) is { } start && FindOn(lap, line.At(Finish)) is { } finish
            ? RaceRoutePlotter.Plot(new SceneObject("Way", host.Transform), lap, start, finish)
            : null;

        static float? FindOn(TrackPath lap, TrackSection place)
        {
            float pos = lap.FindClosestPoint(place.Position);
            return Vector3.Distance(lap.EvaluatePosition(pos), place.Position) < TrackLine.Spacing ? pos : null;
        }
    }

    private static RouteData.Route[] Table => AssetLibrary.Find<RouteData>(nameof(RouteData))!.Routes;

    private static RaceRoute From(RouteData.Route route) =>
        new(route.Start, route.Finish, route.LeftPlaceAhead, route.LeftOut) { Name = route.Stretch?.ToString() ?? $"{route.Cup}" };
}
