using Quennarvolt.Game.Framework.StartUp;

namespace Quennarvolt.Game.Services.Accounts;

/// <summary>Lets the start of the game wait until all accounts are ready, but not for ever for a service that doesn't answer.</summary>
public sealed class AccountsStart : InitialisationObject
{
    private const double InitWaitTimeout = 20;

    protected override void StartInitialising() => CurrentState = UpdateInitialisation();

    protected override InitialisationState UpdateInitialisation() =>
        HasTaken(InitWaitTimeout) || Account.Connected.All(static account => account.IsReady)
            ? InitialisationState.Finished
            : InitialisationState.Initialising;
}
