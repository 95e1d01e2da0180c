using System.Globalization;
using System.Text;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Text;

/// <summary>
/// All fonts and icons that lie beside the program, in the folder "Type": font files, and a list of icons with name, side
/// length and path. They never change, so they are read once for the process.
/// </summary>
internal static class TypeCase
{
    [NeedsNoReset]
    private static readonly Dictionary<string, Font> Fonts = [];
    [NeedsNoReset]
    private static readonly Dictionary<string, Icon> Icons = [];

    static TypeCase()
    {
        string folder = Path.Combine(Application.ContentFolder, "Type");
        if (!Directory.Exists(folder))
            return;
        foreach (string path in Directory.GetFiles(folder, "*.ttf").Order(StringComparer.Ordinal))
            Read(path, ReadFont);
        foreach (string path in Directory.GetFiles(folder, "*.icons").Order(StringComparer.Ordinal))
            Read(path, ReadIcons);
    }

    public static GlyphAtlas Atlas { get; } = new();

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
            Atlas.AddSource(data);
        }
        catch (Exception exception)
        {
            Log.Warning($"\"{path}\" could not be read: {exception.Message}");
        }
    }

    private static void ReadFont(string name, byte[] data) => Fonts[name] = new Font(name, new TrueTypeFile(data), Atlas);

    private static void ReadIcons(string name, byte[] data)
    {
        foreach (string line in Encoding.UTF8.GetString(data).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = line.Split('|');
            Icons[parts[0]] = Icon.FromPath(parts[0], parts[2], float.Parse(parts[1], CultureInfo.InvariantCulture), Atlas);
        }
    }
}
