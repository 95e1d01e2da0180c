using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.Statistics;

/// <summary>Measures, in seconds of play, how much lies between two events of a kind.</summary>
internal sealed class LapTimer(string key)
{
    private readonly Saved<float> _last = Saved.Float(key, ofDevice: true);

    /// <summary>To a tenth: what is added up over many sessions isn't exact. None the first time.</summary>
    public float? Lap()
    {
        float now = AppSessionEvents.AllSessionsLength;
        float? lap = _last.IsStored ? MathF.Round(now - _last.Value, 1) : null;
        _last.Value = now;
        return lap;
    }
}
