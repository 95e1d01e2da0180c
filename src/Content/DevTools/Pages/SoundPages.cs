/*
 * Builds the developer page for sounds: muting groups, moving the ears to the camera, undoing
 * volume changes, stopping loops and listening to samples. Make puts the page together and reads
 * the SoundSystem anew each time the groups are built, so the list of playing sources follows the
 * game. Samples makes a second page that silences the music while it is shown and gives it back
 * when hidden. Sounds started there carry the Sample tag, and that tag is how StopSample finds
 * them again among the game's own loops. Without a SoundSystem the lists of groups and sources are
 * empty.
 */
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>All sounds that are heard, apart from music.</summary>
internal static class SoundPages
{
    /// <summary>Tag of the sound that a developer listens to.</summary>
    private const string Sample = "sample";

    /// <summary>
    /// Also the key by which EarsAtCamera finds the object again below the camera, so creating and
    /// finding must use the same name.
    /// </summary>
    private const string Ears = "Ears of developers";

    /// <summary>
    /// Empty when there is no sound system, so the page can count and list without a check of its
    /// own.
    /// </summary>
    private static IEnumerable<SoundSource> Playing => SoundSystem.Instance.OrNone()?.PlayingSFX ?? [];

    /// <summary>
    /// Nothing is remembered in a field: whether the ears are there is read from the scene. If the
    /// main camera changes, the switch tells about the new one.
    /// </summary>
    private static SceneObject? EarsAtCamera => RenderList.MainCamera?.Transform.Find(Ears)?.Object;

    /// <summary>
    /// Empty without a sound system. MuteRow and TurnUp rely on this, as they use Instance without
    /// a check and are only called for groups found here.
    /// </summary>
    private static SoundSystem.Group[] Groups => SoundSystem.Exists ? EnumValues.CreateValueArray(SoundSystem.Group.NumChannels) : [];

    /// <summary>
    /// The mute switches pass andSave: false, so what they do is kept only when "Keep for the next
    /// start" calls SaveData.
    /// </summary>
    public static DeveloperPage Make() =>
        new(
            "music",
            "Sounds",
            static () =>
                [
                    new(
                        "Silent",
                        [
                            .. Groups.Select(MuteRow),
                            new ActionRow("Keep for the next start", static () => SoundSystem.Instance.OrNone()?.SaveData()),
                        ]
                    ),
                    new("Ears", new FlagRow("At the camera, whatever else the game follows", static () => EarsAtCamera.Exists(), PutEars)),
                    new("Turned down by the game", new ActionRow("Full volume for all", TurnUp)),
                    new(
                        "Loops",
                        new ActionRow("Stop all", static () => SoundSystem.Instance.OrNone()?.StopAllLoopingAudio(static _ => true))
                    ),
                    new("Listen", new PageRow(Samples())),
                    new(
                        "Now (a press makes the sound higher)",
                        [
                            new ActionRow(
                                "Write all sources to the log",
                                static () => Log.Info(SoundSystem.Instance.OrNone()?.ReportPools() ?? "")
                            ),
                            .. Playing.Select(RowOf),
                        ]
                    ),
                ]
        )
        {
            // The number of sound effects that play now, 0 without a sound system.
            State = static () => $"{Playing.Count()}",
            HasRefresh = true,
        };

    /// <summary>Plays any sound again and again, until another one is chosen or the page is left. Meanwhile there is no music.</summary>
    private static DeveloperPage Samples()
    {
        // Shared by Shown and Hidden below. It holds the multiplier that was added, because
        // exactly that one has to be handed back for the music to return.
        VolumeGroup.VolumeMultiplier? silence = null;
        return new(
            "music",
            "All sounds",
            static () =>
                [
                    new(
                        "",
                        [
                            new ActionRow("Silence", StopSample),
                            .. SoundSystem.GetSoundGroupIds().Select(static group => new ActionRow(group, () => PlaySample(group))),
                        ]
                    ),
                ]
        )
        {
            // The text warns that leaving also ends the sample, which Hidden takes care of.
            BackText = static () => "Silence, and back",
            Shown = () => silence = Sounds.AddVolumeMultiplier(SoundSystem.Group.MusicMaster, volume: 0),
            Hidden = () =>
            {
                // The sample loops, so it would go on after the page is left if it weren't stopped
                // here.
                StopSample();
                // Takes away only this page's multiplier; others that the game has put on the
                // music stay in force.
                Sounds.RemoveVolumeMultiplier(SoundSystem.Group.MusicMaster, silence);
            },
        };
    }

