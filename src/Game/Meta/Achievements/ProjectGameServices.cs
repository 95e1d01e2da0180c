using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Services.Accounts;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Meta.Achievements;

/// <summary>
/// Tells game services what the player has achieved. Each hears everything once in a run, and again whatever it didn't take:
/// so nothing is missing there, however long the player was away from it.
/// </summary>
public static class ProjectGameServices
{
    private const int StepsOfAchievement = 10;

    private static readonly Saved<int> _merges = Saved.Int("PrGaSe_MeCo");

    /// <summary>With the service, and what the score was, or how far the player had come.</summary>
    private static readonly HashSet<(IGameService Service, string Name, long Score)> _told = [];

    static ProjectGameServices() => StaticState.OnReset(_told.Clear);

    public static void Watch()
    {
        MergeSlot.Merged += static _ => _merges.Value++;
        ControllerAchievements.AchievementUnlocked += static _ => TellAll();
        ControllerRace.RaceCompleted += static _ => TellAll();
        Account.Changed += TellAll;
    }

    private static void TellAll()
    {
        foreach (var account in Account.Connected)
            if (account.Service is IGameService { IsSignedIn: true } service)
                Tell(service);
    }

    private static void Tell(IGameService service)
    {
        foreach (var track in GameData.Instance.TrackData.Tracks)
            foreach (var achievement in ControllerAchievements.Of(track.Id).All)
                TellProgress(achievement);
        TellScore("SHIPS_MERGED", _merges.Value);
        TellScore("RACES_WON", ControllerPlayerStats.TotalRacesWon);
        TellScore("WEAPONS_FIRED", ControllerPlayerStats.TotalWeaponsFired);

        // In steps: else some would be told after each race.
        void TellProgress(AchievementProgress achievement)
        {
            string id = achievement.Achievement.Id;
            int step = achievement.Count * StepsOfAchievement / achievement.Achievement.TargetCount;
            if (step > 0)
                Once(id, step, onAnswer => service.ReportAchievement(id, step / (float)StepsOfAchievement, onAnswer));
        }

        void TellScore(string board, int score) => Once(board, score, onAnswer => service.ReportScore(board, score, onAnswer));

        void Once(string name, long score, Action<Action<bool>> tell)
        {
            if (_told.Add((service, name, score)))
                tell(isTaken =>
                {
                    if (!isTaken)
                        _told.Remove((service, name, score));
                });
        }
    }
}
