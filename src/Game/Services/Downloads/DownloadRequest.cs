using System.Net;
using System.Net.Http.Headers;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Platform.Web;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>Where a file may come from.</summary>
public enum DownloadSource
{
    /// <summary>What was kept, for as long as it is fresh, or whenever the server has nothing better.</summary>
    KeptOrServer,

    /// <summary>Whatever its age.</summary>
    OnlyKept,

    /// <summary>Nothing is kept of it.</summary>
    OnlyServer,

    /// <summary>It is kept for others.</summary>
    ServerWithKeeping,
}

/// <summary>
/// A file from the web. Whatever arrives whole is kept: it is used again for as long as the server wants it to be, and whenever
/// there is nothing newer to be had.
/// </summary>
public abstract class DownloadRequest(string address) : Wait
{
    private const int MaxRetries = 3;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2.5);

    private IEnumerator<WebCall>? _steps;
    private bool _isOver;

    /// <summary>Of the file that keeps what arrives.</summary>
    public string Name { get; } = KeptDownload.NameOf(address);

    public DownloadSource Source { get; init; }

    /// <summary>What the server gets to read; without any it is only asked.</summary>
    public IReadOnlyList<FormField> Form { get; init; } = [];

    /// <summary>A JSON document that the server gets to read in place of a form.</summary>
    public string PostData { get; init; } = "";

    /// <summary>They go with each request to the server.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    public override bool IsOver => _isOver;

    /// <summary>Why the server's answer can't be used, if it was asked.</summary>
    public string? Error { get; private set; }

    protected abstract int LongestFile { get; }

    /// <summary>What stands for a file that the server hasn't got.</summary>
    protected virtual byte[] Missing => [];

    /// <summary>Nobody needs it any more.</summary>
    internal void GiveUp()
    {
        Error = "Cancelled";
        _isOver = true;
        _steps?.Dispose();
    }

    /// <summary>One step in each frame, until it is over.</summary>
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

    /// <summary>False when it is no such file as was asked for.</summary>
    protected abstract bool TryRead(byte[] file);

    private IEnumerator<WebCall> Run()
    {
        var kept = Source is DownloadSource.KeptOrServer or DownloadSource.OnlyKept ? KeptDownload.Read(address) : null;
        bool isRead = false;
        if (Source != DownloadSource.OnlyKept && kept is not { IsFresh: true })
            for (int attempt = 0; attempt <= MaxRetries; attempt++)
            {
                using var call = NewCall().With(Headers).Within(Patience, LongestFile).Send();
                yield return call;
                isRead = TryTake(call);
                if (isRead || call.Status == (int)HttpStatusCode.NotFound)
                    break;
            }
        if (!isRead && kept is not null)
            TryRead(kept.File);
    }

    private WebCall NewCall() =>
        Form.Count > 0 ? WebCall.PostForm(address, Form.Select(static field => KeyValuePair.Create(field.Key, field.Value)))
        : PostData.Length > 0 ? WebCall.PostJson(address, PostData)
        : WebCall.Get(address);

    private bool TryTake(WebCall call)
    {
        byte[] file = call.Status == (int)HttpStatusCode.NotFound ? Missing : call.Bytes;
        if (call.Status is not ((int)HttpStatusCode.OK or (int)HttpStatusCode.NotFound) || !TryRead(file))
        {
            Error = call.Error ?? $"Status {call.Status}, and nothing that can be used";
            return false;
        }
        if (Source != DownloadSource.OnlyServer)
            KeptDownload.Write(address, file, FreshTimeOf(call));
        return true;
    }

    /// <summary>For good, if the server says nothing of it.</summary>
    private static TimeSpan FreshTimeOf(WebCall answer) =>
        answer.ResponseHeaders.GetValueOrDefault("cache-control") is not { } rules ? TimeSpan.MaxValue
        : CacheControlHeaderValue.TryParse(rules, out var control) && control is { NoCache: false, NoStore: false, MaxAge: { } maxAge } ? maxAge
        : TimeSpan.Zero;
}
