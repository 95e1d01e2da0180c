using Quennarvolt.Content.Meta.Profile;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Services.Accounts;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>The player's accounts at networks, and the friends there.</summary>
internal static class AccountPage
{
    private const StringSplitOptions SplitOptions = StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries;

    private static SharedPage GamesPage => new("Quennarvolt", "", "Race with me!", PublisherPages.Instance.Website, "");

    public static DeveloperPage Make()
    {
        var (permissions, recordsEvents, reported) = ("", true, "");
        return new(
            "account-group",
            "Accounts",
            () =>
                [
                    new(
                        "One that is made up",
                        new TextFieldRow("Signs in as", static () => SampleAccount.SignsInAs, static name => SampleAccount.SignsInAs = name),
                        new TextFieldRow("Is asked for", () => permissions, text => permissions = text),
                        new FlagRow("Records how the game is used", () => recordsEvents, isOn => recordsEvents = isOn),
                        new ActionRow("Connect it", () => Account.Connect(new SampleAccount(), permissions.Split(',', SplitOptions), recordsEvents))
                    ),
                    new(
                        "At the first one",
                        new ActionRow("Share the game's page", static () => Account.Share(GamesPage, TellAnswer)),
                        new ActionRow("Invite others", static () => Account.Invite(GamesPage.Name, GamesPage.Summary, TellAnswer))
                    ),
                    new(
                        "By its id",
                        new TextFieldRow("Achievement or score", () => reported, id => reported = id),
                        new FactRow("Done", () => $"{ProjectGameServices.GetAchievementState(reported)?.Value:P0}"),
                        new FactRow("Score", () => $"{ProjectGameServices.GetLeaderboardState(reported)?.Value}"),
                        new FactRow("Reported to", () => WhoKnows(reported)),
                        new ActionRow("Complete the achievement", () => ProjectGameServices.SetAchievementComplete(reported)),
                        new ActionRow("Score one more", () => ProjectGameServices.SetLeaderboardScore(reported, 1 + (ProjectGameServices.GetLeaderboardState(reported)?.Value ?? 0)))
                    ),
                    .. Account.Connected.Select(GroupOf),
                ]
        )
        {
            State = static () => $"{Account.Connected.Count} connected",
            HasRefresh = true,
        };
    }

    private static void TellAnswer(bool isDone) => Log.Info(isDone ? "The player has done it" : "The player hasn't done it");

    private static string WhoKnows(string id) =>
        string.Join(
            ", ",
            ProjectGameServices
                .SignedIn.Where(service => ProjectGameServices.GetAchievementState(id)?.IsReportedTo(service) ?? ProjectGameServices.GetLeaderboardState(id)?.IsReportedTo(service) ?? false)
                .Select(static service => service.Name)
        );

    private static DeveloperGroup GroupOf(Account account) =>
        new(
            account.Service.Name,
            new ActionRow("Sign in or out", account.Toggle) { State = () => account.Service.IsSignedIn ? account.Service.UserName : "signed out" },
            new FactRow("Id", () => account.Service.UserId),
            new FactRow("Address", () => account.Service.GetUserInfo("email")),
            new TextRow($"Can do: {account.Service.Features}"),
            new ActionRow("Ask for friends", account.RefreshFriends) { State = () => account.Friends is { } friends ? string.Join(", ", friends) : "unknown" },
            new ActionRow("Look for friends on the hub", ScreenMainUI.OnBtnFriends)
        );
}
