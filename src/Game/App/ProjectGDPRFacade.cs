using OrvikEngine;

namespace Quennarvolt.Game.Services.Monetisation;

/// <summary>The question of the first start.</summary>
public static class ProjectGDPRFacade
{
    public static bool _pHasGivenConsent => UserTrackingFacade._pIsUserConsentGiven;

    public static void GiveConsent() => UserTrackingFacade._pUserConsent = EUserConsentState.CONSENT_GIVEN;
}
