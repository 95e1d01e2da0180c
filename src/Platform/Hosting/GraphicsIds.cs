/*
 * Finds the vendor and device numbers of the primary graphics card by one of two routes, both
 * ending in the same hexadecimal parser. Windows is asked for its display devices, and the numbers
 * are cut out of the primary one's identifier; elsewhere they come from small text files in each
 * card's folder. A number that is missing or unreadable becomes 0.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Quennarvolt.Platform.Hosting;

/// <summary>The numbers by which a graphics card and its maker are known everywhere; 0 when they are unknown.</summary>
public readonly record struct GraphicsIds(int Vendor, int Device)
{
    private const int IsPrimary = 4;

    /// <summary>Of the card that shows the desktop.</summary>
    public static GraphicsIds Find() => OperatingSystem.IsWindows() ? FindInWindows() : FindIn("/sys/class/drm");

    /// <param name="cards">A folder with one for each card and each of its sockets, as Linux has it.</param>
    internal static GraphicsIds FindIn(string cards)
    {
        if (!Directory.Exists(cards))
            return default;
        // Entries without a vendor file read as 0 and drop out. The sort is stable, so a card
        // whose boot_vga is 1 comes first, and equal ones stay in order of name.
        var found =
            from card in Directory.GetDirectories(cards, "card*").Order()
            let ids = new GraphicsIds(Read(card, "vendor"), Read(card, "device"))
            where ids.Vendor != 0
            orderby Read(card, "boot_vga") descending
            select ids;
        return found.FirstOrDefault();
    }

    /// <param name="name">Such as "PCI\VEN_10DE&amp;DEV_1C03&amp;SUBSYS_11D710DE".</param>
    internal static GraphicsIds Parse(string name)
    {
        return new(NumberAfter("VEN_"), NumberAfter("DEV_"));

        // In "VEN_10DE&DEV_1C03" the text after "VEN_" is cut at the next "&", and "10DE" becomes
        // 4318.
        int NumberAfter(string mark) =>
            name.IndexOf(mark, StringComparison.Ordinal) is var at and >= 0 ? ToNumber(name.Substring(at + mark.Length).Split('&')[0]) : 0;
    }

    /// <summary>
    /// The prefix has to go, because hexadecimal parsing rejects "0x" and the result would be 0.
    /// </summary>
    private static int Read(string card, string value) =>
        Path.Combine(card, "device", value) is var file && File.Exists(file)
            ? ToNumber(File.ReadAllText(file).Trim().Replace("0x", ""))
            : 0;

    private static int ToNumber(string digits) =>
        int.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out int number) ? number : 0;

    private static GraphicsIds FindInWindows()
    {
        // Windows requires the structure's size to be filled in before the call.
        var display = new DisplayDevice { Size = Marshal.SizeOf<DisplayDevice>() };
        for (int i = 0; EnumDisplayDevicesW(null, i, ref display, 0); i++)
            if ((display.State & IsPrimary) != 0)
                return Parse(display.Id);
        return default;
    }

    [DllImport("user32", CharSet = CharSet.Unicode)]
    private static extern bool EnumDisplayDevicesW(string? device, int index, ref DisplayDevice display, int flags);

    /// <summary>
    /// Order and lengths must match the native structure, so fields that nobody reads still have to
    /// stay.
    /// </summary>
    [StructLayout(LayoutKind.Sequential, CharSet = CharSet.Unicode)]
    private struct DisplayDevice
    {
        public int Size;

        [MarshalAs(UnmanagedType.ByValTStr, SizeConst = 32)]
        public string Name;

        [MarshalAs(UnmanagedType.ByValTStr, SizeConst = 128)]
        public string Card;
        public int State;

        [MarshalAs(UnmanagedType.ByValTStr, SizeConst = 128)]
        public string Id;

        [MarshalAs(UnmanagedType.ByValTStr, SizeConst = 128)]
        public string Key;
    }
}
