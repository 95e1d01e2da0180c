using Quennarvolt.Content.Art.People;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Services.Accounts;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Meta.Profile;

/// <summary>At a network that doesn't exist, for developers and people who look at screens.</summary>
internal sealed class SampleAccount(string name = "ORBIT") : IGameService
{
    public string Name => name;

    public bool IsSignedIn { get; private set; }

    public string UserName => IsSignedIn ? "Maren" : "";

    public Sprite? Face => IsSignedIn ? CharacterPictures.Of(ComicCharacter.REFEREE) : null;

    /// <summary>With one of them the player is signed in.</summary>
    public static void ConnectTwo()
    {
        Account.Connect(new SampleAccount());
        Account.Connect(new SampleAccount("COMET"));
        Account.Connected[0].Toggle();
    }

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
