using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.Statistics;

/// <summary>Measures, in seconds of play, how much lies between two events of a kind.</summary>
internal sealed class LapTimer(string key)
{
    private readonly Saved<float> _last = Saved.Float(key, float.MaxValue, ofDevice: true);

    /// <summary>None the first time.</summary>
    public float? Lap()
    {
        float now = AppSessionEvents.AllSessionsLength;
        float? lap = now > _last.Value ? now - _last.Value : null;
        _last.Value = now;
        return lap;
    }
}
