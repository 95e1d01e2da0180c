using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Game.Services.Downloads;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>What is being downloaded, and a way to try an address.</summary>
internal static class DownloadPage
{
    private const int LongestText = 400;
    private const int LongestName = 40;
    private const string FieldName = "text";

    private static readonly BooleanStateRequests.Context Developer = new("Developer");

    public static DeveloperPage Make()
    {
        var address = new UrlBuilder();
        var (part, problem, language, field, scramblingKey, otherServer) = ("", "", "", "", "", "");
        var (isJson, isPicture, refuses8X8, isAnswerScrambled, isWatched, isFollowed) = (false, false, false, false, false, false);
        float timeout = 2.5f;
        DownloadRequest? last = null;
        return new(
            "cloud-download",
            "Downloads",
            () =>
                [
                    new(
                        "All",
                        new FlagRow("Running", static () => !GlobalDownloadQueue.IsPaused, static isOn => GlobalDownloadQueue.Pause(!isOn, Developer)),
                        new NumberRow("At once", static () => GlobalDownloadQueue.Instance.MaxConcurrentDownloads, static most => GlobalDownloadQueue.Instance.MaxConcurrentDownloads = (int)most, -1, 8, IsWhole: true),
                        new FlagRow("Log when they begin and end", () => isWatched, Watch),
                        new ActionRow("Cancel those of this page", static () => GlobalDownloadQueue.Instance.CancelDownloads(Developer)),
                        new ActionRow("Cancel all", static () => GlobalDownloadQueue.Instance.CancelDownloads())
                    ),
                    new("Now: a press cancels it", [.. GlobalDownloadQueue.Instance.Downloads.Select(static download => new ActionRow(download.Name.Shorten(LongestName), download.Cancel) { State = () => $"{download.State}" })]),
                    new(
                        "Try one",
                        new TextFieldRow("Address", () => $"{address}", text => Change(() => address.SetUrl(text))),
                        new TextFieldRow("Ask this server instead", () => otherServer, text => otherServer = text),
                        new TextFieldRow("In the language", () => language, text => language = text),
                        new TextFieldRow("Tell the server", () => field, text => field = text),
                        new FlagRow("As JSON", () => isJson, isOn => isJson = isOn),
                        new TextFieldRow("Scrambled with", () => scramblingKey, text => scramblingKey = text),
                        new ActionRow("Scramble it with the usual key", () => scramblingKey = TextScrambler.DefaultKey) { ChangesPage = true },
                        new FlagRow("The answer is scrambled, too", () => isAnswerScrambled, isOn => isAnswerScrambled = isOn),
                        new FactRow("The server gets it", () => DescribeKey(isJson ? "" : scramblingKey)),
                        new ActionRow("Log what it gets, and what it can read", () => LogScrambled(new(FieldName, field, IsScrambled: true), scramblingKey)),
                        new NumberRow("Seconds without an answer", () => timeout, seconds => timeout = seconds, -1, 10),
                        new FlagRow("A picture, whatever its address ends with", () => isPicture, isOn => isPicture = isOn),
                        new FlagRow("But not one of 8 x 8", () => refuses8X8, isOn => refuses8X8 = isOn),
                        new FlagRow("Log its progress in each frame", () => isFollowed, isOn => isFollowed = isOn)
                    ),
                    new(
                        "Address",
                        new TextFieldRow("Next part", () => part, text => part = text),
                        new FactRow("Last problem", () => problem),
                        new ActionRow("Add as scheme", () => Change(() => address.AppendScheme(part))) { ChangesPage = true },
                        new ActionRow("Add as host", () => Change(() => address.AppendAuthority(part))) { ChangesPage = true },
                        new ActionRow("Add as path", () => Change(() => address.AppendPath(part))) { ChangesPage = true },
                        new ActionRow("Add as query", () => AddQuery(isEncoded: true)) { ChangesPage = true },
                        new ActionRow("Add as encoded query", () => AddQuery(isEncoded: false)) { ChangesPage = true },
                        new ActionRow("Begin anew", () => address.Reset()) { ChangesPage = true }
                    ),
                    new("From", [.. Enum.GetValues<DownloadSource>().Select(source => new ActionRow(MemberNames.ToWords($"{source}"), () => Try(source)))]),
                    new(
                        "The last one",
                        new FactRow("It has told the server", () => last?.FindFormData(FieldName, last.PostData) ?? ""),
                        new TextRow(last is { DownloadDate: { } date } ? $"Its file is kept since {date:u}, and {(last.IsCacheInDate ? "fresh" : "out of date")}." : "No file is kept."),
                        new ActionRow("Log its address with the form", () => Log.Info(last?.RequestUrlWithFormData ?? "None yet.")),
                        new ActionRow("Send it again", () => Begin(last)),
                        TextRow.Live(() => TextOf(last))
                    ),
                ]
        )
        {
            State = static () => GlobalDownloadQueue.Instance.IsAllDownloadsEnded() ? "" : "running",
            HasRefresh = true,
        };

        void Watch(bool isOn)
        {
            isWatched = isOn;
            var queue = GlobalDownloadQueue.Instance;
            queue.DownloadStarted -= LogStart;
            queue.DownloadEnded -= LogEnd;
            queue.AllDownloadsEnded -= LogEndOfAll;
            if (!isOn)
                return;
            queue.DownloadStarted += LogStart;
            queue.DownloadEnded += LogEnd;
            queue.AllDownloadsEnded += LogEndOfAll;
        }

        void Change(Action change)
        {
            problem = "";
            try
            {
                change();
            }
            catch (Exception exception) when (exception is InvalidOperationException or ArgumentException)
            {
                problem = exception.Message;
            }
        }

        void AddQuery(bool isEncoded)
        {
            string[] pair = part.Split('=', 2);
            Change(() => address.AppendQuery(pair[0], pair.ElementAtOrDefault(1) ?? "", isEncoded));
        }

        void Try(DownloadSource source)
        {
            if (Compose(source) is not { } request)
                return;
            request.Updated += () =>
            {
                if (isFollowed)
                    Log.Info($"Updating progress [{request.Progress:P0}]");
            };
            Begin(request);
        }

        // Null if there is no right key: a text that was meant to be scrambled is never sent in the clear.
        DownloadRequest? Compose(DownloadSource source)
        {
            string url = $"{address}";
            FormField[] form = isJson || field.Length == 0 ? [] : [new(FieldName, field, IsScrambled: scramblingKey.Length > 0)];
            if (isPicture || PictureDownload.IsPicture(url))
                return new PictureDownload(url) { IsLogged = true, Source = source, RequestTimeout = timeout, Headers = Headers(), Refuses8X8 = refuses8X8, OnParseUrl = ChangeServer };
            if (isJson || scramblingKey.Length == 0)
                return new TextDownload(url) { IsLogged = true, Source = source, RequestTimeout = timeout, PostData = isJson ? field : "", Form = form, Headers = Headers(), OnParseUrl = ChangeServer };
            return TextScrambler.IsKey(scramblingKey)
                ? new ScrambledDownload(url, scramblingKey) { IsLogged = true, Source = source, RequestTimeout = timeout, Form = form, IsAnswerScrambled = isAnswerScrambled, Headers = Headers(), OnParseUrl = ChangeServer }
                : null;
        }

        void Begin(DownloadRequest? request)
        {
            last = request;
            if (request is not null)
                GlobalDownloadQueue.Instance.Download(request, QueuePlace.Next, Developer);
        }

        string ChangeServer(string url) =>
            Uri.TryCreate(otherServer, UriKind.Absolute, out var server) && Uri.TryCreate(url, UriKind.Absolute, out var asked) ? $"{new Uri(server, asked.PathAndQuery)}" : url;

        Dictionary<string, string> Headers() => language.Length > 0 ? new() { ["Accept-Language"] = language } : [];
    }

