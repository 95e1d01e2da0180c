using System.Text;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>Plain text.</summary>
public sealed class TextDownload(string address) : DownloadRequest(address)
{
    /// <summary>None if nothing has come.</summary>
    public string? Text { get; private set; }

    protected override int LongestFile => 1 << 20;

    protected override bool TryRead(byte[] file)
    {
        Text = new StreamReader(new MemoryStream(file), Encoding.UTF8).ReadToEnd();
        return true;
    }
}
