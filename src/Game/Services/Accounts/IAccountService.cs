using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Services.Accounts;

/// <summary>What a service can do.</summary>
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

/// <summary>A page on the web, and what a service shows of it.</summary>
/// <param name="Image">Address of a picture.</param>
public sealed record SharedPage(string Name, string Caption, string Summary, string Url, string Image);

/// <summary>A shop, a console or a social network that knows the player. Its answers have to come on the game's thread.</summary>
public interface IAccountService
{
    /// <summary>The name that players know.</summary>
    string Name { get; }

    /// <summary>Stands for the service in the log and in saved games, so it can't change.</summary>
    string ShortName => Name;

    AccountFeatures Features { get; }

    bool IsSignedIn { get; }

    /// <summary>The player's id at the service. Empty while nobody is signed in.</summary>
    string UserId => "";

    /// <summary>Empty while nobody is signed in.</summary>
    string UserName { get; }

    /// <summary>
    /// With it the publisher's own server can ask the service for the player. Empty if there is none. It is a secret: it mustn't be
    /// shown, logged or saved.
    /// </summary>
    string AccessToken => "";

    /// <summary>Address of the player's picture, as PNG or JPEG. Empty without one.</summary>
    string PictureAddress => "";

    /// <summary>The player's picture, if the service has it at hand.</summary>
    Sprite? Face => null;

    bool HasPicture => Face is not null || PictureAddress.Length > 0;

    /// <summary>Called once, before the game asks the service to do anything.</summary>
    /// <param name="onOver">Called when the service is ready, or will never be.</param>
    void Initialise(Action onOver) => onOver();

    /// <param name="mayAsk">False: sign in only if the player needn't be asked.</param>
    /// <param name="permissions">What the game may do and read there, by the service's own names.</param>
    /// <param name="onOver">Called in any case, whether or not the player is signed in.</param>
    void SignIn(bool mayAsk, IReadOnlyList<string> permissions, Action onOver);

    void SignOut();

    /// <summary>Called at the beginning and whenever the player changes the answer to the question for consent.</summary>
    /// <param name="isAllowed">The service may follow the player for its advertisers.</param>
    void AllowTracking(bool isAllowed) { }

    /// <summary>Called at the beginning.</summary>
    /// <param name="isOn">The service may record by itself how the game is used.</param>
    void RecordEvents(bool isOn) { }

    /// <summary>Lets the player show a page to others.</summary>
    /// <param name="onOver">Gets whether the player has done it.</param>
    void Share(SharedPage page, Action<bool> onOver) => throw new NotSupportedException("Share not implemented");

    /// <summary>Lets the player invite others to the game.</summary>
    /// <param name="onOver">Gets whether the player has done it.</param>
    void Invite(string title, string message, Action<bool> onOver) => throw new NotSupportedException("Invite not implemented");

    /// <param name="onAnswer">
    /// Gets what the service tells of the player, under "id", "name", "first_name", "last_name" and "email". If it tells nothing, that is
    /// null, and the text says why.
    /// </param>
    void GetUserInfo(Action<IReadOnlyDictionary<string, string>?, string> onAnswer) =>
        onAnswer(new Dictionary<string, string> { ["id"] = UserId, ["name"] = UserName }, "");

    /// <param name="onAnswer">Gets the ids of the player's friends at the service. If it doesn't tell them, that is null, and the text says why.</param>
    void GetFriends(Action<IReadOnlyList<string>?, string> onAnswer) => onAnswer(null, "no friends list");
}

/// <summary>A service that also shows achievements and compares scores.</summary>
public interface IGameService : IAccountService
{
    /// <param name="share">Share of the achievement that is done: 1 for all of it.</param>
    /// <param name="onAnswer">Gets whether the service has accepted it.</param>
    void ReportAchievement(string achievement, float share, Action<bool> onAnswer);

    /// <param name="onAnswer">Gets whether the service has accepted it.</param>
    void ReportScore(string board, long score, Action<bool> onAnswer);

    /// <summary>Opens the service's own page of all achievements.</summary>
    void ShowAchievements();

    /// <summary>Opens the service's own page with the scores of all players.</summary>
    void ShowScores();
}
