/*
 * Checks by geometry alone, without a host, that on each track of the test data no obstacle hides
 * a newly revealed ship from the eyes that look at it.
 */
using System.Numerics;
using Quennarvolt.Content.Hub.Reveal;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Cameras;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Tests.Tracks;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class RevealSiteTests
{
    private static readonly Vector3 Ship = new(0, 5, 0);

    [Theory, MemberData(nameof(TrackTests.Tracks), MemberType = typeof(TrackTests))]
    public void Nothing_stands_between_a_new_ship_and_whoever_looks_at_it(TrackId name)
    {
        var place = PlaceModel.Of(name);
        var site = RevealSite.Of(place.Line);
        Assert.Equal(0, CountHidden(site, place.FindObstacles()));
    }

    /// <summary>
    /// Counts hidden points in the views of upright and wide windows, from the whole picture up to the far end of the platform.
    /// </summary>
    private static int CountHidden(in SimpleTransform site, Obstacles obstacles)
    {
        int hidden = 0;
        // Each of the two eyes looks at 7 by 7 points, 98 lines in all. The points lie from -10.8
        // to 10.8 around the ship, 10 units behind it, so whatever stands before or just after the
        // ship counts.
        foreach (var eye in (Vector3[])[new(0, 17, -35), new(0, 14.5f, -27.5f)])
            for (int x = -3; x <= 3; x++)
            for (int y = -3; y <= 3; y++)
                hidden += obstacles.IsBetween(At(site, eye), At(site, Ship + new Vector3(x * 3.6f, y * 3.6f, 10))) ? 1 : 0;
        return hidden;

        static Vector3 At(in SimpleTransform site, Vector3 place) => site.Position + Vector3.Transform(place, site.Rotation);
    }
}
