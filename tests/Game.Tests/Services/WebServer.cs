using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Services;

/// <summary>A small web server with the files that a test gives it. It remembers all requests.</summary>
internal sealed class WebServer : IDisposable
{
    private readonly HttpListener _listener = new();
    private readonly Dictionary<string, byte[]> _pictures = [];

    public WebServer()
    {
        using (var probe = new TcpListener(IPAddress.Loopback, 0))
        {
            probe.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}/";
        }
        _listener.Prefixes.Add(Address);
        _listener.Start();
        _ = Serve();
    }

    public string Address { get; }

    /// <summary>Texts by their paths, such as "balancing.json".</summary>
    public Dictionary<string, string> Files { get; } = [];

    /// <summary>How long the game may use a file without asking again, in seconds.</summary>
    public int MaxAge { get; set; }

    /// <summary>How long ago the files were sent, by the server's clock.</summary>
    public TimeSpan Age { get; set; }

    public int StatusOfPosts { get; set; } = 200;

    /// <summary>A request for such a path, and all that come after it, wait as long as this stays so.</summary>
    public Predicate<string> IsHeldUp { get; set; } = static _ => false;

    /// <summary>The path of each request, and what was sent with it.</summary>
    public List<(string Path, string Body)> Requests { get; } = [];

    /// <summary>Adds the beginning of a PNG file, which tells the size of its picture.</summary>
    public void AddPicture(string path, int width, int height) =>
        _pictures[path] = Convert.FromHexString($"89504E470D0A1A0A0000000D49484452{width:X8}{height:X8}08");

    public void Dispose() => _listener.Close();

    private async Task Serve()
    {
        while (_listener.IsListening)
            try
            {
                await Answer(await _listener.GetContextAsync());
            }
            catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException)
            {
                // The server was closed because the test is over.
            }
    }

    private async Task Answer(HttpListenerContext call)
    {
        string path = call.Request.Url!.AbsolutePath.TrimStart('/');
        string body = await new StreamReader(call.Request.InputStream).ReadToEndAsync();
        lock (Requests)
            Requests.Add((path, body));
        while (IsHeldUp(path))
            await Task.Delay(10);
        byte[]? file = Files.TryGetValue(path, out string? text) ? Encoding.UTF8.GetBytes(text) : _pictures.GetValueOrDefault(path);
        call.Response.StatusCode =
            call.Request.HttpMethod == "POST" ? StatusOfPosts
            : file is not null ? 200
            : 404;
        call.Response.Headers["Date"] = (DeviceClock.UtcNow - Age).ToString("r", CultureInfo.InvariantCulture);
        call.Response.Headers["Cache-Control"] = $"max-age={MaxAge}";
        call.Response.Close(file ?? [], willBlock: false);
    }
}
