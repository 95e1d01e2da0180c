using System.Collections;
using System.Text.Json.Nodes;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Services.Downloads;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Services.Configuration;

/// <summary>
/// Lets the publisher tune released games and correct their texts with files on any web server: "balancing.json" and
/// "localisation.txt". With "versions.json" and "segments.json" some installations get files of their own.
/// </summary>
public sealed class RemoteConfig : InitialisationObject
{
    public const string StaticConfigAsset = "StaticConfig";
    public const string LiveStream = "LIVE";

    private const string LogTag = "[RemoteConfigFacade] ";

    private const string StreamsFile = "streams.json";
    private const string VersionsFile = "versions.json";
    private const string SegmentsFile = "segments.json";
    private const string DocumentFile = "balancing.json";
    private const string TextsFile = "localisation.txt";

    /// <summary>The version of the documents that this game understands.</summary>
    private const int ClientApiVersion = 1;

    /// <summary>
    /// In seconds. After that the game begins with the files that were kept from the last run. Those that arrive later take their place.
    /// </summary>
    private const float InitWaitTimeout = 3;

    /// <summary>Names of folders may have any other character.</summary>
    private const char FolderEnd = '\n';

    private static readonly Saved<bool> _isWanted = Saved.Bool("RCM_URC", true, ofDevice: true);
    private static readonly Saved<bool> _areTextsWanted = Saved.Bool("RCM_URT", true, ofDevice: true);
    private static readonly Saved<bool> _hasSegments = Saved.Bool("RCM_USG", true, ofDevice: true);

    private static readonly Saved<string> _stream = Saved.Text("RCM_STID", LiveStream, ofDevice: true);

    /// <summary>The folders of the document and the texts that a run has used last.</summary>
    private static readonly Saved<string> _folders = Saved.Text("RCM_FOLDERS", ofDevice: true);

    private static string _configVersion = "";

    /// <summary>The files that the server still owes. What they say counts when all are there.</summary>
    private static JobCounter? _downloads;

    private static JsonObject? _document;
    private static JsonObject? _texts;

    /// <summary>The server is too slow, so what was kept counts for now.</summary>
    private static bool _isUsingKept;

    static RemoteConfig() =>
        StaticState.OnReset(static () =>
        {
            ConfigData = null;
            _configVersion = "";
            IsUpdateForced = AreValuesExpected = IsConfigDataReady = false;
            _downloads = null;
            (_document, _texts) = (null, null);
            _isUsingKept = false;
            Streams = [];
        });

    /// <summary>The configuration is settled. Raised once in a run at most, so who comes later asks <see cref="IsConfigDataReady"/>.</summary>
    public static event Action? ConfigDataReady;

    /// <summary>The server's document has come late, and takes the place of the one that was kept from the last run.</summary>
    public static event Action? ConfigDataReplaced;

    /// <summary>This version of the game is too old to be played.</summary>
    public static bool IsUpdateForced { get; set; }

    /// <summary>The start ends here, because this version of the game is too old to be played.</summary>
    public static bool HoldsStart =>
        IsUpdateForced && Service<RemoteConfig>.Instance.OrNone() is { CurrentState: InitialisationState.Initialising };

    /// <summary>False: from the next start, the game uses only the configuration that it was released with.</summary>
    public static bool IsWanted
    {
        get => _isWanted.Value;
        set => _isWanted.Value = value;
    }

    /// <summary>False: from the next start, the game uses only the texts that it was released with.</summary>
    public static bool AreTextsWanted
    {
        get => _areTextsWanted.Value;
        set => _areTextsWanted.Value = value;
    }

    /// <summary>False: from the next start, this installation gets the files that everybody gets.</summary>
    public static bool HasSegments
    {
        get => _hasSegments.Value;
        set => _hasSegments.Value = value;
    }

    /// <summary>The versions that the server has listed in this run, with their names, after the one that everybody gets.</summary>
    public static IEnumerable<KeyValuePair<int, string>> Versions => ConfigAudience.Versions.Prepend(KeyValuePair.Create(0, "Zero"));

    /// <summary>The segments that the server has listed in this run.</summary>
    public static IReadOnlyList<string> Segments => ConfigAudience.Segments;

    /// <summary>The streams that the server has listed in this run.</summary>
    public static IReadOnlyList<string> Streams { get; private set; } = [];

    /// <summary>
    /// The chosen stream. All streams lead to the same files, but version and segment are chosen anew at the next start. Empty if the
    /// server no longer lists the one that was chosen.
    /// </summary>
    public static string Stream
    {
        get => _stream.Value;
        set
        {
            if (_stream.Value.Equals(value, StringComparison.OrdinalIgnoreCase))
                return;
            if (value == LiveStream)
                _stream.Delete();
            else
                _stream.Value = value;
            ConfigAudience.ForgetChoice();
        }
    }

