using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Store.Items;

/// <summary>What a purchase has brought.</summary>
/// <param name="Contents">Of a bundle.</param>
/// <param name="Box">Bought alone or in a bundle, whose boxes are opened as one.</param>
/// <param name="Warp">The hours that it brought at once.</param>
public sealed record Delivery(PremiumStoreItem Item, BundleContents? Contents, OpenedBox? Box, TimeWarp? Warp);

/// <summary>The player has what was in it, but hasn't seen it.</summary>
public sealed record OpenedBox(Rarity Rarity, IReadOnlyList<RewardAmount> Things);
