using System.Globalization;
using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Storage;
using Quennarvolt.Platform.Web;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>
/// What was last downloaded from an address. The first line of its file tells when the server has sent it, and how long it stays fresh.
/// </summary>
internal sealed class KeptDownload
{
    private const int LongestName = 120;

    private readonly double _freshSeconds;

    private KeptDownload(byte[] file, DateTime date, double freshSeconds) => (File, Date, _freshSeconds) = (file, date, freshSeconds);

    public byte[] File { get; }

    /// <summary>When the server has sent the file, by its own clock.</summary>
    public DateTime Date { get; }

    public bool IsFresh => _freshSeconds > 0 && (InternetTime.FallbackNow - Date).TotalSeconds < _freshSeconds;

    public static string NameOf(string address)
    {
        string name = SafeTexts.MakeSafeIdStr(address.Replace("://", "_"));
        if (name.Length > LongestName)
            name = $"{name[..LongestName]}_{Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(address)))}";
        return name;
    }

    public static string PathOf(string address) => Path.Combine(Folders.Cache, NameOf(address));

    /// <summary>The kept file, or else the asset of its name that the game was released with, which stays fresh.</summary>
    public static KeptDownload? Find(string address) =>
        Read(address)
        ?? (AssetLibrary.TryFind<byte[]>(NameOf(address)) is { } file ? new KeptDownload(file, default, double.PositiveInfinity) : null);

    /// <summary>Null if there is nothing that can be read.</summary>
    public static KeptDownload? Read(string address)
    {
        byte[] content;
        try
        {
            content = System.IO.File.ReadAllBytes(PathOf(address));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
        int end = Array.IndexOf(content, (byte)'\n');
        if (end < 0)
            return null;
        var (date, freshSeconds) = ReadHead(Encoding.UTF8.GetString(content[..end]));
        return new KeptDownload(content[(end + 1)..], date, freshSeconds);
    }

    /// <summary>False if the disk has refused.</summary>
    /// <param name="answer">The server's answer with the whole file.</param>
    public static bool Write(string address, WebCall answer)
    {
        string head = string.Create(CultureInfo.InvariantCulture, $"{DateOf(answer):O} {FreshTimeOf(answer).TotalSeconds}\n");
        return Cache.WriteFile(
            PathOf(address),
            file =>
            {
                file.Write(Encoding.UTF8.GetBytes(head));
                file.Write(answer.Bytes);
            },
            leavesRoom: false
        );
    }

    /// <summary>A file whose first line can't be read is as old as can be.</summary>
    private static (DateTime Date, double FreshSeconds) ReadHead(string head) =>
        head.Split(' ') is [var moment, var seconds]
        && DateTime.TryParse(moment, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var date)
        && double.TryParse(seconds, CultureInfo.InvariantCulture, out double freshSeconds)
            ? (date, freshSeconds)
            : default;

    /// <summary>When the server has sent the file. One whose date can't be read is as old as can be.</summary>
    private static DateTime DateOf(WebCall answer)
    {
        if (answer.ResponseHeaders.GetValueOrDefault("date") is not { } date)
            return InternetTime.FallbackNow;
        return DateTime.TryParse(
            date,
            CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out var sent
        )
            ? sent
            : default;
    }

    /// <summary>
    /// How long the file stays fresh: for ever if the server has no rules for that. If its rules contradict each other,
    /// the last one counts.
    /// </summary>
    private static TimeSpan FreshTimeOf(WebCall answer)
    {
        if (answer.ResponseHeaders.GetValueOrDefault("cache-control") is not { } rules)
            return TimeSpan.MaxValue;
        string last =
            rules
                .Split(',')
                .LastOrDefault(static rule => rule.Contains("max-age") || rule.Contains("no-cache") || rule.Contains("no-store"))
            ?? "";
        return CacheControlHeaderValue.TryParse(last, out var control) ? control?.MaxAge ?? TimeSpan.Zero : TimeSpan.Zero;
    }
}
