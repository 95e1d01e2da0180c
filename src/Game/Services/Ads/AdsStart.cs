using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>
/// Connects the game's ad systems. The configuration has to be there by then, because it also says when the first ad may come. The start of the
/// game waits for the systems, but not for ever.
/// </summary>
public sealed class AdsStart : InitialisationObject
{
    private const double InitWaitTimeout = 3;

    static AdsStart() => StaticState.OnReset(Systems.Clear);

    /// <summary>Filled by the program before the game starts.</summary>
    public static List<IAdSystem> Systems { get; } = [];

    protected override void StartInitialising()
    {
        AdSystems.Connect(Systems);
        CurrentState = UpdateInitialisation();
    }

    protected override InitialisationState UpdateInitialisation() =>
        AdSystems.IsStarting && !HasTaken(InitWaitTimeout) ? InitialisationState.Initialising : InitialisationState.Finished;
}
