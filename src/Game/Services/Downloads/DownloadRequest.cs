using System.Net;
using System.Net.Http.Headers;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Platform.Web;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>Where a file may come from.</summary>
public enum DownloadSource
{
    /// <summary>The kept file while it is fresh, else the server.</summary>
    KeptOrServer,

    /// <summary>The kept file, however old it is.</summary>
    OnlyKept,

    /// <summary>The server. The file isn't kept.</summary>
    OnlyServer,

    /// <summary>The server. The file is kept for later requests.</summary>
    ServerWithKeeping,
}

/// <summary>
/// Downloads a file. A file that has arrived whole is kept, and used again for as long as the server allows.
/// </summary>
public abstract class DownloadRequest(string address) : Wait
{
    private const int MaxRetries = 3;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2.5);

    private IEnumerator<WebCall>? _steps;
    private bool _isOver;

    /// <summary>Name of the file in which the download is kept.</summary>
    public string Name { get; } = KeptDownload.NameOf(address);

    public DownloadSource Source { get; init; }

    /// <summary>Form that is sent to the server. Without fields the file is only asked for.</summary>
    public IReadOnlyList<FormField> Form { get; init; } = [];

    /// <summary>JSON document that is sent in place of a form.</summary>
    public string PostData { get; init; } = "";

    /// <summary>Headers of each request to the server.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>The log tells each step, for developers.</summary>
    public bool IsLogged { get; init; }

    public override bool IsOver => _isOver;

    /// <summary>0 to 1, for the attempt that runs.</summary>
    public float Progress => _steps?.Current?.Progress ?? 0;

    /// <summary>Why there is no file that can be used. Null if there is one.</summary>
    public string? Error { get; private set; }

    protected abstract int LongestFile { get; }

    /// <summary>Ends the download, because nobody needs it any more.</summary>
    internal void GiveUp()
    {
        Error = "Cancelled";
        _isOver = true;
        _steps?.Dispose();
    }

    /// <summary>Called in each frame until the download is over.</summary>
    internal void Update()
    {
        if (_isOver)
            return;
        _steps ??= Run();
        if (_steps.Current is { IsOver: false })
            return;
        try
        {
            _isOver = !_steps.MoveNext();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, Name);
            _isOver = true;
        }
    }

    /// <summary>False when the file isn't of the kind that was asked for.</summary>
    protected abstract bool TryRead(byte[] file);

    private IEnumerator<WebCall> Run()
    {
        if (Source is DownloadSource.KeptOrServer or DownloadSource.OnlyKept && KeptDownload.Read(address) is { } kept && (kept.IsFresh || Source == DownloadSource.OnlyKept))
        {
            Tell("Downloading local file.");
            if (TryRead(kept.File))
                yield break;
        }
        if (Source == DownloadSource.OnlyKept)
        {
            Fail("Unable to download local file.");
            yield break;
        }
        for (int attempt = 0; attempt <= MaxRetries; attempt++)
        {
            Tell(attempt == 0 ? $"Starting download from [{address}]" : "Retrying download...");
            using var call = NewCall().With(Headers).Within(Patience, LongestFile).Send();
            yield return call;
            if (!TryTake(call))
                continue;
            if (Source != DownloadSource.OnlyServer && !KeptDownload.Write(address, call.Bytes, FreshTimeOf(call)))
                Fail($"Failed to write download [{Name}] to file!");
            yield break;
        }
    }

    private WebCall NewCall() =>
        Form.Count > 0 ? WebCall.PostForm(address, Form.Select(static field => KeyValuePair.Create(field.Key, field.Value)))
        : PostData.Length > 0 ? WebCall.PostJson(address, PostData)
        : WebCall.Get(address);

    private bool TryTake(WebCall call)
    {
        if (call.Status != (int)HttpStatusCode.OK || !TryRead(call.Bytes))
        {
            Fail(call.Error ?? $"Status {call.Status}, and nothing that can be used");
            return false;
        }
        Error = null;
        Tell($"Download complete. Response code [{call.Status}]");
        return true;
    }

    private void Fail(string error)
    {
        Error = error;
        Tell($"Request failed [{error}]");
    }

    private void Tell(string step)
    {
        if (IsLogged)
            Log.Info($"DownloadRequest: {step}");
    }

    /// <summary>
    /// How long the file stays fresh: for ever if the server has no rules for that. If its rules contradict each other,
    /// the last one counts.
    /// </summary>
    private static TimeSpan FreshTimeOf(WebCall answer)
    {
        if (answer.ResponseHeaders.GetValueOrDefault("cache-control") is not { } rules)
            return TimeSpan.MaxValue;
        string last = rules.Split(',').LastOrDefault(static rule => rule.Contains("max-age") || rule.Contains("no-cache") || rule.Contains("no-store")) ?? "";
        return CacheControlHeaderValue.TryParse(last, out var control) ? control?.MaxAge ?? TimeSpan.Zero : TimeSpan.Zero;
    }
}
