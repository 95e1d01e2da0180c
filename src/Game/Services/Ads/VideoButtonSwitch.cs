using Quennarvolt.Game.App.Online;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>Switches off a button that leads to a video while there is no network.</summary>
public sealed class VideoButtonSwitch : Component
{
    private const float RefreshPeriodSecs = 1;

    private Button? _button;
    private float _refreshTimer;

    public bool DoUpdate { get; private set; } = true;

    /// <summary>Leaves the button as it is.</summary>
    public void Pause() => DoUpdate = false;

    /// <summary>Looks at once, as the button may have been switched on meanwhile.</summary>
    public void Resume()
    {
        DoUpdate = true;
        Refresh();
    }

    protected override void OnCreated() => _button = Get<Button>();

    protected override void OnEnabled() => Refresh();

    protected override void OnUpdate()
    {
        if (!DoUpdate)
            return;
        _refreshTimer -= Clock.Delta;
        if (_refreshTimer <= 0)
            Refresh();
    }

    private void Refresh()
    {
        _refreshTimer = RefreshPeriodSecs;
        if (_button)
            _button.IsInteractable = InternetConnection.IsOnline;
    }
}
