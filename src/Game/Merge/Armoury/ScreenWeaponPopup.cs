using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Armoury;

/// <summary>Shows a weapon on a card that can be turned over.</summary>
public sealed class ScreenWeaponPopup : ScreenThingPopup<ScreenWeaponPopup>
{
    private const float ShutSeconds = 0.065f;
    private const float OpenSeconds = 0.2f;

    /// <summary>The side of the card that is up.</summary>
    public DrawnElement Card = null!;

    private Routine? _flip;

    public OwnedWeapon Weapon { get; set; } = new(WeaponType.MISSILE, 1);

    public bool ShowsDiagram { get; private set; }

    /// <summary>Shows a weapon over the current screen.</summary>
    /// <inheritdoc cref="ScreenThingPopup{T}.OfferToTake"/>
    public static void Show(OwnedWeapon weapon, Action? take = null)
    {
        if (Instance is { IsShowing: false } popup)
            popup.Open(weapon, take);
    }

    /// <summary>Shows a weapon over the current screen. Several are shown one after the other.</summary>
    public static void ShowInTurn(OwnedWeapon weapon)
    {
        if (Instance is { } popup)
            popup.ShowInTurn(() => popup.Open(weapon));
    }

    public void OnFlipButton()
    {
        if (_flip is { IsOver: false })
            return;
        Sounds.Play(SoundGroups.GuiQuickBuy);
        _flip = StartRoutine(Flip());
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        ShowsDiagram = false;
        Card.Rect.LocalScale = new(1);
        Card.Redraw();
    }

    private void Open(OwnedWeapon weapon, Action? take = null)
    {
        Weapon = weapon;
        OfferToTake(take);
        ShowPopupOverlay(this);
    }

    private IEnumerator Flip()
    {
        yield return Tweening.TweenLocalScale(Card, new(0, 1, 1), ShutSeconds, new(1), new() { Ease = Easing.EaseType.EaseIn });
        ShowsDiagram = !ShowsDiagram;
        Card.Redraw();
        yield return Tweening.TweenLocalScale(Card, new(1), OpenSeconds, new(0, 1, 1), new() { Ease = Easing.EaseType.EaseOut });
    }
}
