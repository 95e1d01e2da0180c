/*
 * Builds the developer page that watches the global download queue and sends trial downloads
 * through it. The rows of Trial and Address fill in one DownloadTrial, a row of Sources has it
 * compose and queue a request, and LastOne reports on the request that was begun last. Edits of
 * the address that may be refused go through Change, which keeps the message for the "Last
 * problem" row. The form, the next part and the watch flag live in the instance, so they last as
 * long as the page that Make returns.
 */
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Game.Services.Downloads;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>What is being downloaded, and a way to try an address.</summary>
internal sealed class DownloadPage
{
    /// <summary>
    /// Counted in characters of the answer that TextOf shows, so that a long one doesn't flood the
    /// page.
    /// </summary>
    private const int LongestText = 400;
    private const int LongestName = 40;

    private readonly DownloadTrial _trial = new();

    /// <summary>The part that is added to the address next, and why the last one wasn't.</summary>
    private string _part = "";
    private string _problem = "";

    /// <summary>
    /// Remembered here because an event can't be asked from outside whether a handler is attached.
    /// Watch sets the flag and the handlers together.
    /// </summary>
    private bool _isWatched;

    /// <summary>
    /// The groups are made inside the function, so the list of running downloads and the note on
    /// the kept file are read anew whenever it runs. The state stays empty while the queue has
    /// nothing left to do.
    /// </summary>
    public DeveloperPage Make() =>
        new("cloud-download", "Downloads", () => [AllDownloads(), RunningOnes(), Trial(), Address(), Sources(), LastOne()])
        {
            State = static () => GlobalDownloadQueue.Instance.IsAllDownloadsEnded() ? "" : "running",
            HasRefresh = true,
        };

    /// <summary>
    /// "Running" is the opposite of IsPaused, hence the two negations: switching it on calls Pause
    /// with false. Pausing and the first cancel row name the context DownloadTrial.Developer, the
    /// same one under which the trial queues its downloads, while the last row names none.
    /// </summary>
    private DeveloperGroup AllDownloads() =>
        new(
            "All",
            new FlagRow(
                "Running",
                static () => !GlobalDownloadQueue.Instance.IsPaused,
                static isOn => GlobalDownloadQueue.Instance.Pause(!isOn, DownloadTrial.Developer)
            ),
            new NumberRow(
                "At once",
                static () => GlobalDownloadQueue.Instance.MaxConcurrentDownloads,
                static most => GlobalDownloadQueue.Instance.MaxConcurrentDownloads = (int)most,
                -1,
                8,
                IsWhole: true
            ),
            new FlagRow("Log when they begin and end", () => _isWatched, Watch),
            new ActionRow("Cancel those of this page", static () => GlobalDownloadQueue.Instance.CancelDownloads(DownloadTrial.Developer)),
            new ActionRow("Cancel all", static () => GlobalDownloadQueue.Instance.CancelDownloads())
        );

    /// <summary>
    /// The rows are a snapshot of the queue from when the group was made, but each reads its
    /// download's state live. One that ends meanwhile therefore keeps its row and shows its last
    /// state until the rows are made again.
    /// </summary>
    private static DeveloperGroup RunningOnes() =>
        new(
            "Now: a press cancels it",
            [
                .. GlobalDownloadQueue.Instance.Downloads.Select(static download => new ActionRow(
                    download.Name.Shorten(LongestName),
                    download.Cancel
                )
                {
                    State = () => $"{download.State}",
                }),
            ]
        );

    /// <summary>
    /// These rows only fill in the trial; nothing is sent until a source is pressed. The fields
    /// depend on each other there: a picture request carries no text at all, and JSON goes out as
    /// the plain body without the scrambling key, which is why the key is described as empty for
    /// it. A text with a key that isn't valid yields no request.
    /// </summary>
    private DeveloperGroup Trial() =>
        new(
            "Try one",
            new TextFieldRow("Address", () => $"{_trial.Address}", text => Change(() => _trial.Address.SetUrl(text))),
            new TextFieldRow("Ask this server instead", () => _trial.OtherServer, text => _trial.OtherServer = text),
            new TextFieldRow("In the language", () => _trial.Language, text => _trial.Language = text),
            new TextFieldRow("Tell the server", () => _trial.Text, text => _trial.Text = text),
            new FlagRow("As JSON", () => _trial.IsTextJson, isOn => _trial.IsTextJson = isOn),
            new TextFieldRow("Scrambled with", () => _trial.ScramblingKey, text => _trial.ScramblingKey = text),
            new ActionRow("Scramble it with the usual key", () => _trial.ScramblingKey = TextScrambler.DefaultKey) { ChangesPage = true },
            new FlagRow("The answer is scrambled, too", () => _trial.IsAnswerScrambled, isOn => _trial.IsAnswerScrambled = isOn),
            new FactRow("The server gets it", () => DescribeKey(_trial.IsTextJson ? "" : _trial.ScramblingKey)),
            new ActionRow("Log what it gets, and what it can read", _trial.LogScrambled),
            new NumberRow("Seconds without an answer", () => _trial.Timeout, seconds => _trial.Timeout = seconds, -1, 10),
            new FlagRow("A picture, whatever its address ends with", () => _trial.IsPicture, isOn => _trial.IsPicture = isOn),
            new FlagRow("But not one of 8 x 8", () => _trial.Refuses8X8, isOn => _trial.Refuses8X8 = isOn),
            new FlagRow("Log its progress in each frame", () => _trial.IsFollowed, isOn => _trial.IsFollowed = isOn)
        );

