using System.Net;

namespace Quennarvolt.Platform.Web;

/// <summary>The proxy of the player's system, for all but this machine: what is sent to that mustn't leave it.</summary>
internal sealed class OutsideProxy : IWebProxy
{
    public ICredentials? Credentials { get; set; }

    public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
}
