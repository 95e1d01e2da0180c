using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Sound.Kit;

namespace Quennarvolt.SoundStudio;

/// <summary>
/// Listens to the ships on the hub's track, without music. How loud it is most of the time tells whether the engines lie
/// under everything, and the distance from there to the loudest tenth whether a passing ship stands out.
/// </summary>
internal static class HubRecording
{
    private const int Rank = 16;
    private const int Ships = 12;
    private const double SecondsUntilAllFly = 25;

    /// <param name="isWhole">If true, everything that the player hears is recorded; otherwise the ships alone.</param>
    public static SoundBuffer Record(float seconds, bool isWhole, List<SoundStart> started)
    {
        using var host = new HeadlessHost(GameContent.Register);
        PilotProgress.SetPlayerLevel(Rank);
        PilotProgress.MarkRewarded(Rank);
        var grid = MergeGrid.Of(TrackId.VEXHOLT);
        for (int i = 0; i < Ships; i++)
            grid[i] = new(ItemId.SHIP_01 + i, MergeSlotState.InPlay);
        MergeBoard.RequestDisableCrateGifts(true, host);
        host.StartOnHub();
        foreach (var group in isWhole ? [] : (SoundSystem.Group[])[SoundSystem.Group.MusicMaster, SoundSystem.Group.SfxGui])
            SoundSystem.Instance!.SetVolumeLevel(group, 0, andSave: false);
        host.Advance(SecondsUntilAllFly);

        return Recording.Take(host, seconds, started);
    }
}
