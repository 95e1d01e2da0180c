using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.App.Online;

/// <summary>
/// The publisher's addresses on the web. An empty address means that there is no such page or server, and the game does without
/// it.
/// </summary>
public sealed class PublisherPages : ScriptableSingleton<PublisherPages>
{
    public string Website { get; init; } = "";

    public string Facebook { get; init; } = "";

    public string Twitter { get; init; } = "";

    public string YoutubeChannel { get; init; } = "";

    /// <summary>Offers newer versions of the game.</summary>
    public string UpdatePage { get; init; } = "";

    /// <summary>Where players write what they think of the game.</summary>
    public string ReviewPage { get; init; } = "";

    /// <summary>Any web server with the files of the remote configuration.</summary>
    public string ConfigServer { get; init; } = "";

    /// <summary>Any collector of OpenTelemetry logs.</summary>
    public string StatisticsServer { get; init; } = "";

    /// <summary>Any page of any web server: all say the time with their answers.</summary>
    public string TimeServer { get; init; } = "";

    /// <summary>Any page that answers whoever is online.</summary>
    public string CheckPage { get; init; } = "";

    /// <summary>False if there is no website or no network.</summary>
    public bool OpenTerms() => OpenOfWebsite("terms-of-service");

    /// <inheritdoc cref="OpenTerms"/>
    public bool OpenPrivacy() => OpenOfWebsite("privacy-policy");

    private bool OpenOfWebsite(string page)
    {
        if (Website.Length == 0 || !InternetCheckFacade.IsOnline)
            return false;
        Application.OpenPage(UrlBuilder.Below(Website, page));
        return true;
    }
}
