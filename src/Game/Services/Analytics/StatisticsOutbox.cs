using System.Collections;
using System.Net;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Platform.Web;

namespace Quennarvolt.Game.Services.Analytics;

/// <summary>
/// Sends the game's events to the publisher's server, if there is one and the player has agreed. A file keeps them until the
/// server has accepted them.
/// </summary>
public sealed class StatisticsOutbox : Component, IAnalyticsSystem
{
    private const int LongestFile = 2 << 20;
    private const int LongestAnswer = 1 << 16;
    private const int MinutesBetweenSends = 10;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    private readonly List<RecordedEvent> _events = [];

    /// <summary>How many lines at the top of the file the server has accepted.</summary>
    private int _linesTaken;
    private bool _hasFailed;
    private Routine? _work;

    string IAnalyticsSystem.Name => "Outbox";

    GlobalDataHandling IAnalyticsSystem.GlobalDataHandling => GlobalDataHandling.None;

    private static string FilePath => Path.Combine(Folders.Data, "statistics.jsonl");

    protected override void OnCreated()
    {
        if (PublisherPages.Instance.StatisticsServer.Length == 0)
            return;
        AnalyticsSystems.Connect(this);
        AppOpenCloseEvents.AppClosed += Write;
        TrackingPermission.UserConsentStateChanged += FollowConsent;
        FollowConsent();
    }

    /// <summary>Sends events while the player agrees. Otherwise all of them are deleted, also those from before.</summary>
    private void FollowConsent()
    {
        _work?.Stop();
        if (TrackingPermission.IsUserConsentGiven)
        {
            _work = StartRoutine(Work());
            return;
        }
        _events.Clear();
        _linesTaken = 0;
        Try(() => File.Delete(FilePath));
    }

    /// <summary>Ignores events while the player hasn't agreed.</summary>
    bool IAnalyticsSystem.CustomEvent(RecordedEvent happened)
    {
        if (TrackingPermission.IsUserConsentGiven)
            _events.Add(happened);
        return true;
    }

    private IEnumerator Work()
    {
        while (true)
        {
            yield return Send();
            for (int minute = 0; minute < MinutesBetweenSends; minute++)
            {
                yield return Wait.UnscaledSeconds(60);
                Write();
            }
        }
    }

    /// <summary>Writes all events since the last call as one line.</summary>
    private void Write()
    {
        DropTakenLines();
        if (_events.Count == 0)
            return;
        string line = EventLine.Write(Application.Version, TrackingPermission.UserId, _events);
        _events.Clear();
        Try(() =>
        {
            if (!File.Exists(FilePath) || new FileInfo(FilePath).Length + line.Length < LongestFile)
                File.AppendAllText(FilePath, line + "\n");
        });
    }

    /// <summary>
    /// Sends line by line, until the server accepts no more. Another line may be written meanwhile, when the player puts the game
    /// away.
    /// </summary>
    private IEnumerator Send()
    {
        string address = UrlBuilder.Below(PublisherPages.Instance.StatisticsServer, "v1", "logs");
        foreach (string line in ReadLines())
        {
            using var call = WebCall.PostJson(address, line).Within(Patience, LongestAnswer).Send();
            yield return call;
            if (call.Error is not null)
                Tell(call.Error);
            // A line that the server can't read is dropped, because it will never be able to.
            if (call.Error is not null && call.Status is not ((int)HttpStatusCode.BadRequest or (int)HttpStatusCode.RequestEntityTooLarge))
                break;
            _linesTaken++;
        }
        DropTakenLines();
    }

    private void DropTakenLines()
    {
        if (_linesTaken > 0 && Try(() => File.WriteAllLines(FilePath, File.ReadAllLines(FilePath).Skip(_linesTaken))))
            _linesTaken = 0;
    }

    private string[] ReadLines()
    {
        string[] lines = [];
        if (File.Exists(FilePath))
            Try(() => lines = File.ReadAllLines(FilePath));
        return lines;
    }

    private bool Try(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Tell(exception.Message);
            return false;
        }
    }

    /// <summary>Logs a problem once in each run.</summary>
    private void Tell(string problem)
    {
        if (!_hasFailed)
            Log.Warning($"[{nameof(StatisticsOutbox)}] The statistics wait: {problem}");
        _hasFailed = true;
    }
}
