using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.Statistics;

/// <summary>Measures the time between two events of a kind, in seconds of play.</summary>
internal sealed class LapTimer(string key)
{
    private readonly Saved<float> _last = Saved.Float(key, float.MaxValue, ofDevice: true);

    /// <summary>Null at the first event.</summary>
    public float? Lap()
    {
        float now = AppSessionEvents.AllSessionsLength;
        float? lap = now > _last.Value ? now - _last.Value : null;
        _last.Value = now;
        return lap;
    }
}
