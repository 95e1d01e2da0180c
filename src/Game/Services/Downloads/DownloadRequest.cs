using System.Globalization;
using System.Net;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Platform.Web;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>Where a file may come from.</summary>
public enum DownloadSource
{
    /// <summary>The kept file while it is fresh, or the released one if none was kept, else the server.</summary>
    KeptOrServer,

    /// <summary>The kept file while it is fresh, or the released one if none was kept.</summary>
    OnlyKept,

    /// <summary>The server. The file isn't kept.</summary>
    OnlyServer,

    /// <summary>The server. The file is kept for later requests.</summary>
    ServerWithKeeping,
}

public enum DownloadStatus
{
    NotDownloading,
    Downloading,
    Failed,
    Succeeded,

    /// <summary>The file has arrived, but the device can't keep it.</summary>
    Error,
}

/// <summary>
/// Downloads a file. A file that has arrived whole is kept, and used again for as long as the server allows.
/// </summary>
public abstract class DownloadRequest(string address) : Wait
{
    private string _requestUrl = address;
    private IEnumerator<Wait>? _steps;
    private UpdateForwarder? _updates;

    /// <summary>Raised in each frame in which the download runs.</summary>
    public event Action? Updated;

    /// <summary>
    /// Name of the file in which the download is kept. The game can be released with an asset of that name, as bytes, which counts until
    /// there is such a file.
    /// </summary>
    public string Name => KeptDownload.NameOf(_requestUrl);

    /// <summary>Gets the address and returns the one that is asked in its place.</summary>
    public Func<string, string>? OnParseUrl
    {
        get;
        init
        {
            field = value;
            _requestUrl = value?.Invoke(_requestUrl) ?? _requestUrl;
        }
    }

    public DownloadSource Source { get; init; }

    /// <summary>False: a kept file is used however old it is.</summary>
    public bool UsesCacheTimeout { get; init; } = true;

    /// <summary>How often the server is asked again when the file doesn't arrive.</summary>
    public int MaxRetries { get; init; } = 3;

    /// <summary>Not every server has such a file. One that says so isn't asked again.</summary>
    public bool MayBeMissing { get; init; }

    /// <summary>Form that is sent to the server. Without fields the file is only asked for.</summary>
    public IReadOnlyList<FormField> Form { get; init; } = [];

    /// <summary>JSON document that is sent in place of a form.</summary>
    public string PostData { get; init; } = "";

    /// <summary>Headers of each request to the server.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>How long the server may say nothing, in seconds. Below 0: as long as it likes.</summary>
    public float RequestTimeout { get; init; } = 2.5f;

    /// <summary>The log tells each step, for developers.</summary>
    public bool IsLogged { get; init; }

    public DownloadStatus Status { get; private set; }

    public override bool IsOver => Status > DownloadStatus.Downloading;

    /// <summary>0 to 1, for the attempt that runs.</summary>
    public float Progress => (_steps?.Current as WebCall)?.Progress ?? 0;

    /// <summary>Why there is no file that can be used. Null if there is one.</summary>
    public string? Error { get; private set; }

    /// <summary>What was last downloaded from this address is there, fresh or not.</summary>
    public bool HasLocalFile => KeptDownload.Read(_requestUrl) is not null;

    /// <summary>When the server has sent the kept file. Null if there is none.</summary>
    public DateTime? DownloadDate => KeptDownload.Read(_requestUrl)?.Date;

    /// <summary>The server wants the kept file to be used still.</summary>
    public bool IsCacheInDate => KeptDownload.Read(_requestUrl) is { IsFresh: true };

    /// <summary>The address with the form as its query, as people write it down.</summary>
    public string RequestUrlWithFormData =>
        SentForm.Count == 0
            ? _requestUrl
            : $"{_requestUrl}?{string.Join('&', SentForm.Select(static entry => $"{entry.Key}={entry.Value}"))}";

    protected abstract int LongestFile { get; }

    /// <summary>The form as the server gets it.</summary>
    protected virtual IReadOnlyList<FormField> SentForm => Form;

    /// <summary>There is a file that can be used.</summary>
    protected bool HasArrived => Status == DownloadStatus.Succeeded;

    /// <summary>What is sent in a field of the form.</summary>
    public string FindFormData(string key, string defaultValue) =>
        Form.Where(entry => entry.Key == key).Select(static entry => entry.Value).FirstOrDefault(defaultValue);

    /// <summary>Forgets how the download ended, so that it can be sent again. One that runs is broken off.</summary>
    internal void ClearDownload()
    {
        EndUpdates();
        _steps?.Dispose();
        (_steps, Status, Error) = (null, DownloadStatus.NotDownloading, null);
    }

    internal void Begin(Action onOver)
    {
        (_steps, Status) = (Run(), DownloadStatus.Downloading);
        _updates = new SceneObject($"Download [{Name}]").Add<UpdateForwarder>();
        _updates.OnUpdateFunction = () =>
        {
            Update();
            Updated.Raise();
            if (!IsOver)
                return;
            EndUpdates();
            onOver();
        };
    }

