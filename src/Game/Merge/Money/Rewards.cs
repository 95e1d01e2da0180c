using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Merge.Money;

/// <summary>
/// Gives the player what was earned: at once, or icon by icon as it reaches its counter. The save data remembers what is still
/// flying, and the next start of the game pays it.
/// </summary>
public static class Rewards
{
    private const int MostIcons = 50;

    static Rewards() => StaticState.OnReset(() => Flight = null);

    /// <summary>
    /// Lets icons fly to the counter, and calls <see cref="Reward.Land"/> for each that arrives. Returns false if nobody would see
    /// them: the player then has the reward at once.
    /// </summary>
    public static Func<Reward, bool>? Flight { get; set; }

    /// <summary>Lets a reward fly to its counter. Each icon brings its share as it lands.</summary>
    /// <param name="place">Where the reward was earned, in window pixels.</param>
    /// <param name="icons">Number of icons that fly; by default one for each piece.</param>
    /// <param name="iconsHeard">Number of icons that make a sound when they land.</param>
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

    /// <summary>Books a reward that the player has seen and gets in any case. It flies later, by <see cref="Send"/>.</summary>
    public static Reward Promise(RewardAmount reward, RewardSource source) =>
        new(reward.Kind, reward.Amount, source, IconsFor(reward.Amount));

    /// <param name="place">Where the player sees the reward, in window pixels.</param>
    public static void Send(Reward reward, Vector2 place)
    {
        reward.Point = place;
        if (Flight?.Invoke(reward) != true)
            reward.LandAll();
    }

    /// <summary>Gives a reward at once. Icons fly only to show it.</summary>
    /// <param name="place">Where the player sees the reward, in window pixels. Null if something else shows it.</param>
    public static void GiveAtOnce(RewardAmount reward, RewardSource source, Vector2? place = null)
    {
        if (!(reward.Amount > 0))
            return;
        reward.Kind.Claim(reward.Amount, source);
        if (place is { } seen)
            Show(reward.Kind, reward.Amount, seen);
    }

    /// <summary>Lets icons fly to their counter for something that the player already has.</summary>
    /// <param name="count">One icon flies for each, up to a limit.</param>
    /// <param name="iconsHeard">Number of icons that make a sound when they land.</param>
    public static void Show(
        RewardKind kind,
        double count,
        Vector2 place,
        InitialImpulse impulse = InitialImpulse.Explode,
        int iconsHeard = int.MaxValue
    ) =>
        Flight?.Invoke(
            new Reward(kind, amount: 0, default, IconsFor(count))
            {
                Point = place,
                Impulse = impulse,
                IconsHeard = iconsHeard,
            }
        );

    private static int IconsFor(double amount) => (int)Math.Ceiling(Math.Min(amount, MostIcons));
}
