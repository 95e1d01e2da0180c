using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;

namespace OrvikEngine;

public enum EUserConsentState
{
    NOT_DETERMINED,
    CONSENT_GIVEN,
    CONSENT_DENIED,
}

/// <summary>What outside services may know of the player: an id that means nothing elsewhere, and whether they may use it.</summary>
public static class UserTrackingFacade
{
    private static readonly PlayerPrefsValue<string> _cachedUserID = new("UTF_UIDC", Preferences.GetString, Preferences.SetString, "");
    private static readonly PlayerPrefsValue<int> _userConsentState = new("UTF_UCS", Preferences.GetInt, Preferences.SetInt, 0);

    static UserTrackingFacade() => StaticState.OnReset(() => _OnUserConsentStateChanged = null);

    public static event Action? _OnUserConsentStateChanged;

    /// <summary>Made at random when it is first asked for.</summary>
    public static string _pUserID
    {
        get
        {
            if (_cachedUserID._pValue.Length == 0)
                _cachedUserID._pValue = Guid.NewGuid().ToString();
            return _cachedUserID._pValue;
        }
    }

    public static EUserConsentState _pUserConsent
    {
        get => (EUserConsentState)_userConsentState._pValue;
        set
        {
            if (_pUserConsent == value)
                return;
            _userConsentState._pValue = (int)value;
            Preferences.Save();
            _OnUserConsentStateChanged.Raise();
        }
    }

    public static bool _pIsUserConsentDetermined => _pUserConsent != EUserConsentState.NOT_DETERMINED;

    public static bool _pIsUserConsentGiven => _pUserConsent == EUserConsentState.CONSENT_GIVEN;
}
