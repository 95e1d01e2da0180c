/*
 * Gathers four sets of exposed values, those of the player's ship, its weapon, the ads and the
 * rules, on one developer page with rows that act on all of them. Watch has to run in each frame,
 * because there each ExposedValues notices a new object and loads the slot that was used last.
 * Changes travel through the clipboard as one record per set, headed by its name, so that a pasted
 * record reaches only the set of that name.
 */
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Services.Configuration;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Values;

/// <summary>Lets developers change all exposed values while the game runs, and give their changes to others.</summary>
public sealed class ValuesPage
{
    /// <summary>Writes changes as one line, which fits into a message to somebody else.</summary>
    private static readonly SimpleDataSerializer Changes = new();

    /// <summary>
    /// The names identify records in copied changes, and the keys begin the preferences of the
    /// slots, so a new name or key no longer matches what was copied or saved under the old one.
    /// While a finder returns null, no originals are recorded and no slot is loaded.
    /// </summary>
    private readonly ExposedValues[] _values =
    [
        new("Ship", "SHIP", static () => ActorRegister.GetPlayerShip().OrNone()?.ActorDataShip),
        new("Weapon", "WEAPON", static () => ActorRegister.GetPlayerShip().OrNone()?.Weapon),
        new("Ads", "ADS", static () => RemoteConfig.AreValuesExpected ? null : AdData.Instance),
        new("Rules", "RULES", static () => RemoteConfig.AreValuesExpected ? null : GameData.Instance),
    ];

    public DeveloperPage Make() =>
        new(
            "tune-variant",
            "Values",
            () =>
                [
                    new("Objects", [.. _values.Select(static values => new PageRow(values.Page))]),
                    new(
                        "All of them",
                        new ActionRow("All in one list", ShowList) { LeavesMenu = true },
                        new ActionRow("Copy changes", CopyChanges),
                        new ActionRow("Paste changes", PasteChanges),
                        new ActionRow("Paste JSON", PasteJson)
                    ),
                ]
        )
        {
            State = () => _values.Sum(static values => values.ChangedCount) is > 0 and var count ? $"{count} changed" : "",
        };

    /// <summary>Called in every frame, so that new ships and weapons get the chosen values, too.</summary>
    public void Watch()
    {
        foreach (var values in _values)
            values.Watch();
    }

    /// <summary>Reads values from a text such as <c>{"DelayBeforeFire": 2}</c>.</summary>
    private void PasteJson()
    {
        // The same document goes to every set, and paths start at each object's own root, so a
        // member that two objects have under one path is set in both.
        var document = JsonLookups.LoadJson(Clipboard.Text);
        Log.Info(document.ToDebug("Pasted values"));
        foreach (var values in _values)
            values.Read(document);
    }

    private void ShowList()
    {
        var screen = ScreenExposedValues.Instance!;
        // The objects have to be listed before the screen is shown, because it collects its rows
        // from them at that moment.
        foreach (var values in _values)
            values.ListOn(screen);
        ScreenStack.Instance.ShowOverAll(screen);
    }

    /// <summary>
    /// Each set gives a record even without changes: if only one weapon value differs, three of the
    /// four records hold just a name.
    /// </summary>
    private void CopyChanges() => Clipboard.Text = Changes.SerializeRecords(_values.Select(static values => values.DescribeChanges()));

    private void PasteChanges()
    {
        try
        {
            // The outer array makes the whole text be read before the first value is set, so a
            // FormatException in the last record leaves the values as they were.
            foreach (
                KeyValuePair<string, string?>[] record in Changes.DeserializeRecords(Clipboard.Text).Select(Enumerable.ToArray).ToArray()
            )
                Array.ForEach(_values, values => values.TakeChanges(record));
        }
        catch (FormatException exception)
        {
            Log.Warning($"[{nameof(ValuesPage)}] These are no changes: {exception.Message}");
        }
    }
}
