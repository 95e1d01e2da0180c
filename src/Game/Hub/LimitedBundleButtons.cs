using System.Numerics;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Store.Bundles;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// The buttons of the bundles that are offered for a few days. Each bundle begins once, when the player has come far enough and
/// the hub is calm: then its button grows, and shrinks away when the time is over.
/// </summary>
public sealed class LimitedBundleButtons : Component
{
    private const float SecondsToGrow = 0.5f;

    /// <summary>One for each of <see cref="LimitedBundle.All"/>, in that order.</summary>
    public Button[] Buttons = [];

    /// <summary>Bundles whose buttons are shown.</summary>
    private readonly HashSet<LimitedBundle> _shown = [];
    private double _nextUpdate;
    private Delivery? _latest;

    /// <summary>Called by the hub when it starts.</summary>
    public static void Introduce() => HubMoments.Add(HubMoment.LimitedBundle, IsAnyDue, BeginDue);

    protected override void OnEnabled() => Show(seconds: 0);

    protected override void OnUpdate()
    {
        // The button of a bundle goes as soon as that is bought.
        if (Clock.RealTime >= _nextUpdate || _latest != StoreItems.Latest)
            Show(SecondsToGrow);
    }

    private static bool IsAnyDue()
    {
        for (int i = 0; i < LimitedBundle.All.Count; i++)
            if (LimitedBundle.All[i].IsDue)
                return true;
        return false;
    }

    private static void BeginDue()
    {
        foreach (var bundle in LimitedBundle.All)
            if (bundle.IsDue)
                bundle.Begin();
    }

    private void Show(float seconds)
    {
        (_nextUpdate, _latest) = (Clock.RealTime + 1, StoreItems.Latest);
        foreach (var (button, bundle) in Buttons.Zip(LimitedBundle.All))
        {
            bool isRunning = bundle.IsRunning;
            bool isChanged = isRunning ? _shown.Add(bundle) : _shown.Remove(bundle);
            if (seconds == 0)
                Settle(button, isRunning);
            else if (isChanged)
                Scale(button, isRunning, seconds);
        }
    }

    private static void Settle(Button button, bool isRunning)
    {
        button.Object.SetActive(isRunning);
        button.Transform.LocalScale = Vector3.One;
    }

    private static void Scale(Button button, bool isRunning, float seconds)
    {
        var (from, to) = isRunning ? (Vector3.Zero, Vector3.One) : (Vector3.One, Vector3.Zero);
        button.Object.SetActive(true);
        Tweening.TweenLocalScale(button, to, seconds, from, new() { OnComplete = () => Settle(button, isRunning) });
    }
}
