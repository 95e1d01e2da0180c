using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Merge.Grids;

/// <summary>Draws a merge slot as it is in this frame, and celebrates when it has a new ship.</summary>
internal sealed class MergeSlotLook : InterfacePart
{
    /// <summary>Scale of two ships while they merge.</summary>
    public const float MergeScale = 1.2f;

    private const float NewShipSeconds = 0.5f;
    private const float BadgeDelay = 0.1f;
    private const float BadgeSeconds = 0.2f;
    private const float BadgeScale = 1.6f;
    private const float LiftScale = 1.4f;
    private const float LiftSeconds = 0.13f;
    private const float MergeDistance = 62;

    /// <summary>Size of the burst of a crate compared with that of a merge.</summary>
    private const float CrateBurstScale = 0.75f;
    private const float GatheringScale = 1.7f;

    private static readonly Vector2 Rest = new(0, 3);

    public MergeSlot Slot = null!;
    public CrateLook Crate = null!;
    public SceneObject Empty = null!;
    public MergeSlotSimple Card = null!;
    public Shape InPlay = null!;
    public Shape Selector = null!;

    /// <summary>Keeps the place of a ship that is dragged, and announces the one that a merge makes.</summary>
    public Image Ghost = null!;

    /// <summary>The second ship of a merge.</summary>
    public Image Partner = null!;

    public UISetFlash ShipFlash = null!;
    public UISetFlash PartnerFlash = null!;
    public UISetFlash GhostFlash = null!;

    public InterfaceRect Ship = null!;
    public Canvas ShipOrder = null!;
    public SceneObject InPlayTag = null!;
    public InterfaceRect CrateGlow = null!;
    public Ring Timer = null!;
    public ParticleSystem Sparks = null!;
    public Shape ShockWave = null!;
    public Shine Shine = null!;

    /// <summary>The parts of the slot on which the ship lies.</summary>
    public InterfaceRect[] Ground = [];

    /// <summary>The ship on the card. Null: the card has to be painted anew.</summary>
    private Ship? _shownShip;

    /// <summary>A timed crate lay here in the last frame.</summary>
    private bool _hadOffer;

    /// <summary>0 to 1 while a new ship is celebrated.</summary>
    private float _news = 1;
    private float _burstScale = 1;

    /// <summary>How far the player has lifted the ship: 0 when it lies in the slot, 1 in the player's hand.</summary>
    private float _lift;

    protected override void OnEnabled()
    {
        (_shownShip, _hadOffer) = (null, false);
        (_news, _lift) = (1, 0);
        MergeSlot.Merged += OnMerged;
        MergeSlot.CrateOpened += OnCrateOpened;
        ShipHues.ShipHueChanged += OnShipHueChanged;
    }

    protected override void OnDisabled()
    {
        MergeSlot.Merged -= OnMerged;
        MergeSlot.CrateOpened -= OnCrateOpened;
        ShipHues.ShipHueChanged -= OnShipHueChanged;
    }

    protected override void OnLateUpdate()
    {
        if (!Slot.IsShown || MergeBoard.IsHeldStill)
            return;
        var state = Slot.State;
        if (Slot.IsNews)
            Celebrate(Palette.Coin);
        else if (_hadOffer && state == MergeSlotState.Empty)
            Celebrate(Palette.OpponentTop, CrateBurstScale);
        Slot.IsNews = false;
        _hadOffer = Slot.Crate is { Type: CrateType.TIMED };
        _news = Math.Min(1, _news + Clock.UnscaledDelta / NewShipSeconds);
        _lift = Scalars.MoveTowards(_lift, Slot.IsDragged ? 1 : 0, Clock.UnscaledDelta / LiftSeconds);

        bool hasShip = Slot.IsOccupied || state == MergeSlotState.Merging;
        Empty.SetActive(!hasShip);
        Card.Object.SetActive(hasShip);
        if (hasShip)
            ShowShip(state);
        ShowSelector();
        ShowShockWave();
        Crate.Show(Slot.Crate);
        CrateGlow.Object.SetActive(Slot.Crate is { HasLanded: true });
        Timer.Object.SetActive(_hadOffer);
        Timer.Amount = Slot.Crate?.TimeLeft ?? 0;
    }

    private void OnMerged(MergeSlot slot)
    {
        if (slot == Slot)
            Celebrate(Palette.Coin);
    }

    private void OnCrateOpened(MergeSlot slot)
    {
        if (slot == Slot)
            Celebrate(Palette.Cyan, CrateBurstScale);
    }

    private void OnShipHueChanged(ItemId ship, float hue, bool wasUserAction) => _shownShip = null;

