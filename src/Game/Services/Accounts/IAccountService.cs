using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Services.Accounts;

/// <summary>What a service can do for the player.</summary>
[Flags]
public enum AccountFeatures
{
    None = 0,
    SignOut = 1,
    UserName = 2,
    UserImage = 4,
    Friends = 8,
    Achievements = 16,
    Leaderboards = 32,
}

/// <summary>A shop, a console or a social network that knows the player. Its answers come on the game's thread.</summary>
public interface IAccountService
{
    /// <summary>As people call it.</summary>
    string Name { get; }

    AccountFeatures Features { get; }

    bool IsSignedIn { get; }

    /// <summary>At the service. Empty while nobody is signed in.</summary>
    string UserId => "";

    /// <summary>Empty while nobody is signed in.</summary>
    string UserName { get; }

    /// <summary>Of the player's face, as PNG or JPEG. Empty without one.</summary>
    string PictureAddress => "";

    /// <summary>The face itself, from a service that has it at hand.</summary>
    Sprite? Face => null;

    /// <param name="mayAsk">Otherwise it only works without a question to the player.</param>
    /// <param name="onOver">Whatever has become of it.</param>
    void SignIn(bool mayAsk, Action onOver);

    void SignOut();

    /// <param name="onAnswer">Gets the ids of the player's friends there, or none when the service doesn't tell.</param>
    void GetFriends(Action<IReadOnlyList<string>?> onAnswer) => onAnswer(null);
}

/// <summary>One that also shows achievements and compares scores.</summary>
public interface IGameService : IAccountService
{
    /// <param name="share">Of what has to be done for it; 1 for all.</param>
    /// <param name="onAnswer">Gets whether the service has it now.</param>
    void ReportAchievement(string achievement, float share, Action<bool> onAnswer);

    /// <param name="onAnswer">The same.</param>
    void ReportScore(string board, long score, Action<bool> onAnswer);

    /// <summary>Its own page of all achievements.</summary>
    void ShowAchievements();

    /// <summary>The same for the scores of all players.</summary>
    void ShowScores();
}
