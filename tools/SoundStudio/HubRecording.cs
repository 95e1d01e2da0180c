using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Sound.Kit;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Tools.SoundStudio;

/// <summary>
/// Listens to the ships on the hub's track, without music. How loud it is most of the time tells whether the engines lie
/// under everything, and the distance from there to the loudest tenth whether a passing ship stands out.
/// </summary>
internal static class HubRecording
{
    private const int Rank = 16;
    private const int Ships = 12;
    private const double SecondsUntilAllFly = 25;
    private const int FramesPerSecond = 60;

    /// <param name="isWhole">As the player hears it; otherwise the ships alone.</param>
    /// <param name="started">Each sound that begins, and when.</param>
    public static SoundBuffer Record(float seconds, bool isWhole, List<(string Sound, float At)> started)
    {
        using var host = new HeadlessHost(GameContent.Register);
        ProjectGDPRFacade.GiveConsent();
        ControllerProgression.SetPlayerLevel(Rank);
        ControllerProgression.MarkRewarded(Rank);
        var grid = MergeGrid.Of(TrackId.VEXHOLT);
        for (int i = 0; i < Ships; i++)
            grid[i] = new(ItemId.SHIP_01 + i, MergeSlotState.InPlay);
        MergeManager.RequestDisableCrateGifts(true, host);
        Scenes.Load(StartUpScenes.First);
        host.AdvanceUntil(() => ScreenMainUI.Instance is { IsShowing: true });
        foreach (var group in isWhole ? [] : (SoundFacade.Group[])[SoundFacade.Group.MusicMaster, SoundFacade.Group.SfxGui])
            SoundFacade.Instance!.SetVolumeLevel(group, 0, andSave: false);
        host.Advance(SecondsUntilAllFly);

        AudioSystem.Mix.HasDevice = true;
        var recording = SoundBuffer.Make(seconds).Stereo();
        var frame = new float[SoundBuffer.Rate / FramesPerSecond * 2];
        var playing = new HashSet<SoundFacadePooledElement>();
        for (int at = 0; at + frame.Length / 2 <= recording.Length; at += frame.Length / 2)
        {
            host.Frame();
            WaitForSamples();
            foreach (var element in World.FindAll<SoundFacadePooledElement>())
                if (element.Get<AudioSource>() is not { IsPlaying: true, IsLooping: false })
                    playing.Remove(element);
                else if (playing.Add(element))
                    started.Add((element.SoundEffectInfo!.SoundGroupName, (float)at / SoundBuffer.Rate));
            AudioSystem.Mix.Render(frame);
            for (int i = 0; i < frame.Length / 2; i++)
                (recording.Left[at + i], recording.Right[at + i]) = (frame[i * 2], frame[i * 2 + 1]);
        }
        return recording;
    }

    /// <summary>The recording runs faster than they are made.</summary>
    private static void WaitForSamples()
    {
        foreach (var source in World.FindAll<AudioSource>())
            if (source is { IsPlaying: true, Clip.IsReady: false })
                source.Clip.Prepare().Wait();
    }

    /// <summary>Of each 0.4 s, the quietest first.</summary>
    public static float[] Levels(SoundBuffer recording)
    {
        const float Part = 0.4f;
        int length = (int)(Part * SoundBuffer.Rate);
        var levels = new List<float>();
        for (int at = 0; at + length <= recording.Length; at += length)
        {
            var part = SoundBuffer.Make(Part).Stereo();
            Array.Copy(recording.Left, at, part.Left, 0, length);
            Array.Copy(recording.Right, at, part.Right, 0, length);
            levels.Add(part.Loudness());
        }
        return [.. levels.Order()];
    }
}
