using System.Diagnostics.CodeAnalysis;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Services.Accounts;

/// <summary>
/// The first connected service, for whoever doesn't mind which one it is. Without any service each call ends at once, with a line in
/// the log.
/// </summary>
public static class ConnectedAccount
{
    private static Account? Backend => Account.Connected.FirstOrDefault();

    /// <summary>Signs the player in. If that has happened already, the service is only asked again.</summary>
    /// <inheritdoc cref="Account.SignIn(Action?, bool, bool)"/>
    public static void Login(Action onOver, bool wantsUserInfo, bool wantsFriends)
    {
        if (!TryGetBackend(out var account))
            onOver();
        else if (account.State != SignInState.SIGNED_IN)
            account.SignIn(onOver, wantsUserInfo, wantsFriends);
        else
        {
            account.Social.Want(wantsUserInfo, wantsFriends);
            account.Social.RefreshWanted(onOver);
        }
    }

    public static void Logout()
    {
        if (TryGetBackend(out var account))
            account.SignOut();
    }

    /// <summary>Says whether the service may follow the player for its advertisers, until the player's answer to that changes.</summary>
    public static void SetAdvertiserTrackingEnabled(bool isEnabled)
    {
        if (TryGetBackend(out var account))
            account.Service.AllowTracking(isEnabled);
    }

    /// <summary>Lets the player show a page to others.</summary>
    /// <param name="onOver">Gets whether the player has done it.</param>
    public static void Share(SharedPage page, Action<bool> onOver)
    {
        if (Backend is { } account)
            account.Service.Share(page, onOver);
        else
            Refuse("sharing", onOver);
    }

    /// <summary>Lets the player invite others to the game.</summary>
    /// <inheritdoc cref="Share"/>
    public static void Invite(string title, string message, Action<bool> onOver)
    {
        if (Backend is { } account)
            account.Service.Invite(title, message, onOver);
        else
            Refuse("inviting", onOver);
    }

    private static bool TryGetBackend([NotNullWhen(true)] out Account? account)
    {
        account = Backend;
        if (account is null)
            Log.Error("[FacebookFacade] No backend");
        return account is not null;
    }

    private static void Refuse(string deed, Action<bool> onOver)
    {
        Log.Warning($"Initialise Facebook facade before {deed}.");
        onOver(false);
    }
}
