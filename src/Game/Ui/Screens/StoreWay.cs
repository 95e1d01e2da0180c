using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Leads the player to the shop, and there to what is missing.</summary>
public static class StoreWay
{
    /// <summary>
    /// Sells some items on a panel over the current screen. The action runs when the player closes the panel, whether or not
    /// anything was bought.
    /// </summary>
    public static readonly Hook<Action<IEnumerable<PremiumStoreItem>, Action>> OfferOnPanel = new("StoreWay.OfferOnPanel");

    private static StoreGoal? _goal;

    static StoreWay() => StaticState.OnReset(static () => _goal = null);

    private static bool IsThere => ScreenStack.Instance.CurrentScreen is { } screen && Features.Of(screen) == Feature.PREMIUM_STORE;

    /// <returns>False when the shop isn't open to the player yet.</returns>
    public static bool Open(StoreGoal goal)
    {
        if (!Features.IsOpen(Feature.PREMIUM_STORE))
            return false;
        _goal = goal;
        return IsThere || Features.Open(Feature.PREMIUM_STORE);
    }

    /// <summary>Called by the shop. Null if the player wasn't led to anything.</summary>
    public static StoreGoal? TakeGoal()
    {
        var goal = _goal;
        _goal = null;
        return goal;
    }
}
