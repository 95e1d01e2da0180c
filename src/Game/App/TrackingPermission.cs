using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.App;

public enum UserConsentState
{
    NotDetermined,
    ConsentGiven,
    ConsentDenied,
}

/// <summary>Where the player's id comes from.</summary>
public enum UserIdType
{
    Null,

    /// <summary>The program has set the id, such as that of an account.</summary>
    AppSpecific,

    /// <summary>The id was drawn at random on this device.</summary>
    Guid,
}

/// <summary>Laws about the use of what is known of people.</summary>
public enum DataProtectionLaw
{
    Gdpr = 1,
    Ccpa = 2,
}

/// <summary>What outside services may know of the player: an id that means nothing elsewhere, and whether they may use it.</summary>
public static class TrackingPermission
{
    private const string LogTag = "[UserTrackingFacade] ";

    private static readonly Saved<int> _userIdType = Saved.Int("UTF_UIDT", ofDevice: true);
    private static readonly Saved<string> _cachedUserId = Saved.Text("UTF_UIDC", ofDevice: true);
    private static readonly Saved<int> _userConsentState = Saved.Int("UTF_UCS", ofDevice: true);

    public static event Action? UserConsentStateChanged;

    /// <summary>Drawn at random when it is first asked for.</summary>
    public static string UserId
    {
        get
        {
            if (_cachedUserId.Value.Length == 0)
                (_cachedUserId.Value, _userIdType.Value) = (Guid.NewGuid().ToString(), (int)UserIdType.Guid);
            return _cachedUserId.Value;
        }
    }

    public static UserIdType UserIdType => (UserIdType)_userIdType.Value;

    public static UserConsentState UserConsent
    {
        get => (UserConsentState)_userConsentState.Value;
        set
        {
            if (UserConsent == value)
                return;
            _userConsentState.Value = (int)value;
            Preferences.Save();
            UserConsentStateChanged.Raise();
        }
    }

    public static bool IsUserConsentDetermined => UserConsent != UserConsentState.NotDetermined;

    public static bool IsUserConsentGiven => UserConsent == UserConsentState.ConsentGiven;

    public static bool IsUserConsentDenied => UserConsent == UserConsentState.ConsentDenied;

    /// <summary>The strictest law protects every player of this game.</summary>
    public static bool IsUserSubjectToDataProtectionLaw(DataProtectionLaw law) => law == DataProtectionLaw.Gdpr;

    /// <summary>Sets the id by which services know the player.</summary>
    public static void SetAppSpecificUserId(string userId)
    {
        if (userId.Length == 0)
        {
            Log.Error(LogTag + "SetAppSpecificUserID: Null or empty user ID");
            return;
        }
        if (UserIdType == UserIdType.Guid)
            Log.Error($"{LogTag}SetAppSpecificUserID: User ID type already set: {UserIdType}");
        (_cachedUserId.Value, _userIdType.Value) = (userId, (int)UserIdType.AppSpecific);
    }
}
