using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>Which pools are too small or too large.</summary>
internal static class PoolPages
{
    public static DeveloperPage Make() =>
        new(
            "layers",
            "Pools",
            static () =>
                [
                    new("Of the track", [.. (PoolHubLocal.Instance.OrNone()?.Usages ?? []).Select(static pool => RowOf($"{pool.Type}", pool.Usage))]),
                    new("Of the interface", [.. InterfacePools.Select(static pool => RowOf(pool.Object.Name, pool.Usage!))]),
                    new("Write whether they have the right size", [.. InterfacePools.Select(static pool => new ActionRow(pool.Object.Name, pool.ReportUsage))]),
                ]
        );

    private static IEnumerable<PrefabPool> InterfacePools => World.FindAll<PrefabPool>().Where(static pool => pool.Usage is not null);

    private static FactRow RowOf(string name, IPoolUsage usage) =>
        new(name, () => $"{usage.Out} of {usage.Size} out, at most {usage.MostOut}{(usage.Shortages > 0 ? $", short {usage.Shortages} times" : "")}");
}
