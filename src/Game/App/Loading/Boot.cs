/*
 * Opens the main scene if consent has been given, otherwise the splash screen, and then reports
 * the job as finished.
 */
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Loading;

/// <summary>The first job of all: decides where the game begins.</summary>
public sealed class Boot : InitialisationObject
{
    protected override void StartInitialising()
    {
        // Only the access matters, not the value: it comes before the load so that the fidelity is
        // decided first.
        _ = FidelityFacade.Instance;
        Scenes.Load(ProjectGDPRFacade.HasGivenConsent ? GlobalDefines.NameSceneMain : GlobalDefines.NameSceneSplashScreen);
        CurrentState = InitialisationState.Finished;
    }
}
