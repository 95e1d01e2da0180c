using System.Globalization;
using System.Text;

namespace Quennarvolt.Game.App.Online;

/// <summary>Puts an address together part by part, and refuses parts in a wrong order.</summary>
public sealed class UrlBuilder
{
    private readonly StringBuilder _url = new();
    private Part _lastPart;

    public UrlBuilder() { }

    /// <summary>Begins with a whole address, to which parts can be added.</summary>
    public UrlBuilder(string url)
    {
        _url.Append(url);
        _lastPart = GetLastPart(url);
    }

    private enum Part
    {
        Null,
        Scheme,
        Auth,
        Path,
        Query,
    }

    /// <param name="address">The publisher's address. It may end in a slash, and what follows a question mark stays at the end.</param>
    /// <param name="parts">Each is added one level deeper, and may contain any character.</param>
    public static string Below(string address, params IEnumerable<string> parts)
    {
        string[] pathAndQuery = address.Split('?', 2);
        var url = new UrlBuilder(pathAndQuery[0].TrimEnd('/'));
        foreach (string part in parts)
            url.AppendPath(Uri.EscapeDataString(part));
        pathAndQuery[0] = $"{url}";
        return string.Join('?', pathAndQuery);
    }

    public UrlBuilder AppendScheme(string scheme) => Append(Part.Scheme, $"{scheme}:", Part.Null);

    /// <param name="port">Null: the usual port.</param>
    public UrlBuilder AppendAuthority(string host, string user = "", int? port = null) =>
        Append(
            Part.Auth,
            string.Create(CultureInfo.InvariantCulture, $"//{(user.Length > 0 ? $"{user}@" : "")}{host}{(port is { } number ? $":{number}" : "")}"),
            Part.Scheme
        );

    /// <param name="path">The path as it stands in the address.</param>
    public UrlBuilder AppendPath(string path) => Append(Part.Path, path.StartsWith('/') ? path : $"/{path}", Part.Scheme, Part.Auth, Part.Path);

    /// <summary>Both texts may contain any character.</summary>
    public UrlBuilder AppendQuery(string key, string value) =>
        Append(Part.Query, $"{(_lastPart == Part.Query ? '&' : '?')}{Uri.EscapeDataString(key)}={Uri.EscapeDataString(value)}", Part.Path, Part.Query);

    public override string ToString() => $"{_url}";

    private static Part GetLastPart(string url)
    {
        if (url.Contains('?'))
            return Part.Query;
        int slash = url.LastIndexOf('/');
        return slash switch
        {
            < 0 => url.Contains(':') ? Part.Scheme : Part.Null,
            < 2 => throw new ArgumentException($"Invalid slash placement: {slash}", nameof(url)),
            _ => url[slash - 1] == '/' ? Part.Auth : Part.Path,
        };
    }

    private UrlBuilder Append(Part part, string text, params ReadOnlySpan<Part> after)
    {
        if (!after.Contains(_lastPart))
            throw new InvalidOperationException($"Invalid call. _lastPart = {_lastPart}");
        _url.Append(text);
        _lastPart = part;
        return this;
    }
}
