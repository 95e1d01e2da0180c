using System.Numerics;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tests.Tracks;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Tests.Content;

public class TrackLineTests
{
    [Theory, MemberData(nameof(TrackTests.Tracks), MemberType = typeof(TrackTests))]
    public void The_lap_is_closed_and_smooth(TrackId id)
    {
        var line = TrackPlotter.Plot(TrackDesigns.Find(id));
        var sections = line.Sections;
        Assert.True(line.Length is >= 5000 and <= 7500, $"{id}: a lap of {line.Length} isn't between 5000 and 7500");

        float turnBefore = Vectors.Angle(sections[^1].Forward, sections[0].Forward);
        for (int i = 0; i < sections.Length; i++)
        {
            var (here, next) = (sections[i], sections[(i + 1) % sections.Length]);
            string place = $"{id} at {i * TrackLine.Spacing}";
            float spacing = Vector3.Distance(here.Position, next.Position);
            Assert.True(MathF.Abs(spacing - TrackLine.Spacing) < 0.05f, $"{place}: {spacing} to the next section");
            float turn = Vectors.Angle(here.Forward, next.Forward);
            Assert.True(turn < 3.8f, $"{place}: a radius of {spacing / turn * 180 / MathF.PI} is too tight to fly");
            Assert.True(MathF.Abs(turn - turnBefore) < 0.6f, $"{place}: the bend begins with a jerk");
            Assert.True(Vectors.Angle(here.Up, next.Up) < 4, $"{place}: the bank begins with a jerk");
            Assert.True(MathF.Abs(here.Forward.Y) < 0.22f, $"{place}: slope of {here.Forward.Y}, not below 0.22");
            Assert.True(here.HalfWidth * 2 is >= 30 and <= 50, $"{place}: a width of {here.HalfWidth * 2} isn't between 30 and 50");
            Assert.Equal(0, Vector3.Dot(here.Up, here.Forward), 0.001f);
            turnBefore = turn;
        }
    }

    [Theory, MemberData(nameof(TrackTests.Tracks), MemberType = typeof(TrackTests))]
    public void Side_roads_part_smoothly_and_come_near_no_other_part_of_the_lap(TrackId id)
    {
        const int near = 45;
        var line = TrackPlotter.Plot(TrackDesigns.Find(id));
        int lastEnd = 0;
        foreach (var road in line.SideRoads)
        {
            Assert.True(road.First > lastEnd, $"{id}: the {road.Name} parts before the last side road has met the lap");
            lastEnd = road.End;
            float turnBefore = Turn(road.First - 2);
            for (int i = road.First - 1; i < road.End + 2; i++)
            {
                string place = $"{id}, {road.Name} at {i * TrackLine.Spacing}";
                Assert.True(Turn(i) < 3.8f, $"{place}: {Turn(i)} degrees are too tight to fly");
                Assert.True(MathF.Abs(Turn(i) - turnBefore) < 0.6f, $"{place}: the bend begins with a jerk");
                Assert.True(MathF.Abs(road.Across(i).Forward.Y) < 0.27f, $"{place}: slope of {road.Across(i).Forward.Y}");
                turnBefore = Turn(i);
                for (int other = road.End + near; other < road.First - near + line.Sections.Length; other += 2)
                {
                    var apart = road[i].Position - line.At(other * TrackLine.Spacing).Position;
                    Assert.True(
                        new Vector2(apart.X, apart.Z).Length() > 65 || MathF.Abs(apart.Y) > 34,
                        $"{place} is {apart} away from the lap"
                    );
                }
            }

            // The turn over the usual distance between two sections.
            float Turn(int section)
            {
                var (before, here, next) = (road[section - 1].Position, road[section].Position, road[section + 1].Position);
                return Vectors.Angle(here - before, next - here) * TrackLine.Spacing / Vector3.Distance(here, next);
            }
        }
    }

    [Theory, MemberData(nameof(TrackTests.Tracks), MemberType = typeof(TrackTests))]
    public void The_road_keeps_clear_of_itself(TrackId id)
    {
        const int near = 40;
        const float besides = 25;
        const float above = 34;
        var sections = TrackPlotter.Plot(TrackDesigns.Find(id)).Sections;
        for (int i = 0; i < sections.Length; i += 2)
        for (int j = i + near; j < Math.Min(sections.Length, sections.Length + i - near); j += 2)
        {
            var apart = sections[i].Position - sections[j].Position;
            float sideways = new Vector2(apart.X, apart.Z).Length() - sections[i].HalfWidth - sections[j].HalfWidth;
            Assert.True(
                sideways > besides || MathF.Abs(apart.Y) > above,
                $"{id}: {i * TrackLine.Spacing} and {j * TrackLine.Spacing} are {sideways} and {apart.Y} apart"
            );
        }
    }

    [Theory, MemberData(nameof(TrackTests.Tracks), MemberType = typeof(TrackTests))]
    public void Every_kind_of_stretch_is_there_once_and_they_fill_the_lap(TrackId id)
    {
        var line = TrackPlotter.Plot(TrackDesigns.Find(id));
        Assert.Equal(Enum.GetValues<Stretch>(), line.Stretches.Select(stretch => stretch.What).Order());
        Assert.Equal(line.Length, line.Stretches.Sum(stretch => stretch.Length), 1f);
        Assert.True(line[Stretch.Straight].Length > 700, $"{id}: a straight of {line[Stretch.Straight].Length} isn't above 700");
        Assert.True(line.Has(RoadFeature.Gap, line.Features.First(f => f.What == RoadFeature.Gap).Middle));
    }
}
