using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Sound;

/// <summary>Plays the game's sound mix on the machine's loudspeakers.</summary>
public sealed unsafe class SoundDevice : IDisposable
{
    private static SoundMix? _mix;

    private readonly AudioStream _stream;

    private SoundDevice(SoundMix mix)
    {
        _mix = mix;
        mix.HasDevice = true;
        Raylib.SetAudioStreamBufferSizeDefault(1024);
        _stream = Raylib.LoadAudioStream(AudioClip.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
    }

    /// <summary>Opens the device; null, with one line in the log, when the machine has no sound. The game then runs silently.</summary>
    public static SoundDevice? Open(SoundMix mix)
    {
        SilenceLibraries();
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (Raylib.IsAudioDeviceReady())
            return new SoundDevice(mix);
        Log.Warning("No sound device: the game stays silent");
        return null;
    }

    public void Dispose()
    {
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
        if (_mix is not null)
            _mix.HasDevice = false;
        _mix = null;
    }

    /// <summary>Keeps Linux's sound library from explaining a missing device in thirty lines of its own.</summary>
    private static void SilenceLibraries()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        if (NativeLibrary.TryLoad("libasound.so.2", out nint library) && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint set))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)set)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore() { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames) => _mix?.Render(new Span<float>(buffer, (int)frames * 2));
}
