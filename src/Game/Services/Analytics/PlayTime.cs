using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Services.Analytics;

/// <summary>The time that the player has spent in the game since it was installed. It is saved whenever something else is.</summary>
internal static class PlayTime
{
    private static readonly Saved<float> _untilSave = Saved.Float("PjAnFc_SaGaTi", ofDevice: true);

    private static float _sinceSave;
    private static bool _wasJustResumed;

    static PlayTime() => StaticState.OnReset(static () => (_sinceSave, _wasJustResumed) = (0, false));

    public static float Seconds => _untilSave.Value + _sinceSave;

    public static void Watch()
    {
        _wasJustResumed = AppOpenCloseEvents.HasHandledAppOpen;
        AppOpenCloseEvents.AppOpened += static () => _wasJustResumed = !AppOpenCloseEvents.IsOnErrand;
        SaveData.Saving += static () =>
        {
            _untilSave.Value += _sinceSave;
            _sinceSave = 0;
        };
    }

    /// <summary>
    /// To be called in each frame. The first one after an absence doesn't count: it seems to last for the whole of it. Whoever only comes
    /// back from an ad or a payment was never gone.
    /// </summary>
    public static void Advance()
    {
        if (!_wasJustResumed)
            _sinceSave += Clock.UnscaledDelta;
        _wasJustResumed = false;
    }
}
