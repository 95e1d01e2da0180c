using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Widgets;

namespace Quennarvolt.Game.Meta.Cards;

/// <summary>The way to a page of the collection.</summary>
public sealed class ScreenCardCollectionPageButton : DrawnElement
{
    public ScreenCardCollection Screen = null!;
    public CardCollectionGroup Group = null!;

    public bool IsSelected => Screen.CurrentGroup == Group;

    public int NumUnlockedUnviewedCards => Group.CardsInGroup.Count(ControllerCards.IsNew);

    public void OnClicked() => Screen.ShowPage(this);
}
