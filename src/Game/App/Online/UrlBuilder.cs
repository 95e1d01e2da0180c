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
    public UrlBuilder(string url) => SetUrl(url);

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
            url.AppendPath(UrlEncode(part));
        pathAndQuery[0] = $"{url}";
        return string.Join('?', pathAndQuery);
    }

    /// <summary>Makes any text safe to stand within an address.</summary>
    public static string UrlEncode(string text) => Uri.EscapeDataString(text);

    /// <summary>Takes a whole address in place of what there was.</summary>
    public UrlBuilder SetUrl(string url)
    {
        _lastPart = GetLastPart(url);
        _url.Clear().Append(url);
        return this;
    }

    /// <summary>Begins anew.</summary>
    public UrlBuilder Reset() => SetUrl("");

    public UrlBuilder AppendScheme(string scheme) => Append(Part.Scheme, $"{scheme}:", Part.Null);

    /// <param name="port">Null: the usual port.</param>
    public UrlBuilder AppendAuthority(string host, string user = "", int? port = null) =>
        Append(
            Part.Auth,
            string.Create(
                CultureInfo.InvariantCulture,
                $"//{(user.Length > 0 ? $"{user}@" : "")}{host}{(port is { } number ? $":{number}" : "")}"
            ),
            Part.Scheme
        );

    /// <param name="path">The path as it stands in the address.</param>
    public UrlBuilder AppendPath(string path) =>
        Append(Part.Path, path.StartsWith('/') ? path : $"/{path}", Part.Scheme, Part.Auth, Part.Path);

    /// <param name="isEncoded">True: both texts may contain any character. False: they stand in the address as they are.</param>
    public UrlBuilder AppendQuery(string key, string value, bool isEncoded = true) =>
        Append(
            Part.Query,
            $"{(_lastPart == Part.Query ? '&' : '?')}{(isEncoded ? UrlEncode(key) : key)}={(isEncoded ? UrlEncode(value) : value)}",
            Part.Path,
            Part.Query
        );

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
