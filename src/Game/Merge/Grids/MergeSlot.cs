using System.Numerics;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>
/// A place of the merge grid on the screen. The <see cref="MergeGrid"/> knows what lies there. This class shows what happens to it:
/// crates fall and open, ships merge, fly and follow the player's finger.
/// </summary>
public sealed partial class MergeSlot : InterfacePart, IPointerClick, IBeginDrag, IDrag, IEndDrag, IDrop
{
    private const float MergeTime = 0.3f;
    private const float IconShrinkSpeed = 3;

    /// <summary>Scale of a ship that has just changed places or left its crate.</summary>
    private const float NewIconScale = 2;
    private const float MergedIconScale = 1.5f;

    /// <summary>Speed at which a ship goes back to its place.</summary>
    private const float IconReturnSpeed = 5000;

    private MergeBoard _board = null!;
    private MergeGrid? _grid;
    private int _index;
    private float _mergeCounter;

    /// <summary>Raised when the player taps a timed crate to see its offer.</summary>
    public static event Action<MergeSlot>? OfferTapped;

    /// <summary>Raised when a crate gives its ship. An offer that nobody took vanishes without it.</summary>
    public static event Action<MergeSlot>? CrateOpened;

    /// <summary>Raised with the slot in which two ships begin to merge.</summary>
    public static event Action<MergeSlot>? MergeStarted;

    public static event Action<MergeSlot>? Merged;

    /// <summary>Whether the slot belongs to a grid. Most other members need that.</summary>
    public bool IsShown => _grid is not null;

    public TrackId Track => _grid!.Track;

    /// <summary>Without a grid, nothing can lie here.</summary>
    public MergeSlotState State => IsShown ? Content.State : MergeSlotState.Locked;

    /// <summary>The ship in the slot, even if it is still in its crate.</summary>
    public Ship? MergeableObject => Content.Ship;

    /// <summary>The ship of which two have just been merged into the one that is here.</summary>
    public Ship? ShipBeforeMerge { get; private set; }

    /// <summary>The crate that lies here or is falling.</summary>
    public MergeCrate? Crate { get; private set; }

    /// <summary>Progress of a merge, from 0 to 1.</summary>
    public float MergeProgress => _mergeCounter / MergeTime;

    /// <summary>Scale of the ship's picture. A ship that is new in its place is larger for a moment.</summary>
    public float IconScale { get; private set; } = 1;

    /// <summary>Where the ship is drawn, from the middle of the slot.</summary>
    public Vector2 DragPosition { get; private set; }

    public bool IsOccupied => State is MergeSlotState.Full or MergeSlotState.InPlay;

    /// <summary>Whether the ship flies, or will in a moment.</summary>
    public bool IsInPlay => State == MergeSlotState.InPlay || (State == MergeSlotState.Full && MayTakeOff);

    /// <summary>Whether the slot has a ship for which there is room on the track.</summary>
    public bool IsAmongBest => IsOccupied && _grid!.MayFly(_index);

    private bool MayTakeOff => GameData.Instance.AutoDeploy && IsAmongBest;

    /// <summary>A ship that is in a duel makes room for a better one only afterwards.</summary>
    private bool IsInDuel => GameShip is { } ship && IDuel.Current.OrNone() is { } duel && duel.IsShipInvolvedWithQte(ship.IdActor);

    private MergeSlotContent Content
    {
        get => _grid![_index];
        set => _grid![_index] = value;
    }

    /// <summary>Opens the crate at once, with its own ship or with a better one that the player has earned.</summary>
    /// <returns>False when there is no crate.</returns>
    public bool OpenCrate(Ship? betterShip = null)
    {
        if (Crate is not { } crate)
            return false;
        if (betterShip is not null)
            _grid!.PutCrate(_index, betterShip, isShown: true);
        crate.OpenNow();
        return true;
    }

    public void ResetToEmpty()
    {
        CallShipBack();
        Crate = null;
        Content = MergeSlotContent.Empty;
    }

    /// <summary>
    /// Shows a slot of a grid as it was left. Ships fly again, and a merge that was cut short is completed. A crate falls once more
    /// and opens as soon as it lies there, also if it was an offer.
    /// </summary>
    internal void Show(MergeBoard board, MergeGrid grid)
    {
        if (IsShown && _grid != grid)
        {
            CompleteMerge();
            RemoveShip();
        }
        (_board, _grid, _index) = (board, grid, board.GetSlotIndex(this));
        CompleteMerge();
        (DragPosition, IconScale) = (default, 1);
        Crate = State == MergeSlotState.Crate ? new MergeCrate(CrateType.STANDARD, 0) : null;
        LaunchMissingShip();
    }

    internal void AddCrate(Ship ship, MergeCrate crate)
    {
        Crate = crate;
        _grid!.PutCrate(_index, ship);
    }

    /// <param name="from">The place in the world from which the ship comes.</param>
    internal void CreateItem(Ship ship, Vector3 from)
    {
        Content = new(ship.ItemId, MergeSlotState.Full);
        if (RenderList.MainCamera?.WorldToScreen(from) is { } seen)
            PutAt(new Vector2(seen.X, seen.Y));
    }

    protected override void OnUpdate()
    {
        if (!IsShown || MergeBoard.IsHeldStill)
            return;
        if (!IsDragged)
            DragPosition = Vectors.MoveTowards(DragPosition, Vector2.Zero, IconReturnSpeed * Clock.UnscaledDelta);
        IconScale = Scalars.MoveTowards(IconScale, 1, IconShrinkSpeed * Clock.UnscaledDelta);
        switch (State)
        {
            case MergeSlotState.Crate:
                UpdateCrate(Crate!);
                break;
            case MergeSlotState.Merging:
                _mergeCounter += Clock.UnscaledDelta;
                if (_mergeCounter >= MergeTime)
                    CompleteMerge();
                break;
            case MergeSlotState.Full when !IsDragged && MayTakeOff && !_board.AreMaxShipsInPlay():
                PutItemInPlay();
                break;
            case MergeSlotState.InPlay when GameData.Instance.AutoDeploy && !MayTakeOff && !IsInDuel:
                CallShipBack();
                break;
        }
    }

    /// <summary>Completes what is under way when the screen closes.</summary>
    protected override void OnDisabled()
    {
        if (!IsShown)
            return;
        StopDragging();
        CompleteMerge();
    }

    private void UpdateCrate(MergeCrate crate)
    {
        bool wasLanding = crate.IsLanding;
        crate.Step(Clock.UnscaledDelta);
        if (!wasLanding && crate.IsLanding)
            Sounds.Play(SoundGroups.GuiCrateLand);
        if (!crate.IsDue)
            return;
        Sounds.Play(SoundGroups.GuiOpenCrate);
        Crate = null;
        IconScale = NewIconScale;
        _grid!.OpenCrate(_index, crate.Type);
        if (crate.Type != CrateType.TIMED)
            CrateOpened.Raise(this);
    }

    private void CompleteMerge()
    {
        if (State != MergeSlotState.Merging)
            return;
        _mergeCounter = MergeTime;
        IconScale = MergedIconScale;
        Sounds.Play(SoundGroups.GuiOpenCrate);
        _grid!.CompleteMerge(_index, Transform is InterfaceRect rect ? Elements.MiddleOf(rect) : default);
        Merged.Raise(this);
    }
}
