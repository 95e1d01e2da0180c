using System.Text;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Assets;

/// <summary>Describes what was loaded at a moment, or how that differs from another one. It keeps no asset alive.</summary>
public sealed class AssetSnapshot(IEnumerable<AssetInfo> assets, int sceneObjects, int allObjects)
{
    private static readonly string Rule = new('-', 28);

    public DateTime Time { get; } = DateTime.Now;

    /// <summary>Sorted by the weight of all that are alike, the heaviest first.</summary>
    public IReadOnlyList<AssetInfo> Assets { get; } = [.. assets.OrderByDescending(static asset => asset.WeightOfAll)];

    private int SceneObjects => sceneObjects;

    private int AllObjects => allObjects;

    /// <summary>What there is more of in the later snapshot, and with negative numbers what there is less of.</summary>
    public AssetSnapshot DifferenceTo(AssetSnapshot now)
    {
        var before = Assets.ToDictionary(static asset => asset.Identity);
        var after = now.Assets.ToDictionary(static asset => asset.Identity);
        var changes =
            from identity in before.Keys.Union(after.Keys)
            let asset = before.GetValueOrDefault(identity) ?? after[identity]
            let change = (after.GetValueOrDefault(identity)?.Count ?? 0) - (before.GetValueOrDefault(identity)?.Count ?? 0)
            where change != 0
            select asset with
            {
                Count = change,
            };
        return new(changes, now.SceneObjects - SceneObjects, now.AllObjects - AllObjects);
    }

    /// <summary>A table for a font whose letters all have the same width.</summary>
    /// <param name="asDiff">True if the numbers are differences.</param>
    public string Describe(bool asDiff = false)
    {
        var report = new StringBuilder();
        foreach (var kind in Enum.GetValues<AssetKind>())
        {
            var all = OfKind(kind);
            string memory = AssetNumbers.Describe(
                all.Sum(static asset => asset.Size * asset.Count),
                asDiff,
                static text => text.PadLeft(9),
                AssetNumbers.DescribeMemory
            );
            report.Append($"{Summary($"{kind}", all.Sum(static asset => asset.Count))} ({memory})\n");
        }
        report.Append($"{Summary(nameof(SceneObject), SceneObjects)}\n{Summary("All", AllObjects)}\n\n");
        foreach (var kind in Enum.GetValues<AssetKind>())
        {
            report.Append($"{Rule} {kind} {Rule}\n\n");
            foreach (var asset in OfKind(kind))
                report.Append($"{asset.Describe(asDiff)}\n");
            report.Append("\n\n");
        }
        return $"{report}";

        string Summary(string name, int count) =>
            $"{name + ":", -12} {AssetNumbers.Describe(count, asDiff, text => text.PadLeft(asDiff ? 6 : 5))}";
    }

    private AssetInfo[] OfKind(AssetKind kind) => [.. Assets.Where(asset => asset.Identity.Kind == kind)];
}
