using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.DevTools.Assets;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>What is loaded, and what has come since: whatever grows with each visit of a screen is a leak.</summary>
internal static class AssetPages
{
    private const int MostRows = 30;
    private const string FileName = "Assets.tsv";

    public static DeveloperPage Make()
    {
        var kept = new List<AssetSnapshot>();
        return new("package-variant-closed", "Assets", FindGroups)
        {
            State = DescribeMemory,
            Tiles = [DeveloperTile.Refresh],
        };

        IEnumerable<DeveloperGroup> FindGroups()
        {
            var now = AssetSnapshot.Take();
            yield return new(
                "Compare",
                [
                    new ActionRow("Keep what is loaded now", () => kept.Add(AssetSnapshot.Take())),
                    new ActionRow("Leave the scene, to see what stays", DefaultSceneLoader.ClearScene),
                    new ActionRow($"Write it to {FileName}", () => now.Save(Path.Combine(Application.DataFolder, FileName))),
                    .. kept.Select(static then => new PageRow(ChangesPage(then))),
                ]
            );
            foreach (var kind in Enum.GetValues<AssetKind>())
            {
                AssetInfo[] assets = [.. now.Assets.Where(asset => asset.Kind == kind)];
                yield return new($"{assets.Sum(static asset => asset.Count):N0} x {kind}", [.. assets.Take(MostRows).Select(static asset => RowOf(asset, ""))]);
            }
        }
    }

    private static DeveloperPage ChangesPage(AssetSnapshot then) =>
        new(
            "swap-horizontal-bold",
            $"Since {then.Time:HH:mm:ss}",
            () =>
            {
                var now = AssetSnapshot.Take();
                return
                [
                    new("Memory", new FactRow("In use", () => $"{MemorySize.Describe(then.Memory)}, now {DescribeMemory()}")),
                    new("Changes", [.. then.ChangesTo(now).Select(static change => RowOf(change, "+"))]),
                ];
            }
        );

    private static string DescribeMemory() => MemorySize.Describe(GC.GetTotalMemory(forceFullCollection: false));

    private static FactRow RowOf(AssetInfo asset, string plus)
    {
        string size = asset.Size == 0 ? "" : $"   {MemorySize.Describe(asset.Size)}";
        return new(asset.Name, () => $"{(asset.Count > 0 ? plus : "")}{asset.Count}{size}");
    }
}
