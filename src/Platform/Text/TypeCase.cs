using System.Globalization;
using System.Text;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Text;

/// <summary>
/// All fonts and icons that lie beside the program, in the folder "Type": font files, and a list of icons with name, side
/// length and path. They never change, so they are read once for the process; the large file with the Japanese letters only for the first
/// text that needs it.
/// </summary>
internal static class TypeCase
{
    private const string JapaneseFont = "Japanese";

    [NeedsNoReset]
    private static readonly Dictionary<string, Font> Fonts = [];

    [NeedsNoReset]
    private static readonly Dictionary<string, Icon> Icons = [];
    private static readonly Lazy<RareLetters?> Japanese = new(ReadJapanese);

    static TypeCase()
    {
        if (!Directory.Exists(Folder))
            return;
        foreach (string path in Directory.GetFiles(Folder, "*.ttf").Order(StringComparer.Ordinal))
            if (Path.GetFileNameWithoutExtension(path) != JapaneseFont)
                Read(path, ReadFont);
        foreach (string path in Directory.GetFiles(Folder, "*.icons").Order(StringComparer.Ordinal))
            Read(path, ReadIcons);
    }

    [NeedsNoReset]
    public static GlyphAtlas Atlas { get; } = new();

    [NeedsNoReset]
    public static RareGlyphs RareGlyphs { get; } = new();

    /// <summary>For letters that all fonts lack; null if they can't be read.</summary>
    public static RareLetters? JapaneseLetters => Japanese.Value;

    private static string Folder => Path.Combine(Application.ContentFolder, "Type");

    public static Font FontNamed(string name)
    {
        if (Fonts.TryGetValue(name, out var font))
            return font;
        Log.Warning($"There is no font named \"{name}\"");
        return Fonts[name] = Fonts.Count > 0 ? Fonts.First().Value : new Font(name, Atlas);
    }

    public static Icon IconNamed(string name)
    {
        if (Icons.TryGetValue(name, out var icon))
            return icon;
        Log.Warning($"There is no icon named \"{name}\" in src/Content/Type/icons.json");
        return Icons[name] = new Icon(name, default);
    }

    private static void Read(string path, Action<string, byte[]> read)
    {
        try
        {
            byte[] data = File.ReadAllBytes(path);
            read(Path.GetFileNameWithoutExtension(path), data);
        }
        catch (Exception exception)
        {
            Log.Warning($"\"{path}\" could not be read: {exception.Message}");
        }
    }

    private static void ReadFont(string name, byte[] data)
    {
        Fonts[name] = new Font(name, new TrueTypeFile(data), Atlas);
        Atlas.AddSource(data);
    }

    private static RareLetters? ReadJapanese()
    {
        RareLetters? letters = null;
        Read(Path.Combine(Folder, JapaneseFont + ".ttf"), (_, data) => letters = new RareLetters(new TrueTypeFile(data)));
        return letters;
    }

    private static void ReadIcons(string name, byte[] data)
    {
        foreach (string line in Encoding.UTF8.GetString(data).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = line.Split('|');
            Icons[parts[0]] = Icon.FromPath(parts[0], parts[2], float.Parse(parts[1], CultureInfo.InvariantCulture), Atlas);
        }
        Atlas.AddSource(data);
    }
}
