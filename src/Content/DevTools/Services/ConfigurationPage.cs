using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Services.Configuration;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>What the publisher's server changes in the game. Most of it counts from the next start.</summary>
internal static class ConfigurationPage
{
    public static DeveloperPage Make() =>
        new(
            "cog",
            "Remote configuration",
            static () =>
                [
                    new("This run", new FlagRow("Forced update", static () => RemoteConfigFacade.IsUpdateForced, static isOn => RemoteConfigFacade.IsUpdateForced = isOn)),
                    new(
                        "From the next start",
                        new FlagRow("Values from the server", static () => RemoteConfigFacade.IsWanted, static isOn => RemoteConfigFacade.IsWanted = isOn),
                        new FlagRow("Texts from the server", static () => RemoteConfigFacade.AreTextsWanted, static isOn => RemoteConfigFacade.AreTextsWanted = isOn),
                        new FlagRow("Segments", static () => RemoteConfigFacade.HasSegments, static isOn => RemoteConfigFacade.HasSegments = isOn),
                        new TextFieldRow("Segment", static () => RemoteConfigFacade.Segment, static name => RemoteConfigFacade.Segment = name),
                        new ActionRow("Forget segment", static () => RemoteConfigFacade.Segment = "")
                    ),
                    new("Segments of the server", [.. RemoteConfigFacade.Segments.Select(static id => Choice("segment", id, () => RemoteConfigFacade.Segment == id, () => RemoteConfigFacade.Segment = id))]),
                    new("Streams of the server", [.. RemoteConfigFacade.Streams.Select(static id => Choice("stream", id, () => RemoteConfigFacade.Stream == id, () => RemoteConfigFacade.Stream = id))]),
                ]
        )
        {
            State = static () => RemoteConfigFacade.FullConfigId,
        };

    private static ActionRow Choice(string kind, string id, Func<bool> isChosen, Action choose) => new($"Set {kind}: {id}", choose) { State = () => isChosen() ? "chosen" : "" };
}