    /// <summary>The server's lists that this run could read, such as "Versions".</summary>
    public static IReadOnlyList<string> Lists => ConfigDocuments.ListsRead;

    /// <summary>
    /// The version whose files are used: 0 for those that everybody gets, and less as long as there was no choice. Each start chooses
    /// anew.
    /// </summary>
    public static int VersionId
    {
        get => ConfigAudience.VersionId;
        set => ConfigAudience.VersionId = value;
    }

    /// <summary>The segment whose files are used.</summary>
    public static string SegmentId => ConfigAudience.SegmentId;

    /// <summary>The segment in which this installation stays. If it is empty, the next start draws one.</summary>
    public static string Segment
    {
        get => ConfigAudience.Segment;
        set => ConfigAudience.Segment = value;
    }

    /// <summary>Names the configuration that the server has for this installation, such as "LIVE-3-DEFAULT-1.2".</summary>
    public static string FullConfigId => $"{LiveStream}-{Math.Max(0, VersionId)}-{SegmentId}{_configVersion}";

    /// <summary>The server's answer may still change the configuration.</summary>
    public static bool AreValuesExpected { get; private set; }

    /// <summary>The server's files. Not all of them have to be there.</summary>
    public static IReadOnlyList<string> Files { get; } = [StreamsFile, VersionsFile, SegmentsFile, DocumentFile, TextsFile];

    /// <summary>The document that counts, whether or not this version of the game may use it. Null if there is none.</summary>
    public static JsonObject? ConfigData { get; private set; }

    /// <summary>The configuration is settled. A document for other versions of the game doesn't settle it.</summary>
    public static bool IsConfigDataReady { get; private set; }

    /// <summary>The configuration that is used when the server has none. Released games have an empty one.</summary>
    private static JsonObject? StaticConfig =>
        AssetLibrary.TryFind<string>(StaticConfigAsset) is { } text ? JsonMapperLite.ToObject(text) as JsonObject ?? [] : null;

    internal static bool IsFetching => _downloads is { HasJobs: true };

    /// <summary>A part of <see cref="ConfigData"/>. Null if there is no such part.</summary>
    public static JsonNode? GetConfigDataSection(string sectionId) => ConfigData.TryGet(sectionId);

    /// <summary>Where this installation gets one of the <see cref="Files"/>.</summary>
    public static string AddressOf(string file) => UrlBuilder.Below(PublisherPages.Instance.ConfigServer, [.. FoldersOf(file), file]);

    protected override void OnCreated()
    {
        if (!Service<RemoteConfig>.RegisterOnly(this))
        {
            Object.Destroy();
            return;
        }
        base.OnCreated();
        AreValuesExpected = (IsWanted || AreTextsWanted) && PublisherPages.Instance.ConfigServer.Length > 0;
    }

    protected override void StartInitialising()
    {
        ConfigData = StaticConfig;
        _downloads = new JobCounter(Settle);
        _downloads.BeginJob();
        if (AreValuesExpected)
            LastingRoutines.Instance.StartRoutine(Fetch(_downloads));
        else
            _downloads.EndJob();
        CurrentState = InitialisationState.Initialising;
    }

    protected override InitialisationState UpdateInitialisation()
    {
        bool isLate = IsFetching && HasTaken(InitWaitTimeout);
        if (isLate && !_isUsingKept)
            UseKept();
        return IsUpdateForced || (IsFetching && !isLate) ? InitialisationState.Initialising : InitialisationState.Finished;
    }

    private static IEnumerable<string> FoldersOf(string file) =>
        [
            .. file is StreamsFile or VersionsFile ? [] : ConfigAudience.VersionFolders,
            .. file is DocumentFile or TextsFile ? ConfigAudience.SegmentFolders : [],
        ];

    /// <summary>Begins with what the last run has used, or with what is built in.</summary>
    private static void UseKept()
    {
        _isUsingKept = true;
        if (IsWanted && FindKept(DocumentFile) is { } document)
            ConfigData = document;
        Publish();
        if (AreTextsWanted && FindKept(TextsFile) is { } texts)
            LocalisedTexts.Instance.ApplyPatch(texts);
    }

    private static JsonObject? FindKept(string file) =>
        DocumentDownload.FindKept(
            UrlBuilder.Below(
                PublisherPages.Instance.ConfigServer,
                [.. _folders.Value.Split(FolderEnd, StringSplitOptions.RemoveEmptyEntries), file]
            )
        );

