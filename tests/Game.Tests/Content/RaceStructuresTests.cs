using System.Numerics;
using Quennarvolt.Content.Tables;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Cameras;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Filming;
using Quennarvolt.Game.Tests.Tracks;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Content;

public sealed class RaceStructuresTests : IDisposable
{
    private static readonly float[] Heights = [2, 6, 12];
    private static readonly float[] Lanes = [-0.8f, -0.4f, 0, 0.4f, 0.8f];

    private readonly HeadlessHost _host = new(GameTables.Register);

    public void Dispose() => _host.Dispose();

    [Theory, MemberData(nameof(TrackTests.Tracks), MemberType = typeof(TrackTests))]
    public void Grid_gate_and_stands_of_no_race_are_in_the_way_of_ships(TrackId track)
    {
        var place = PlaceModel.Of(track);
        var others = place.FindObstacles();
        foreach (var race in RaceRoute.AllOn(place.Line))
        {
            Scenes.Register("Race", () => RaceStructures.AddToScene(TrackDesigns.Find(track), place.Line, race, others));
            Scenes.Load("Race");
            _host.Frame();
            var built = new Obstacles([.. World.FindAll<MeshRenderer>().Select(renderer => renderer.Mesh!)]);
            for (int i = 0; i < place.Line.Sections.Length - 1; i++)
                Assert.True(
                    IsFree(built, RoadAt(i), RoadAt(i + 1)),
                    $"{track} {race.Name}: something stands on the road at {i * TrackLine.Spacing}"
                );

            TrackSection RoadAt(int section) =>
                place.Line.SideRoads.FirstOrDefault(road => road.IsBeside(section) && !race.LeftOut.Contains(road.Name))?[section]
                ?? place.Line.Sections[section];
        }
    }

    [Theory, MemberData(nameof(TrackTests.Tracks), MemberType = typeof(TrackTests))]
    public void The_camera_at_the_finish_sees_with_the_obstacles_around_it_what_it_sees_with_all(TrackId track)
    {
        var line = PlaceModel.Of(track).Line;
        var all = PlaceModel.Of(track).FindObstacles();
        var hidden = new List<bool>();
        foreach (float gate in RaceRoute.AllOn(line).Select(static race => race.Gate).Distinct())
        {
            var around = all.Around(line.At(gate).Position, FinishCamera.LongestView);
            var eye = Over(line.At(gate + 28), lane: 0, up: 20);
            for (float view = 20; view <= FinishCamera.LongestView; view += 20)
            {
                var ship = Over(line.At(gate - view), lane: 0, up: 4);
                hidden.Add(all.IsBetween(eye, ship));
                Assert.Equal(hidden[^1], around.IsBetween(eye, ship));
            }
        }
        Assert.Contains(true, hidden);
        Assert.Contains(false, hidden);
    }

    private static bool IsFree(Obstacles built, TrackSection from, TrackSection to) =>
        Heights.All(up => Lanes.All(lane => !built.IsBetween(Over(from, lane, up), Over(to, lane, up))));

    private static Vector3 Over(TrackSection road, float lane, float up) =>
        road.Position + road.Right * (lane * road.HalfWidth) + road.Up * up;
}
