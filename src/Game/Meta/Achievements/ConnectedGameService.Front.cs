using Quennarvolt.Game.Services.Accounts;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Meta.Achievements;

/// <summary>
/// The first connected game service, for whoever doesn't mind which one it is. Without one each call ends at once, with a line in the
/// log.
/// </summary>
public static partial class ConnectedGameService
{
    public static bool IsSignedIn => GameService is { State: SignInState.SIGNED_IN };

    public static bool CanSignIn => GameService is { CanSignIn: true };

    public static bool CanSignOut => GameService is { CanSignOut: true };

    /// <summary>The service still has to answer.</summary>
    public static bool IsBusy => GameService is { IsBusy: true };

    private static Account? GameService => Account.Connected.FirstOrDefault(static account => account.Service is IGameService);

    /// <param name="onResult">Called in any case. <see cref="IsSignedIn"/> tells how it went.</param>
    public static void SignIn(Action onResult)
    {
        if (GameService is { CanSignIn: true } account)
        {
            account.SignIn(onResult);
            return;
        }
        Log.Error($"{LogTag}SignIn: {(GameService is null ? "No game service" : "Can't sign in")}");
        onResult();
    }

    public static void SignOut() => Ask("SignOut", static account => account.SignOut());

    /// <summary>Opens the service's own page of all achievements.</summary>
    public static void ShowAchievementsUI() =>
        Ask("ShowAchievementsUI", static account => ((IGameService)account.Service).ShowAchievements());

    /// <summary>Opens the service's own page with the scores of all players.</summary>
    public static void ShowLeaderboardsUI() => Ask("ShowLeaderboardsUI", static account => ((IGameService)account.Service).ShowScores());

    private static void Ask(string operation, Action<Account> ask)
    {
        if (GameService is { } account)
            ask(account);
        else
            Log.Error($"{LogTag}{operation}: No game service");
    }
}
