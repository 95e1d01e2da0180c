using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Tracks;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>
/// Leads the player to the second track when the best ship of the first one has opened it. A player who is there already is only
/// shown the map, on opening it.
/// </summary>
internal sealed class NewTrackLesson() : FeatureLesson(LessonId.NewTrack, Feature.TRACK_SELECT)
{
    private const TrackId NewTrack = TrackId.QUORMANT;
    private const float SecondsBeforeMove = 0.2f;
    private const float SecondsForMove = 1;

    public override bool StandsApart => true;

    public override Type BeginsOn => IsThere ? typeof(ScreenMergeTrackSelect) : base.BeginsOn;

    protected override bool KeepsCratesAway => true;

    private static ScreenMergeTrackSelect Map => ScreenMergeTrackSelect.Instance!;

    /// <summary>Whether the player is at the second track.</summary>
    internal static bool IsThere => MergeBoard.Instance is { IsAGridLoaded: true, CurrentlyLoadedGrid: NewTrack };

    public override bool CheckTrigger() =>
        base.CheckTrigger() && OpenTracks.IsTrackOpen(NewTrack) && (BeginsOnHub || Map is { IsShowing: true, IsTweening: false });

    protected override IEnumerator Teach()
    {
        if (!IsThere)
        {
            yield return LeadToNewTrack();
            StayOn(Hub);
            yield return Arrival(Hub);
            yield return Say((YSOLT_POSE_02, "FTUE_MSG_NEWTRACK_2"));
            yield return OpenMap();
        }
        yield return Say((YSOLT_POSE_01, "FTUE_MSG_NEWTRACK_3"));
        yield return LeadBack(Map);
    }

    /// <summary>Leads to the map. A spot stays lit where the way to it was, and shows it.</summary>
    private IEnumerator OpenMap()
    {
        var way = (InterfaceRect)Hub.GetFeatureButton(Feature.TRACK_SELECT)!;
        ScreenLayerSpotlight.ShowSpot(this, way, Feature.TRACK_SELECT);
        try
        {
            yield return LeadTo(Feature.TRACK_SELECT);
            ShowSpot(way, Feature.TRACK_SELECT);
        }
        finally
        {
            ScreenLayerSpotlight.Withdraw(this);
        }
    }

    /// <summary>Leads to the new track. If the player leaves the map without going there, the lesson comes again later.</summary>
    private IEnumerator LeadToNewTrack()
    {
        yield return LeadTo(Feature.TRACK_SELECT, (YSOLT_POSE_05, "FTUE_MSG_NEWTRACK_1"), look: 1.5f);
        yield return Pause(SecondsBeforeMove);
        while (!Map.IsInputBlocked)
        {
            if (FindCard() is { IsCentred: false } card)
                card.OnClicked();
            yield return Pause(SecondsForMove);
            yield return PointAt(
                FindCard,
                static () => Map.IsInputBlocked || FindCard() is { IsCentred: false },
                findLit: static () => Map.VisitTrackButton
            );
        }
        yield return Wait.For(static () => IsThere);
    }

    private static TrackSpot? FindCard() => Array.Find(Map.Cards.Spots, static spot => spot.Track == NewTrack);
}
