/*
 * Polls a MergeSlot late in each frame and brings the parts that MergeSlotLayout built in line
 * with it. OnLateUpdate first compares the state with the one shown last, to start a celebration,
 * then advances flash and scale, switches parts on or off, and hands over to ShowCrate or
 * ShowShip. ShowShip passes a running merge on to ShowMerge. Sprites and styles are set only when
 * the crate or ship changes, which _shown and _shownAsGhost remember; positions, scales and
 * transparency are set anew each time.
 */
using System.Numerics;
using GameDefines;
using Quennarvolt.Content.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Merge;

/// <summary>Draws a merge slot as it is in this frame, and celebrates when a crate opens or two ships have become one.</summary>
internal sealed class MergeSlotLook : Component
{
    private const float DragScale = 1.25f;
    private const float CrateScale = 0.8f;
    private const float CrateFallHeight = 300;
    private const float CrateSquash = 0.35f;
    /// <summary>
    /// Loss of _impact per second: at 4, the squash is over a quarter of a second after landing.
    /// </summary>
    private const float ImpactFade = 4;
    private const float ShakeTime = 0.75f;
    private const float ShakeDegrees = 10;
    /// <summary>
    /// Distance of each ship from the middle when a merge begins, so the two start 124 apart.
    /// </summary>
    private const float MergeDistance = 62;

    public MergeSlot Slot = null!;
    public SceneObject Empty = null!;
    public Shape Card = null!;
    public SceneObject InPlay = null!;
    public Shape Selector = null!;

    /// <summary>Keeps the place of a ship that is dragged or flies, and announces the one that a merge makes.</summary>
    public Image Ghost = null!;

    /// <summary>The second ship of a merge.</summary>
    public Image Partner = null!;

    public InterfaceRect Ship = null!;
    public Canvas ShipOrder = null!;
    public Image Shadow = null!;
    public Image Picture = null!;
    public Shape LevelBadge = null!;
    public Label LevelText = null!;
    public SceneObject InPlayTag = null!;
    public Ring Timer = null!;
    public ParticleSystem Sparks = null!;

    private eMergeSlotState _shownState;

    /// <summary>The ship or crate whose picture is shown.</summary>
    private object? _shown;

    /// <summary>
    /// Remembered apart from _shown, because during a merge the ghost already shows the new ship
    /// while the picture still shows an old one.
    /// </summary>
    private Ship? _shownAsGhost;
    private float _scale = 1;
    /// <summary>
    /// White flash of the picture after a celebration: set to 1, it is gone after 0.4 seconds.
    /// </summary>
    private float _flash;

    /// <summary>1 when a crate hits the ground, then quickly 0.</summary>
    private float _impact;

    protected override void OnEnabled()
    {
        // React celebrates only on leaving CRATE or MERGING. Starting from LOCKED keeps a slot
        // that is enabled again from celebrating something that happened earlier.
        _shownState = eMergeSlotState.LOCKED;
        _scale = 1;
        _flash = 0;
    }

    protected override void OnLateUpdate()
    {
        // _shownState stays as it was while the slot isn't shown, so a crate that opens meanwhile
        // is celebrated once the slot is shown again, unless OnEnabled ran in between.
        if (!Slot._pIsShown)
            return;
        var state = Slot._pState;
        if (state != _shownState)
            React(state);
        _shownState = state;
        _flash = Math.Max(0, _flash - 2.5f * Clock.UnscaledDelta);
        // Moves by 3 a second: the jump to 1.7 after a merge takes about 0.23 seconds to settle at
        // 1.
        _scale = Scalars.MoveTowards(_scale, Slot._pIsDragged ? DragScale : 1, 3 * Clock.UnscaledDelta);

        // Without auto deploy, a ship in play is away from the grid: only its ghost marks the
        // slot.
        bool isAway = state == eMergeSlotState.INPLAY && !GameData._pInstance._pAutoDeploy;
        bool hasShip = Slot._pIsOccupied || state == eMergeSlotState.MERGING;
        Empty.SetActive(!hasShip);
        Card.Object.SetActive(hasShip);
        LevelBadge.Object.SetActive(hasShip);
        InPlay.SetActive(state == eMergeSlotState.INPLAY);
        InPlayTag.SetActive(state == eMergeSlotState.INPLAY);
        Ship.Object.SetActive(state != eMergeSlotState.EMPTY && !isAway);
        Partner.Object.SetActive(state == eMergeSlotState.MERGING);
        Ghost.Object.SetActive(isAway || Slot._pIsDragged || state == eMergeSlotState.MERGING);
        ShowSelector();
        ShowOrder();
        Timer.Object.SetActive(Slot._pCrate is { _pType: eCrateType.TIMED });

        // A crate goes before a ship, should the slot report both.
        if (Slot._pCrate is { } crate)
            ShowCrate(crate);
        else if (Slot._pMergeableObject is { } ship)
            ShowShip(ship);
    }

    /// <summary>
    /// Starts the celebration by setting scale, flash and sparks; OnLateUpdate lets the first two
    /// run out. It must run before _shownState is overwritten, as it needs the state that was left.
    /// </summary>
    private void React(eMergeSlotState state)
    {
        bool isOpened = _shownState == eMergeSlotState.CRATE && state != eMergeSlotState.CRATE;
        bool isMerged = _shownState == eMergeSlotState.MERGING;
        if (!isOpened && !isMerged)
            return;
        _scale = isMerged ? 1.7f : 1.45f;
        _flash = 1;
        Sparks.StartColor = isMerged ? Pal.Coin : Pal.Cyan;
        Sparks.Restart();
    }

