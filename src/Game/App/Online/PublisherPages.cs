using System.Runtime.CompilerServices;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.App.Online;

/// <summary>
/// The publisher's addresses on the web. An empty address means that there is no such page or server, and the game does without
/// it. The same goes for one that is no address, which the log names.
/// </summary>
public sealed class PublisherPages : OneAsset<PublisherPages>
{
    public string Website
    {
        get;
        init => field = Check(value);
    } = "";

    public string Facebook
    {
        get;
        init => field = Check(value);
    } = "";

    public string Twitter
    {
        get;
        init => field = Check(value);
    } = "";

    public string YoutubeChannel
    {
        get;
        init => field = Check(value);
    } = "";

    /// <summary>Offers newer versions of the game.</summary>
    public string UpdatePage
    {
        get;
        init => field = Check(value);
    } = "";

    /// <summary>Where players write what they think of the game.</summary>
    public string ReviewPage
    {
        get;
        init => field = Check(value);
    } = "";

    /// <summary>Any web server with the files of the remote configuration.</summary>
    public string ConfigServer
    {
        get;
        init => field = Check(value);
    } = "";

    /// <summary>Any collector of OpenTelemetry logs.</summary>
    public string StatisticsServer
    {
        get;
        init => field = Check(value);
    } = "";

    /// <summary>Any page of any web server: all say the time with their answers.</summary>
    public string TimeServer
    {
        get;
        init => field = Check(value);
    } = "";

    /// <summary>Any page that answers whoever is online.</summary>
    public string CheckPage
    {
        get;
        init => field = Check(value);
    } = "";

    /// <summary>False if there is no website or no network.</summary>
    public bool OpenTerms() => OpenOfWebsite("terms-of-service");

    /// <inheritdoc cref="OpenTerms"/>
    public bool OpenPrivacy() => OpenOfWebsite("privacy-policy");

    private static string Check(string address, [CallerMemberName] string name = "")
    {
        if (
            address.Length == 0
            || (
                Uri.TryCreate(address, UriKind.Absolute, out var uri)
                && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp)
            )
        )
            return address;
        Log.Error($"[{nameof(PublisherPages)}] {name} has to begin with https: {address}");
        return "";
    }

    private bool OpenOfWebsite(string page)
    {
        if (Website.Length == 0 || !InternetConnection.IsOnline)
            return false;
        Application.OpenPage(UrlBuilder.Below(Website, page));
        return true;
    }
}
