/*
 * Stands in for a social network: it signs a user in from a table in a JSON asset and answers
 * questions about that user and friends. The table and the name to sign in with are static and
 * shared by all instances, while the signed-in user belongs to one instance. SignIn looks the name
 * up in Users, and the properties and GetFriends then depend on the user it found. Requests that
 * would leave the game are only written to the log. Answers come through callbacks, before the
 * method returns.
 */
using System.Text.Json.Nodes;
using Quennarvolt.Content.Art.People;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Services.Accounts;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Content.Meta.Profile;

/// <summary>
/// An account at a network that doesn't exist, for developers and the samples of screens. Its users and their friendships stand in a table.
/// </summary>
internal sealed class SampleAccount(string name = "ORBIT") : IGameService
{
    public const string UsersAsset = "SampleAccounts";

    private const string FirstUser = "Maren";

    /// <summary>
    /// Parsed once for all instances, when the class is first used.
    /// </summary>
    private static readonly JsonNode? Data = JsonMapperLite.ToObject(AssetLibrary.Find<string>(UsersAsset)!);

    private User? _user;

    /// <summary>
    /// Makes a reset of static state also restore the first user, so that a name set earlier
    /// doesn't carry over.
    /// </summary>
    static SampleAccount() => StaticState.OnReset(static () => SignsInAs = FirstUser);

    /// <summary>
    /// Read from the table on each enumeration. Entries that lack a value come back as null from
    /// Read, and OfType drops them.
    /// </summary>
    private static IEnumerable<User> Users => EntriesOf("users").Select(User.Read).OfType<User>();

    /// <summary>The name of a user. Nobody else can sign in.</summary>
    public static string SignsInAs { get; set; } = FirstUser;

    public string Name => name;

    /// <summary>
    /// Needs a name of at least three characters, or the range throws: "ORBIT" gives "ORB".
    /// </summary>
    public string ShortName => name[..3];

    public AccountFeatures Features =>
        AccountFeatures.SignOut
        | AccountFeatures.UserName
        | AccountFeatures.UserImage
        | AccountFeatures.Friends
        | AccountFeatures.Achievements
        | AccountFeatures.Leaderboards;

    public bool IsSignedIn => _user is not null;

    public string UserId => _user?.Id ?? "";

    public string UserName => _user?.Name ?? "";

    /// <summary>The users have faces, for samples of screens that show them.</summary>
    public bool HasFaces { get; init; }

    /// <summary>
    /// Null unless faces are on, a user is signed in and the picture's name matches a
    /// ComicCharacter, including upper and lower case.
    /// </summary>
    public Sprite? Face =>
        HasFaces && _user is { } user && Enum.TryParse<ComicCharacter>(user.Picture, out var character)
            ? CharacterPictures.Of(character)
            : null;

    /// <summary>Connects two networks, and signs the player in with the first.</summary>
    public static void ConnectTwo()
    {
        // Connects only when there is no account yet, so repeated calls don't add the networks
        // again.
        if (Account.Connected is [])
        {
            Account.Connect(new SampleAccount { HasFaces = true });
            Account.Connect(new SampleAccount("COMET") { HasFaces = true });
        }
        // Signs in only if the first account allows it at the moment.
        if (Account.Connected[0].CanSignIn)
            Account.Connected[0].SignIn();
    }

    /// <summary>
    /// Calls onOver whether or not the user was found, so callers must look at IsSignedIn for the
    /// outcome. The permissions are only logged.
    /// </summary>
    public void SignIn(bool mayAsk, IReadOnlyList<string> permissions, Action onOver)
    {
        if (permissions.Count > 0)
            Log.Info($"{Name} is asked for {string.Join(", ", permissions)}");
        // Ignores upper and lower case. An unknown name gives null, which also signs out whoever
        // was signed in before.
        _user = Users.FirstOrDefault(static user => user.Name.Equals(SignsInAs, StringComparison.OrdinalIgnoreCase));
        onOver();
    }

    public void SignOut() => _user = null;

    public void AllowTracking(bool isAllowed) =>
        Log.Info($"{Name} {(isAllowed ? "may" : "may not")} follow the player for its advertisers");

    public void RecordEvents(bool isOn) => Log.Info($"{Name} {(isOn ? "may" : "may not")} record how the game is used");

    public void Share(SharedPage page, Action<bool> onOver) => Log.Info($"{Name} would show {page.Name} to others: {page.Url}");

    public void Invite(string title, string message, Action<bool> onOver) => Log.Info($"{Name} would invite others: {title}, {message}");

    /// <summary>
    /// Builds the answer from the table's id and name; the last name is empty and the e-mail is
    /// made from the name. When signed out, the answer is null with a reason.
    /// </summary>
    public void GetUserInfo(Action<IReadOnlyDictionary<string, string>?, string> onAnswer)
    {
        if (_user is { } user)
            onAnswer(
                new Dictionary<string, string>
                {
                    ["id"] = user.Id,
                    ["name"] = user.Name,
                    ["first_name"] = user.Name,
                    ["last_name"] = "",
                    ["email"] = $"{user.Name}@example.org",
                },
                ""
            );
        else
            onAnswer(null, "no user info");
    }

    /// <summary>
    /// Gives the ids of the friends, not their names. Signed in without friends, the answer is an
    /// empty list; null means signed out.
    /// </summary>
    public void GetFriends(Action<IReadOnlyList<string>?, string> onAnswer)
    {
        if (IsSignedIn)
            onAnswer([.. EntriesOf("friends").Select(FriendIn).OfType<string>()], "");
        else
            onAnswer(null, "no friends list");
    }

    public void ReportAchievement(string achievement, float share, Action<bool> onAnswer) => Take($"{achievement}, {share:P0}", onAnswer);

    public void ReportScore(string board, long score, Action<bool> onAnswer) => Take($"{board}: {score}", onAnswer);

    public void ShowAchievements() => Log.Info($"{Name} would show its achievements");

    public void ShowScores() => Log.Info($"{Name} would show its scores");

    /// <summary>
    /// A missing list, or one that isn't an array, counts as empty, and entries that aren't objects
    /// are skipped.
    /// </summary>
    private static IEnumerable<JsonObject> EntriesOf(string list) => (Data.TryGet(list) as JsonArray ?? []).OfType<JsonObject>();

    /// <summary>The player's friend, whichever side of the friendship the player is on; null in a friendship of others or with nobody.</summary>
    private string? FriendIn(JsonObject friendship)
    {
        // For a friendship of "a" and "b", player "b" gets "a". The other id must also belong to a
        // user in the table, or the result is null.
        string[] ids = [friendship.TryGetString("userA", ""), friendship.TryGetString("userB", "")];
        return ids.Contains(UserId) ? Array.Find(ids, id => id != UserId && Users.Any(user => user.Id == id)) : null;
    }

    /// <summary>
    /// Reports of achievements and scores both end here. They are logged, not stored, and answered
    /// with success at once.
    /// </summary>
    private void Take(string report, Action<bool> onAnswer)
    {
        Log.Info($"{Name} takes {report}");
        onAnswer(true);
    }

    private sealed record User(string Id, string Name, string Picture)
    {
        /// <summary>Null if the entry lacks anything that a user has.</summary>
        public static User? Read(JsonObject entry) =>
            entry.TryGet("id").TryGetStringValue(out string id)
            && entry.TryGet("name").TryGetStringValue(out string name)
            && entry.TryGet("pic").TryGetStringValue(out string picture)
                ? new(id, name, picture)
                : null;
    }
}
