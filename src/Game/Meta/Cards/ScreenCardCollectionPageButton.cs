/*
 * A click passes this button to the screen, which changes its current group and then refreshes
 * each page button, so that the sign left behind shrinks while the chosen one grows.
 */
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Meta.Cards;

/// <summary>The way to a page of the collection.</summary>
public sealed class ScreenCardCollectionPageButton : DrawnElement
{
    private const float SelectedScale = 1.4f;
    private const float SecondsToGrow = 0.2f;
    private const float SecondsToShrink = 0.1f;

    public ScreenCardCollection Screen = null!;
    public CardCollectionGroup Group = null!;

    /// <summary>The layout draws it, larger while its page is open.</summary>
    [RuntimeState]
    public InterfaceRect Sign = null!;

    private float _scale = 1;

    public bool IsSelected => Screen.CurrentGroup == Group;

    public int NumUnlockedUnviewedCards => Group.CardsInGroup.Count(CollectedCards.IsNew);

    public void Refresh()
    {
        Redraw();
        // Puts the sign at the scale that the last refresh aimed for, and a tween follows only if
        // the selection has changed since, for example from 1 to 1.4 in 0.2 seconds.
        Sign.LocalScale = new(_scale);
        float scale = IsSelected ? SelectedScale : 1;
        if (scale != _scale)
            Tweening.TweenLocalScale(Sign, new(scale), IsSelected ? SecondsToGrow : SecondsToShrink);
        _scale = scale;
    }

    public void OnClicked() => Screen.ShowPage(this);
}
