using GameDefines;
using OrvikEngine;
using OrvikEngine.SaveData;
using Quennarvolt.Game.Data;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>
/// Pays what the merge grids earn: the one that the player is at every second; all others, and every grid while the game
/// is closed, at a lower rate, in coins that wait for the player's return to that grid.
/// </summary>
public sealed class ControllerOfflineEarnings : OrvikMonoSingleton<ControllerOfflineEarnings>
{
    private const float UPDATE_EARNINGS_INTERVAL = 1;
    private const string SAVE_KEY_LAST_TIME = "OE_LD";

    private static readonly SaveDataValue<double> _offlineEarnings = new("OE_WAITING", SaveDataFacade.GetDouble, SaveDataFacade.SetDouble, 0);

    private static readonly SaveDataValue<bool>[] _capBonuses = Array.ConvertAll<string, SaveDataValue<bool>>(
        ["OE_BONUS_T1", "OE_BONUS_T2", "OE_BONUS_T3"],
        key => new(key, SaveDataFacade.GetBool, SaveDataFacade.SetBool, false)
    );

    private double _earningsPerSecond;
    private float _updateEarningsTimer;
    private eTrackID? _gridToReturnTo;

    /// <summary>None during races, and in all other scenes without a grid.</summary>
    public eTrackID? _pCurrentGrid { get; private set; }

    /// <summary>Coins that wait for the player.</summary>
    public double _pOfflineEarnings => _offlineEarnings._pValue;

    /// <summary>How long the player was away from this grid.</summary>
    public TimeSpan _pTimeSinceLastSession { get; private set; }

    /// <summary>How much of it was paid.</summary>
    public TimeSpan _pTimeSinceLastSession_Capped { get; private set; }

    public int _pEarningsCapHours
    {
        get
        {
            int hours = GameData._pInstance._pOfflineEarningCapHours;
            for (int tier = 0; tier < _capBonuses.Length; tier++)
                if (_capBonuses[tier]._pValue)
                    hours += GameData._pInstance._pOfflineEarningCapBonusesHours[tier];
            return hours;
        }
    }

    public bool _pAreAllCapBonusesUnlocked => Array.TrueForAll(_capBonuses, bonus => bonus._pValue);

    /// <summary>The player comes to a grid.</summary>
    public void OnMergeGridSessionStart(eTrackID track)
    {
        if (_pCurrentGrid == track)
            return;
        OnMergeGridSessionEnd();
        _pCurrentGrid = track;
        _earningsPerSecond = Earnings.GetOfflineEarningsPerSecond(track);
        _pTimeSinceLastSession = GetTimeAway(track);
        _pTimeSinceLastSession_Capped = Cap(_pTimeSinceLastSession);
        _offlineEarnings._pValue += _pTimeSinceLastSession_Capped.TotalSeconds * _earningsPerSecond;
    }

    /// <summary>The player leaves it, for another one, a race or for good.</summary>
    public void OnMergeGridSessionEnd()
    {
        if (_pCurrentGrid is { } track)
            PayLiveEarnings(track);
        _pCurrentGrid = null;
    }

    /// <summary>What waits on a grid that the player is not at.</summary>
    public double CalculateEarningsSinceLastMergeGridSessionEnded(eTrackID track) =>
        track == _pCurrentGrid ? 0 : Cap(GetTimeAway(track)).TotalSeconds * Earnings.GetOfflineEarningsPerSecond(track);

    /// <summary>The player gets the waiting coins, many times over if that was bought.</summary>
    public void Collect(double multiplier = 1)
    {
        double coins = _pOfflineEarnings * multiplier;
        _offlineEarnings._pValue = 0;
        ControllerCurrency.CoinsAdd(coins, ControllerCurrency.ECurrencySource.OFFLINE_EARNINGS);
    }

    /// <summary>Later absences are paid for longer, and so is the one whose coins still wait.</summary>
    public void UnlockOfflineBonus(int tierZeroBased)
    {
        _capBonuses[tierZeroBased]._pValue = true;
        if (_pOfflineEarnings > 0)
        {
            var capped = Cap(_pTimeSinceLastSession);
            _offlineEarnings._pValue += (capped - _pTimeSinceLastSession_Capped).TotalSeconds * _earningsPerSecond;
            _pTimeSinceLastSession_Capped = capped;
        }
        SaveDataFacade.Save();
    }

    protected override void OnInitialise()
    {
        AppOpenCloseEvents._pOnAppClose += PutAway;
        AppOpenCloseEvents._pOnAppOpen += TakeUp;
    }

    protected override void OnDestroyed()
    {
        AppOpenCloseEvents._pOnAppClose -= PutAway;
        AppOpenCloseEvents._pOnAppOpen -= TakeUp;
        base.OnDestroyed();
    }

    protected override void OnUpdate()
    {
        if (_pCurrentGrid is null)
            return;
        _updateEarningsTimer += Clock.UnscaledDelta;
        if (_updateEarningsTimer >= UPDATE_EARNINGS_INTERVAL)
            PayLiveEarnings(_pCurrentGrid.Value);
    }

    private static string LastTimeKey(eTrackID track) => $"{SAVE_KEY_LAST_TIME}{track}";

    /// <summary>Nothing on the first visit, and when it was too short to be paid.</summary>
    private static TimeSpan GetTimeAway(eTrackID track)
    {
        var now = InternetTime._pFallbackNow;
        var away = now - SaveDataFacade.GetDateTime(LastTimeKey(track), now);
        return away.TotalSeconds > GameData._pInstance._pMinimumOfflineTimeSecondsForEarnings ? away : TimeSpan.Zero;
    }

    private TimeSpan Cap(TimeSpan away) => TimeSpan.FromHours(Math.Min(away.TotalHours, _pEarningsCapHours));

    private void PutAway()
    {
        _gridToReturnTo = _pCurrentGrid;
        OnMergeGridSessionEnd();
    }

    private void TakeUp()
    {
        if (_gridToReturnTo is { } track)
            OnMergeGridSessionStart(track);
        _gridToReturnTo = null;
    }

    /// <summary>Notes the time as well, so that the absence begins here even if the program never gets to say goodbye.</summary>
    private void PayLiveEarnings(eTrackID track)
    {
        ControllerCurrency.CoinsAdd(
            Earnings.GetEarningsPerSecond(track) * _updateEarningsTimer,
            ControllerCurrency.ECurrencySource.IDLE_INCOME
        );
        _updateEarningsTimer = 0;
        SaveDataFacade.SetDateTime(LastTimeKey(track), InternetTime._pFallbackNow);
    }
}
