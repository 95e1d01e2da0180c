using System.Net;
using System.Net.Http.Headers;
using Quennarvolt.Platform.Diagnostics;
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

    private IEnumerator<WebCall>? _steps;
    private bool _isOver;

    /// <summary>Of the file that keeps what arrives.</summary>
    public string Name { get; } = KeptDownload.NameOf(address);

    /// <summary>False: what was kept will do, whatever its age.</summary>
    public bool AsksServer { get; init; } = true;

    /// <summary>What the server gets to read; without any it is only asked.</summary>
    public IReadOnlyDictionary<string, string>? Form { get; init; }

    public override bool IsOver => _isOver;

    /// <summary>Why the server's answer can't be used, if it was asked.</summary>
    public string? Error { get; private set; }

    protected abstract int LongestFile { get; }

    /// <summary>What stands for a file that the server hasn't got.</summary>
    protected virtual byte[] Missing => [];

    /// <summary>One step in each frame, until it is over.</summary>
    internal void Update()
    {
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
        var kept = KeptDownload.Read(address);
        bool isRead = false;
        if (AsksServer && kept is not { IsFresh: true })
            for (int attempt = 0; attempt <= MaxRetries; attempt++)
            {
                using var call = (Form is { } form ? WebCall.PostForm(address, form) : WebCall.Get(address)).Within(Patience, LongestFile).Send();
                yield return call;
                isRead = TryTake(call);
                if (isRead || call.Status == (int)HttpStatusCode.NotFound)
                    break;
            }
        if (!isRead && kept is not null)
            TryRead(kept.File);
    }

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
