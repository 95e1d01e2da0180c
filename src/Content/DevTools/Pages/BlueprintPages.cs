/*
 * Builds pages for looking through the blueprints: a list of all, then for each one its
 * properties, the blueprints it names, its ancestors, its heirs and the objects that use it. Each
 * of these is a link to another page, made by one of the two PageOf methods. The one for an object
 * compares its members with its blueprint and can give it another. Links run in circles, so the
 * contents of a page are made in a lambda and not together with the page.
 */
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>What each blueprint gives, from which of its ancestors that comes, and which others get it from there.</summary>
internal static class BlueprintPages
{
    public static DeveloperPage Make()
    {
        // Made once, outside the lambda, so that its numbers and last time stay when the rows are
        // made anew.
        var test = new BlueprintTest();
        return new(
            "layers",
            "BLUEPRINTS",
            () => [test.Group, new("", [.. BlueprintLibrary.Blueprints.Select(static blueprint => new PageRow(PageOf(blueprint)))])]
        )
        {
            State = static () => $"{BlueprintLibrary.Blueprints.Count}",
        };
    }

    /// <summary>
    /// The lambda is what ends the recursion: an ancestor links to its heirs and these link back,
    /// so making the contents at once would go on without end. The state is the parent's name, or
    /// empty for a blueprint without one.
    /// </summary>
    private static DeveloperPage PageOf(DataBlueprint blueprint) =>
        new(
            "layers",
            blueprint.Name,
            () =>
                [
                    new("Properties", [.. blueprint.GetAllProperties().SelectMany(property => RowsOf(blueprint, property))]),
                    new("Points to", [.. NamedBy(blueprint).Select(static named => new PageRow(PageOf(named)))]),
                    new("Inherits from", [.. blueprint.Ancestors.Select(static ancestor => new PageRow(PageOf(ancestor)))]),
                    new("Used by", [.. UsersOf(blueprint).Select(static user => new PageRow(PageOf(user)))]),
                    new("Passes on to", [.. HeirsOf(blueprint).Select(static heir => new PageRow(PageOf(heir)))]),
                ]
        )
        {
            State = () => blueprint.GetParent()?.Name ?? "",
        };

    /// <summary>A property with its value, and below it what the table says about it.</summary>
    private static IEnumerable<DeveloperRow> RowsOf(DataBlueprint blueprint, DataBlueprintProperty property)
    {
        // Value and origin stand in one text that is put together on reading, such as the value
        // followed by "of" and an ancestor's name.
        yield return new FactRow(MemberNames.ToWords(property.Name), () => $"{property}{OriginOf(blueprint, property)}");
        if (property.Description.Length > 0)
            yield return new TextRow(property.Description);
    }

    /// <summary>The members of an object, with what its blueprint gives them, and its blueprint's relatives, which it can get instead.</summary>
    private static DeveloperPage PageOf(BlueprintComponent user) =>
        new(
            "cog",
            user.Name,
            () =>
                user.Blueprint is { } blueprint
                    ?
                    [
                        new(
                            blueprint.Name,
                            [
                                .. ExposedValue
                                    .MembersOf(user)
                                    .Select(member => new FactRow(
                                        MemberNames.ToWords(member.Path),
                                        () => $"{blueprint.GetPropertyByObjectMemberName(member.Path)?.ToString() ?? "not from here"}"
                                    )),
                            ]
                        ),
                        new(
                            "Replace by",
                            [
                                .. RelativesOf(blueprint)
                                    .Select(other => new ActionRow(other.Name, () => user.Blueprint = other) { ChangesPage = true }),
                            ]
                        ),
                    ]
                    : []
        )
        {
            // Looks at the blueprint anew on each reading, since the rows under "Replace by"
            // change it.
            State = () => user.Blueprint is { } blueprint ? MatchOf(blueprint, user) : "",
        };

    /// <summary>
    /// Gives the whole family except the blueprint itself. If C comes from B and B from A, the
    /// relatives of C are B and A.
    /// </summary>
    private static IEnumerable<DataBlueprint> RelativesOf(DataBlueprint blueprint)
    {
        // Counts on the ancestors being listed from the nearest to the farthest. One without
        // ancestors is the oldest itself, which the fallback provides.
        var oldest = blueprint.Ancestors.LastOrDefault(blueprint);
        return HeirsOf(oldest).Append(oldest).Where(other => other != blueprint);
    }

    /// <summary>The blueprints that stand in its properties, such as the pilot's in that of a ship.</summary>
    private static IEnumerable<DataBlueprint> NamedBy(DataBlueprint blueprint)
    {
        // Properties whose value leads to no blueprint are passed over. One that two properties
        // name comes twice.
        foreach (var property in blueprint.GetAllProperties())
            if (blueprint.TryGetBlueprint(property.Name, out var named) && named is not null)
                yield return named;
    }

    /// <summary>
    /// Ancestors are known to each blueprint but heirs are not asked of it, so this goes through
    /// the whole library.
    /// </summary>
    private static IEnumerable<DataBlueprint> HeirsOf(DataBlueprint blueprint) =>
        BlueprintLibrary.Blueprints.Where(other => other != blueprint && other.HasBlueprintAsAncestor(blueprint));

    /// <summary>
    /// Searches the world each time the list is made, so it shows the objects of that moment.
    /// </summary>
    private static IEnumerable<BlueprintComponent> UsersOf(DataBlueprint blueprint) =>
        World.FindAll<BlueprintComponent>().Where(user => user.Blueprint == blueprint);

    /// <summary>How many of the properties fill members of the object. Others may still be read by their names.</summary>
    private static string MatchOf(DataBlueprint blueprint, BlueprintComponent user)
    {
        if (blueprint.HasAllPropertiesIn(user))
            return "has all as members";
        // Compares twice, with and without regard to the type; what only the looser search finds
        // has the right name but another type. With 5 found by name and 4 of these also by type,
        // the text says 4 and names the fifth.
        var matching = blueprint.GetPropertiesThatMatch(user).ToArray();
        string[] misfits =
        [
            .. blueprint.GetPropertiesThatMatch(user, ignoreType: true).Except(matching).Select(static property => property.Name),
        ];
        return $"has {matching.Length} as members{(misfits.Length > 0 ? $", and {string.Join(", ", misfits)} with another type" : "")}";
    }

    private static string OriginOf(DataBlueprint blueprint, DataBlueprintProperty property)
    {
        // Three cases: a property that another blueprint holds is marked "of" that one. One that
        // the blueprint holds itself, and is also the root owner of, gets no mark. One it holds
        // although the root owner is another is marked "instead of" the root's, which means it
        // overrides an inherited value.
        var root = blueprint.GetRootPropertyOwner(property.Name);
        return property.Blueprint != blueprint ? $"   of {property.Blueprint?.Name}"
            : root == blueprint ? ""
            : $"   instead of {root.Name}'s";
    }
}
