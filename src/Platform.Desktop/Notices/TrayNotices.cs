using System.Runtime.InteropServices;
using Quennarvolt.Platform.Hosting;
using static SDL.SDL3;

namespace Quennarvolt.Platform.Desktop.Notices;

/// <summary>Notices on Windows. Each belongs to a small icon beside the clock, which is there as long as the notice.</summary>
internal sealed unsafe class TrayNotices(SystemWindow window) : INoticeBoard
{
    private const int Add = 0;
    private const int Delete = 2;
    private const int HasIconTipAndInfo = 0x2 | 0x4 | 0x10;

    /// <summary>The number that the compiler gives the icon of the program's file.</summary>
    private const int ApplicationIcon = 32512;

    /// <summary>The system's number of the window. It is asked for at the start, because notices come from other threads.</summary>
    private readonly nint _window = SDL_GetPointerProperty(SDL_GetWindowProperties(window.Pointer), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);

    private int _shown;

    public Task<bool> Show(string title, string text)
    {
        var data = Describe(_shown++);
        (data.Flags, data.Icon, data.Tip, data.InfoTitle, data.Info) = (
            HasIconTipAndInfo,
            LoadIconW(GetModuleHandleW(0), ApplicationIcon),
            Application.Name,
            title,
            text
        );
        return Task.FromResult(Shell_NotifyIconW(Add, ref data));
    }

    public Task TakeAway()
    {
        while (_shown > 0)
        {
            var data = Describe(--_shown);
            Shell_NotifyIconW(Delete, ref data);
        }
        return Task.CompletedTask;
    }

    private NotifyIconData Describe(int id) =>
        new()
        {
            Size = Marshal.SizeOf<NotifyIconData>(),
            Window = _window,
            Id = id,
        };

    [DllImport("shell32")]
    private static extern bool Shell_NotifyIconW(int message, ref NotifyIconData data);

    [DllImport("kernel32")]
    private static extern nint GetModuleHandleW(nint name);

    [DllImport("user32")]
    private static extern nint LoadIconW(nint module, nint name);

    [StructLayout(LayoutKind.Sequential, CharSet = CharSet.Unicode)]
    private struct NotifyIconData
    {
        public int Size;
        public nint Window;
        public int Id;
        public int Flags;
        public int CallbackMessage;
        public nint Icon;

        [MarshalAs(UnmanagedType.ByValTStr, SizeConst = 128)]
        public string Tip;
        public int State;
        public int StateMask;

        [MarshalAs(UnmanagedType.ByValTStr, SizeConst = 256)]
        public string Info;
        public int Version;

        [MarshalAs(UnmanagedType.ByValTStr, SizeConst = 64)]
        public string InfoTitle;
        public int InfoFlags;
        public Guid Item;
        public nint BalloonIcon;
    }
}
