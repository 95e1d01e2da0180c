using System.Reflection;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Texts;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>Lets developers choose the text of a field that is marked with those that it can have.</summary>
internal static class ChoiceRows
{
    /// <summary>Null if any text will do.</summary>
    public static PageRow? Find(FieldInfo field, object owner) =>
        field.GetCustomAttribute<StringSetAttribute>() is not { } texts
            ? null
            : new(
                new DeveloperPage(
                    "format-list-bulleted",
                    NameOf(field),
                    () =>
                        [
                            new(
                                "Choose",
                                [
                                    .. (texts.StringSet ?? []).Select(text => new ActionRow(
                                        text,
                                        () => MemberAccess.SetFieldOrProperty(owner, field.Name, text)
                                    )),
                                ]
                            ),
                        ]
                )
                {
                    State = () => $"{field.GetValue(owner)}",
                }
            );

    /// <summary>A row for each such field of the object.</summary>
    public static IEnumerable<PageRow> FindAll(object owner)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var type = owner.GetType(); type is not null; type = type.BaseType)
            foreach (var field in type.GetFields(own))
                if (Find(field, owner) is { } row)
                    yield return row;
    }

    /// <summary>Name of a field as people read it: "&lt;Level&gt;k__BackingField" belongs to the property Level.</summary>
    public static string NameOf(FieldInfo field) => field.Name.Trim('<').Split('>')[0].TrimStart('_');
}
