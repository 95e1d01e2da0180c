using Quennarvolt.Game.Services.Accounts;

namespace Quennarvolt.Game.Tests.Services;

/// <summary>A service with a memory of its own that takes what it is told unless a test says otherwise.</summary>
internal sealed class ScriptedGameService : IGameService
{
    public string Name => "Scripted";

    public bool IsSignedIn { get; private set; }

    public string UserName => IsSignedIn ? "<b>Zoë</b>" : "";

    public bool RefusesReports { get; set; }

    /// <summary>For each time that the game has tried: whether it would have asked the player.</summary>
    public List<bool> SignIns { get; } = [];

    public List<string> Reports { get; } = [];

    public void SignIn(bool mayAsk, Action onOver)
    {
        SignIns.Add(mayAsk);
        IsSignedIn = true;
        onOver();
    }

    public void SignOut() => IsSignedIn = false;

    public void ReportAchievement(string achievement, Action<bool> onAnswer) => Take(achievement, onAnswer);

    public void ReportScore(string board, long score, Action<bool> onAnswer) => Take($"{board} {score}", onAnswer);

    private void Take(string report, Action<bool> onAnswer)
    {
        if (!RefusesReports)
            Reports.Add(report);
        onAnswer(!RefusesReports);
    }
}
