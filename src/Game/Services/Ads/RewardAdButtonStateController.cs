/*
 * Copies the online state to the button when the component is enabled and then about once a
 * second, counted down in OnUpdate, until PauseController stops the countdown.
 */
using Quennarvolt.Game.Services.Online;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Services.Monetisation.Ads;

/// <summary>On a button that leads to a video: without a network it can't be pressed.</summary>
public sealed class RewardAdButtonStateController : Component
{
    private const float REFRESH_PERIOD_SECS = 1;

    private Button? _button;
    private float _refreshTimer;

    public bool _pDoUpdate { get; private set; } = true;

    /// <summary>The button stays as it is.</summary>
    public void PauseController() => _pDoUpdate = false;

    /// <summary>
    /// The countdown goes on from where it stopped, so the button isn't set at once.
    /// </summary>
    public void RunController() => _pDoUpdate = true;

    protected override void OnCreated() => _button = Get<Button>();

    /// <summary>
    /// Sets the button even during a pause, as only OnUpdate checks _pDoUpdate.
    /// </summary>
    protected override void OnEnabled() => Refresh();

    protected override void OnUpdate()
    {
        if (!_pDoUpdate)
            return;
        _refreshTimer -= Clock.Delta;
        if (_refreshTimer <= 0)
            Refresh();
    }

    private void Refresh()
    {
        _refreshTimer = REFRESH_PERIOD_SECS;
        if (_button)
            _button!.IsInteractable = InternetCheckFacade._pIsOnline;
    }
}
