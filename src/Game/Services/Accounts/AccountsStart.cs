using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Services.Accounts;

/// <summary>Lets the start of the game wait until all accounts are ready, but not for ever for a service that doesn't answer.</summary>
public sealed class AccountsStart : InitialisationObject
{
    private const double InitWaitTimeout = 20;

    private double _endOfWait;

    protected override void StartInitialising()
    {
        _endOfWait = Clock.RealTime + InitWaitTimeout;
        CurrentState = UpdateInitialisation();
    }

    protected override InitialisationState UpdateInitialisation() =>
        Clock.RealTime >= _endOfWait || Account.Connected.All(static account => account.IsReady) ? InitialisationState.Finished : InitialisationState.Initialising;
}
