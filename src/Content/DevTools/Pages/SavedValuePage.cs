using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.DevTools.Menu;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>One saved value, which can be read and set as any kind.</summary>
internal static class SavedValuePage
{
    public static DeveloperPage Make()
    {
        string key = "";
        return new(
            "database",
            "One value",
            () =>
                [
                    new(
                        "Key",
                        new TextFieldRow("Its key", () => key, text => key = text),
                        new FactRow("Is on the device", () => $"{PreferenceValues.Recorded.HasKey(key)}"),
                        new FactRow("Belongs to the progress", () => $"{SaveData.HasKey(key)}"),
                        new ActionRow("Delete", () => SaveData.DeleteKey(key))
                    ),
                    new("Progress", KindsIn(SaveData.AllGroups[0])),
                    new("Device", KindsIn(PreferenceValues.Recorded)),
                ]
        );

        PageRow[] KindsIn(IStoredValues values) => [.. ValueKind.All.Select(kind => new PageRow(PageOf(values, kind)))];

        // The value is only read when the page opens, because it may be of another kind.
        DeveloperPage PageOf(IStoredValues values, ValueKind kind) =>
            new(
                "database",
                kind.Name,
                () => [new(key, new TextFieldRow("Value", () => kind.GetText(values, key), text => kind.TrySetText(values, key, text)))]
            );
    }
}
