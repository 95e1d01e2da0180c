namespace Quennarvolt.Game.App;

/// <summary>The answer to the question for consent at the first start. It can be changed in the settings.</summary>
public static class ProjectGDPRFacade
{
    public static bool HasAnswered => UserTrackingFacade.IsUserConsentDetermined;

    public static bool HasGivenConsent => UserTrackingFacade.IsUserConsentGiven;

    public static void GiveConsent() => UserTrackingFacade.UserConsent = UserConsentState.ConsentGiven;

    public static void RefuseConsent() => UserTrackingFacade.UserConsent = UserConsentState.ConsentDenied;
}
