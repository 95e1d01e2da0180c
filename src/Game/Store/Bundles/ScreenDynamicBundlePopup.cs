using Quennarvolt.Game.Store.Page;

namespace Quennarvolt.Game.Store.Bundles;

/// <summary>Describes each thing in a bundle.</summary>
public sealed class ScreenDynamicBundlePopup : ScreenStorePopup<ScreenDynamicBundlePopup>;
