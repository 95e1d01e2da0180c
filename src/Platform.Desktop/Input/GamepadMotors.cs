using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Quennarvolt.Platform.Desktop.Input;

/// <summary>Finds the motors that shake a gamepad, which the window library can't reach.</summary>
internal static partial class GamepadMotors
{
    private const uint MostWindowsGamepads = 4;

    private const int ForceFeedback = 0x15;
    private const int Rumble = 0x50;
    private const nuint ReadEffectKinds = 0x80104535;
    private const nuint StoreEffect = 0x40304580;

    /// <summary>Motors of the first gamepad that has some. They turn with the given strength, 0 to 1, until the next call.</summary>
    public static Action<float>? Find() =>
        OperatingSystem.IsWindows() ? FindOnWindows()
        : OperatingSystem.IsLinux() ? FindOnLinux()
        : null;

    private static Action<float>? FindOnWindows()
    {
        for (uint number = 0; number < MostWindowsGamepads; number++)
        {
            uint gamepad = number;
            if (XInputSetState(gamepad, default) == 0)
                return strength => _ = XInputSetState(gamepad, new Speeds(SpeedOf(strength), SpeedOf(strength)));
        }
        return null;
    }

    private static Action<float>? FindOnLinux()
    {
        if (!Directory.Exists("/dev/input"))
            return null;
        byte[] kinds = new byte[16];
        foreach (string file in Directory.EnumerateFiles("/dev/input", "event*"))
        {
            if (TryOpen(file) is not { } device)
                continue;
            if (Control(device, ReadEffectKinds, ref kinds[0]) >= 0 && (kinds[Rumble / 8] & 1 << Rumble % 8) != 0)
                return TurnOnLinux(device);
            device.Dispose();
        }
        return null;
    }

    /// <summary>The system keeps one effect for the device, which is changed each time before it is played.</summary>
    private static Action<float> TurnOnLinux(SafeFileHandle device)
    {
        var effect = new Effect { Kind = Rumble, Number = -1 };
        return strength =>
        {
            effect.Heavy = effect.Light = SpeedOf(strength);
            if (Control(device, StoreEffect, ref MemoryMarshal.AsBytes(new Span<Effect>(ref effect))[0]) < 0)
                return;
            var play = new InputEvent { Kind = ForceFeedback, Code = (ushort)effect.Number, Value = strength > 0 ? 1 : 0 };
            RandomAccess.Write(device, MemoryMarshal.AsBytes(new ReadOnlySpan<InputEvent>(in play)), 0);
        };
    }

    /// <summary>Opens a device; null if it can't be. Keyboards and much else belong to the system alone.</summary>
    private static SafeFileHandle? TryOpen(string file)
    {
        try
        {
            return File.OpenHandle(file, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private static ushort SpeedOf(float strength) => (ushort)(strength * ushort.MaxValue);

    [LibraryImport("xinput1_4.dll")]
    private static partial uint XInputSetState(uint gamepad, in Speeds speeds);

    [LibraryImport("libc", EntryPoint = "ioctl")]
    private static partial int Control(SafeFileHandle device, nuint request, ref byte data);

    private readonly record struct Speeds(ushort Heavy, ushort Light);

    /// <summary>An effect of the system's interface. Without a length it lasts until the next one.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 48)]
    private struct Effect
    {
        [FieldOffset(0)]
        public ushort Kind;

        [FieldOffset(2)]
        public short Number;

        [FieldOffset(16)]
        public ushort Heavy;

        [FieldOffset(18)]
        public ushort Light;
    }

    [StructLayout(LayoutKind.Explicit, Size = 24)]
    private struct InputEvent
    {
        [FieldOffset(16)]
        public ushort Kind;

        [FieldOffset(18)]
        public ushort Code;

        [FieldOffset(20)]
        public int Value;
    }
}
