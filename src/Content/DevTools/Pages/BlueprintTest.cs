/*
 * Measures how long it takes to fill a number of sample objects from one blueprint. The rows of
 * Group set the counts and start Run, which fills each sample through ApplyTo and then through its
 * own Read. Both ways go into a single time, which the row of the test shows.
 */
using System.Diagnostics;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.DevTools.Menu;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>Tells how long it takes to fill objects from a blueprint: by the names of their members, and then again by hand.</summary>
internal sealed class BlueprintTest
{
    private const string Blueprint = "SHIP_01";

    /// <summary>
    /// Changed by the rows within their limits, and read by the next Run.
    /// </summary>
    private int _objects = 10;
    private int _iterations = 1;
    private long _milliseconds;

    public DeveloperGroup Group =>
        new(
            $"Fill objects from {Blueprint}",
            new NumberRow("Objects", () => _objects, count => _objects = (int)count, 1, 1000, IsWhole: true),
            new NumberRow("Iterations", () => _iterations, count => _iterations = (int)count, 1, 100, IsWhole: true),
            new ActionRow("Test", Run) { State = () => $"{_milliseconds}ms" }
        );

    private void Run()
    {
        // The library must hold this blueprint, as nothing below checks for null.
        var blueprint = BlueprintLibrary.GetBlueprint(Blueprint)!;
        // Made before the watch starts, so that creating them doesn't count.
        Sample[] objects = [.. Enumerable.Range(0, _objects).Select(static _ => new Sample())];
        var watch = Stopwatch.StartNew();
        for (int i = 0; i < _iterations; i++)
            foreach (var sample in objects)
            {
                // With 10 objects and 5 iterations, each of the two ways runs 50 times.
                blueprint.ApplyTo(sample);
                sample.Read(blueprint);
            }
        // Whole milliseconds: a run that takes less than one shows 0, so raise the counts.
        _milliseconds = watch.ElapsedMilliseconds;
    }

    private sealed class Sample
    {
        [Expose]
        public float SpeedMax { get; set; }

        [Expose]
        public string MoveSystem { get; set; } = "";

        [Expose]
        public bool EarnsCoinsOnMergeTrack { get; set; }

        /// <summary>
        /// Sets the same three properties that are marked for exposure. The keys come from nameof,
        /// so renaming a property also changes what is read from the blueprint.
        /// </summary>
        public void Read(DataBlueprint blueprint)
        {
            SpeedMax = blueprint.Read(nameof(SpeedMax), 0f);
            MoveSystem = blueprint.Read(nameof(MoveSystem), "");
            EarnsCoinsOnMergeTrack = blueprint.GetBool(nameof(EarnsCoinsOnMergeTrack));
        }
    }
}
