using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Services.Accounts;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Meta.Achievements;

/// <summary>
/// Counts what the player does, and reports achievements and scores to game services. What happens while nobody is signed in, or
/// what a service doesn't accept, is reported at the next change of accounts.
/// </summary>
public static partial class ConnectedGameService
{
    private const string LogTag = "[ProjectGameServices] ";

    private static readonly Saved<int> _mergeCount = Saved.Int("PrGaSe_MeCo");
    private static readonly Saved<int> _racesWonCount = Saved.Int("PrGaSe_RaWoCo");
    private static readonly Saved<int> _shipsUnlockedCount = Saved.Int("PrGaSe_ShUnCo");

    /// <summary>Number of rounds in which the player has fired.</summary>
    private static readonly Saved<int> _weaponsFiredCount = Saved.Int("PrGaSe_WeFiCo");

    public static IEnumerable<IGameService> SignedIn =>
        Account.Connected.Select(static account => account.Service).OfType<IGameService>().Where(static service => service.IsSignedIn);

    private static GameServicesData Data => GameData.Instance.GameServicesData;

    public static void Watch()
    {
        Account.Changed += CheckReports;
        MergeSlot.Merged += static _ => Count(_mergeCount, ServiceAchievementType.MERGE_X_SHIPS, LeaderboardType.SHIPS_MERGED);
        KnownShips.ShipUnlocked += static _ => Count(_shipsUnlockedCount, ServiceAchievementType.DISCOVER_X_SHIPS, board: null);
        PlayerRecord.FirstShotInRound += static () =>
            Count(_weaponsFiredCount, ServiceAchievementType.FIRE_X_WEAPONS_IN_RACES, LeaderboardType.WEAPONS_FIRED);
        RaceSession.RoundFinished += static result =>
        {
            if (result.PlayerWon)
                OnChallengeWon();
        };
    }

    /// <summary>Null for an id that no achievement has.</summary>
    public static ServiceAchievement? GetAchievementData(string id) => Find(Data.Achievements, id);

    /// <summary>Null for an id that no board has.</summary>
    public static Leaderboard? GetLeaderboardData(string id) => Find(Data.Leaderboards, id);

    /// <summary>How much of an achievement is done, from 0 to 1. Null for an id that no achievement has.</summary>
    public static ReportableValue<float>? GetAchievementState(string id) =>
        GetAchievementData(id) is { } achievement ? ProgressOf(achievement) : null;

    /// <summary>The player's score. Null for an id that no board has.</summary>
    public static ReportableValue<int>? GetLeaderboardState(string id) => GetLeaderboardData(id) is { } board ? ScoreOf(board) : null;

    public static void SetAchievementComplete(string id) => SetAchievementProgress(id, 1);

    /// <param name="progress">From 0 to 1.</param>
    public static void SetAchievementProgress(string id, float progress)
    {
        if (GetAchievementState(id) is { } state)
            state.Set(progress);
        else
            Log.Error(
                $"{LogTag}SetAchievementProgress: {(id.Length == 0 ? "Unexpected achievement ID" : "Failed to find achievement state")}: Achievement( {id} )"
            );
    }

    public static void SetLeaderboardScore(string id, int score)
    {
        if (GetLeaderboardState(id) is { } state)
            state.Set(score);
        else
            Log.Error(
                $"{LogTag}SetLeaderboardScore: {(id.Length == 0 ? "Unexpected leaderboard ID" : "Failed to find leaderboard state")}: Leaderboard( {id} )"
            );
    }

    /// <summary>The name of an achievement at a service. Null, with a line in the log, for an id that no achievement has.</summary>
    public static string? TranslateAchievementId(string id, IGameService service) =>
        Translate(GetAchievementData(id), service, $"TranslateAchievementId: Failed to get achievement data: {id}");

    /// <summary>The name of a board at a service. Null, with a line in the log, for an id that no board has.</summary>
    public static string? TranslateLeaderboardId(string id, IGameService service) =>
        Translate(GetLeaderboardData(id), service, $"TranslateLeaderboardId: Failed to get leaderboard data: {id}");

