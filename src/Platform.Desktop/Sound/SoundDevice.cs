using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;
using SDL;
using static SDL.SDL3;

namespace Quennarvolt.Platform.Desktop.Sound;

/// <summary>Plays the game's sound mix on the machine's loudspeakers.</summary>
public sealed unsafe class SoundDevice : IDisposable
{
    [NeedsNoReset]
    private static SoundMix? _mix;

    /// <summary>Holds what the device asks for at once, which changes.</summary>
    [NeedsNoReset]
    private static float[] _buffer = [];

    private readonly SDL_AudioStream* _stream;

    private SoundDevice(SDL_AudioStream* stream) => _stream = stream;

    /// <summary>Opens the device; null, with one line in the log, when the machine has no sound. The game then runs silently.</summary>
    public static SoundDevice? Open(SoundMix mix)
    {
        SilenceLibraries();
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        var format = new SDL_AudioSpec
        {
            format = SDL_AUDIO_F32,
            channels = 2,
            freq = AudioClip.Rate,
        };
        var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0);
        if (stream is null)
        {
            Log.Warning("No sound device: the game stays silent");
            return null;
        }
        _mix = mix;
        mix.HasDevice = true;
        SDL_ResumeAudioStreamDevice(stream);
        return new SoundDevice(stream);
    }

    public void Dispose()
    {
        SDL_DestroyAudioStream(_stream);
        if (_mix is not null)
            _mix.HasDevice = false;
        _mix = null;
    }

    /// <summary>Keeps Linux's sound library from explaining a missing device in lines of its own.</summary>
    private static void SilenceLibraries()
    {
        if (
            NativeLibrary.TryLoad("libasound.so.2", out nint library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint set)
        )
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)set)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore() { }

    /// <param name="needed">Number of bytes.</param>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint state, SDL_AudioStream* stream, int needed, int total)
    {
        int count = needed / sizeof(float);
        if (count > _buffer.Length)
            _buffer = new float[count];
        _mix?.Render(_buffer.AsSpan(0, count));
        fixed (float* samples = _buffer)
            SDL_PutAudioStreamData(stream, (nint)samples, needed);
    }
}
