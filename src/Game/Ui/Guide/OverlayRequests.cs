using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Ui.Screens;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>An overlay shows while anybody asks for it, and then what the last of them wants.</summary>
internal sealed class OverlayRequests(ScreenBase overlay)
{
    private readonly List<(object Source, Action Fill)> _requests = [];

    private bool IsThere => overlay is { IsShowing: true, IsLeaving: false };

    /// <param name="fill">Tells the overlay what to show, whenever it is this one's turn.</param>
    public void Add(object source, Action fill)
    {
        Remove(source);
        _requests.Add((source, fill));
        ShowLast();
    }

    public void Withdraw(object source)
    {
        bool wasSeen = _requests is [.., var last] && last.Source == source;
        Remove(source);
        if (wasSeen || !IsThere)
            ShowLast();
    }

    private void Remove(object source) => _requests.RemoveAll(request => request.Source == source);

    private void ShowLast()
    {
        if (_requests is [.., var last])
        {
            // One that is still leaving ends its way first.
            if (!IsThere)
                Facades<ScreenFacade>.Instance.ShowPopupOverlay(overlay);
            last.Fill();
        }
        else if (IsThere)
            overlay.EndFlow();
    }
}
