using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;

namespace Quennarvolt.Game.Merge.Armoury;

public sealed class PremiumStoreItemWeapon : RewardItem
{
    public WeaponType WeaponType { get; init; }

    public Rarity Rarity { get; init; }

    public int Level => (int)Rarity + 1;

    public override bool IsAvailableAsReward => true;

    public override RewardAmount? Reward => WeaponRewards.HasRoom ? new(WeaponRewards.KindOf(WeaponType, Level), 1) : null;
}
