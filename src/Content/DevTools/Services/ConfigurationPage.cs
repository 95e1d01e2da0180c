/*
 * Builds the developer page that shows the state of the remote configuration and lets a developer
 * change it. Make lays out one group of rows, with the status text of Describe on top and the on
 * and off rows of Switch below it. The page holds no state of its own: its rows write straight to
 * the static RemoteConfig, and the labels and the status text are read from there when the rows
 * are made.
 */
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Services.Configuration;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>What the publisher's server changes in the game. Its switches count from the next start.</summary>
internal static class ConfigurationPage
{
    public static DeveloperPage Make() =>
        new(
            "cog",
            "REMOTE CONFIG",
            static () =>
                [
                    new(
                        "",
                        [
                            new TextRow(Describe()),
                            new ActionRow("ForceUpdate", static () => RemoteConfig.IsUpdateForced = true) { LeavesMenu = true },
                            Switch("config download", RemoteConfig.IsWanted, static isOn => RemoteConfig.IsWanted = isOn),
                            Switch("text download", RemoteConfig.AreTextsWanted, static isOn => RemoteConfig.AreTextsWanted = isOn),
                            Switch("segmentation", RemoteConfig.HasSegments, static isOn => RemoteConfig.HasSegments = isOn),
                            new ActionRow("Forget segment", static () => RemoteConfig.Segment = "") { ChangesPage = true },
                            .. RemoteConfig.Segments.Select(static id => new ActionRow(
                                $"Set segment: {id}",
                                () => RemoteConfig.Segment = id
                            )
                            {
                                ChangesPage = true,
                            }),
                            .. RemoteConfig.Streams.Select(static id => new ActionRow($"Set stream: {id}", () => RemoteConfig.Stream = id)
                            {
                                State = () => id == RemoteConfig.Stream ? "chosen" : "",
                                ChangesPage = true,
                            }),
                        ]
                    ),
                ]
        )
        {
            State = static () => RemoteConfig.FullConfigId,
            IsSingleColumn = true,
        };

    /// <summary>
    /// VersionId is shown as it is and then with negative values raised to zero, so -1 reads "-1
    /// (0)" and 3 reads "3 (3)".
    /// </summary>
    private static string Describe() =>
        $"""
            Current stream ID: '{RemoteConfig.LiveStream}'
            Current version ID: {RemoteConfig.VersionId} ({Math.Max(0, RemoteConfig.VersionId)})
            Current segment ID: '{RemoteConfig.Segment}' ('{RemoteConfig.SegmentId}')
            """;

    /// <summary>
    /// Label and new value both come from isOn as it was when the row was made: with true the row
    /// says "Disable text download" and sets false. That is why it needs ChangesPage; a row left
    /// standing would go on offering the same value.
    /// </summary>
    private static ActionRow Switch(string name, bool isOn, Action<bool> set) =>
        new($"{(isOn ? "Disable" : "Enable")} {name}", () => set(!isOn)) { ChangesPage = true };
}
