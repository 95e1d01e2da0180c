using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>Downloads a picture of a person.</summary>
public sealed class PictureDownload(string address) : DownloadRequest(address)
{
    public Texture? Picture { get; private set; }

    protected override int LongestFile => 1 << 20;

    protected override bool TryRead(byte[] file) => (Picture = PictureFile.Read(file)) is not null;
}