    private void ShowCrate(MergeCrate crate)
    {
        float fallen = crate._pFallProgress;
        // Stays 1 during the fall, so that the squash starts from its beginning on landing.
        _impact = crate._pHasLanded ? Math.Max(0, _impact - ImpactFade * Clock.UnscaledDelta) : 1;
        // The squash is 0 at both ends and strong in between: at an impact of 0.5 it is 0.35 * 1 *
        // 0.5 = 0.175, which makes the crate 17.5 % wider and flatter.
        float squash = CrateSquash * MathF.Sin(_impact * MathF.PI) * _impact;
        // A landed crate shakes harder as its open timer drops from 0.75 to 0. At 0.375 the shake
        // is 0.5, and squared below it gives a quarter of the 10 degrees.
        float shake = crate._pHasLanded ? Math.Max(0, 1 - crate._pCrateOpenTimer / ShakeTime) : 0;
        float angle = MathF.Sin((float)Clock.UnscaledTime * 12 * MathF.Tau) * ShakeDegrees * shake * shake;
        // Squaring the progress speeds up the fall: halfway through, the crate is still 225 of 300
        // up.
        Place(new Vector2(0, CrateFallHeight * (1 - fallen * fallen)), CrateScale, angle);
        // Must follow Place, which overwrites the scale.
        Ship.LocalScale *= new Vector3(1 + squash, 1 - squash, 1);
        if (_shown != crate)
            Picture.Sprite = Shadow.Sprite = PropPictures.Of(crate._pType);
        _shown = crate;
        Picture.Alpha = Math.Min(1, fallen * 4);
        Picture.Flash = 0;
        Timer.Amount = crate._pTimeLeft;
    }

    private void ShowShip(Ship ship)
    {
        // During a merge this is the new ship, so the ghost gets its picture before ShowMerge lets
        // it appear.
        if (_shownAsGhost != ship)
            Ghost.Sprite = ship._pIconSprite;
        _shownAsGhost = ship;
        Picture.Alpha = 1;
        if (Slot._pState == eMergeSlotState.MERGING)
        {
            // Falls back to the new ship when the slot holds no old one.
            ShowMerge(Slot._pMergeableObjectOld ?? ship);
            return;
        }
        ShowPicture(ship);
        Picture.Flash = _flash;
        Ghost.Flash = 0;
        Ghost.Alpha = Slot._pIsDragged ? 0.3f : 0.5f;
        Place(Slot._pDragPosition, _scale, 0);
    }

    /// <summary>Two ships rush together, and between them the new one begins to shine.</summary>
    private void ShowMerge(Ship old)
    {
        // Squared, so the ships start slowly and then rush: at half progress the value is 0.25,
        // and each is still 46.5 from the middle.
        float progress = Slot._pMergeProgress * Slot._pMergeProgress;
        ShowPicture(old);
        Picture.Flash = Partner.Flash = progress;
        Ghost.Flash = 1;
        Ghost.Alpha = progress;
        float apart = MergeDistance * (1 - progress);
        Place(new Vector2(apart, 0), 1.1f, 0);
        Partner.Rect.AnchoredPosition = new Vector2(-apart, Ship.AnchoredPosition.Y);
    }

    /// <summary>
    /// Takes the offset from the ship's resting place, which lies 5 off the centre as in the
    /// layout. Callers therefore pass zero for a ship at rest.
    /// </summary>
    private void Place(Vector2 place, float scale, float angle)
    {
        Ship.AnchoredPosition = place + new Vector2(0, 5);
        Ship.LocalScale = new Vector3(scale, scale, 1);
        Ship.LocalEuler = new Vector3(0, 0, angle);
    }

    private void ShowPicture(Ship ship)
    {
        // Compares objects, not their contents: the picture, card and badge are redrawn only for
        // another ship, or when a crate was shown in between.
        if (_shown == ship)
            return;
        _shown = ship;
        int level = ship._pItemLevel;
        Picture.Sprite = Shadow.Sprite = Partner.Sprite = ship._pIconSprite;
        Card.Style = Styles.Slot(level);
        LevelBadge.Style = Styles.LevelBadge(Pal.Slot(level));
        LevelBadge.Rect.Width = level > 9 ? 42 : 32;
        LevelText.Text = $"{level}";
    }

    private void ShowSelector()
    {
        bool canMerge = Slot.CanMergeWithDragged();
        Selector.Object.SetActive(canMerge);
        // The frame pulses between 0.2 and 1, about twice a second.
        if (canMerge)
            Selector.Alpha = 0.6f + 0.4f * MathF.Sin((float)Clock.UnscaledTime * 12);
    }

    /// <summary>Whatever moves lies over the other slots, and what the player drags over the whole screen.</summary>
    private void ShowOrder()
    {
        // Looked up from the slot, because the ship has a canvas of its own, which is the one to
        // be set here.
        var around = ((InterfaceRect)Transform).Canvas!;
        ShipOrder.SortingLayer = around.SortingLayer;
        ShipOrder.SortingOrder = Slot._pIsDragged ? ScreenDepth.Popup - 1 : around.SortingOrder;
        // A scale above 1 also covers a ship that was just let go or is still celebrating, so it
        // doesn't drop behind its neighbours before it has shrunk back.
        ShipOrder.OverridesSorting =
            Slot._pState is eMergeSlotState.CRATE or eMergeSlotState.MERGING || _scale > 1 || Slot._pDragPosition != Vector2.Zero;
    }
}
