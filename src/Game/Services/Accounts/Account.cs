using System.Runtime.CompilerServices;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Services.Accounts;

public enum SignInState
{
    /// <summary>The service hasn't been asked yet.</summary>
    NULL,
    SIGNED_IN,
    SIGNED_OUT,
    SIGNING_IN,
    SIGNING_OUT,
}

/// <summary>
/// The player's account at a service. The player is signed in again at each start, without a question, until signing out.
/// </summary>
public sealed class Account
{
    private static readonly List<Account> _connected = [];

    private readonly Saved<bool> _wasSignedIn;
    private readonly IReadOnlyList<string> _permissions;
    private SignInState _state;

    /// <summary>Whoever can't be signed in again, for example without a network, gets another chance at the next start.</summary>
    private bool _wasSignedInThisRun;

    static Account() => StaticState.OnReset(_connected.Clear);

    private Account(IAccountService service, IReadOnlyList<string> permissions)
    {
        Service = service;
        Social = new SocialInfo(service);
        _permissions = permissions;
        _wasSignedIn = Saved.Bool($"SIGNED_IN_{service.ShortName}");
    }

    /// <summary>Somebody has signed in or out.</summary>
    public static event Action? Changed;

    /// <summary>
    /// Raised only when the player signs in, not when the game does so at its start. The service has told by then what it was asked for.
    /// </summary>
    public static event Action<IAccountService>? SignedIn;

    /// <summary>Empty unless the program has connected a service.</summary>
    public static IReadOnlyList<Account> Connected => _connected;

    public IAccountService Service { get; }

    public SocialInfo Social { get; }

    /// <summary>The service has begun, and has signed in again whoever was signed in before.</summary>
    public bool IsReady { get; private set; }

    /// <summary>What the service says at the moment, unless it still has to answer.</summary>
    public SignInState State
    {
        get
        {
            if (_state is not (SignInState.SIGNING_IN or SignInState.SIGNING_OUT))
                Settle();
            return _state;
        }
    }

    public bool CanSignIn => State == SignInState.SIGNED_OUT;

    /// <summary>False also when the player is signed in at a service that has no way to sign out.</summary>
    public bool CanSignOut => State == SignInState.SIGNED_IN && Service.Features.HasFlag(AccountFeatures.SignOut);

    /// <summary>The service still has to answer.</summary>
    public bool IsBusy => State is SignInState.SIGNING_IN or SignInState.SIGNING_OUT;

    private string LogTag => $"[{(Service is IGameService ? "GameServicesProvider" : "SignInService")}( {Service.ShortName})] ";

    /// <summary>Gets the service ready, and signs the player in again, if need be. A service that is connected already is refused, with a line in the log.</summary>
    /// <param name="permissions">What players are asked for when they sign in, by the service's own names.</param>
    /// <param name="recordsEvents">The service may record by itself how the game is used.</param>
    public static void Connect(IAccountService service, IReadOnlyList<string>? permissions = null, bool recordsEvents = true)
    {
        if (_connected.Exists(other => other.Service.ShortName == service.ShortName))
        {
            Log.Error("[FacebookFacade] InitFacade: Already initialized");
            return;
        }
        var account = new Account(service, permissions ?? []);
        _connected.Add(account);
        service.Initialise(() =>
        {
            SaveData.Saving += account.SaveSignedInState;
            service.RecordEvents(recordsEvents);
            account.PassConsent();
            TrackingPermission.UserConsentStateChanged += account.PassConsent;
            if (account.State != SignInState.SIGNED_IN && account._wasSignedIn.Value)
            {
                account.SignIn(mayAsk: false, () => account.IsReady = true);
                return;
            }
            if (account.State == SignInState.SIGNED_IN)
                account.Social.RefreshWanted();
            account.IsReady = true;
        });
    }

    /// <summary>Signs the player in, and then asks the service for more.</summary>
    /// <param name="onOver">Called in any case. <see cref="State"/> tells how it went.</param>
    public void SignIn(Action? onOver = null, bool wantsUserInfo = true, bool wantsFriends = false)
    {
        Social.Want(wantsUserInfo, wantsFriends);
        SignIn(mayAsk: true, onOver);
    }

    public void SignOut()
    {
        if (!IsIn(SignInState.SIGNED_IN))
            return;
        _state = SignInState.SIGNING_OUT;
        Service.SignOut();
        Social.Forget();
        End();
    }

    /// <summary>Signs the player in or out, if one of both is possible.</summary>
    /// <inheritdoc cref="SignIn(Action?, bool, bool)"/>
    public void Toggle(Action? onOver = null)
    {
        if (CanSignIn)
        {
            SignIn(onOver);
            return;
        }
        if (CanSignOut)
            SignOut();
        onOver?.Invoke();
    }

    private void PassConsent() => Service.AllowTracking(TrackingPermission.IsUserConsentGiven);

    /// <summary>Called at each save, too, because services can sign the player out by themselves.</summary>
    private void SaveSignedInState()
    {
        if (Service.IsSignedIn)
            _wasSignedIn.Value = true;
        else if (_wasSignedInThisRun && _wasSignedIn.IsStored)
            _wasSignedIn.Delete();
    }

    private void SignIn(bool mayAsk, Action? onOver = null)
    {
        if (!IsIn(SignInState.SIGNED_OUT))
        {
            onOver?.Invoke();
            return;
        }
        _state = SignInState.SIGNING_IN;
        Service.SignIn(
            mayAsk,
            _permissions,
            () =>
            {
                End();
                if (_state != SignInState.SIGNED_IN)
                {
                    Log.Warning("[FacebookFacade] Login failed");
                    onOver?.Invoke();
                    return;
                }
                Social.RefreshWanted(() =>
                {
                    if (mayAsk && Service.IsSignedIn)
                        SignedIn.Raise(Service);
                    onOver?.Invoke();
                });
            }
        );
    }

    private void End()
    {
        Settle();
        SaveSignedInState();
    }

    /// <summary>False, with a line in the log, if the account is in another state, so that the caller can't go on.</summary>
    private bool IsIn(SignInState state, [CallerMemberName] string operation = "")
    {
        if (_state == state)
            return true;
        Log.Error($"{LogTag}{operation}: Unexpected sign in state:{_state}");
        return false;
    }

    /// <summary>Takes over what the service says.</summary>
    private void Settle()
    {
        var state = Service.IsSignedIn ? SignInState.SIGNED_IN : SignInState.SIGNED_OUT;
        _wasSignedInThisRun |= Service.IsSignedIn;
        if (state == _state)
            return;
        _state = state;
        Changed.Raise();
    }
}
