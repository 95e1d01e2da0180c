using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Loading;

/// <summary>The first job of all: decides where the game begins.</summary>
public sealed class Boot : InitialisationObject
{
    protected override void StartInitialising()
    {
        _ = FidelityFacade.Instance;
        Scenes.Load(ProjectGDPRFacade.HasGivenConsent ? "Main" : "SplashScreen");
        CurrentState = InitialisationState.Finished;
    }
}
