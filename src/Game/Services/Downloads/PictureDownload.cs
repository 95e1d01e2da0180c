using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>Downloads a picture of a person.</summary>
public sealed class PictureDownload(string address) : DownloadRequest(address)
{
    private static readonly string[] Endings = [".png", ".jpeg", ".jpg", ".bmp", ".gif", ".tiff", ".ppm", ".pgm", ".pbm", ".pnm"];

    public Texture? Picture
    {
        get => HasArrived ? field : null;
        private set;
    }

    /// <summary>Some servers send a sign of 8 x 8 pixels in place of a picture that they don't have. True: that is no picture.</summary>
    public bool Refuses8X8 { get; init; }

    protected override int LongestFile => 1 << 20;

    /// <summary>The address ends like that of a picture.</summary>
    public static bool IsPicture(string address) => Endings.Contains(Path.GetExtension(address), StringComparer.OrdinalIgnoreCase);

    protected override bool TryRead(byte[] file)
    {
        var picture = PictureFile.Read(file);
        if (Refuses8X8 && picture is { Width: 8, Height: 8 })
        {
            Tell("Download had 8x8 pixel texture. Assuming failed/corrupt download.");
            return false;
        }
        Picture = picture;
        return picture is not null;
    }
}
