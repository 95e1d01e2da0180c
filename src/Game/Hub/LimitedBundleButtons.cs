using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Store.Bundles;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// Bundles that don't stay long: each begins once, when the player has come far enough and the hub is calm. Its button pops in
/// then, and leads to it until its time is over.
/// </summary>
public sealed class LimitedBundleButtons : Component
{
    private const float PopScale = 1.6f;
    private const float PopSeconds = 0.5f;

    /// <summary>In the order of <see cref="LimitedBundle.All"/>.</summary>
    public Button[] Buttons = [];

    private double _nextUpdate;

    private static LimitedBundle? Due => Features.IsOpen(Feature.PREMIUM_STORE) ? LimitedBundle.All.FirstOrDefault(static bundle => bundle.IsDue) : null;

    /// <summary>By the hub.</summary>
    public static void Introduce() => HubMoments.Add(HubMoment.LimitedBundle, static () => Due is not null, static () => Due!.Begin());

    protected override void OnEnabled() => Show();

    protected override void OnUpdate()
    {
        if (Clock.RealTime >= _nextUpdate)
            Show();
    }

    private void Show()
    {
        _nextUpdate = Clock.RealTime + 1;
        for (int i = 0; i < Buttons.Length; i++)
        {
            var (button, isRunning) = (Buttons[i].Object, LimitedBundle.All[i].IsRunning);
            bool isNew = isRunning && !button.IsActive;
            button.SetActive(isRunning);
            if (isNew)
                ScalePopper.Pop(button, PopScale, unpopTime: PopSeconds, unpopEasing: Easing.EaseType.EaseOutBounce);
        }
    }
}
