using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tests.Tracks;

namespace Quennarvolt.Game.Tests.Content;

public class LandTests
{
    [Theory, MemberData(nameof(TrackTests.Tracks), MemberType = typeof(TrackTests))]
    public void No_hill_reaches_the_road(TrackId track)
    {
        var line = TrackPlotter.Plot(TrackDesigns.Find(track));
        var land = new Land(TrackDesigns.Find(track), line);
        foreach (var section in line.SectionsOfAllRoads)
        foreach (float aside in (float[])[-section.HalfWidth, 0, section.HalfWidth])
        {
            var point = section.Position + section.Right * aside;
            Assert.True(land.HeightAt(point.X, point.Z) < point.Y - 4, $"{track}: the ground at {point} is as high as the road");
        }
    }
}
