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
                            new ActionRow("ForceUpdate", static () => RemoteConfigFacade.IsUpdateForced = true) { LeavesMenu = true },
                            Switch("config download", RemoteConfigFacade.IsWanted, static isOn => RemoteConfigFacade.IsWanted = isOn),
                            Switch("text download", RemoteConfigFacade.AreTextsWanted, static isOn => RemoteConfigFacade.AreTextsWanted = isOn),
                            Switch("segmentation", RemoteConfigFacade.HasSegments, static isOn => RemoteConfigFacade.HasSegments = isOn),
                            new ActionRow("Forget segment", static () => RemoteConfigFacade.Segment = "") { ChangesPage = true },
                            .. RemoteConfigFacade.Segments.Select(static id => new ActionRow($"Set segment: {id}", () => RemoteConfigFacade.Segment = id) { ChangesPage = true }),
                            .. RemoteConfigFacade.Streams.Select(static id => new ActionRow($"Set stream: {id}", () => RemoteConfigFacade.Stream = id) { State = () => id == RemoteConfigFacade.Stream ? "chosen" : "", ChangesPage = true }),
                        ]
                    ),
                ]
        )
        {
            State = static () => RemoteConfigFacade.FullConfigId,
            IsSingleColumn = true,
        };

    private static string Describe() =>
        $"""
        Current stream ID: '{RemoteConfigFacade.LiveStream}'
        Current version ID: {RemoteConfigFacade.VersionId} ({Math.Max(0, RemoteConfigFacade.VersionId)})
        Current segment ID: '{RemoteConfigFacade.Segment}' ('{RemoteConfigFacade.SegmentId}')
        """;

    private static ActionRow Switch(string name, bool isOn, Action<bool> set) => new($"{(isOn ? "Disable" : "Enable")} {name}", () => set(!isOn)) { ChangesPage = true };
}
