/*
 * Builds the developer page for trying out accounts at networks and game services. Make holds what
 * the developer types and switches in local variables, and the rows hand these to Account,
 * ConnectedAccount and ConnectedGameService. Answers that come later go to the log through
 * TellOver and TellAnswer, while states are read again whenever the rows are shown. One group for
 * each connected account follows at the end, made by GroupOf, so connecting the made-up account
 * adds a group to the page.
 */
using Quennarvolt.Content.Meta.Profile;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Services.Accounts;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>The player's accounts at networks, and the friends there.</summary>
internal static class AccountPage
{
    /// <summary>
    /// For the permissions, which are typed with commas between them. "name, , friends" becomes
    /// "name" and "friends": blanks around an entry are cut, and entries with nothing left are
    /// dropped.
    /// </summary>
    private const StringSplitOptions SplitOptions = StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries;

    /// <summary>
    /// Made anew at each use. Sharing passes the whole page on, and inviting takes only its name
    /// and summary, so both speak of the same thing.
    /// </summary>
    private static SharedPage GamesPage => new(Application.Name, "", "Race with me!", PublisherPages.Instance.Website, "");

    /// <summary>
    /// "Connect it" splits the permissions only at the press, so it uses the text as it stands
    /// then. Logging in and out is marked with ChangesPage because the rows below depend on it.
    /// </summary>
    public static DeveloperPage Make()
    {
        // These variables live outside the lambda that builds the groups. Inside it, each refresh
        // would set them back and lose what was typed.
        string permissions = "";
        // Handed over only when the made-up account is connected; a later change doesn't reach an
        // account that is already there.
        bool recordsEvents = true;
        // Used at the next login. Switching it doesn't ask for friends by itself.
        bool wantsFriends = false;
        // What was last chosen on this page, not what the service says. It starts as false even if
        // tracking was allowed before.
        bool isTracked = false;
        // The id that all rows of "By its id" share, for achievements and scores alike. Where
        // nothing is known of it, the facts stay blank. "Score one more" counts a missing score as
        // 0 and so reports 1, while 41 becomes 42.
        string reported = "";
        return new(
            "account-group",
            "Accounts",
            () =>
                [
                    new(
                        "One that is made up",
                        new TextFieldRow(
                            "Signs in as",
                            static () => SampleAccount.SignsInAs,
                            static name => SampleAccount.SignsInAs = name
                        ),
                        new TextFieldRow("Is asked for", () => permissions, text => permissions = text),
                        new FlagRow("Records how the game is used", () => recordsEvents, isOn => recordsEvents = isOn),
                        new ActionRow(
                            "Connect it",
                            () => Account.Connect(new SampleAccount(), permissions.Split(',', SplitOptions), recordsEvents)
                        )
                    ),
                    new(
                        "At the first one",
                        new FlagRow("Tells of friends, too", () => wantsFriends, isOn => wantsFriends = isOn),
                        new ActionRow("Log in", () => ConnectedAccount.Login(TellOver, wantsUserInfo: true, wantsFriends))
                        {
                            ChangesPage = true,
                        },
                        new ActionRow("Log out", ConnectedAccount.Logout) { ChangesPage = true },
                        new FlagRow(
                            "May follow the player",
                            () => isTracked,
                            isOn => ConnectedAccount.SetAdvertiserTrackingEnabled(isTracked = isOn)
                        ),
                        new ActionRow("Share the game's page", static () => ConnectedAccount.Share(GamesPage, TellAnswer)),
                        new ActionRow("Invite others", static () => ConnectedAccount.Invite(GamesPage.Name, GamesPage.Summary, TellAnswer))
                    ),
                    new(
                        "Game service",
                        new FactRow("Now", DescribeGameService),
                        new ActionRow("Sign in", static () => ConnectedGameService.SignIn(TellOver)),
                        new ActionRow("Sign out", ConnectedGameService.SignOut),
                        new ActionRow("Show achievements", ConnectedGameService.ShowAchievementsUI),
                        new ActionRow("Show scores", ConnectedGameService.ShowLeaderboardsUI)
                    ),
                    new(
                        "By its id",
                        new TextFieldRow("Achievement or score", () => reported, id => reported = id),
                        new FactRow("Done", () => $"{ConnectedGameService.GetAchievementState(reported)?.Value:P0}"),
                        new FactRow("Score", () => $"{ConnectedGameService.GetLeaderboardState(reported)?.Value}"),
                        new FactRow("Reported to", () => WhoKnows(reported)),
                        new FactRow("Has to be done", () => $"{ConnectedGameService.GetAchievementData(reported)?.TargetCount}"),
                        new ActionRow(
                            "Log the achievement's names",
                            () => TellNames(reported, ConnectedGameService.TranslateAchievementId)
                        ),
                        new ActionRow("Log the score's names", () => TellNames(reported, ConnectedGameService.TranslateLeaderboardId)),
                        new ActionRow("Complete the achievement", () => ConnectedGameService.SetAchievementComplete(reported)),
                        new ActionRow(
                            "Score one more",
                            () =>
                                ConnectedGameService.SetLeaderboardScore(
                                    reported,
                                    1 + (ConnectedGameService.GetLeaderboardState(reported)?.Value ?? 0)
                                )
                        )
                    ),
                    .. Account.Connected.Select(GroupOf),
                ]
        )
        {
            // HasRefresh matters here because services answer later: the rows have to show the new
            // state without a press.
            State = static () => $"{Account.Connected.Count} connected",
            HasRefresh = true,
        };
    }

