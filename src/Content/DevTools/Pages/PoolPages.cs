/*
 * Compares how much of each pool is in use with its size, for a page of the developer menu. The
 * track's pools come from the local hub, or none if there is no hub, and get one line each, while
 * each interface pool gets a page of its own whose switches write straight to the live pool.
 * Describe makes every usage text and is called through delegates, so the numbers are those of the
 * moment of reading.
 */
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.Texts;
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
                    new(
                        "Of the track",
                        [.. (PoolHubLocal.Instance.OrNone()?.Usages ?? []).Select(static pool => RowOf($"{pool.Type}", pool.Usage))]
                    ),
                    new("Of the interface", [.. InterfacePools.Select(static pool => new PageRow(PageOf(pool)))]),
                ]
        );

    private static DeveloperPage PageOf(TemplatePool pool) =>
        new(
            "layers",
            pool.Object.Name,
            () =>
                [
                    new(
                        "Its size",
                        new FactRow("Copies", () => Describe(pool.Usage!)),
                        new FlagRow("Track usage", () => pool.IsTrackUsage, isOn => pool.IsTrackUsage = isOn),
                        new ActionRow("Log whether it is right", pool.ReportUsage)
                    ),
                    new("When all are in use", [.. Enum.GetValues<PoolShortage>().Select(rule => RowOf(rule, pool))]),
                ]
        )
        {
            State = () => Describe(pool.Usage!),
        };

    /// <summary>
    /// Pools without a usage are left out here, and PageOf relies on that when it reads pool.Usage
    /// without a check.
    /// </summary>
    private static IEnumerable<TemplatePool> InterfacePools => World.FindAll<TemplatePool>().Where(static pool => pool.Usage is not null);

    private static ActionRow RowOf(PoolShortage rule, TemplatePool pool) =>
        ActionRow.Switch(MemberNames.ToWords($"{rule}"), () => pool.Shortage == rule, () => pool.Shortage = rule);

    private static FactRow RowOf(string name, IPoolUsage usage) => new(name, () => Describe(usage));

    /// <summary>
    /// With 3 out, a size of 10, a peak of 7 and 2 shortages this gives "3 of 10 out, at most 7,
    /// short 2 times". Without shortages the last part is dropped.
    /// </summary>
    private static string Describe(IPoolUsage usage) =>
        $"{usage.Out} of {usage.Size} out, at most {usage.MostOut}{(usage.Shortages > 0 ? $", short {usage.Shortages} times" : "")}";
}
