using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Game.Services.Downloads;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>What is being downloaded, and a way to try an address.</summary>
internal static class DownloadPage
{
    private const int LongestText = 400;
    private const int LongestName = 40;

    private static readonly BooleanStateRequests.Context Developer = new("Developer");

    private static string _address = "";
    private static string _field = "";
    private static string _scramblingKey = TextScrambler.DefaultKey;
    private static TextDownload? _last;

    public static DeveloperPage Make() =>
        new(
            "cloud-download",
            "Downloads",
            static () =>
                [
                    new(
                        "All",
                        new FlagRow("Running", static () => !GlobalDownloadQueue.IsPaused, static isOn => GlobalDownloadQueue.Pause(!isOn, Developer)),
                        new ActionRow("Cancel those of this page", static () => GlobalDownloadQueue.CancelDownloads(Developer))
                    ),
                    new("Now", [.. GlobalDownloadQueue.Downloads.Select(static download => new FactRow(download.Name.Shorten(LongestName), () => $"{download.State}"))]),
                    new(
                        "Try one",
                        new TextFieldRow("Address", static () => _address, static address => _address = address),
                        new TextFieldRow("Tell the server", static () => _field, static text => _field = text),
                        new TextFieldRow("Scrambled with", static () => _scramblingKey, static key => _scramblingKey = key)
                    ),
                    new("From", [.. Enum.GetValues<DownloadSource>().Select(static source => new ActionRow($"{source}", () => Try(source)))]),
                    new("The last one", new TextRow(TextOf(_last))),
                ]
        )
        {
            State = static () => GlobalDownloadQueue.IsAllDownloadsEnded() ? "" : "running",
            HasRefresh = true,
        };

    private static void Try(DownloadSource source)
    {
        FormField[] form = _field.Length > 0 ? [new("text", _field, IsScrambled: _scramblingKey.Length > 0)] : [];
        FormField.ScrambleLater(form, _scramblingKey, scrambled =>
        {
            _last = new TextDownload(_address) { Source = source, Form = scrambled };
            GlobalDownloadQueue.Download(_last, QueuePlace.Next, Developer);
        });
    }

    private static string TextOf(TextDownload? request) =>
        request switch
        {
            null => "None yet.",
            { IsOver: false } => "It runs. Refresh the page.",
            { Text: { } text } => text.Shorten(LongestText),
            _ => request.Error ?? "Nothing was kept.",
        };
}
