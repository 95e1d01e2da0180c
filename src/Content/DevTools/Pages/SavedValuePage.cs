using System.Globalization;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.DevTools.Menu;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>One saved value, which can be read and set as any type.</summary>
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
                        new FactRow("Is on the device", () => $"{PlayerPrefsFacade.HasKey(key)}"),
                        new FactRow("Belongs to the progress", () => $"{SaveDataFacade.HasKey(key)}"),
                        new ActionRow("Delete", () => SaveDataFacade.DeleteKey(key))
                    ),
                    new(
                        "Progress",
                        Row<string>("Text", SaveDataFacade.GetString, SaveDataFacade.SetString),
                        Row<bool>("Bool", SaveDataFacade.GetBool, SaveDataFacade.SetBool),
                        Row<int>("Int", SaveDataFacade.GetInt, SaveDataFacade.SetInt),
                        Row<long>("Long", SaveDataFacade.GetLong, SaveDataFacade.SetLong),
                        Row<ulong>("ULong", SaveDataFacade.GetULong, SaveDataFacade.SetULong),
                        Row<float>("Float", SaveDataFacade.GetFloat, SaveDataFacade.SetFloat),
                        Row<double>("Double", SaveDataFacade.GetDouble, SaveDataFacade.SetDouble),
                        Row<DateTime>("Moment", SaveDataFacade.GetDateTime, SaveDataFacade.SetDateTime)
                    ),
                    new(
                        "Device",
                        Row<string>("Text", PlayerPrefsFacade.GetString, PlayerPrefsFacade.SetString),
                        Row<bool>("Bool", PlayerPrefsFacade.GetBool, PlayerPrefsFacade.SetBool),
                        Row<int>("Int", PlayerPrefsFacade.GetInt, PlayerPrefsFacade.SetInt),
                        Row<long>("Long", PlayerPrefsFacade.GetLong, PlayerPrefsFacade.SetLong),
                        Row<ulong>("ULong", PlayerPrefsFacade.GetULong, PlayerPrefsFacade.SetULong),
                        Row<float>("Float", PlayerPrefsFacade.GetFloat, PlayerPrefsFacade.SetFloat),
                        Row<double>("Double", PlayerPrefsFacade.GetDouble, PlayerPrefsFacade.SetDouble),
                        Row<DateTime>("Moment", PlayerPrefsFacade.GetDateTime, PlayerPrefsFacade.SetDateTime),
                        Row<DateTime>("Day", PlayerPrefsFacade.GetDateTime, PlayerPrefsFacade.SetDate)
                    ),
                ]
        );

        PageRow Row<T>(string type, Func<string, T, T> get, Action<string, T> set)
            where T : IParsable<T> => new(PageOf(() => key, type, get, set));
    }

    /// <summary>The value is only read when the page opens, because it may be of another type.</summary>
    private static DeveloperPage PageOf<T>(Func<string> findKey, string type, Func<string, T, T> get, Action<string, T> set)
        where T : IParsable<T> =>
        new(
            "database",
            type,
            () =>
                [
                    new(
                        findKey(),
                        new TextFieldRow(
                            "Value",
                            () => string.Create(CultureInfo.InvariantCulture, $"{get(findKey(), default!)}"),
                            text =>
                            {
                                if (T.TryParse(text, CultureInfo.InvariantCulture, out var value))
                                    set(findKey(), value);
                            }
                        )
                    ),
                ]
        );
}
