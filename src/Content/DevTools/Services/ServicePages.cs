using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Services.Configuration;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>Services from outside, and what the game does without them. For each there is a made-up one that can be switched on.</summary>
internal static class ServicePages
{
    private static PublisherPages Publisher => PublisherPages.Instance;

    public static DeveloperPage Make() =>
        new(
            "server-network",
            "Services",
            static () =>
                [
                    new(
                        "Now",
                        new FactRow("Network", static () => InternetCheckFacade.IsOnline ? "online" : "offline"),
                        new FactRow("Time", static () => InternetTime.ServerLead is { } lead ? $"the server's, {lead.TotalSeconds:+0;-0;0} s" : "the device's"),
                        new FactRow("Versions of the configuration", static () => string.Join(", ", RemoteConfigFacade.Versions.Select(static version => $"{version.Key} {version.Value}")))
                    ),
                    new(
                        "All of them",
                        new PageRow(AdPage.Make()),
                        new PageRow(ShopPage.Make()),
                        new PageRow(StatisticsPage.Make()),
                        new PageRow(AccountPage.Make()),
                        new PageRow(DownloadPage.Make()),
                        new PageRow(ReviewsPage.Make())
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
            State = static () => Publisher.ConfigServer.Length > 0 ? "with a server" : "no server",
        };

    private static FactRow AddressRow(string name, string address, string without = "none") => new(name, () => address.Length > 0 ? address : without);
}
