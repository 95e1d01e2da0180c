using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.Statistics;

/// <summary>Counts how often something has happened, in all and in this session.</summary>
internal sealed class Tally(string totalKey, string sessionKey)
{
    private readonly Saved<int> _total = Saved.Int(totalKey, ofDevice: true);
    private readonly Saved<int> _ofSession = Saved.Int(sessionKey, ofDevice: true);

    public int Total => _total.Value;

    public int OfSession => _ofSession.Value;

    public void Count()
    {
        _total.Value++;
        _ofSession.Value++;
    }

    public void BeginSession() => _ofSession.Value = 0;
}
