using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Texts;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>What each blueprint gives, and from which of its ancestors that comes.</summary>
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
                ]
        )
        {
            State = () => blueprint.GetParent()?.Name ?? "",
        };

    private static string OriginOf(DataBlueprint blueprint, DataBlueprintProperty property)
    {
        string root = blueprint.GetRootPropertyOwner(property.Name).Name;
        return root == blueprint.Name ? ""
            : blueprint.GetProperty(property.Name, includeAncestors: false) is null ? $"   of {root}"
            : $"   instead of {root}'s";
    }
}
