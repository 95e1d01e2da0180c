using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Store.Page;

/// <summary>Sells what the player needs on the screen below it.</summary>
public sealed class ScreenStorePanel : ScreenClosablePopup<ScreenStorePanel>
{
    public StoreShelf Shelf = null!;

    /// <summary>Shown in place of the shelf when the player has bought everything on it.</summary>
    public SceneObject NothingLeft = null!;

    private Delivery? _latest;
    private Action? _onClosed;

    /// <param name="onClosed">Called as soon as the panel begins to fade, whether or not the player has bought something.</param>
    public void Show(IEnumerable<PremiumStoreItem> goods, Action onClosed)
    {
        Prepare(goods);
        _onClosed = onClosed;
        ShowPopupOverlay(this);
    }

    public void Prepare(IEnumerable<PremiumStoreItem> goods) => Shelf.Goods = [.. goods];

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        Refresh();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        _onClosed?.Invoke();
        _onClosed = null;
    }

    /// <summary>
    /// Waits until a purchase was celebrated before the shelf changes. Whoever came for a single thing has it then, and goes back.
    /// </summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_latest == StoreItems.Latest || UIInputBlocker.IsInputBlocked || !ScreenStack.Instance.IsInFront(this))
            return;
        Refresh();
        if (Shelf.Goods is [_])
            OnBackButton();
    }

    private void Refresh()
    {
        _latest = StoreItems.Latest;
        Shelf.Refresh();
        NothingLeft.SetActive(Shelf.Offers.Count == 0);
    }
}
