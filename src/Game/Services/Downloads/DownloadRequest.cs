using System.Collections;
using System.Net;
using System.Net.Http.Headers;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Platform.Web;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>
/// A file from the web. Whatever arrives whole is kept: it is used again for as long as the server wants it to be, and whenever
/// there is nothing newer to be had.
/// </summary>
public abstract class DownloadRequest(string address) : Wait
{
    private const int MaxRetries = 3;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2.5);

    private bool _isOver;

    /// <summary>False: what was kept will do, whatever its age.</summary>
    public bool AsksServer { get; init; } = true;

    public override bool IsOver => _isOver;

    /// <summary>Why the server's answer can't be used, if it was asked.</summary>
    public string? Error { get; private set; }

    protected abstract int LongestFile { get; }

    /// <summary>What stands for a file that the server hasn't got.</summary>
    protected virtual byte[] Missing => [];

    internal IEnumerator Run()
    {
        var kept = KeptDownload.Read(address);
        bool isRead = false;
        if (AsksServer && kept is not { IsFresh: true })
            for (int attempt = 0; attempt <= MaxRetries; attempt++)
            {
                using var call = WebCall.Get(address).Within(Patience, LongestFile).Send();
                yield return call;
                isRead = TryTake(call);
                if (isRead || call.Status == (int)HttpStatusCode.NotFound)
                    break;
            }
        if (!isRead && kept is not null)
            TryRead(kept.File);
    }

    /// <summary>Whatever has become of it.</summary>
    internal void End() => _isOver = true;

    /// <summary>False when it is no such file as was asked for.</summary>
    protected abstract bool TryRead(byte[] file);

    private bool TryTake(WebCall call)
    {
        byte[] file = call.Status == (int)HttpStatusCode.NotFound ? Missing : call.Bytes;
        if (call.Status is not ((int)HttpStatusCode.OK or (int)HttpStatusCode.NotFound) || !TryRead(file))
        {
            Error = call.Error ?? $"Status {call.Status}, and nothing that can be used";
            return false;
        }
        KeptDownload.Write(address, file, FreshTimeOf(call));
        return true;
    }

    private static TimeSpan FreshTimeOf(WebCall answer) =>
        CacheControlHeaderValue.TryParse(answer.ResponseHeaders.GetValueOrDefault("cache-control"), out var control)
        && control is { NoCache: false, NoStore: false, MaxAge: { } maxAge }
            ? maxAge
            : TimeSpan.Zero;
}
