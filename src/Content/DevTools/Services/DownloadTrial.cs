using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Services.Downloads;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>A download that a developer puts together to see what a server makes of it.</summary>
internal sealed class DownloadTrial
{
    private const string FieldName = "text";

    /// <summary>In whose name all downloads of this page are asked for.</summary>
    public static readonly BooleanStateRequests.Context Developer = new("Developer");

    public UrlBuilder Address { get; } = new();

    /// <summary>A server that is asked instead of the address's own; empty for that one.</summary>
    public string OtherServer = "";
    public string Language = "";

    /// <summary>What the server is told; empty for nothing.</summary>
    public string Text = "";
    public bool IsTextJson;

    /// <summary>Empty for a text that isn't scrambled.</summary>
    public string ScramblingKey = "";
    public bool IsAnswerScrambled;

    /// <summary>Whether it is a picture, whatever its address ends with.</summary>
    public bool IsPicture;
    public bool Refuses8X8;

    public float Timeout = 2.5f;
    public bool IsFollowed;

    /// <summary>The last download that was begun; null until there is one.</summary>
    public DownloadRequest? Last { get; private set; }

    /// <summary>What the last download has told the server.</summary>
    public string LastText => Last?.FindFormData(FieldName, Last.PostData) ?? "";

    public void Begin(DownloadSource source)
    {
        if (Compose(source) is not { } request)
            return;
        request.Updated += () =>
        {
            if (IsFollowed)
                Log.Info($"Updating progress [{request.Progress:P0}]");
        };
        Begin(request);
    }

    public void Repeat()
    {
        if (Last is { } last)
            Begin(last);
    }

    /// <summary>For whoever writes the server: the field by itself, and as one of several that are sent together.</summary>
    public void LogScrambled()
    {
        if (!TextScrambler.IsKey(ScramblingKey))
            return;
        var field = new FormField(FieldName, Text, IsScrambled: true);
        foreach (string onlyKey in new[] { "", "fields" })
        {
            var sent = FormField.Scramble([field], ScramblingKey, onlyKey);
            Log.Info($"{string.Join('&', sent)} is {string.Join('&', FormField.Unscramble(sent, ScramblingKey, onlyKey))}");
        }
    }

    private void Begin(DownloadRequest request)
    {
        Last = request;
        GlobalDownloadQueue.Instance.Download(request, QueuePlace.Next, Developer);
    }

    /// <summary>Null if there is no right key: a text that was meant to be scrambled is never sent in the clear.</summary>
    private DownloadRequest? Compose(DownloadSource source)
    {
        string url = $"{Address}";
        FormField[] form = IsTextJson || Text.Length == 0 ? [] : [new(FieldName, Text, IsScrambled: ScramblingKey.Length > 0)];
        if (IsPicture || PictureDownload.IsPicture(url))
            return new PictureDownload(url)
            {
                IsLogged = true,
                Source = source,
                RequestTimeout = Timeout,
                Headers = Headers(),
                Refuses8X8 = Refuses8X8,
                OnParseUrl = ChangeServer,
            };
        if (IsTextJson || ScramblingKey.Length == 0)
            return new TextDownload(url)
            {
                IsLogged = true,
                Source = source,
                RequestTimeout = Timeout,
                PostData = IsTextJson ? Text : "",
                Form = form,
                Headers = Headers(),
                OnParseUrl = ChangeServer,
            };
        return TextScrambler.IsKey(ScramblingKey)
            ? new ScrambledDownload(url, ScramblingKey)
            {
                IsLogged = true,
                Source = source,
                RequestTimeout = Timeout,
                Form = form,
                IsAnswerScrambled = IsAnswerScrambled,
                Headers = Headers(),
                OnParseUrl = ChangeServer,
            }
            : null;
    }

    private string ChangeServer(string url) =>
        Uri.TryCreate(OtherServer, UriKind.Absolute, out var server) && Uri.TryCreate(url, UriKind.Absolute, out var asked)
            ? $"{new Uri(server, asked.PathAndQuery)}"
            : url;

    private Dictionary<string, string> Headers() => Language.Length > 0 ? new() { ["Accept-Language"] = Language } : [];
}