    private static void PlaySample(string group)
    {
        // Loops don't end by themselves. Without this, each press would add one more sound on top
        // of the last.
        StopSample();
        // The tag marks the loop as the developer's, and StopSample depends on it.
        SoundSystem.Instance!.PlayLoopingSFX(group, new SoundOrder { Tag = Sample });
    }

    /// <summary>
    /// Compares tags, so loops that the game has started go on. Does nothing without a sound
    /// system.
    /// </summary>
    private static void StopSample() => SoundSystem.Instance.OrNone()?.StopAllLoopingAudio(static sound => sound.Tag == Sample);

    /// <summary>Adds ears that count more than those of the game, or takes them away.</summary>
    private static void PutEars(bool isAtCamera)
    {
        // Old ears go first in both cases: switching off needs nothing more, and switching on
        // again can't leave two pairs at one camera.
        if (EarsAtCamera.OrNone() is { } before)
            before.Destroy();
        // Without a main camera there is nothing to fasten the ears to, so the switch stays off.
        if (!isAtCamera || RenderList.MainCamera is not { } camera)
            return;
        var ears = new SceneObject(Ears, camera.Transform);
        // Inactive while it is put together, so that the listener doesn't start before its
        // priority is set.
        ears.SetActive(false);
        ears.Add<AudioListener>();
        // The higher number is what should make these ears win over the listener that the game
        // uses.
        ears.Add<AudioListenerPriority>().Priority = 1;
        ears.SetActive(true);
    }

    /// <summary>
    /// Removes the multipliers of each group, whoever added them. Mutes are a separate setting and
    /// are not touched here.
    /// </summary>
    private static void TurnUp() => Array.ForEach(Groups, static group => SoundSystem.Instance!.RemoveAllVolumeMultipliers(group));

    /// <summary>
    /// Reads the mute from the sound system each time, so the switch also shows a change made
    /// elsewhere. The label is the group's name split into words.
    /// </summary>
    private static FlagRow MuteRow(SoundSystem.Group group) =>
        new(
            MemberNames.ToWords($"{group}"),
            () => SoundSystem.Instance!.IsGroupMuted(group),
            isMuted => SoundSystem.Instance!.MuteGroup(group, isMuted, andSave: false)
        );

    /// <summary>Repeats the sound in such a way that only the one that plays changes.</summary>
    private static void MakeHigher(SoundSource sound)
    {
        // A source without an effect has no group name to play again, so the press does nothing.
        if (SoundSystem.Instance.OrNone() is not { } sounds || sound.Effect is not { } group)
            return;
        // Target, place and tag are copied from the source that plays. OnlyIfPlaying keeps a press
        // from starting a sound that has ended since the row was made.
        var order = new SoundOrder
        {
            Repeat = SoundRepeat.Higher | SoundRepeat.OnlyIfPlaying,
            FollowTarget = sound.FollowTarget,
            Point = sound.Transform.Position,
            Tag = sound.Tag,
        };
        // The repeat has to go the same way as the first play: a loop asked for as a one-shot
        // would end, and a one-shot asked for as a loop would never do so.
        if (sound.Source.IsLooping)
            sounds.PlayLoopingSFX(group.SoundGroupName, order);
        else
            sounds.PlayOneShotSFX(group.SoundGroupName, order);
    }

    /// <summary>
    /// Effect and follow target may both be missing, which leaves a gap in the label. The state is
    /// read from the source itself, for example "loop   volume 0.50   pitch 1.0".
    /// </summary>
    private static ActionRow RowOf(SoundSource sound) =>
        new($"{sound.Effect?.SoundGroupName} {sound.Tag} {sound.FollowTarget.OrNone()?.Name}", () => MakeHigher(sound))
        {
            State = () =>
                $"{(sound.Source.IsLooping ? "loop" : "once")}   volume {sound.Source.Volume:0.00}   pitch {sound.Source.Pitch:0.0}",
        };
}