    private void Celebrate(Color light, float scale = 1)
    {
        (_news, _burstScale) = (0, scale);
        Sparks.Transform.LocalScale = new Vector3(scale);
        ShockWave.Color = light;
        Sparks.StartColor = light;
        Sparks.Restart();
        Shine.SinglePulse();
    }

    private void ShowShip(MergeSlotState state)
    {
        bool isMerging = state == MergeSlotState.Merging;
        bool isAway = state == MergeSlotState.InPlay && !GameData.Instance.AutoDeploy;
        ShowPicture(isMerging ? Slot.ShipBeforeMerge ?? Slot.MergeableObject! : Slot.MergeableObject!);
        InPlay.Object.SetActive(state == MergeSlotState.InPlay);
        InPlay.Style = isAway ? Styles.InPlayShade : Styles.InPlayFrame;
        InPlayTag.SetActive(state == MergeSlotState.InPlay);
        Ship.Object.SetActive(!isAway);
        Partner.Object.SetActive(isMerging);
        Ghost.Object.SetActive(isMerging || _lift > 0);
        if (isMerging)
            ShowMerge();
        else
            ShowResting();
        ShowOrder(isMerging);
    }

    private void ShowPicture(Ship ship)
    {
        if (_shownShip == ship)
            return;
        _shownShip = ship;
        Card.SetShip(ship);
        Ghost.Sprite = Partner.Sprite = ship.IconSprite;
        Ghost.Hue = Partner.Hue = Card.ShipPicture.Hue;
    }

    private void ShowResting()
    {
        PlaceShip(Slot.DragPosition, MathF.Max(Scalars.Lerp(1, LiftScale, _lift), Slot.IconScale));
        ShipFlash.Flash = 1 - _news;
        ShowBadge(_news * NewShipSeconds - BadgeDelay);
        Card.ShipShadowPicture.Rect.AnchoredPosition = new Vector2(3 + 12 * _lift, -10 - 16 * _lift);
        PartnerFlash.Flash = GhostFlash.Flash = 0;
        Ghost.Alpha = 0.5f;
    }

    /// <summary>Shows the number, which comes last.</summary>
    private void ShowBadge(float time) =>
        Card.NumberPicture.Transform.LocalScale = new Vector3(time < 0 ? 0 : Scalars.Lerp(BadgeScale, 1, time / BadgeSeconds));

    /// <summary>Two ships swing apart, rush together and turn to light, out of which the new one comes.</summary>
    private void ShowMerge()
    {
        float progress = Slot.MergeProgress * Slot.MergeProgress;
        float apart = MergeDistance * MathF.Sin(MathF.Sqrt(Slot.MergeProgress) * MathF.PI);
        PlaceShip(new Vector2(apart, 0), MergeScale);
        Partner.Rect.AnchoredPosition = Rest - new Vector2(apart, 0);
        ShipFlash.Flash = PartnerFlash.Flash = GhostFlash.Flash = progress;
        Ghost.Alpha = progress;
    }

    private void PlaceShip(Vector2 place, float scale)
    {
        Ship.AnchoredPosition = place + Rest;
        Ship.LocalScale = new Vector3(scale, scale, 1);
    }

    private void ShowSelector()
    {
        bool canMerge = Slot.CanMergeWithDragged();
        Selector.Object.SetActive(canMerge);
        if (canMerge)
            Selector.Alpha = 0.5f + 0.5f * MathF.Sin((float)(Clock.Time * 12 % MathF.Tau));
    }

    /// <summary>A ring of light closes in on two ships that merge, and bursts out of each new one.</summary>
    private void ShowShockWave()
    {
        bool isMerging = Slot.State == MergeSlotState.Merging;
        ShockWave.Object.SetActive(isMerging || _news < 1);
        if (isMerging)
            ShockWave.Color = Palette.Coin;
        ShockWave.Alpha = isMerging ? Slot.MergeProgress : 1 - _news;
        ShockWave.Rect.LocalScale = new Vector3(
            isMerging ? Scalars.Lerp(GatheringScale, 0.5f, Slot.MergeProgress) : _burstScale * (0.5f + 1.2f * Motion.OutCubic(_news))
        );
    }

    /// <summary>Puts moving ships over the other slots, and the one that the player drags over the whole screen.</summary>
    private void ShowOrder(bool isMerging)
    {
        var around = Rect.Canvas!;
        var order =
            _lift > 0 ? MergeCanvasOrder.DRAG
            : isMerging ? MergeCanvasOrder.MERGE1
            : MergeCanvasOrder.ICON_FRONT;
        ShipOrder.SortingLayer = around.SortingLayer;
        ShipOrder.SortingOrder = around.SortingOrder + (int)order;
        ShipOrder.OverridesSorting = isMerging || _news < 1 || _lift > 0 || Slot.IconScale > 1 || Slot.DragPosition != Vector2.Zero;
    }
}
