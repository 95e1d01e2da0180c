namespace Quennarvolt.Game.Store.Page;

/// <summary>Describes one item: what it does, or what may be in it and how likely that is.</summary>
public sealed class ScreenStoreItemPopup : ScreenStorePopup<ScreenStoreItemPopup>;