    /// <summary>Ends a download that hasn't begun. One that runs goes on, so that its file can be kept.</summary>
    internal void GiveUp()
    {
        if (Status == DownloadStatus.NotDownloading)
            (Status, Error) = (DownloadStatus.Failed, "Cancelled");
    }

    /// <summary>Prepares the request before anything else, over as many frames as that takes. Null: it is ready.</summary>
    protected virtual Wait? PreProcessRequest() => null;

    /// <summary>Examines a file before <see cref="TryRead"/> has to judge it, over as many frames as that takes. Null: no need to.</summary>
    protected virtual Wait? PostProcessResponse(byte[] file) => null;

    /// <summary>False when the file isn't of the kind that was asked for.</summary>
    protected abstract bool TryRead(byte[] file);

    /// <summary>Writes a line to the log, if developers want that.</summary>
    protected void Tell(string step)
    {
        if (IsLogged)
            Log.Info($"DownloadRequest: {step}");
    }

    private void EndUpdates()
    {
        if (_updates)
        {
            _updates.OnUpdateFunction = null;
            _updates.Object.Destroy();
        }
        _updates = null;
    }

    private void Update()
    {
        if (_steps!.Current is { IsOver: false })
            return;
        try
        {
            if (!_steps.MoveNext() && !IsOver)
                Status = Error is null ? DownloadStatus.Succeeded : DownloadStatus.Failed;
        }
        catch (Exception exception)
        {
            Log.Exception(exception, Name);
            (Status, Error) = (DownloadStatus.Failed, exception.Message);
        }
    }

    private IEnumerator<Wait> Run()
    {
        if (PreProcessRequest() is { } preparation)
            yield return preparation;
        Tell("Starting download...");
        var kept = Source is DownloadSource.KeptOrServer or DownloadSource.OnlyKept ? KeptDownload.Find(_requestUrl) : null;
        if (kept is not null)
        {
            Tell("Downloading local file.");
            if (kept.IsFresh || !UsesCacheTimeout)
            {
                if (PostProcessResponse(kept.File) is { } examination)
                    yield return examination;
                if (TryRead(kept.File))
                    yield break;
            }
            else
            {
                Tell("Locally cached copy was out of date. Downloading remotely");
            }
        }
        if (Source == DownloadSource.OnlyKept)
        {
            Error = "Unable to download local file.";
            Tell(Error);
            yield break;
        }
        Tell(
            Source == DownloadSource.KeptOrServer && kept is null
                ? $"No local copy of asset [{Name}] exists. Starting download from [{_requestUrl}]"
                : $"Forcing new download from [{_requestUrl}]"
        );
        foreach (var wait in AskServer())
            yield return wait;
    }

    /// <summary>Asks until the file arrives, and keeps it if it is to be kept.</summary>
    private IEnumerable<Wait> AskServer()
    {
        for (int attempt = 0; attempt <= MaxRetries; attempt++)
        {
            if (attempt > 0)
                Tell("Retrying download...");
            using var call = NewCall()
                .With(Headers)
                .Within(RequestTimeout < 0 ? Timeout.InfiniteTimeSpan : TimeSpan.FromSeconds(RequestTimeout), LongestFile)
                .Send();
            Tell($"Request sent [{_requestUrl}]");
            yield return call;
            Error = FindProblem(call);
            if (Error is null && PostProcessResponse(call.Bytes) is { } examination)
                yield return examination;
            if (Error is null && !TryRead(call.Bytes))
                Tell(Error = "Download has failed external verification.");
            if (Error is not null && MayBeMissing && call.Status == (int)HttpStatusCode.NotFound)
                break;
            if (Error is not null)
                continue;
            if (Source == DownloadSource.OnlyServer)
                break;
            Tell($"Download complete. Writing download to file [{KeptDownload.PathOf(_requestUrl)}]");
            if (!KeptDownload.Write(_requestUrl, call))
            {
                (Status, Error) = (DownloadStatus.Error, $"Failed to write download [{Name}] to file!");
                Log.Error(Error);
            }
            break;
        }
        if (Error is not null)
            Tell($"Request failed [{Error}]");
    }

    private WebCall NewCall() =>
        SentForm.Count > 0 ? WebCall.PostForm(_requestUrl, SentForm.Select(static field => KeyValuePair.Create(field.Key, field.Value)))
        : PostData.Length > 0 ? WebCall.PostJson(_requestUrl, PostData)
        : WebCall.Get(_requestUrl);

    /// <summary>Why a whole file hasn't arrived. Null if it has.</summary>
    private string? FindProblem(WebCall call)
    {
        if (call.HasTimedOut)
        {
            Tell(string.Create(CultureInfo.InvariantCulture, $"Timed out after [{RequestTimeout}] seconds."));
            return "Download request timed out";
        }
        if (call.Error is { } error)
        {
            Tell($"Error [{error}]");
            return error;
        }
        Tell($"Download complete. Response code [{call.Status}]");
        if (call.Status != (int)HttpStatusCode.PartialContent)
            return null;
        const string partial = "Download had response code 206 ( partial content )";
        Tell(partial);
        return partial;
    }
}
