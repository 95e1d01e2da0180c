using System.Numerics;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Tests.Ui.Screens;

/// <summary>
/// Finds out whether a player would notice the effect of a press: other screens, a sound, other data, a web page or another
/// picture.
/// </summary>
internal static class Impression
{
    /// <summary>Seconds of a frame, so short that the game hardly moves by itself.</summary>
    private const double Moment = 0.002;

    private const int Moments = 5;

    private const int MostWaits = 20;

    /// <summary>In pixels.</summary>
    private const float LeastMove = 0.05f;

    public static bool IsMadeBy(Action press, HeadlessHost host)
    {
        var (earlier, before) = FindCalmMoment(host);
        string facts = Facts(host);
        press();
        if (Facts(host) != facts)
            return true;
        Pass(host);
        return HasChanged(earlier, before, Picture());
    }

    /// <summary>Waits until nothing comes or goes by itself, because pictures can't be compared before.</summary>
    private static (PaintVertex[] Earlier, PaintVertex[] Before) FindCalmMoment(HeadlessHost host)
    {
        for (int i = 0; ; i++)
        {
            var earlier = Picture();
            Pass(host);
            var before = Picture();
            if (earlier.Length == before.Length || i == MostWaits)
                return (earlier, before);
            host.Advance(0.2);
        }
    }

    /// <summary>Lets a few moments pass and paints a new picture.</summary>
    private static void Pass(HeadlessHost host)
    {
        int framesPerPicture = InterfaceSystem.FramesPerPicture;
        InterfaceSystem.FramesPerPicture = 1;
        for (int i = 0; i < Moments; i++)
            host.Frame(Moment);
        InterfaceSystem.FramesPerPicture = framesPerPicture;
    }

    /// <summary>Everything that changes within the press itself, so that nothing else can be the cause.</summary>
    private static string Facts(HeadlessHost host)
    {
        var screens = ScreenStack.Instance.Object.GetAllInChildren<ScreenBase>();
        var sounds = SoundSystem.Instance.OrNone()?.Object.GetAllInChildren<AudioSource>() ?? [];
        return string.Join(
            '\n',
            [
                .. screens.Select(screen => $"{screen.Name} {screen.IsShowing} {screen.IsLeaving}"),
                .. sounds.Where(sound => sound.IsPlaying).Select(sound => $"{sound.InstanceId} {sound.Clip?.GetHashCode()}"),
                .. Preferences.Keys.Select(key =>
                    $"{key} {Preferences.GetInt(key)} {Preferences.GetFloat(key)} {Preferences.GetString(key)}"
                ),
                $"{host.OpenedPages.Count} {Application.IsQuitting}",
            ]
        );
    }

    private static PaintVertex[] Picture() => InterfaceSystem.Picture.Vertices.ToArray();

    /// <summary>True if anything has changed that wasn't moving before.</summary>
    private static bool HasChanged(PaintVertex[] earlier, PaintVertex[] before, PaintVertex[] after)
    {
        if (before.Length != after.Length)
            return earlier.Length == before.Length;
        for (int i = 0; i < after.Length; i++)
            if (!AreAlike(before[i], after[i]) && (earlier.Length != before.Length || AreAlike(earlier[i], before[i])))
                return true;
        return false;
    }

    private static bool AreAlike(in PaintVertex one, in PaintVertex other) =>
        Vector2.DistanceSquared(one.Position, other.Position) < LeastMove * LeastMove
        && one.Fill == other.Fill
        && one.Line == other.Line
        && one.Uv == other.Uv
        && one.Shape == other.Shape
        && one.Kind == other.Kind;
}
