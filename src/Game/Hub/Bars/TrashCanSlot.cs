using System.Numerics;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Game.Hub.Bars;

/// <summary>
/// Opens for a dragged ship and tells what it earns. When a ship hovers over it, the can moves, and a sign above the ship says what a drop
/// would do. It shuts when it has got one.
/// </summary>
public sealed class TrashCanSlot : Component, IPointerEnter, IPointerExit, IDrop
{
    private const float EagerScale = 1.3f;
    private const float EagerSeconds = 0.12f;

    public ScreenLayerNavigationPanel Panel = null!;
    public IconMark TrashcanIconPicture = null!;
    public Icon Closed = null!;
    public Icon Open = null!;

    /// <summary>What the player would lose, on the can and above the ship.</summary>
    public Label[] LossText = [];

    /// <summary>Stands above the ship that hovers over the can.</summary>
    public InterfaceRect Warning = null!;

    /// <summary>Says why no ship can be bought: the can has taken the place of that button.</summary>
    public BriefSign BuyRefusal = null!;

    private MergeSlot? _dragged;

    /// <summary>The mouse or the keys, whichever have brought a ship here. The other may come and go meanwhile.</summary>
    private PointerEvent? _bringer;

    public void OnPointerEnter(PointerEvent pointer)
    {
        if (pointer.Dragged.Exists())
            Hover(pointer);
    }

    public void OnPointerExit(PointerEvent pointer)
    {
        if (pointer == _bringer)
            Hover(null);
    }

    public void OnDrop(PointerEvent pointer) => Panel.OnTrashCanDrop();

    protected override void OnEnabled()
    {
        TrashcanIconPicture.Rect.LocalScale = Vector3.One;
        _bringer = null;
    }

    protected override void OnLateUpdate()
    {
        var dragged = MergeBoard.Instance?.DraggedSlot;
        TrashcanIconPicture.Icon = dragged is null ? Closed : Open;
        if (_dragged != dragged && dragged is not null)
            ShowLoss(dragged.LossPerSecond);
        else if (dragged is null)
            BuyRefusal.Object.SetActiveIfChanged(false);
        _dragged = dragged;
        if (dragged is not null && Keys.IsPressed(GameKeys.Buy))
            BuyRefusal.Say(LocalisedTexts.Instance.GetString("UI.HUB.HANDS_FULL"));
        bool isWarning = dragged is not null && _bringer is { Dragged: not null };
        Warning.Object.SetActive(isWarning);
        if (isWarning)
            Warning.Position = dragged!.PointAboveShip;
    }

    /// <summary>A ship that only waits for a place on the track earns nothing.</summary>
    private void ShowLoss(double coins)
    {
        foreach (var text in LossText)
            text.Text = coins > 0 ? $"-{EarningsText.PerSecond(coins, unitSize: 70)}" : "";
    }

    private void Hover(PointerEvent? bringer)
    {
        _bringer = bringer;
        Tweening.TweenLocalScale(
            TrashcanIconPicture.Object,
            new Vector3(bringer is null ? 1 : EagerScale),
            EagerSeconds,
            how: new() { Ease = Easing.EaseType.EaseOutBack }
        );
    }
}
