using System.Collections;
using System.Text.Json.Nodes;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Services.Downloads;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Services.Configuration;

/// <summary>
/// Lets the publisher tune the game and mend its texts after it has gone out, with files on any web server: "balancing.json"
/// and "localisation.txt". "versions.json" and "segments.json" may send some installations to files of their own.
/// </summary>
public sealed class RemoteConfigFacade : InitialisationObject
{
    private const string LogTag = "[RemoteConfigFacade] ";

    /// <summary>Of the documents that this game understands.</summary>
    private const int ClientApiVersion = 1;

    /// <summary>Start-up waits no longer than this. What comes later still counts.</summary>
    private const float InitWaitTimeout = 3;

    private static readonly Saved<bool> _isWanted = Saved.Bool("RCM_URC", true, ofDevice: true);
    private static readonly Saved<bool> _hasSegments = Saved.Bool("RCM_USG", true, ofDevice: true);

    private static string _configVersion = "";

    /// <summary>Then it isn't asked again in this run, and what was kept has to do.</summary>
    private static bool _hasServerFailed;
    private static Routine? _work;

    private double _endOfWait;

    static RemoteConfigFacade() =>
        StaticState.OnReset(static () =>
        {
            _configVersion = "";
            _hasServerFailed = IsUpdateForced = AreValuesExpected = false;
            _work = null;
        });

    /// <summary>This version of the game is too old to be played.</summary>
    public static bool IsUpdateForced { get; set; }

    /// <summary>Otherwise the game plays with what it brings itself, from the next start.</summary>
    public static bool IsWanted
    {
        get => _isWanted.Value;
        set => _isWanted.Value = value;
    }

    /// <summary>Otherwise this installation gets the files that everybody gets, from the next start.</summary>
    public static bool HasSegments
    {
        get => _hasSegments.Value;
        set => _hasSegments.Value = value;
    }

    /// <summary>In which this installation stays; without one it is drawn at the next start.</summary>
    public static string Segment
    {
        get => ConfigAudience.KeptSegment.Value;
        set => ConfigAudience.KeptSegment.Value = value;
    }

    /// <summary>Tells what the game plays with, such as "LIVE-3-DEFAULT-1.2".</summary>
    public static string FullConfigId => $"LIVE-{ConfigAudience.VersionId}-{ConfigAudience.SegmentId}{_configVersion}";

    /// <summary>The server may still change what the game is tuned with.</summary>
    public static bool AreValuesExpected { get; private set; }

    internal static bool IsFetching => _work is { IsOver: false };

    protected override void OnCreated()
    {
        base.OnCreated();
        AreValuesExpected = IsWanted && PublisherPages.Instance.ConfigServer.Length > 0;
    }

    protected override void StartInitialising()
    {
        if (AreValuesExpected)
            _work = CoroutineManager.Instance.StartRoutine(Fetch());
        _endOfWait = Clock.RealTime + InitWaitTimeout;
        CurrentState = InitialisationState.Initialising;
    }

    protected override InitialisationState UpdateInitialisation() =>
        IsFetching && Clock.RealTime < _endOfWait ? InitialisationState.Initialising : InitialisationState.Finished;

    private static IEnumerator Fetch()
    {
        yield return Fetch("versions.json", ConfigAudience.ChooseVersion);
        if (HasSegments)
            yield return Fetch("segments.json", ConfigAudience.ChooseSegment);
        yield return Fetch("balancing.json", Apply);
        AreValuesExpected = false;
        yield return Fetch("localisation.txt", LocalisationFacade.Instance.ApplyPatch);
    }

    private static IEnumerator Fetch(string file, Action<JsonObject> use)
    {
        string address = UrlBuilder.AppendPath(PublisherPages.Instance.ConfigServer, [.. ConfigAudience.Folders, file]);
        var request = new DocumentDownload(address) { AsksServer = !_hasServerFailed };
        yield return GlobalDownloadQueue.Download(request);
        if (request.Error is not null)
        {
            _hasServerFailed = true;
            Log.Warning($"{LogTag}{file}: {request.Error}");
        }
        if (request.Document is { } document)
            use(document);
    }

    private static void Apply(JsonObject document)
    {
        int apiVersion = document.TryGetInt("APIVersion", ClientApiVersion);
        IsUpdateForced = apiVersion > ClientApiVersion || !ConfigAudience.IsNewEnoughFor(document);
        if (IsUpdateForced || apiVersion < ClientApiVersion)
        {
            Log.Warning($"{LogTag}The configuration is for another version of the game");
            return;
        }
        _configVersion = $"-{document.TryGetInt("ConfigMajorVersion", 0)}.{document.TryGetInt("ConfigMinorVersion", 0)}";
        GameData.Instance.Configure(document);
    }
}
