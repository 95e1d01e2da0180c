using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>Downloads a JSON document.</summary>
public sealed class DocumentDownload(string address) : DownloadRequest(address)
{
    /// <summary>Null if the server doesn't give it and none was kept.</summary>
    public JsonObject? Document
    {
        get => HasArrived ? field : null;
        private set;
    }

    /// <summary>
    /// Several times the size of all texts of the game. The limit is low because a document takes far more memory than its text.
    /// </summary>
    protected override int LongestFile => 1 << 20;

    /// <summary>
    /// The document as it was last downloaded from that address, however old it is, or as the game was released with it. Null if there is
    /// none.
    /// </summary>
    public static JsonObject? FindKept(string address) => KeptDownload.Find(address) is { } kept ? Read(kept.File) : null;

    protected override bool TryRead(byte[] file) => (Document = Read(file)) is not null;

    /// <summary>Null for a file that isn't a document.</summary>
    private static JsonObject? Read(byte[] file)
    {
        string text = new StreamReader(new MemoryStream(file), Encoding.UTF8).ReadToEnd();
        if (!text.TrimStart().StartsWith('{'))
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
}
