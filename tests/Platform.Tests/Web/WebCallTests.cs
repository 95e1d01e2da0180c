/*
 * Checks WebCall against servers on this machine: bodies and headers, errors, progress, giving up,
 * proxies and certificates. Each test gets an HttpListener on a free port. Send does not wait for
 * the answer, so a test sends first, then takes the call from the server and answers it by hand.
 * OddServer and a bare TcpListener stand in where the answer comes from elsewhere. WaitForEnd has
 * to come before Status, Error and Text are compared.
 */
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Quennarvolt.Platform.Web;

namespace Quennarvolt.Platform.Tests.Web;

public sealed class WebCallTests : IDisposable
{
    private readonly HttpListener _server = new();
    private readonly string _address;

    public WebCallTests()
    {
        // Port 0 lets the system pick a free one. HttpListener needs a fixed number in its prefix,
        // so the probe finds one and is closed before the server takes it over.
        using (var probe = new TcpListener(IPAddress.Loopback, 0))
        {
            probe.Start();
            _address = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}/";
        }
        _server.Prefixes.Add(_address);
        _server.Start();
    }

    public void Dispose() => _server.Close();

    [Fact]
    public async Task Each_kind_of_request_brings_its_body_and_the_answer_back()
    {
        (WebCall Request, string Expected)[] cases =
        [
            (WebCall.Get(_address + "a?b=c").With([new("Accept-Language", "pl")]), "GET /a?b=c | pl"),
            (WebCall.PostJson(_address, "{\"ü\":1}"), "POST / application/json; charset=utf-8| {\"ü\":1}"),
        ];
        foreach (var (request, expected) in cases)
        {
            request.Send();
            var call = await _server.GetContextAsync();
            string body = await new StreamReader(call.Request.InputStream).ReadToEndAsync();
            call.Response.Headers["cache-control"] = "max-age=600";
            // Disposing the writer sends the text and closes the answer; without that the request
            // would not come to its end.
            await using (var answer = new StreamWriter(call.Response.OutputStream))
                await answer.WriteAsync(
                    $"{call.Request.HttpMethod} {call.Request.RawUrl} {call.Request.ContentType}| {body}{call.Request.Headers["Accept-Language"]}"
                );

            WaitForEnd(request);
            // A GET has no content type, so its text has nothing between the path and the bar:
            // "GET /a?b=c | pl".
            Assert.Equal((null, 200, expected), (request.Error, request.Status, request.Text));
            // Asked for in another case than it was sent, as the case of header names has no
            // meaning. HttpListener adds the date by itself.
            Assert.Equal("max-age=600", request.ResponseHeaders["CACHE-CONTROL"]);
            Assert.True(request.ResponseHeaders.ContainsKey("DATE"));
        }
    }

    [Fact]
    public async Task Failures_end_the_request_with_an_error()
    {
        var missing = WebCall.Get(_address).Send();
        var call = await _server.GetContextAsync();
        call.Response.StatusCode = 404;
        call.Response.Close();
        WaitForEnd(missing);
        // An answer with a failing status keeps its number, and the error names it too.
        Assert.Equal((404, "404 Not Found"), (missing.Status, missing.Error));

        // None of these brings an answer, so the status stays 0: a port where nothing listens,
        // texts that are no address, schemes other than http, and a host from a range reserved for
        // documentation.
        foreach (
            string address in (string[])
                ["http://127.0.0.1:1/", "no address", "", "ftp://127.0.0.1/x", "http://192.0.2.1/", "file:///etc/hostname"]
        )
        {
            var request = WebCall.Get(address).Send();
            WaitForEnd(request);
            Assert.Equal(0, request.Status);
            Assert.NotNull(request.Error);
        }
    }

    [Fact]
    public async Task Progress_moves_while_data_arrives_and_a_request_can_be_given_up()
    {
        using var request = WebCall.Get(_address).Send();
        var call = await _server.GetContextAsync();
        // A chunked answer does not tell its length, so progress cannot be a share of the whole,
        // yet it must rise with each block.
        call.Response.SendChunked = true;
        float last = request.Progress;
        for (int i = 0; i < 3; i++)
        {
            await call.Response.OutputStream.WriteAsync(new byte[5000]);
            await call.Response.OutputStream.FlushAsync();
            while (request.Progress <= last)
                await Task.Delay(1);
            last = request.Progress;
        }
        Assert.False(request.IsOver);
        // The server never ends its answer, so only this can end the request, and it must count as
        // failed. The using disposes it once more at the end.
        request.Dispose();
        WaitForEnd(request);
        Assert.NotNull(request.Error);
    }

    [Fact]
    public void Only_what_leaves_the_machine_goes_through_the_proxy()
    {
        // The default proxy holds for the whole process, so it is put back even if an assertion
        // fails.
        var proxy = HttpClient.DefaultProxy;
        using var pretender = new OddServer("HTTP/1.1 502 Bad Gateway\r\nContent-Length: 0", []);
        using var server = new OddServer("HTTP/1.1 204 No Content", []);
        HttpClient.DefaultProxy = new WebProxy(pretender.Address);
        try
        {
            var inside = WebCall.Get(server.Address).Send();
            WaitForEnd(inside);
            // No request at the pretender shows that the call to this machine went straight to its
            // server.
            Assert.Equal((204, 0), (inside.Status, pretender.Requests));
            var outside = WebCall.Get("https://quennarvolt.invalid/").Send();
            WaitForEnd(outside);
            // The name cannot be resolved, but the proxy is asked first and so counts one request.
            Assert.Equal(1, pretender.Requests);
        }
        finally
        {
            HttpClient.DefaultProxy = proxy;
        }
    }

    [Fact]
    public async Task Nobody_can_pretend_to_be_the_server()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        using var key = RSA.Create();
        using var certificate = new CertificateRequest(
            "CN=127.0.0.1",
            key,
            HashAlgorithmName.SHA256,
            RSASignaturePadding.Pkcs1
        ).CreateSelfSigned(DateTimeOffset.Now.AddDays(-1), DateTimeOffset.Now.AddDays(1));
        // Name and dates of the certificate fit, but it is signed only by itself, so the client
        // has to refuse it.
        var request = WebCall.Get($"https://127.0.0.1:{((IPEndPoint)server.LocalEndpoint).Port}/").Send();
        // The client may hang up during the handshake or just after it. Reading one byte makes the
        // second case fail here as well.
        using (var client = await server.AcceptTcpClientAsync())
        await using (var secured = new SslStream(client.GetStream()))
            await Assert.ThrowsAnyAsync<Exception>(async () =>
            {
                await secured.AuthenticateAsServerAsync(certificate);
                await secured.ReadExactlyAsync(new byte[1]);
            });
        WaitForEnd(request);
        Assert.NotNull(request.Error);
    }

    /// <summary>
    /// Waits until a request is over, whether it went well or not, and checks that its progress
    /// then stands at 1, even after a failure.
    /// </summary>
    private static void WaitForEnd(WebCall request)
    {
        RealTime.WaitFor(() => request.IsOver);
        Assert.Equal(1, request.Progress);
    }
}