    /// <summary>
    /// Says only that an answer came. Whether the login worked is seen in the rows of the account.
    /// </summary>
    private static void TellOver() => Log.Info("The service has answered");

    private static void TellAnswer(bool isDone) => Log.Info(isDone ? "The player has done it" : "The player hasn't done it");

    /// <summary>
    /// Achievements and scores have separate tables of names, so the caller passes the fitting
    /// translation.
    /// </summary>
    private static void TellNames(string id, Func<string, IGameService, string?> translate)
    {
        // Accounts whose service is no game service are left out. If a service has no name for the
        // id, its line ends after the id.
        foreach (var service in Account.Connected.Select(static account => account.Service).OfType<IGameService>())
            Log.Info($"{service.Name} calls {id} {translate(id, service)}");
    }

    /// <summary>
    /// The order decides. A service still busy is named first, whatever else holds. "Signed in for
    /// good" is reached only when signing out is impossible, and "none" only when signing in is
    /// impossible, too.
    /// </summary>
    private static string DescribeGameService() =>
        ConnectedGameService.IsBusy ? "it has to answer"
        : ConnectedGameService.CanSignOut ? "signed in"
        : ConnectedGameService.IsSignedIn ? "signed in for good"
        : ConnectedGameService.CanSignIn ? "signed out"
        : "none";

    /// <summary>
    /// Asks for an achievement with this id first and for a score only if there is no such
    /// achievement. An achievement that exists but wasn't reported gives false and ends the search
    /// there. An id that is neither gives an empty text.
    /// </summary>
    private static string WhoKnows(string id) =>
        string.Join(
            ", ",
            ConnectedGameService
                .SignedIn.Where(service =>
                    ConnectedGameService.GetAchievementState(id)?.IsReportedTo(service)
                    ?? ConnectedGameService.GetLeaderboardState(id)?.IsReportedTo(service)
                    ?? false
                )
                .Select(static service => service.Name)
        );

    /// <summary>
    /// Most rows ask the account again when shown, but the name and the features are taken when the
    /// group is built. For the access token only its presence is told, so the token itself never
    /// appears on the screen. Friends that are null count as "unknown", whereas an empty list shows
    /// a count of 0. The last row goes through the hub's own button, not through this account.
    /// </summary>
    private static DeveloperGroup GroupOf(Account account) =>
        new(
            account.Service.Name,
            new ActionRow("Sign in or out", () => account.Toggle()) { State = () => $"{account.State}" },
            new ActionRow("Ask for the player", () => account.Social.RefreshUserInfo()) { State = () => account.Social.UserName },
            new FactRow("Id", () => account.Social.GetUserInfo("id")),
            new FactRow("Address", () => account.Social.GetUserInfo("email")),
            new FactRow("Access token", () => account.Social.AccessToken.Length > 0 ? "there is one" : "none"),
            new TextRow($"Can do: {account.Service.Features}"),
            new ActionRow("Ask for friends", () => account.Social.RefreshFriends())
            {
                State = () => account.Social.Friends is { Count: var count } ? $"{count}: {account.Social.FriendsCsv}" : "unknown",
            },
            new ActionRow("Look for friends on the hub", ScreenMainUI.OnFriendsButton)
        );
}
