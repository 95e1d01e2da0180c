using Quennarvolt.Game.Data.Localisation;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>A layer that all menus share.</summary>
public interface IMenuBar
{
    /// <summary>The bar leads to other menus. A menu that the player has to finish does without it.</summary>
    bool LeadsAway => false;
}

/// <summary>
/// A menu that covers the track. It comes with the bars that all menus share: what the player owns, the settings, the way
/// back with the menu's title, and the tabs at the foot.
/// </summary>
public abstract class ScreenMenu<T> : ScreenBase<T>
    where T : ScreenMenu<T>
{
    protected virtual bool HasTabs => true;

    /// <summary>The title in the player's language. Empty for menus whose content says what they are.</summary>
    protected virtual string Title => "";

    protected virtual ScreenLayerCommon.Theme Theme => ScreenLayerCommon.Theme.Light;

    /// <summary>What the back button and the back key do.</summary>
    protected virtual void GoBack() => ScreenStack.Instance.ShowPreviousScreen();

    protected void OnBackButton()
    {
        if (!IsInputBlocked)
            GoBack();
    }

    protected override void OnNewScreensRegistered()
    {
        base.OnNewScreensRegistered();
        foreach (var bar in ScreenStack.Instance.FindScreens<IMenuBar>())
            if (HasTabs || !((IMenuBar)bar).LeadsAway)
                AddLayer(bar);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        LocalisedTexts.TextsChanged += DrawWithBar;
        DrawWithBar();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        LocalisedTexts.TextsChanged -= DrawWithBar;
    }

    /// <summary>Sets up the bar with the title and the way back.</summary>
    protected virtual void ShowBar() => ScreenLayerCommon.Instance?.Setup(showBack: true, showSettings: true, Title, OnBackButton, Theme);

    /// <summary>
    /// Fills the menu with what it shows. The base of <see cref="OnShowScreen"/> calls it, and so does the choice of another language in
    /// the settings above the menu. What may happen only when the player comes in, such as a present, belongs into that hook.
    /// </summary>
    protected virtual void Draw() { }

    private void DrawWithBar()
    {
        ShowBar();
        Draw();
    }
}
