using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Meta.Achievements;

/// <summary>
/// The achievements of all tracks. They count from the first minute on, and each one that is completed brings its track closer to
/// a higher income.
/// </summary>
public static class AllAchievements
{
    /// <summary>Completed achievements of which the player hasn't been told yet.</summary>
    private static readonly List<AchievementProgress> _earned = [];

    private static TrackAchievements[]? _tracks;

    static AllAchievements() =>
        StaticState.OnReset(static () =>
        {
            _tracks = null;
            _earned.Clear();
        });

    public static event Action<Achievement>? AchievementUnlocked;

    public static bool HasCompletedAchievementsToShowPlayer => _earned.Count > 0;

    /// <summary>Read when somebody first asks for them.</summary>
    private static TrackAchievements[] Tracks => _tracks ??= Load();

    public static void Watch() => PlayerDeeds.Done += Count;

    public static TrackAchievements Of(TrackId track) => Tracks[(int)track];

    /// <summary>The achievement that brings the card, or null for a card that is a present.</summary>
    public static AchievementProgress? FindFor(CardId card) =>
        Tracks.SelectMany(static track => track.All).FirstOrDefault(achievement => achievement.Card == card);

    public static TrackId TrackOf(AchievementProgress achievement) =>
        (TrackId)Array.FindIndex(Tracks, track => track.All.Contains(achievement));

    /// <summary>Number of rewards that wait for the player, on all tracks.</summary>
    public static int GetNumUnclaimedAchievements()
    {
        int sum = 0;
        foreach (var track in Tracks)
            sum += track.NumUnclaimed;
        return sum;
    }

    /// <summary>Takes the achievement that has waited longest, so that the player is told of it once.</summary>
    public static AchievementProgress? TakeCompletedAchievementToShowPlayer()
    {
        if (_earned is not [var earned, ..])
            return null;
        _earned.RemoveAt(0);
        return earned;
    }

    /// <param name="place">Where the player sees the reward, in window pixels.</param>
    /// <returns>False when there is nothing to get.</returns>
    public static bool Claim(AchievementProgress achievement, Vector2 place) =>
        achievement.Claim(
            place,
            () =>
            {
                // Whoever has found it on the list needn't be told of it.
                _earned.RemoveAll(earned => earned == achievement);
                Recount();
            }
        );

    /// <summary>For developers: sets how far the player is with each achievement.</summary>
    public static void SetAll(Func<Achievement, (int Count, bool IsClaimed)> progress)
    {
        foreach (var achievement in Tracks.SelectMany(static track => track.All))
        {
            var (count, isClaimed) = progress(achievement.Achievement);
            achievement.Set(count, isClaimed);
        }
        Recount();
    }

    /// <summary>For developers: lets the hub announce any achievements, completed or not.</summary>
    public static void AnnounceAny(int count)
    {
        AchievementProgress[] all = [.. Tracks.SelectMany(static track => track.All)];
        for (int i = 0; i < count; i++)
            _earned.Add(all.GetRandom()!);
    }

    private static TrackAchievements[] Load()
    {
        Tell("Initialize");
        var data = GameData.Instance.AchievementData;
        TrackAchievements[] tracks =
        [
            .. Enumerable
                .Range(0, (int)TrackId.NUM_TRACKS)
                .Select(track => new TrackAchievements(data.GetAchievementList((TrackId)track) ?? [])),
        ];
        Tell("Start tracking any un-achieved achievements...");
        foreach (var sought in tracks.SelectMany(static track => track.All).Where(static achievement => !achievement.IsComplete))
            Tell($"Start Tracking Achievement: {sought} [{sought.Count}/{sought.Achievement.TargetCount}]");
        return tracks;
    }

    private static void Tell(string what) => Log.Info($"ControllerAchievements - {what}");

    private static void Recount() => Array.ForEach(Tracks, static track => track.Recount());

    private static void Count(Func<Achievement, int> timesFor)
    {
        foreach (var track in Tracks)
        foreach (var achievement in track.All)
            if (achievement.Add(timesFor(achievement.Achievement)))
                Complete(achievement, track);
    }

    private static void Complete(AchievementProgress achievement, TrackAchievements track)
    {
        track.Recount();
        Tell($"Stop Tracking Achievement: {achievement}");
        if (PilotProgress.IsFeatureUnlocked(Feature.ACHIEVEMENTS))
            _earned.Add(achievement);
        AchievementUnlocked.Raise(achievement.Achievement);
    }
}
