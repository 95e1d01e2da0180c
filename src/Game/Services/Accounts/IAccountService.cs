namespace Quennarvolt.Game.Services.Accounts;

/// <summary>A shop, a console or a social network that knows the player. Its answers come on the game's thread.</summary>
public interface IAccountService
{
    /// <summary>As people call it.</summary>
    string Name { get; }

    bool IsSignedIn { get; }

    /// <summary>Empty while nobody is signed in.</summary>
    string UserName { get; }

    /// <param name="mayAsk">Otherwise it only works without a question to the player.</param>
    /// <param name="onOver">Whatever has become of it.</param>
    void SignIn(bool mayAsk, Action onOver);

    void SignOut();
}

/// <summary>One that also shows achievements and compares scores.</summary>
public interface IGameService : IAccountService
{
    /// <param name="onAnswer">Gets whether the service has it now.</param>
    void ReportAchievement(string achievement, Action<bool> onAnswer);

    /// <inheritdoc cref="ReportAchievement"/>
    void ReportScore(string board, long score, Action<bool> onAnswer);
}
