using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Store.Items;

/// <summary>What a purchase has brought.</summary>
/// <param name="Contents">Of a bundle.</param>
/// <param name="Rewards">All that can be counted.</param>
/// <param name="Warp">The hours that it brought at once.</param>
public sealed record Delivery(PremiumStoreItem Item, BundleContents? Contents, IReadOnlyList<RewardAmount> Rewards, TimeWarp? Warp);
