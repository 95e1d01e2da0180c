/*
 * Turns a downloaded file's bytes into a string that Text hands out only while HasArrived is true.
 */
using System.Text;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>Downloads plain text.</summary>
public class TextDownload(string address) : DownloadRequest(address)
{
    /// <summary>Null if nothing has arrived.</summary>
    public string? Text
    {
        get => HasArrived ? field : null;
        protected set;
    }

    protected override int LongestFile => 1 << 20;

    protected override bool TryRead(byte[] file)
    {
        Text = Decode(file);
        return true;
    }

    /// <summary>
    /// A byte order mark at the start is dropped, and one of UTF-16 overrides UTF-8.
    /// </summary>
    protected static string Decode(byte[] file) => new StreamReader(new MemoryStream(file), Encoding.UTF8).ReadToEnd();
}
