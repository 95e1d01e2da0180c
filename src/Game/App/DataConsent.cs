namespace Quennarvolt.Game.App;

/// <summary>The answer to the question for consent at the first start. It can be changed in the settings.</summary>
public static class DataConsent
{
    public static bool HasAnswered => TrackingPermission.IsUserConsentDetermined;

    public static bool HasGivenConsent => TrackingPermission.IsUserConsentGiven;

    public static void GiveConsent() => TrackingPermission.UserConsent = UserConsentState.ConsentGiven;

    public static void RefuseConsent() => TrackingPermission.UserConsent = UserConsentState.ConsentDenied;
}