    /// <summary>The lists say where the other files are, which then come at the same time.</summary>
    private static IEnumerator Fetch(JobCounter downloads)
    {
        yield return Fetch(StreamsFile, ChooseStream);
        yield return Fetch(VersionsFile, ConfigAudience.ChooseVersion);
        yield return Fetch(SegmentsFile, static list => ConfigAudience.ChooseSegment(list, HasSegments));
        if (IsWanted)
            Begin(DocumentFile, static found => _document = found);
        if (AreTextsWanted)
            Begin(TextsFile, static found => _texts = found);
        downloads.EndJob();

        void Begin(string file, Action<JsonObject> use)
        {
            downloads.BeginJob();
            LastingRoutines.Instance.StartRoutine(FetchAside(file, use));
        }

        IEnumerator FetchAside(string file, Action<JsonObject> use)
        {
            yield return Fetch(file, use);
            downloads.EndJob();
        }
    }

    /// <summary>If the server doesn't list the chosen stream, none is chosen. The installation stays in its segment then.</summary>
    private static void ChooseStream(JsonObject list)
    {
        if (ConfigDocuments.EntriesOf(list, "Stream", "stream data", "streams array") is not { } streams)
            return;
        string[] ids = [.. streams.Select(static stream => stream.TryGetString("StreamID", ""))];
        Streams = [LiveStream, .. ids];
        if (!ids.Contains(Stream))
            _stream.Value = "";
    }

    /// <summary>Gets a file from the server, or the kept one if the server doesn't answer or there is no network.</summary>
    private static IEnumerator Fetch(string file, Action<JsonObject> use)
    {
        string address = AddressOf(file);
        DocumentDownload? request = null;
        if (InternetConnection.IsOnline || new Uri(address).IsLoopback)
        {
            yield return GlobalDownloadQueue.Instance.Download(
                request = new DocumentDownload(address) { Source = DownloadSource.ServerWithKeeping, MayBeMissing = true }
            );
            if (request.Error is { } error)
            {
                Log.Warning($"{LogTag}Failed to download file: {address}");
                Log.Info(LogTag + error);
                Log.Info(LogTag + "...Trying cached file");
            }
        }
        else
            Log.Warning(LogTag + "Offline, so not trying download");
        if (request is not { Error: null })
        {
            yield return GlobalDownloadQueue.Instance.Download(
                request = new DocumentDownload(address) { Source = DownloadSource.OnlyKept, UsesCacheTimeout = false }
            );
            if (request.Document is null)
            {
                Log.Warning($"{LogTag}Failed to download file: {address}");
                Log.Info(LogTag + "...And failed to load cached file");
            }
        }
        if (request.Document is { } document)
            use(document);
    }

    private static void Settle()
    {
        // Only the server's document decides for good whether this version of the game is too old.
        if (_isUsingKept)
            IsUpdateForced = false;
        if (AreValuesExpected)
            _folders.Value = string.Join(FolderEnd, FoldersOf(DocumentFile));
        ConfigData = _document ?? StaticConfig;
        Publish();
        AreValuesExpected = false;
        LocalisedTexts.Instance.ReplacePatches(_texts);
    }

    /// <summary>Without a document, the game keeps its own values.</summary>
    private static void Publish()
    {
        if (ConfigData is { } document)
        {
            _configVersion = $"-{document.ReadInt("ConfigMajorVersion", 0)}.{document.ReadInt("ConfigMinorVersion", 0)}";
            if (!IsForThisGame(document))
                return;
        }
        if (IsConfigDataReady)
        {
            ConfigDataReplaced.Raise();
            return;
        }
        IsConfigDataReady = true;
        ConfigDataReady.Raise();
    }

    private static bool IsForThisGame(JsonObject document)
    {
        int apiVersion = document.ReadInt("APIVersion", ClientApiVersion);
        if (apiVersion != ClientApiVersion)
        {
            Log.Warning($"{LogTag}OnApiVersionMismatch: client={ClientApiVersion}, data={apiVersion}");
            IsUpdateForced = apiVersion > ClientApiVersion;
            return false;
        }
        if (!ConfigAudience.IsNewEnoughFor(document))
        {
            Log.Warning(
                $"{LogTag}OnMinVersionViolation: version={Application.Version}, minVersion={document.TryGet("DesktopMinVersion") ?? -1}, build={BuildInfo.BuildNumber}, minBuild={document.TryGet("DesktopMinBuild") ?? -1}"
            );
            IsUpdateForced = true;
            return false;
        }
        return true;
    }
}
