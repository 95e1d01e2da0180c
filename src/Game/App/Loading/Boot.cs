using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Services.Monetisation;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Loading;

/// <summary>The first job of all: decides where the game begins.</summary>
public sealed class Boot : InitialisationObject
{
    protected override void startInitialising()
    {
        _ = FidelityFacade._pInstance;
        Scenes.Load(ProjectGDPRFacade._pHasGivenConsent ? "Main" : "SplashScreen");
        _currentState = InitialisationState.FINISHED;
    }
}
