using System.Diagnostics;
using System.Net;
using System.Text;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Web;

/// <summary>
/// One request to a web server. It runs beside the game; its owner looks at it once per frame, or a routine waits for it.
/// Disposing it gives it up.
/// </summary>
public sealed class WebCall : Wait, IDisposable
{
    /// <summary>Half of the progress is reached with this many bytes of an answer that doesn't tell its length.</summary>
    private const float TypicalBytes = 1 << 16;

    /// <summary>Most characters of a server's reason that are shown: a server can say what it likes.</summary>
    private const int LongestReason = 80;

    /// <summary>Headers alone are asked for by those who want to know something at once.</summary>
    private static readonly TimeSpan PatienceForHeaders = TimeSpan.FromSeconds(10);

    /// <summary>Ends even a call whose server never stops sending a little.</summary>
    private static readonly TimeSpan LongestCall = TimeSpan.FromMinutes(1);

    /// <summary>
    /// The client for all calls, which have limits of their own. It follows no redirects: what the player's game tells one server isn't for
    /// another, and a text that is sent on arrives empty.
    /// </summary>
    private static readonly HttpClient Client = new(
        new SocketsHttpHandler
        {
            AutomaticDecompression = DecompressionMethods.All,
            PooledConnectionLifetime = TimeSpan.FromMinutes(5),
            AllowAutoRedirect = false,
            UseCookies = false,
            Proxy = new OutsideProxy(),
        }
    )
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private readonly HttpRequestMessage _message;
    private readonly CancellationTokenSource _cancellation = new();
    private readonly Dictionary<string, string> _responseHeaders = new(StringComparer.OrdinalIgnoreCase);
    private TimeSpan _patience = TimeSpan.FromSeconds(20);
    private int _longestAnswer = 8 << 20;
    private bool _endsAfterHeaders;
    private Task? _task;
    private volatile float _progress;

    private WebCall(HttpMethod method, string address, HttpContent? content = null)
    {
        _message = new HttpRequestMessage(method, Uri.TryCreate(address, UriKind.Absolute, out var uri) ? uri : null) { Content = content };
    }

    /// <summary>True when there is an answer or an error.</summary>
    public override bool IsOver => _task is { IsCompleted: true };

    /// <summary>0 to 1; it moves whenever data arrives.</summary>
    public float Progress => _progress;

    /// <summary>What went wrong; null as long as nothing did. A status of 300 and more is an error, too.</summary>
    public string? Error { get; private set; }

    /// <summary>The server has said nothing for too long.</summary>
    public bool HasTimedOut { get; private set; }

    /// <summary>The server's status, such as 200; 0 when no server answered.</summary>
    public int Status { get; private set; }

    /// <summary>Headers of the answer. Upper and lower case don't matter in their names.</summary>
    public IReadOnlyDictionary<string, string> ResponseHeaders => _responseHeaders;

    public byte[] Bytes { get; private set; } = [];

    public string Text => new StreamReader(new MemoryStream(Bytes), Encoding.UTF8).ReadToEnd();

    public static WebCall Get(string address) => new(HttpMethod.Get, address);

    /// <summary>Asks for a page of which only the status and the headers matter, and hangs up before the rest arrives.</summary>
    public static WebCall GetHeaders(string address) =>
        new(HttpMethod.Get, address) { _endsAfterHeaders = true, _patience = PatienceForHeaders };

    public static WebCall PostJson(string address, string json) =>
        new(HttpMethod.Post, address, new StringContent(json, Encoding.UTF8, "application/json"));

    /// <summary>Sends fields as a browser sends a filled-in form.</summary>
    public static WebCall PostForm(string address, IEnumerable<KeyValuePair<string, string>> fields) =>
        new(HttpMethod.Post, address, new FormUrlEncodedContent(fields));

    /// <param name="patience">How long the server may say nothing at all.</param>
    /// <param name="longestAnswer">Most bytes of an answer, unpacked.</param>
    public WebCall Within(TimeSpan patience, int longestAnswer)
    {
        (_patience, _longestAnswer) = (patience, longestAnswer);
        return this;
    }

    /// <summary>Tells the server something beside the address, such as which languages the player reads.</summary>
    public WebCall With(IEnumerable<KeyValuePair<string, string>> headers)
    {
        foreach (var (name, value) in headers)
            _message.Headers.TryAddWithoutValidation(name, value);
        return this;
    }

    public WebCall Send()
    {
        _task ??= Task.Run(Run);
        return this;
    }

    public void Dispose() => _cancellation.Cancel();

    private async Task Run()
    {
        try
        {
            await Fetch();
        }
        catch (OperationCanceledException)
        {
            (HasTimedOut, Error) = (true, "No answer in time");
        }
        catch (Exception exception)
        {
            Error = exception.Message;
        }
        finally
        {
            _progress = 1;
            _message.Dispose();
        }
    }

    private async Task Fetch()
    {
        // Somebody could read and change plain text on its way, so only this machine may be called without encryption.
        if (_message.RequestUri is { IsLoopback: false } uri && uri.Scheme != Uri.UriSchemeHttps)
            throw new NotSupportedException($"{uri.Scheme} isn't safe, only https is");
        _cancellation.CancelAfter(_patience);
        using var response = await Client.SendAsync(_message, HttpCompletionOption.ResponseHeadersRead, _cancellation.Token);
        foreach (var (name, values) in response.Headers.Concat(response.Content.Headers))
            _responseHeaders[name] = string.Join(", ", values);
        if (!_endsAfterHeaders)
            Bytes = await ReadBody(response.Content);
        Status = (int)response.StatusCode;
        if (Status >= (int)HttpStatusCode.Ambiguous)
            Error = string.Concat($"{Status} {response.ReasonPhrase}".Take(LongestReason));
    }

    private async Task<byte[]> ReadBody(HttpContent content)
    {
        using var stream = await content.ReadAsStreamAsync(_cancellation.Token);
        using var body = new MemoryStream();
        byte[] part = new byte[1 << 14];
        var watch = Stopwatch.StartNew();
        for (int count; (count = await stream.ReadAsync(part, _cancellation.Token)) > 0; )
        {
            body.Write(part, 0, count);
            if (body.Length > _longestAnswer)
                throw new InvalidDataException("The answer is too long");
            if (watch.Elapsed < LongestCall)
                _cancellation.CancelAfter(_patience);
            _progress = content.Headers.ContentLength is > 0 and var length
                ? body.Length / (float)length
                : body.Length / (body.Length + TypicalBytes);
        }
        return body.ToArray();
    }
}
