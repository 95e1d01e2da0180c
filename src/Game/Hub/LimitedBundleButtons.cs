using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Store.Bundles;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// Bundles that don't stay long: each introduces itself once, when the player has come far enough and the hub is calm. Until
/// it ends, a button with its time leads back to it. The hub has several places for them: the bundle that ends first has the
/// first one.
/// </summary>
public sealed class LimitedBundleButtons : Component
{
    /// <summary>From 0 on.</summary>
    public int Place;

    /// <summary>In the order of <see cref="LimitedBundle.All"/>.</summary>
    public Button[] Buttons = [];

    private double _nextUpdate;

    private static LimitedBundle? Due => Features.IsOpen(Feature.PREMIUM_STORE) ? LimitedBundle.All.FirstOrDefault(static bundle => bundle.IsDue) : null;

    /// <summary>By the hub.</summary>
    public static void Introduce() =>
        HubMoments.Add(
            HubMoment.LimitedBundle,
            static () => Due is not null,
            static () =>
            {
                var bundle = Due!;
                bundle.Begin();
                ScreenLimitedBundlePopup.Instance!.Show(bundle);
            }
        );

    protected override void OnEnabled() => Show();

    protected override void OnUpdate()
    {
        if (Clock.RealTime >= _nextUpdate)
            Show();
    }

    private void Show()
    {
        _nextUpdate = Clock.RealTime + 1;
        var shown = LimitedBundle.All.Where(static bundle => bundle.IsRunning).OrderBy(static bundle => bundle.TimeLeft).ElementAtOrDefault(Place);
        for (int i = 0; i < Buttons.Length; i++)
            Buttons[i].Object.SetActive(LimitedBundle.All[i] == shown);
    }
}
