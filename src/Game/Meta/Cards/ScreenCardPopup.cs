using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Meta.Cards;

/// <summary>A card of the collection with its story.</summary>
public sealed class ScreenCardPopup : ScreenClosablePopup<ScreenCardPopup>, IRewardingPopup
{
    public CardViewer CardModelViewer = null!;

    /// <summary>The story, in the colours of the card.</summary>
    public DrawnElement Story = null!;

    private Rect _small;

    public CardId Card { get; private set; }

    /// <param name="small">Where the player has tapped the card, in window pixels.</param>
    public void SetCard(CardId card, Rect small) => (Card, _small) = (card, small);

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        Story.Redraw();
        CardModelViewer.Show(Card, _small);
    }
}
