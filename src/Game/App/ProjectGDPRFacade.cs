namespace Quennarvolt.Game.App;

/// <summary>The question of the first start.</summary>
public static class ProjectGDPRFacade
{
    public static bool HasGivenConsent => UserTrackingFacade.IsUserConsentGiven;

    public static void GiveConsent() => UserTrackingFacade.UserConsent = UserConsentState.ConsentGiven;
}
