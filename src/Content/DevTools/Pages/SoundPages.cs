using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>All sounds that are heard, apart from music.</summary>
internal static class SoundPages
{
    private static IEnumerable<SoundFacadePooledElement> Playing => SoundFacade.Instance.OrNone()?.PlayingSFX ?? [];

    public static DeveloperPage Make() =>
        new(
            "music",
            "Sounds",
            static () =>
                [
                    new("Silent", [.. SoundFacade.Exists ? Enumerable.Range(0, (int)SoundFacade.Group.NumChannels).Select(static group => MuteRow((SoundFacade.Group)group)) : []]),
                    new("Loops", new ActionRow("Stop all", static () => SoundFacade.Instance.OrNone()?.StopAllLoopingAudio(static _ => true))),
                    new("Now", [.. Playing.Select(RowOf)]),
                ]
        )
        {
            State = static () => $"{Playing.Count()}",
            HasRefresh = true,
        };

    private static FlagRow MuteRow(SoundFacade.Group group) =>
        new(MemberNames.ToWords($"{group}"), () => SoundFacade.Instance!.IsGroupMuted(group), isMuted => SoundFacade.Instance!.MuteGroup(group, isMuted));

    private static FactRow RowOf(SoundFacadePooledElement sound) =>
        new(
            $"{sound.SoundEffectInfo?.SoundGroupName} {sound.Tag}",
            () => $"{(sound.Source.IsLooping ? "loop" : "once")}   volume {sound.Source.Volume:0.00}   pitch {sound.Source.Pitch:0.0}"
        );
}
