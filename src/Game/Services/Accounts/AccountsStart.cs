using Quennarvolt.Game.Framework.StartUp;

namespace Quennarvolt.Game.Services.Accounts;

/// <summary>Lets the start of the game wait until all accounts are ready.</summary>
public sealed class AccountsStart : InitialisationObject
{
    protected override void StartInitialising() => CurrentState = UpdateInitialisation();

    protected override InitialisationState UpdateInitialisation() =>
        Account.Connected.All(static account => account.IsReady) ? InitialisationState.Finished : InitialisationState.Initialising;
}
