using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Hub.Tracks;

/// <summary>A look at a track that isn't open yet, and what opens it.</summary>
public sealed class ScreenMergeTrackPreview : ScreenBase<ScreenMergeTrackPreview>
{
    public Label TrackNameText = null!;
    public Label DescriptionText = null!;
    public Label DefeatText = null!;

    /// <summary>The track that the player looks at.</summary>
    public TrackId TrackId { get; set; }

    protected override void OnNewScreensRegistered()
    {
        base.OnNewScreensRegistered();
        AddLayer(ScreenLayerCommon.Instance);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        ScreenLayerCommon.Instance?.Setup(showBack: true, showSettings: false, title: "", GoBack, ScreenLayerCommon.Theme.Dark);
        var track = GameData.Instance.TrackData.GetTrack(TrackId)!;
        TrackNameText.Text = track.Name.ToUpperInvariant();
        DescriptionText.Text = Localise($"TRACKS.{TrackId}.DESC");
        DefeatText.Text = DescribeCondition(track);
    }

    /// <summary>What opens a track. The first one is always open.</summary>
    public static string DescribeCondition(Track track) =>
        track.PrevTrack is { } before ? string.Format(Localise("MERGE_TO_UNLOCK"), before.LastShip.Number, before.Name) : "";

    private void GoBack()
    {
        if (IsInputBlocked)
            return;
        BlockInput();
        Travel.ToTrack();
    }
}
