namespace Quennarvolt.Game.App.Online;

/// <summary>Makes addresses out of those that the publisher has set.</summary>
public static class UrlBuilder
{
    /// <param name="address">May end in a slash. What it has behind a question mark stays there.</param>
    /// <param name="parts">Each goes one folder deeper, whatever signs it has.</param>
    public static string AppendPath(string address, params IEnumerable<string> parts)
    {
        string[] pathAndQuery = address.Split('?', 2);
        pathAndQuery[0] = string.Join('/', parts.Select(Uri.EscapeDataString).Prepend(pathAndQuery[0].TrimEnd('/')));
        return string.Join('?', pathAndQuery);
    }
}
