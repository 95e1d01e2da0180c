using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>Shows an overlay as the latest of several requesters wants it.</summary>
internal sealed class OverlayRequests(ScreenBase overlay)
{
    private readonly ScreenOverlayRequests _requests = new(overlay);
    private readonly List<(object Source, Action Fill)> _fills = [];

    /// <param name="fill">Tells the overlay what to show. It is called whenever this request is the latest one.</param>
    public void Add(object source, Action fill)
    {
        _fills.RemoveAll(wish => wish.Source == source);
        _fills.Add((source, fill));
        _requests.RequestState(true, source);
        // The overlay may have been closed meanwhile.
        ScreenOverlayRequests.SetOverlayState(overlay, true);
        fill();
    }

    public void Withdraw(object source)
    {
        bool wasSeen = _fills is [.., var last] && last.Source == source;
        _fills.RemoveAll(wish => wish.Source == source);
        _requests.RequestState(false, source);
        if (wasSeen && _fills is [.., var next])
            next.Fill();
    }
}
