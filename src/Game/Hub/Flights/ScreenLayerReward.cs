using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Flights;

/// <summary>What the player earns flies to its counter as a burst of icons, and each brings its share as it lands.</summary>
public sealed class ScreenLayerReward : ScreenBase<ScreenLayerReward>, IMenuBar, IRewardedLayer
{
    private const float FloatDuration = 0.625f;
    private const float FloatDurationVariation = 0.125f;

    public RewardFlights Flights = null!;

    /// <summary>How each kind of reward looks in flight.</summary>
    public RewardLook[] Looks = [];

    /// <summary>The kinds of reward that are handed out at the next start if the game ended while they were in flight.</summary>
    public RewardKind[] Owed = [];

    /// <summary>False from the moment in which the player leaves.</summary>
    private bool _isWatched;

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        Flights.Initialize();
        foreach (var kind in Owed)
            kind.PayInterrupted();
        Rewards.Flight = TryLaunch;
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        _isWatched = true;
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        _isWatched = false;
        Flights.DestroyAllInstances();
    }

    /// <summary>False if there is no counter to fly to, or no layer to fly in.</summary>
    private bool TryLaunch(Reward reward)
    {
        var sky = Flights.Rect;
        if (
            !_isWatched
            || Array.Find(Looks, look => look.Kind == reward.Kind) is not { } look
            || RewardCounter.Of(reward.Kind).OrNone() is not { } counter
            || !sky.ScreenToLocal(reward.Point, out var from)
            || !sky.ScreenToLocal(counter.Point, out var to)
        )
            return false;
        for (int i = 0; i < reward.Icons; i++)
            Flights
                .CreateInstance()!
                .Initialise(look, from, to, Land, reward.Impulse, FloatDuration + FloatDurationVariation * SharedRandom.Range(-1f, 1f));
        return true;

        void Land()
        {
            reward.Land();
            // All that still flies when the player leaves lands at once, which would be one loud crack.
            if (_isWatched)
                counter.OrNone()?.Count(reward.IsHeard);
        }
    }
}