    private static string? Translate(Reportable? entry, IGameService service, string problem)
    {
        if (entry is null)
            Log.Error(LogTag + problem);
        return entry?.IdAt(service.ShortName);
    }

    private static T? Find<T>(T[] entries, string id)
        where T : Reportable => id.Length > 0 ? Array.Find(entries, entry => entry.Id == id) : null;

    private static void OnChallengeWon()
    {
        _racesWonCount.Value++;
        if (RaceSession.Round is null)
            Log.Error(LogTag + "OnChallengeWon: No challenge data");
        else if (RaceSession.Current is not { Race: var race })
            Log.Error(LogTag + "OnChallengeWon: No race data");
        else if (race.Opponent.NameNode.Length == 0)
            Log.Error(LogTag + "OnChallengeWon: No opponent data");
        else
            Feed(
                _racesWonCount.Value,
                ServiceAchievementType.WIN_X_RACES,
                LeaderboardType.RACES_WON,
                race.IsBoss ? race.Opponent.NameNode : null
            );
    }

    private static void Count(Saved<int> counter, ServiceAchievementType type, LeaderboardType? board) =>
        Feed(++counter.Value, type, board);

    /// <param name="count">How often the player has done what the achievements and the board count.</param>
    /// <param name="beatenBoss">Key of the name of the opponent whom the player has beaten in the last race of a cup.</param>
    private static void Feed(int count, ServiceAchievementType type, LeaderboardType? board, string? beatenBoss = null)
    {
        foreach (var achievement in Data.Achievements)
            if (achievement.Type == type)
                SetAchievementProgress(achievement, count);
            else if (
                beatenBoss is not null
                && achievement.Type == ServiceAchievementType.DEFEAT_X_IN_CHAMPIONSHIP
                && achievement.OpponentNameNode == beatenBoss
            )
                SetAchievementComplete(achievement.Id);
        foreach (var leaderboard in Data.Leaderboards.Where(leaderboard => leaderboard.Type == board))
            SetLeaderboardScore(leaderboard.Id, count);
    }

    private static void SetAchievementProgress(ServiceAchievement achievement, int count)
    {
        if (achievement.TargetCount > 0)
            SetAchievementProgress(achievement.Id, Math.Min(1, count / (float)achievement.TargetCount));
        else
            Log.Error($"{LogTag}SetAchievementProgress: Achievement not countable: {achievement}");
    }

    private static void CheckReports()
    {
        foreach (var service in SignedIn.ToArray())
        {
            foreach (var achievement in Data.Achievements)
                ProgressOf(achievement).CheckReport(service);
            foreach (var leaderboard in Data.Leaderboards)
                ScoreOf(leaderboard).CheckReport(service);
        }
    }

    private static ReportableValue<float> ProgressOf(ServiceAchievement achievement) =>
        new(
            $"PrGaSe_AcStVa_{achievement.Id}",
            static key => Saved.Float(key),
            (service, progress, onAnswer) =>
            {
                if (achievement.IsIncremental || progress >= 1)
                    Report(
                        achievement,
                        service,
                        "ReportAchievementProgress: Failed to translate achievement ID",
                        id => service.ReportAchievement(id, progress, onAnswer)
                    );
            }
        );

    private static ReportableValue<int> ScoreOf(Leaderboard leaderboard) =>
        new(
            $"PrGaSe_LeStVa_{leaderboard.Id}",
            static key => Saved.Int(key),
            (service, score, onAnswer) =>
                Report(
                    leaderboard,
                    service,
                    "ReportLeaderboardScore: Failed to translate leaderboard ID",
                    id => service.ReportScore(id, score, onAnswer)
                )
        );

    /// <param name="problem">What the log says if the table has no id, or no name for that service.</param>
    private static void Report(Reportable entry, IGameService service, string problem, Action<string> report)
    {
        if (entry.Id.Length > 0 && entry.IdAt(service.ShortName) is { Length: > 0 } id)
            report(id);
        else
            Log.Error($"[GameServicesProvider( {service.ShortName})] {problem}: {entry.Id}");
    }
}
