using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Content.Tracks;

/// <summary>
/// Where a race on a track begins and ends, as distances along the lap, how far the left place of its grid lies ahead of the
/// right one, and the names of the side roads that it leaves out.
/// </summary>
public readonly record struct RaceRoute(float Start, float Finish, float LeftPlaceAhead, string[] LeftOut)
{
    /// <summary>A challenge is named after its stretch; those over the whole lap are not.</summary>
    public static RaceRoute Of(TrackLine line, Challenge challenge) =>
        Over(line, Enum.TryParse<Stretch>(challenge.NameNode.Split('.')[^1], out var stretch) ? stretch : null);

    /// <summary>A race over one stretch; over the whole lap when none is given.</summary>
    public static RaceRoute Over(TrackLine line, Stretch? stretch)
    {
        var routes = AssetLibrary.Find<RouteData>(nameof(RouteData))!.Routes;
        var route = Array.Find(routes, route => route.TrackId.ToString() == line.Track && route.Stretch == stretch)!;
        return new RaceRoute(route.Start, route.Finish, route.LeftPlaceAhead, route.LeftOut);
    }
}
