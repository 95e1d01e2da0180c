using Quennarvolt.Game.Services.Accounts;

namespace Quennarvolt.Game.Tests.Services;

/// <summary>A service that accepts and remembers everything that is reported to it, unless a test says otherwise.</summary>
internal sealed class ScriptedGameService : IGameService
{
    private bool _hasToldOfPlayer;

    public string Name => "Scripted";

    public AccountFeatures Features { get; set; } = AccountFeatures.SignOut;

    public bool IsSignedIn { get; private set; }

    public string UserName => IsSignedIn ? "<b>Zoë</b>" : "";

    public string AccessToken => IsSignedIn ? "secret" : "";

    /// <summary>Nobody can sign in.</summary>
    public bool IsOffline { get; set; }

    public bool RefusesReports { get; set; }

    /// <summary>One entry for each attempt to sign in: true if the service was allowed to ask the player.</summary>
    public List<bool> SignIns { get; } = [];

    /// <summary>What the game has asked for at the latest attempt to sign in.</summary>
    public IReadOnlyList<string> Permissions { get; private set; } = [];

    public List<string> Reports { get; } = [];

    /// <summary>Answers the latest question for friends.</summary>
    public Action<IReadOnlyList<string>?, string>? TellFriends { get; private set; }

    /// <summary>The service waits with its answer until a test calls <see cref="EndSignIn"/>.</summary>
    public bool IsSlow { get; set; }

    public Action? EndSignIn { get; private set; }

    public void SignIn(bool mayAsk, IReadOnlyList<string> permissions, Action onOver)
    {
        Permissions = permissions;
        SignIns.Add(mayAsk);
        EndSignIn = () =>
        {
            IsSignedIn = !IsOffline;
            onOver();
        };
        if (!IsSlow)
            EndSignIn();
    }

    public void SignOut() => IsSignedIn = false;

    public void GetFriends(Action<IReadOnlyList<string>?, string> onAnswer) => TellFriends = onAnswer;

    /// <summary>Unknown until the service has told who the player is.</summary>
    public string PictureAddress
    {
        get => _hasToldOfPlayer ? field : "";
        set;
    } = "";

    public void GetUserInfo(Action<IReadOnlyDictionary<string, string>?, string> onAnswer)
    {
        _hasToldOfPlayer = true;
        onAnswer(new Dictionary<string, string> { ["name"] = UserName }, "");
    }

    public void ReportAchievement(string achievement, float share, Action<bool> onAnswer) =>
        Take(share == 1 ? achievement : $"{achievement} {share:0.0}", onAnswer);

    public void ReportScore(string board, long score, Action<bool> onAnswer) => Take($"{board} {score}", onAnswer);

    /// <summary>The service's own pages that were opened.</summary>
    public List<string> Pages { get; } = [];

    public void ShowAchievements() => Pages.Add("achievements");

    public void ShowScores() => Pages.Add("scores");

    private void Take(string report, Action<bool> onAnswer)
    {
        if (!RefusesReports)
            Reports.Add(report);
        onAnswer(!RefusesReports);
    }
}
