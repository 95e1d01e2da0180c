using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>All sounds that are heard, apart from music.</summary>
internal static class SoundPages
{
    private static IEnumerable<SoundFacadePooledElement> Playing => SoundFacade.Instance.OrNone()?.PlayingSFX ?? [];

    private static SoundFacade.Group[] Groups => SoundFacade.Exists ? EnumUtils.CreateValueArray(SoundFacade.Group.NumChannels) : [];

    public static DeveloperPage Make() =>
        new(
            "music",
            "Sounds",
            static () =>
                [
                    new("Silent", [.. Groups.Select(MuteRow)]),
                    new("Turned down by the game", new ActionRow("Full volume for all", TurnUp)),
                    new("Loops", new ActionRow("Stop all", static () => SoundFacade.Instance.OrNone()?.StopAllLoopingAudio(static _ => true))),
                    new("Now", [.. Playing.Select(RowOf)]),
                ]
        )
        {
            State = static () => $"{Playing.Count()}",
            HasRefresh = true,
        };

    private static void TurnUp() => Array.ForEach(Groups, static group => SoundFacade.Instance!.RemoveAllVolumeMultipliers(group));

    private static FlagRow MuteRow(SoundFacade.Group group) =>
        new(MemberNames.ToWords($"{group}"), () => SoundFacade.Instance!.IsGroupMuted(group), isMuted => SoundFacade.Instance!.MuteGroup(group, isMuted));

    private static FactRow RowOf(SoundFacadePooledElement sound) =>
        new(
            $"{sound.SoundEffectInfo?.SoundGroupName} {sound.Tag} {sound.FollowTarget.OrNone()?.Name}",
            () => $"{(sound.Source.IsLooping ? "loop" : "once")}   volume {sound.Source.Volume:0.00}   pitch {sound.Source.Pitch:0.0}"
        );
}
