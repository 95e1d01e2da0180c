using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Texts;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>What each blueprint gives, from which of its ancestors that comes, and which others get it from there.</summary>
internal static class BlueprintPages
{
    public static DeveloperPage Make() =>
        new("layers", "BLUEPRINTS", static () => [new("", [.. BlueprintManager.Blueprints.Select(static blueprint => new PageRow(PageOf(blueprint)))])])
        {
            State = static () => $"{BlueprintManager.Blueprints.Count}",
        };

    private static DeveloperPage PageOf(DataBlueprint blueprint) =>
        new(
            "layers",
            blueprint.Name,
            () =>
                [
                    new("Properties", [.. blueprint.GetAllProperties().Select(property => new FactRow(MemberNames.ToWords(property.Name), () => $"{property}{OriginOf(blueprint, property)}"))]),
                    new("Inherits from", [.. blueprint.Ancestors.Select(static ancestor => new PageRow(PageOf(ancestor)))]),
                    new("Passes on to", [.. HeirsOf(blueprint).Select(static heir => new PageRow(PageOf(heir)))]),
                ]
        )
        {
            State = () => blueprint.GetParent()?.Name ?? "",
        };

    private static IEnumerable<DataBlueprint> HeirsOf(DataBlueprint blueprint) =>
        BlueprintManager.Blueprints.Where(other => other != blueprint && other.HasBlueprintAsAncestor(blueprint));

    private static string OriginOf(DataBlueprint blueprint, DataBlueprintProperty property)
    {
        string root = blueprint.GetRootPropertyOwner(property.Name).Name;
        return root == blueprint.Name ? ""
            : blueprint.GetProperty(property.Name, includeAncestors: false) is null ? $"   of {root}"
            : $"   instead of {root}'s";
    }
}
