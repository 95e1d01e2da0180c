using Quennarvolt.Game.Services.Accounts;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Content.Meta.Profile;

/// <summary>At a network that doesn't exist, for developers and people who look at screens.</summary>
internal sealed class SampleAccount : IGameService
{
    public string Name => "ORBIT";

    public bool IsSignedIn { get; private set; }

    public string UserName => IsSignedIn ? "Maren" : "";

    public void SignIn(bool mayAsk, Action onOver)
    {
        IsSignedIn = true;
        onOver();
    }

    public void SignOut() => IsSignedIn = false;

    public void ReportAchievement(string achievement, float share, Action<bool> onAnswer) => Take($"{achievement}, {share:P0}", onAnswer);

    public void ReportScore(string board, long score, Action<bool> onAnswer) => Take($"{board}: {score}", onAnswer);

    public void ShowAchievements() => Log.Info($"{Name} would show its achievements");

    public void ShowScores() => Log.Info($"{Name} would show its scores");

    private void Take(string report, Action<bool> onAnswer)
    {
        Log.Info($"{Name} takes {report}");
        onAnswer(true);
    }
}
