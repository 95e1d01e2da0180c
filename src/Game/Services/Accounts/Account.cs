using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Services.Accounts;

/// <summary>
/// The player's account at a service. If the player was signed in at the last time, that happens again without a question.
/// </summary>
public sealed class Account
{
    private static readonly List<Account> _connected = [];

    private readonly Saved<bool> _wasSignedIn;
    private readonly Saved<bool> _wantsFriends;
    private readonly IReadOnlyList<string> _permissions;
    private bool _isBusy;

    /// <summary>Counts the questions for friends. Only the answer to the latest one is of use, and none after signing out.</summary>
    private int _friendsAsked;

    static Account() => StaticState.OnReset(_connected.Clear);

    private Account(IAccountService service, IReadOnlyList<string> permissions)
    {
        Service = service;
        _permissions = permissions;
        _wasSignedIn = Saved.Bool($"SIGNED_IN_{service.Name}", ofDevice: true);
        _wantsFriends = Saved.Bool($"FRIENDS_{service.Name}", ofDevice: true);
    }

    /// <summary>Somebody has signed in or out.</summary>
    public static event Action? Changed;

    /// <summary>Raised only when the player signs in, not when the game does so at its start.</summary>
    public static event Action<IAccountService>? SignedIn;

    /// <summary>Empty unless the program has connected a service.</summary>
    public static IReadOnlyList<Account> Connected => _connected;

    public IAccountService Service { get; }

    /// <summary>Null before somebody has asked for them, and after signing out. Later runs ask for them by themselves.</summary>
    public IReadOnlyList<string>? Friends { get; private set; }

    /// <summary>False when the player is signed in at a service that has no way to sign out.</summary>
    public bool CanToggle => !Service.IsSignedIn || Service.Features.HasFlag(AccountFeatures.SignOut);

    private string LogTag => $"[{(Service is IGameService ? "GameServicesProvider" : "SignInService")}( {Service.Name})] ";

    /// <param name="permissions">What players are asked for when they sign in, by the service's own names.</param>
    /// <param name="recordsEvents">The service may record by itself how the game is used.</param>
    public static void Connect(IAccountService service, IReadOnlyList<string>? permissions = null, bool recordsEvents = true)
    {
        var account = new Account(service, permissions ?? []);
        _connected.Add(account);
        service.RecordEvents(recordsEvents);
        account.PassConsent();
        UserTrackingFacade.UserConsentStateChanged += account.PassConsent;
        if (service.IsSignedIn)
        {
            Changed.Raise();
            account.RefreshFriendsAgain();
        }
        else if (account._wasSignedIn.Value)
            account.SignIn(mayAsk: false);
    }

    /// <summary>Lets the player show a page to others at the first service.</summary>
    /// <param name="onOver">Gets whether the player has done it.</param>
    public static void Share(SharedPage page, Action<bool> onOver) => AtFirst("sharing", service => service.Share(page, onOver), onOver);

    /// <summary>Lets the player invite others from the first service to the game.</summary>
    /// <inheritdoc cref="Share"/>
    public static void Invite(string title, string message, Action<bool> onOver) =>
        AtFirst("inviting", service => service.Invite(title, message, onOver), onOver);

    /// <summary>Signs the player in or out.</summary>
    public void Toggle()
    {
        if (!Service.IsSignedIn)
        {
            SignIn(mayAsk: true);
            return;
        }
        if (!CanToggle)
            return;
        Service.SignOut();
        ForgetFriends();
        _wantsFriends.Value = false;
        Finish();
    }

    /// <summary>Asks the service for the player's friends.</summary>
    public void RefreshFriends()
    {
        _wantsFriends.Value = true;
        ForgetFriends();
        int asked = _friendsAsked;
        Service.GetFriends(friends =>
        {
            if (asked == _friendsAsked)
                Friends = friends;
        });
    }

    private static void AtFirst(string deed, Action<IAccountService> act, Action<bool> onOver)
    {
        if (_connected.Count > 0)
        {
            act(_connected[0].Service);
            return;
        }
        Log.Warning($"Initialise Facebook facade before {deed}.");
        onOver(false);
    }

    private void PassConsent() => Service.AllowTracking(UserTrackingFacade.IsUserConsentGiven);

    private void ForgetFriends()
    {
        Friends = null;
        _friendsAsked++;
    }

    private void RefreshFriendsAgain()
    {
        if (Service.IsSignedIn && _wantsFriends.Value)
            RefreshFriends();
    }

    private void SignIn(bool mayAsk)
    {
        if (_isBusy)
        {
            Log.Error(LogTag + "SignIn: Unexpected sign in state:SIGNING_IN");
            return;
        }
        _isBusy = true;
        Service.SignIn(
            mayAsk,
            _permissions,
            () =>
            {
                Finish();
                RefreshFriendsAgain();
                if (!Service.IsSignedIn)
                    Log.Warning("[FacebookFacade] Login failed");
                else if (mayAsk)
                    SignedIn.Raise(Service);
            }
        );
    }

    private void Finish()
    {
        _isBusy = false;
        _wasSignedIn.Value = Service.IsSignedIn;
        Changed.Raise();
    }
}
