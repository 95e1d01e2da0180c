namespace OrvikEngine.Ads;

/// <summary>The one answer to every request for an ad. Above 0 nothing went wrong.</summary>
public enum EAdResult
{
    NULL = 0,

    /// <summary>No ad was due.</summary>
    OK_BLOCKED = 1,

    /// <summary>Closed before its end.</summary>
    OK_SKIPPED = 2,
    OK_COMPLETED = 3,
    OK_CLICKED = 4,
    ERROR_UNKNOWN = -1,
    ERROR_NO_AD = -2,
    ERROR_STATE = -3,
    ERROR_NOT_INITIALIZED = -4,
    ERROR_PLACEMENT_ID = -5,
    ERROR_NO_INTERNET = -6,
}

public delegate void DAdResultCallback(EAdResult result);

public static class AdResult
{
    public static bool ShouldReward(EAdResult result, bool shouldRewardAdNotReady) =>
        result == EAdResult.OK_COMPLETED || (result == EAdResult.ERROR_NO_AD && shouldRewardAdNotReady);
}