    private static void LogStart(QueuedAction download) => Log.Info($"Download {download.Id} begins: {download.Name}");

    private static void LogEnd(QueuedAction download) => Log.Info($"Download {download.Id} has ended: {download.State}");

    private static void LogEndOfAll() => Log.Info("All downloads have ended");

    /// <summary>For whoever writes the server: the field by itself, and as one of several that are sent together.</summary>
    private static void LogScrambled(FormField field, string scramblingKey)
    {
        if (!TextScrambler.IsKey(scramblingKey))
            return;
        foreach (string onlyKey in new[] { "", "fields" })
        {
            var sent = FormField.Scramble([field], scramblingKey, onlyKey);
            Log.Info($"{string.Join('&', sent)} is {string.Join('&', FormField.Unscramble(sent, scramblingKey, onlyKey))}");
        }
    }

    private static string DescribeKey(string scramblingKey) =>
        scramblingKey.Length == 0 ? "as it is"
        : TextScrambler.IsKey(scramblingKey) ? "scrambled"
        : "not: a key has sixteen different small letters";

    private static string TextOf(DownloadRequest? request) =>
        request switch
        {
            null => "None yet.",
            { Status: DownloadStatus.NotDownloading } => "It waits.",
            { Status: DownloadStatus.Downloading } => $"It runs, {request.Progress:P0} are here.",
            { Error: { } error } => error,
            TextDownload { Text: { } text } => text.Shorten(LongestText),
            PictureDownload { Picture: { } picture } => $"{picture.Width} x {picture.Height} pixels",
            _ => "Nothing of use.",
        };
}
