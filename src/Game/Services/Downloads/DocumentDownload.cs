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

    protected override bool TryRead(byte[] file)
    {
        string text = new StreamReader(new MemoryStream(file), Encoding.UTF8).ReadToEnd();
        if (!text.TrimStart().StartsWith('{'))
            return false;
        try
        {
            Document = JsonMapperLite.ToObject(text) as JsonObject ?? [];
        }
        catch (JsonException)
        {
            return false;
        }
        return true;
    }
}