    /// <summary>
    /// The rows that add something read _part when they are pressed, so one text field serves them
    /// all. They change the page because the address is also shown in the group above.
    /// </summary>
    private DeveloperGroup Address() =>
        new(
            "Address",
            new TextFieldRow("Next part", () => _part, text => _part = text),
            new FactRow("Last problem", () => _problem),
            new ActionRow("Add as scheme", () => Change(() => _trial.Address.AppendScheme(_part))) { ChangesPage = true },
            new ActionRow("Add as host", () => Change(() => _trial.Address.AppendAuthority(_part))) { ChangesPage = true },
            new ActionRow("Add as path", () => Change(() => _trial.Address.AppendPath(_part))) { ChangesPage = true },
            new ActionRow("Add as query", () => AddQuery(isEncoded: true)) { ChangesPage = true },
            new ActionRow("Add as encoded query", () => AddQuery(isEncoded: false)) { ChangesPage = true },
            new ActionRow("Begin anew", () => _trial.Address.Reset()) { ChangesPage = true }
        );

    /// <summary>
    /// One row for each value of DownloadSource, so a new value turns up here by itself. A press
    /// composes a fresh request from the form as it stands then.
    /// </summary>
    private DeveloperGroup Sources() =>
        new(
            "From",
            [
                .. Enum.GetValues<DownloadSource>()
                    .Select(source => new ActionRow(MemberNames.ToWords($"{source}"), () => _trial.Begin(source))),
            ]
        );

    /// <summary>
    /// "Send it again" queues the same request object, so later changes to the address, text, key
    /// or timeout in the form don't reach it; a row of Sources is needed for that. The note on the
    /// kept file is worked out once when the group is made, whereas the live row at the end follows
    /// the request.
    /// </summary>
    private DeveloperGroup LastOne() =>
        new(
            "The last one",
            new FactRow("It has told the server", () => _trial.LastText),
            new TextRow(
                _trial.Last is { DownloadDate: { } date } last
                    ? $"Its file is kept since {date:u}, and {(last.IsCacheInDate ? "fresh" : "out of date")}."
                    : "No file is kept."
            ),
            new ActionRow("Log its address with the form", () => Log.Info(_trial.Last?.RequestUrlWithFormData ?? "None yet.")),
            new ActionRow("Send it again", _trial.Repeat),
            TextRow.Live(() => TextOf(_trial.Last))
        );

    private void Watch(bool isOn)
    {
        _isWatched = isOn;
        var queue = GlobalDownloadQueue.Instance;
        // Taking the handlers off first makes the method repeatable: removing one that isn't
        // attached does nothing, and switching on twice still logs each event once.
        queue.DownloadStarted -= LogStart;
        queue.DownloadEnded -= LogEnd;
        queue.AllDownloadsEnded -= LogEndOfAll;
        if (!isOn)
            return;
        queue.DownloadStarted += LogStart;
        queue.DownloadEnded += LogEnd;
        queue.AllDownloadsEnded += LogEndOfAll;
    }

    private static void LogStart(QueuedAction download) => Log.Info($"Download {download.Id} begins: {download.Name}");

    private static void LogEnd(QueuedAction download) => Log.Info($"Download {download.Id} has ended: {download.State}");

    private static void LogEndOfAll() => Log.Info("All downloads have ended");

    /// <summary>Changes the address, and keeps the reason if that isn't possible.</summary>
    private void Change(Action change)
    {
        _problem = "";
        try
        {
            // InvalidOperationException, ArgumentException and types derived from them become the
            // text of the last problem. Anything else passes through to the caller.
            change();
        }
        catch (Exception exception) when (exception is InvalidOperationException or ArgumentException)
        {
            _problem = exception.Message;
        }
    }

    private void AddQuery(bool isEncoded)
    {
        // Splits at the first equals sign only, so "a=b=c" gives the name "a" and the value "b=c".
        // A part without one, such as "a", gets an empty value.
        string[] pair = _part.Split('=', 2);
        Change(() => _trial.Address.AppendQuery(pair[0], pair.ElementAtOrDefault(1) ?? "", isEncoded));
    }

    /// <summary>
    /// The empty key has to be tested first, since it stands for a text that isn't scrambled and
    /// not for a wrong key.
    /// </summary>
    private static string DescribeKey(string scramblingKey) =>
        scramblingKey.Length == 0 ? "as it is"
        : TextScrambler.IsKey(scramblingKey) ? "scrambled"
        : "not: a key has sixteen different small letters";

    /// <summary>
    /// The order of the cases matters: waiting and running come before the results, and an error
    /// wins over any text or picture the request may hold. A finished request with none of these
    /// falls to the last case.
    /// </summary>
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
