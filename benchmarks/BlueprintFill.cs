/*
 * Divides the time of filling an object through its marked properties by the time of filling an
 * equal one with explicit reads. A headless host registers a small blueprint library first, and
 * both timed actions share one blueprint from it. Each action writes to its own ship, and the
 * ships are compared after the timing, so a ratio comes back only if both ways gave the same
 * values.
 */
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Benchmarks;

/// <summary>Objects whose marked members are filled by their names, over code that reads the same values one by one.</summary>
public sealed class BlueprintFill() : Figure("blueprint-fill", "times reading by hand")
{
    /// <summary>
    /// One timed turn holds this many fills, so that reading the clock weighs little in it.
    /// </summary>
    private const int Count = 1000;

    public override double Measure()
    {
        using var host = new HeadlessHost(static () => AssetLibrary.Register(nameof(BlueprintLibrary), MakeBlueprints));
        var blueprint = BlueprintLibrary.GetBlueprint("fast ship")!;
        var byName = new Ship();
        var byHand = new Ship();
        double ratio = RatioOfTimes(
            () =>
            {
                for (int i = 0; i < Count; i++)
                    blueprint.ApplyTo(byName);
            },
            () =>
            {
                for (int i = 0; i < Count; i++)
                    byHand.Read(blueprint);
            }
        );
        if (!byName.IsLike(byHand))
            throw new InvalidOperationException("Both ways don't give the same values");
        return ratio;
    }

    private static BlueprintLibrary MakeBlueprints()
    {
        var library = new BlueprintLibrary();
        library.Add(new("ship", JsonNode.Parse("""{"Speed": 30, "Mass": 2.5, "Title": "Ship"}""")!));
        // Speed stands in both entries, Mass and Title only in the parent and HasWings only here,
        // so one fill meets each case.
        library.Add(new("fast ship", JsonNode.Parse("""{"parent": "ship", "Speed": 50, "HasWings": true}""")!));
        return library;
    }

    private sealed class Ship
    {
        [Expose]
        private int Speed { get; set; }

        [Expose]
        private float Mass { get; set; }

        [Expose]
        private bool HasWings { get; set; }

        [Expose]
        private string Title { get; set; } = "";

        public void Read(DataBlueprint blueprint)
        {
            // The keys come from the property names, so renaming a property also calls for a new
            // key in the JSON.
            Speed = blueprint.Read(nameof(Speed), 0);
            Mass = blueprint.Read(nameof(Mass), 0f);
            HasWings = blueprint.GetBool(nameof(HasWings));
            Title = blueprint.Read(nameof(Title), "");
        }

        public bool IsLike(Ship other) => (Speed, Mass, HasWings, Title) == (other.Speed, other.Mass, other.HasWings, other.Title);
    }
}
