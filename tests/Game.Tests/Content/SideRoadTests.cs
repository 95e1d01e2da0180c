using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Tests.Content;

public sealed class SideRoadTests
{
    /// <summary>Side roads near the lap have no room for hoops.</summary>
    [Fact]
    public void A_side_road_can_be_built_far_from_the_lap()
    {
        var line = TrackPlotter.Plot(TrackDesigns.Find(TrackId.VEXHOLT));
        var plan = new SideRoadPlan("Far", static lap => (lap[Stretch.Bend].From, lap[Stretch.S].To), Aside: -100, Parts: 240, Meets: 240);
        line.SideRoads = [new SideRoad(line, plan)];
        var place = TrackDesigns.Find(TrackId.VEXHOLT);
        var road = new RoadBuilder(new RoadFrame(line, line.SideRoads[0]), place, new RoadTextures(place), new Land(place, line));
        Assert.All(road.Jobs(), static job => Assert.NotEmpty(job().ToArray()));
    }
}
