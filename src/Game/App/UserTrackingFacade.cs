/*
 * Keeps a random player id and the consent answer in saved values of the device. ProjectGDPRFacade
 * reads and sets the answer here. A new answer is stored and saved before the event is raised, so
 * a handler that reads it back gets the new one.
 */
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.App;

/// <summary>
/// The answer is saved as its number, so reordering the members would change what stored answers
/// mean.
/// </summary>
public enum UserConsentState
{
    NotDetermined,
    ConsentGiven,
    ConsentDenied,
}

/// <summary>What outside services may know of the player: an id that means nothing elsewhere, and whether they may use it.</summary>
public static class UserTrackingFacade
{
    private static readonly Saved<string> _cachedUserId = Saved.Text("UTF_UIDC", ofDevice: true);
    private static readonly Saved<int> _userConsentState = Saved.Int("UTF_UCS", ofDevice: true);

    static UserTrackingFacade() => StaticState.OnReset(() => UserConsentStateChanged = null);

    public static event Action? UserConsentStateChanged;

    /// <summary>Made at random when it is first asked for.</summary>
    public static string UserId
    {
        get
        {
            // Length 0 counts as no id yet; once drawn, the stored id is returned.
            if (_cachedUserId.Value.Length == 0)
                _cachedUserId.Value = Guid.NewGuid().ToString();
            return _cachedUserId.Value;
        }
    }

    public static UserConsentState UserConsent
    {
        get => (UserConsentState)_userConsentState.Value;
        set
        {
            // Giving the same answer again neither saves nor raises the event.
            if (UserConsent == value)
                return;
            _userConsentState.Value = (int)value;
            Preferences.Save();
            UserConsentStateChanged.Raise();
        }
    }

    public static bool IsUserConsentDetermined => UserConsent != UserConsentState.NotDetermined;

    public static bool IsUserConsentGiven => UserConsent == UserConsentState.ConsentGiven;
}
