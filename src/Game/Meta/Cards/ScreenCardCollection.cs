using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Meta.Cards;

/// <summary>All cards, a page for each team. The first look at a card is worth a gem.</summary>
public sealed class ScreenCardCollection : ScreenMenu<ScreenCardCollection>
{
    public ScrollView PageStrip = null!;
    public ScreenCardCollectionPageButton[] Pages = null!;

    /// <summary>The name of the page, and how many cards the player has of this page and of all.</summary>
    public DrawnElement Head = null!;
    public ScrollView CardScroll = null!;
    public DrawnElement CardGrid = null!;

    public CardCollectionGroup CurrentGroup { get; private set; } = new();

    public void ShowPage(ScreenCardCollectionPageButton page)
    {
        CurrentGroup = page.Group;
        Draw();
        PresentPage();
    }

    private void PresentPage()
    {
        foreach (var card in CurrentGroup.CardsInGroup)
            Log.Info(CollectedCards.HasUnlockedCard(card) ? $"{card} Card is unlocked" : $"{card}Card is locked");
        CardScroll.VerticalPosition = 1;
        CardGrid.FlickerIn();
    }

    /// <param name="slot">Where the card lies on the page.</param>
    /// <param name="badge">Marks a new card. The gem comes from there.</param>
    public void OnCardClicked(CardId card, InterfaceRect slot, InterfaceRect? badge)
    {
        var place = Elements.MiddleOf(badge ?? slot);
        ScreenCardPopup.Instance!.SetCard(card, slot.GetScreenArea());
        if (ShowPopupOverlay(ScreenCardPopup.Instance) && CollectedCards.ViewCard(card))
            Rewards.Give(RewardKind.Gems, 1, RewardSource.CARD, place, InitialImpulse.Small);
    }

    protected override void GoBack() => GoToTopLevelMenu();

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        Features.RegisterNews(Feature.CARD_COLLECTION, CollectedCards.GetNumUnlockedUnviewedCards);
    }

    /// <summary>Opens the page that has a new card.</summary>
    protected override void OnShowScreen()
    {
        CollectedCards.UnlockCard(CardId.YSOLT);
        var page = Pages.FirstOrDefault(static page => page.NumUnlockedUnviewedCards > 0, Pages[0]);
        CurrentGroup = page.Group;
        base.OnShowScreen();
        PresentPage();
        PageStrip.CentreOn(page.Rect);
        CollectedCards.CardUnlocked += Draw;
        CollectedCards.CardViewed += Draw;
    }

    protected override void Draw()
    {
        foreach (var page in Pages)
            page.Refresh();
        Head.Redraw();
        CardGrid.Redraw();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        CollectedCards.CardUnlocked -= Draw;
        CollectedCards.CardViewed -= Draw;
    }
}
