using System.Collections;
using System.Net;
using System.Net.Http.Headers;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Platform.Web;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>
/// A JSON document from the web. Whatever arrives whole is kept: it is used again for as long as the server wants it to be,
/// and whenever there is nothing newer to be had.
/// </summary>
public sealed class DownloadRequest(string address) : Wait
{
    private const int MaxRetries = 3;

    /// <summary>Several times as long as all texts of the game. A document takes far more memory than its text.</summary>
    private const int LongestDocument = 1 << 20;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2.5);

    private bool _isOver;

    /// <summary>False: what was kept will do, whatever its age.</summary>
    public bool AsksServer { get; init; } = true;

    public override bool IsOver => _isOver;

    /// <summary>Empty if the server has no such document; none if it didn't say so and nothing was kept.</summary>
    public JsonObject? Document { get; private set; }

    /// <summary>Why the server's answer can't be used, if it was asked.</summary>
    public string? Error { get; private set; }

    /// <summary>By the queue.</summary>
    internal IEnumerator Run()
    {
        var kept = KeptDownload.Read(address);
        if (AsksServer && kept is not { IsFresh: true })
            yield return AskServer();
        Document ??= Read(kept?.Text);
        _isOver = true;
    }

    private IEnumerator AskServer()
    {
        for (int attempt = 0; attempt <= MaxRetries && Document is null; attempt++)
        {
            using var call = WebCall.Get(address).Within(Patience, LongestDocument).Send();
            yield return call;
            string? text = call.Status == (int)HttpStatusCode.NotFound ? "{}" : call.Text;
            Document = call.Status is (int)HttpStatusCode.OK or (int)HttpStatusCode.NotFound ? Read(text) : null;
            if (Document is null)
                Error = call.Error ?? $"Status {call.Status}, and no document";
            else
                KeptDownload.Write(address, text, FreshTimeOf(call));
        }
    }

    private static JsonObject? Read(string? text)
    {
        if (text is null || !text.TrimStart().StartsWith('{'))
            return null;
        try
        {
            return JsonMapperLite.ToObject(text) as JsonObject ?? [];
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static TimeSpan FreshTimeOf(WebCall answer) =>
        CacheControlHeaderValue.TryParse(answer.ResponseHeaders.GetValueOrDefault("cache-control"), out var control)
        && control is { NoCache: false, NoStore: false, MaxAge: { } maxAge }
            ? maxAge
            : TimeSpan.Zero;
}
