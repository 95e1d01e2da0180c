using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>
/// Gives the player what was earned. The save data remembers what hasn't reached its counter, and the next start of the game pays
/// it.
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
    public static Reward Promise(RewardAmount reward, RewardSource source) => new(reward.Kind, reward.Amount, source, IconsFor(reward.Amount));

    /// <param name="place">Where the player sees the reward, in window pixels.</param>
    public static void Send(Reward reward, Vector2 place)
    {
        reward.Place = place;
        if (Flight?.Invoke(reward) != true)
            reward.LandAll();
    }

    /// <summary>Lets one icon fly to its counter for something that the player already has.</summary>
    public static void Show(RewardKind kind, Vector2 place, bool isHeard) =>
        Flight?.Invoke(new Reward(kind, amount: 0, default, icons: 1) { Place = place, Impulse = InitialImpulse.Small, IconsHeard = isHeard ? 1 : 0 });

    /// <summary>Gives a reward without any icons, such as one that is shown only afterwards.</summary>
    public static void GiveAtOnce(RewardAmount reward, RewardSource source) => new Reward(reward.Kind, reward.Amount, source, icons: 1).LandAll();

    private static int IconsFor(double amount) => (int)Math.Ceiling(Math.Min(amount, MostIcons));
}
