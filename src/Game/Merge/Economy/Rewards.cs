using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>
/// Gives the player what was earned. Nothing gets lost on the way to the counters: the save data knows what hasn't arrived,
/// and the next start pays it.
/// </summary>
public static class Rewards
{
    private const int MostIcons = 50;

    static Rewards() => StaticState.OnReset(() => Flight = null);

    /// <summary>
    /// Lets a reward fly to its counter and tells it of every icon that lands. False when nobody would see it; the player
    /// has it at once then.
    /// </summary>
    public static Func<Reward, bool>? Flight { get; set; }

    /// <param name="place">Where it was earned, in window pixels.</param>
    /// <param name="icons">One for each piece, if it isn't given.</param>
    /// <param name="iconsHeard">The first ones that land make a sound.</param>
    public static void Give(
        RewardKind kind,
        double amount,
        RewardSource source,
        Vector2 place,
        InitialImpulse impulse = InitialImpulse.Explode,
        int? icons = null,
        int iconsHeard = int.MaxValue
    )
    {
        if (!(amount > 0))
            return;
        Send(new Reward(kind, amount, source, icons ?? IconsFor(amount)) { Impulse = impulse, IconsHeard = iconsHeard }, place);
    }

    /// <summary>The player has seen it and gets it in any case, but it is to fly only later, by <see cref="Send"/>.</summary>
    public static Reward Promise(RewardAmount reward, RewardSource source) => new(reward.Kind, reward.Amount, source, IconsFor(reward.Amount));

    /// <param name="place">Where the player sees it, in window pixels.</param>
    public static void Send(Reward reward, Vector2 place)
    {
        reward.Place = place;
        if (Flight?.Invoke(reward) != true)
            reward.LandAll();
    }

    /// <summary>One icon flies to its counter for what the player has already.</summary>
    public static void Show(RewardKind kind, Vector2 place, bool isHeard) =>
        Flight?.Invoke(new Reward(kind, amount: 0, default, icons: 1) { Place = place, Impulse = InitialImpulse.Small, IconsHeard = isHeard ? 1 : 0 });

    /// <summary>For rewards that are shown only afterwards.</summary>
    public static void GiveAtOnce(RewardAmount reward, RewardSource source) => new Reward(reward.Kind, reward.Amount, source, icons: 1).LandAll();

    private static int IconsFor(double amount) => (int)Math.Ceiling(Math.Min(amount, MostIcons));
}
