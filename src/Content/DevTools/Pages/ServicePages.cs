/*
 * Builds the developer page that shows which outside services the game can reach and lets a
 * developer change how it uses them. Make returns the page, and its lambda builds the groups from
 * the state of the network, ads, configuration, downloads, accounts and notices. The rows keep
 * nothing themselves: they read and write the facades through delegates, so a change made here is
 * a change to the game's own state. The addresses come from PublisherPages.Instance and go through
 * AddressRow, which names what takes over when one is blank.
 */
using Quennarvolt.Content.Meta.Profile;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Services.Accounts;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Services.Configuration;
using Quennarvolt.Game.Services.Downloads;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>What comes from outside, and what the game does without it.</summary>
internal static class ServicePages
{
    /// <summary>
    /// Counted in characters. It is passed to Shorten so that a long download name leaves room for
    /// the state beside it.
    /// </summary>
    private const int LongestName = 40;

    /// <summary>
    /// Names who asks for the pause. The Downloads switch has to hand over this same context when
    /// it pauses and when it lets go, or the two requests wouldn't belong together.
    /// </summary>
    private static readonly BooleanStateRequests.Context Developer = new("Developer");

    private static PublisherPages Publisher => PublisherPages.Instance;

    /// <summary>
    /// The Downloads switch is turned round on both sides: it is on while the queue is not paused,
    /// so switching it off calls Pause with true. The list of downloads is taken when the groups
    /// are built, but each row reads its download's state only when its text is asked for.
    /// </summary>
    public static DeveloperPage Make() =>
        new(
            "server-network",
            "Services",
            static () =>
                [
                    new(
                        "Now",
                        new FactRow("Network", static () => InternetCheckFacade.IsOnline ? "online" : "offline"),
                        new FactRow("Ads", static () => ProjectAdFacade.HaveAdsBeenRemoved ? "none: rewards are free" : "shown"),
                        new FactRow("Configuration", static () => RemoteConfigFacade.FullConfigId),
                        new FactRow("Statistics", static () => ProjectGDPRFacade.HasGivenConsent ? "the player agrees" : "not agreed")
                    ),
                    new(
                        "Configuration, from the next start",
                        new FlagRow("From the server", static () => RemoteConfigFacade.IsWanted, static isOn => RemoteConfigFacade.IsWanted = isOn),
                        new FlagRow("Segments", static () => RemoteConfigFacade.HasSegments, static isOn => RemoteConfigFacade.HasSegments = isOn),
                        new TextFieldRow("Segment", static () => RemoteConfigFacade.Segment, static name => RemoteConfigFacade.Segment = name)
                    ),
                    new(
                        "This run",
                        new FlagRow("Downloads", static () => !GlobalDownloadQueue.IsPaused, static isOn => GlobalDownloadQueue.Pause(!isOn, Developer)),
                        new FlagRow("Forced update", static () => RemoteConfigFacade.IsUpdateForced, static isOn => RemoteConfigFacade.IsUpdateForced = isOn)
                    ),
                    new("Downloads", [.. GlobalDownloadQueue.Downloads.Select(static download => new FactRow(download.Name.Shorten(LongestName), () => $"{download.State}"))]),
                    new(
                        "Account",
                        new ActionRow("Connect one that is made up", static () => Account.Connect(new SampleAccount()))
                        {
                            // Counts all connected accounts, not only the made-up ones that this
                            // row adds.
                            State = static () => $"{Account.Connected.Count} connected",
                        }
                    ),
                    new(
                        "Notices while the game is minimised",
                        new FlagRow("Reminders", static () => Reminders.AreOn, static areOn => Reminders.AreOn = areOn),
                        new ActionRow("Show one now", static () => Notices.Show("Quennarvolt", "This is how a notice looks"))
                    ),
                    new(
                        "Addresses",
                        AddressRow("Configuration", Publisher.ConfigServer, without: "built in"),
                        AddressRow("Statistics", Publisher.StatisticsServer, without: "nothing recorded"),
                        AddressRow("Time", Publisher.TimeServer, without: "the device's clock"),
                        AddressRow("Updates", Publisher.UpdatePage),
                        AddressRow("Reviews", Publisher.ReviewPage)
                    ),
                ]
        )
        {
            // Looks at the configuration address alone. Blank addresses for statistics, time or
            // updates don't change this text.
            State = static () => Publisher.ConfigServer.Length > 0 ? "with a server" : "no server",
        };

    /// <summary>
    /// Takes the address as it is when the groups are built; the row then only chooses between two
    /// fixed texts. With a blank time address, for example, it shows "the device's clock", and a
    /// caller that names no substitute gets "none".
    /// </summary>
    private static FactRow AddressRow(string name, string address, string without = "none") => new(name, () => address.Length > 0 ? address : without);
}
