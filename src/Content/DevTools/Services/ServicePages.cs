/*
 * Builds the parent page of the service pages, with the state of network and time, links to the
 * pages, the remote configuration and the publisher's addresses. Make creates the linked pages
 * once and captures them, while the rows around them are made by the content function.
 * DescribeTime and AddressRow turn missing values into words, so that a developer sees what the
 * game falls back on. Apart from the captured pages and the name of a section, the values come
 * from static services.
 */
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Services.Configuration;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>Services from outside, and what the game does without them. For each there is a made-up one that can be switched on.</summary>
internal static class ServicePages
{
    /// <summary>
    /// Looked up at each use instead of being stored, so rows made later see the instance that is
    /// current then.
    /// </summary>
    private static PublisherPages Publisher => PublisherPages.Instance;

    public static DeveloperPage Make()
    {
        // Captured by the text field and the log row, so the name that was typed stays when the
        // rows are made again, and the log row uses it as it is at the press.
        string section = "GameData";
        // The pages keep what was chosen on them.
        DeveloperPage[] pages =
        [
            AdPage.Make(),
            ShopPage.Make(),
            StatisticsPage.Make(),
            AccountPage.Make(),
            MessagesPage.Make(),
            new DownloadPage().Make(),
            ReviewsPage.Make(),
        ];
        // The content function must use the pages made above and not make its own. MessagesPage
        // subscribes to a static event in its Make and DownloadPage keeps its form in an instance,
        // so making them along with the rows would add a handler and empty the form each time. The
        // version rows compare their key with VersionId live, so the "in use" mark moves after a
        // press. File addresses are listed only if there is a configuration server.
        return new(
            "server-network",
            "Services",
            () =>
                [
                    new(
                        "Now",
                        new ActionRow("Check the network", static () => InternetConnection.RequestInternetCheck())
                        {
                            State = static () => InternetConnection.IsOnline ? "online" : "offline",
                        },
                        new FactRow("Time", DescribeTime),
                        new FactRow("Today began", static () => $"{InternetTime.FallbackToday:u}"),
                        new FactRow(
                            "By the server",
                            static () => InternetTime.HasInternetTime ? $"{InternetTime.InternetToday:u}" : "unknown"
                        ),
                        new FactRow("By the device", static () => $"{InternetTime.DeviceToday:u}"),
                        new ActionRow("Ask for the time again", InternetTime.RequestServerTimeSync)
                    ),
                    new("All of them", [.. pages.Select(static page => new PageRow(page))]),
                    new(
                        "Configuration",
                        [
                            new FactRow(
                                "Lists of the server",
                                static () => RemoteConfig.Lists is [] ? "none" : string.Join(", ", RemoteConfig.Lists)
                            ),
                            .. RemoteConfig.Versions.Select(static version => new ActionRow(
                                $"Use version {version.Key} {version.Value}",
                                () => RemoteConfig.VersionId = version.Key
                            )
                            {
                                State = () => version.Key == RemoteConfig.VersionId ? "in use" : "",
                            }),
                            .. Publisher.ConfigServer.Length > 0
                                ? RemoteConfig.Files.Select(static file => new FactRow(file, () => RemoteConfig.AddressOf(file)))
                                : [],
                            new TextFieldRow("Part of the document", () => section, text => section = text),
                            new ActionRow(
                                "Log that part",
                                () => Log.Info($"{section}: {RemoteConfig.GetConfigDataSection(section).SafeToJson()}")
                            ),
                        ]
                    ),
                    new(
                        "Addresses",
                        AddressRow("Configuration", Publisher.ConfigServer, without: "built in"),
                        AddressRow("Statistics", Publisher.StatisticsServer, without: "nothing recorded"),
                        AddressRow("Time", Publisher.TimeServer, without: "the device's clock"),
                        AddressRow("Network", Publisher.CheckPage, without: "the device's word"),
                        AddressRow("Updates", Publisher.UpdatePage),
                        AddressRow("Reviews", Publisher.ReviewPage)
                    ),
                ]
        )
        {
            State = static () => Publisher.ConfigServer.Length > 0 ? "with a server" : "no server",
        };
    }

    /// <summary>
    /// Server time is tested first, since the lead only matters once there is one. The lead is
    /// rounded to whole seconds with its sign: 90 seconds ahead reads "+90 s", five behind "-5 s"
    /// and none "0 s". Without a known lead the device's time is named.
    /// </summary>
    private static string DescribeTime() =>
        !InternetTime.HasInternetTime ? "the device's, until the server tells it"
        : InternetTime.ServerLead is { } lead ? $"{InternetTime.InternetNow:u}, {lead.TotalSeconds:+0;-0;0} s from the device's"
        : "the device's";

    /// <summary>
    /// The address is passed as a value, so the row shows the one from when it was made. The last
    /// argument says what is shown for an empty address, and "none" serves where no fallback is
    /// named.
    /// </summary>
    private static FactRow AddressRow(string name, string address, string without = "none") =>
        new(name, () => address.Length > 0 ? address : without);
}
