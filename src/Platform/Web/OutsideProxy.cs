using System.Net;

namespace Quennarvolt.Platform.Web;

/// <summary>The proxy of the player's system, except for requests to this machine: those mustn't leave it.</summary>
internal sealed class OutsideProxy : IWebProxy
{
    public ICredentials? Credentials { get; set; }

    public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
}
