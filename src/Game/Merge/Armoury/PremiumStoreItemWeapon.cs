using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Money;

namespace Quennarvolt.Game.Merge.Armoury;

public sealed class PremiumStoreItemWeapon : RewardItem
{
    public WeaponType WeaponType { get; init; }

    public Rarity Rarity { get; init; }

    public int Level => (int)Rarity + 1;

    public override bool IsAvailableAsReward => true;

    /// <summary>The weapon itself, also while the player has no room for it.</summary>
    public RewardAmount Weapon => new(WeaponRewards.KindOf(WeaponType, Level), 1);

    public override RewardAmount? Reward => WeaponRewards.HasRoom ? Weapon : null;
}
