using OrvikEngine;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Services.Online;

/// <summary>Where the publisher is found on the web. An empty address stands for a page that doesn't exist.</summary>
public sealed class PublisherPages : OrvikScriptableSingleton<PublisherPages>
{
    public string _pWebsite { get; init; } = "";

    public string _pFacebook { get; init; } = "";

    public string _pTwitter { get; init; } = "";

    public string _pYoutubeChannel { get; init; } = "";

    /// <summary>False without a website or a network.</summary>
    public bool OpenTerms() => OpenOfWebsite("/terms-of-service");

    /// <inheritdoc cref="OpenTerms"/>
    public bool OpenPrivacy() => OpenOfWebsite("/privacy-policy");

    private bool OpenOfWebsite(string path)
    {
        if (_pWebsite.Length == 0 || !InternetCheckFacade._pIsOnline)
            return false;
        Application.OpenPage(_pWebsite + path);
        return true;
    }
}
