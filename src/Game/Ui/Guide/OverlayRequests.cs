using Quennarvolt.Game.Ui.Screens;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>Shows an overlay as the latest of several requesters wants it.</summary>
internal sealed class OverlayRequests(ScreenBase overlay)
{
    private readonly ScreenOverlayRequests _requests = new(overlay);
    private readonly List<(object Source, Action Fill)> _fills = [];

    /// <summary>The last requester, who has withdrawn while the overlay stays for a moment.</summary>
    private object? _parting;

    public bool IsWanted => _fills.Count > 0;

    /// <param name="fill">Tells the overlay what to show. It is called whenever this request is the latest one.</param>
    public void Add(object source, Action fill)
    {
        _fills.RemoveAll(wish => wish.Source == source);
        _fills.Add((source, fill));
        _requests.RequestState(true, source);
        Settle();
        // The overlay may have been closed meanwhile.
        ScreenOverlayRequests.SetOverlayState(overlay, true);
        fill();
    }

    /// <param name="isPatient">After the last request the overlay stays until <see cref="Settle"/>, so that the next one finds it there.</param>
    public void Withdraw(object source, bool isPatient = false)
    {
        bool wasSeen = _fills is [.., var last] && last.Source == source;
        _fills.RemoveAll(wish => wish.Source == source);
        if (isPatient && !IsWanted)
        {
            _parting = wasSeen ? source : _parting;
            return;
        }
        _requests.RequestState(false, source);
        if (wasSeen && _fills is [.., var next])
            next.Fill();
    }

    /// <summary>Withdraws the request that the overlay shows, whoever made it.</summary>
    public void WithdrawLatest() => Withdraw(_fills[^1].Source, isPatient: true);

    /// <summary>Lets go of the last requester, which closes the overlay if nobody has asked for it again.</summary>
    public void Settle()
    {
        if (_parting is { } source && !_fills.Exists(wish => wish.Source == source))
            _requests.RequestState(false, source);
        _parting = null;
    }
}
