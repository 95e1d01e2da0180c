using Quennarvolt.Content.Meta.Profile;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Services.Accounts;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>The player's accounts at networks, and the friends there.</summary>
internal static class AccountPage
{
    public static DeveloperPage Make() =>
        new(
            "account-group",
            "Accounts",
            static () =>
                [
                    new(
                        "One that is made up",
                        new TextFieldRow("Signs in as", static () => SampleAccount.SignsInAs, static name => SampleAccount.SignsInAs = name),
                        new ActionRow("Connect it", static () => Account.Connect(new SampleAccount()))
                    ),
                    .. Account.Connected.Select(GroupOf),
                ]
        )
        {
            State = static () => $"{Account.Connected.Count} connected",
            HasRefresh = true,
        };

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
