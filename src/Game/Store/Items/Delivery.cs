using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Store.Items;

/// <summary>What a purchase has brought.</summary>
/// <param name="Contents">The contents if the item is a bundle.</param>
/// <param name="Box">The box that was bought alone or in a bundle. Several boxes of a bundle are opened as one.</param>
/// <param name="Warp">The time warp that was bought alone. Its hours have passed already.</param>
public sealed record Delivery(PremiumStoreItem Item, BundleContents? Contents, OpenedBox? Box, TimeWarp? Warp);

/// <summary>A box whose contents the player has got, but not seen yet.</summary>
public sealed record OpenedBox(Rarity Rarity, IReadOnlyList<RewardAmount> Things);
