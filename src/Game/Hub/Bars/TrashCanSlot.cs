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
    private bool _isHoveredOver;

    public void OnPointerEnter(PointerEvent pointer) => Hover(true);

    public void OnPointerExit(PointerEvent pointer) => Hover(false);

    public void OnDrop(PointerEvent pointer) => Panel.OnTrashCanDrop();

    protected override void OnEnabled()
    {
        TrashcanIconPicture.Rect.LocalScale = Vector3.One;
        _isHoveredOver = false;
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
        bool isWarning = _isHoveredOver && dragged is not null;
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

    private void Hover(bool isOver)
    {
        _isHoveredOver = isOver;
        Tweening.TweenLocalScale(
            TrashcanIconPicture.Object,
            new Vector3(isOver ? EagerScale : 1),
            EagerSeconds,
            how: new() { Ease = Easing.EaseType.EaseOutBack }
        );
    }
}
