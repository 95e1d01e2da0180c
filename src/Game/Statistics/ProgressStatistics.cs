/*
 * Reports sessions, ranks, ships, achievements, goals and tracks as the player gets on. For ranks
 * and tracks it saves how far it has reported and, on a change, sends one event for each step
 * since then, so that a jump leaves no gaps. GameStatistics calls Listen once and BeginSession at
 * each new session.
 */
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub.Tracks;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Game.Ui.Popups;
using static Quennarvolt.Game.Services.Analytics.GameEvents;

namespace Quennarvolt.Game.Statistics;

/// <summary>Reports how far the player comes, and in how many sessions.</summary>
internal static class ProgressStatistics
{
    /// <summary>
    /// Starts at 1, so the first rank to be reported is 2.
    /// </summary>
    private static readonly Saved<int> _toldRank = Saved.Int("PjAnFc_CPLv", 1, ofDevice: true);

    /// <summary>The number of the last track that was told, from 0.</summary>
    private static readonly Saved<int> _toldTrack = Saved.Int("PjAnFc_TeTrUnLe", -1, ofDevice: true);

    private static readonly LapTimer _achievementTimer = new("PjAnFc_PATSI");
    private static readonly LapTimer _goalTimer = new("PjAnFc_PGTSI");

    public static void Listen()
    {
        PilotProgress.PlayerLevelChanged += OnRankChanged;
        KnownShips.ShipUnlocked += OnShipUnlocked;
        AllAchievements.AchievementUnlocked += OnAchievementUnlocked;
        DailyGoals.GoalCompleted += OnGoalCompleted;
        GameModes.GameModeChanged += OnGameModeChanged;
        ScreenSettings.NetworkOpened += static network => Record(new SocialPage { Network = network });
        // Catches up on tracks that are already open, such as the first one for a new player.
        TellTracks();
    }

    public static void BeginSession()
    {
        // The session before is closed first, so its end precedes the new beginning. Without a
        // length there is no SessionEnd.
        if (AppSessionEvents.EndSessionLength is { } length)
            Record(new SessionEnd(length));
        Record(new SessionBegin());
    }

    private static void OnRankChanged(int rank)
    {
        if (rank > _toldRank.Value)
            Record(new PlayerLevelUp(rank));
        // With 1 told and rank 4 reached, this sends 2, 3 and 4. If the rank has dropped, clamping
        // leaves the loop empty, and the lower rank is saved, so ranks regained later are reported
        // again. A negative rank would make Math.Clamp throw.
        for (int gained = Math.Clamp(_toldRank.Value, 0, rank) + 1; gained <= rank; gained++)
            Record(new PilotRank { Rank = gained });
        _toldRank.Value = rank;
    }

    private static void OnShipUnlocked(Ship ship)
    {
        Record(new ShipUnlocked(ship.Class, ship.Number, Wording.Of(ship.ItemId)));
        // The number of open tracks is checked again here, since no event for tracks is listened
        // to.
        TellTracks();
    }

    private static void OnAchievementUnlocked(Achievement achievement)
    {
        // The total spans all tracks in the game data, not just the achievement's own.
        int total = GameData.Instance.TrackData.Tracks.Sum(static track => AllAchievements.Of(track.Id).NumCompleted);
        Record(new AchievementComplete(achievement.Id, total, AppSessionEvents.AllSessionsLength, _achievementTimer.Lap()));
    }

    private static void OnGoalCompleted(Achievement goal) =>
        Record(new GoalsComplete(goal.Id, DailyGoals.NumCompletedGoals, AppSessionEvents.AllSessionsLength, _goalTimer.Lap()));

    private static void TellTracks()
    {
        // Turns the count into the number of the last open track. With 3 open and 0 told, last is
        // 2 and tracks 1 and 2 are sent; with none open it is -1 and the loop doesn't run.
        int last = OpenTracks.GetNumOpenTracks() - 1;
        for (int track = Math.Clamp(_toldTrack.Value, -1, last) + 1; track <= last; track++)
            Record(new TestTrackUnlocked(Wording.NumberAndName((TrackId)track)));
        _toldTrack.Value = last;
    }

    private static void OnGameModeChanged(GameModes.GameMode before, GameModes.GameMode now)
    {
        // The track is read from the preview screen, which must exist by the time the mode
        // changes.
        if (now == GameModes.GameMode.MergeTrackPreview)
            Record(new TrackPreviewed { Track = ScreenMergeTrackPreview.Instance!.TrackId });
    }
}
