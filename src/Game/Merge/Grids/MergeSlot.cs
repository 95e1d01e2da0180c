using System.Numerics;
using GameDefines;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>
/// A place of the merge grid on the screen. What lies there is kept by the <see cref="MergeGrid"/>; this is about what
/// happens to it: crates fall and open, ships merge, fly and follow the player's finger.
/// </summary>
public sealed partial class MergeSlot : Component, IPointerClick, IBeginDrag, IDrag, IEndDrag, IDrop
{
    private const int XP_PER_MERGE = 1;
    private const int XpIcons = 5;
    private const float MergeTime = 0.3f;
    private const float LandingSoundFrom = 0.9f;

    private MergeManager _manager = null!;
    private MergeGrid? _grid;
    private int _index;
    private float _mergeCounter;
    private Vector2 _finger;
    private Glide _glide;

    static MergeSlot() =>
        StaticState.OnReset(() =>
        {
            _OnItemSentIntoPlay = _OnItemReturnedFromPlay = null;
            _OnCrateOpened = _OnMergeStart = _OnMerged = null;
        });

    public static event Action<MergeSlot>? _OnCrateOpened;

    public static event Action<MergeSlot>? _OnMergeStart;

    public static event Action<MergeSlot>? _OnMerged;

    /// <summary>It belongs to a grid; all else is only known then.</summary>
    public bool _pIsShown => _grid is not null;

    public eMergeSlotState _pState => Content.State;

    /// <summary>Also the one that is still in its crate.</summary>
    public Ship? _pMergeableObject => Content.Ship;

    /// <summary>What two of made the ship that is here since the last merge.</summary>
    public Ship? _pMergeableObjectOld { get; private set; }

    /// <summary>The crate that lies here or is falling.</summary>
    public MergeCrate? _pCrate { get; private set; }

    /// <summary>0 to 1 while two ships become one.</summary>
    public float _pMergeProgress => _mergeCounter / MergeTime;

    /// <summary>Where the ship is drawn, from the middle of its place.</summary>
    public Vector2 _pDragPosition => _finger + _glide.Position;

    public bool _pIsOccupied => _pState is eMergeSlotState.FULL or eMergeSlotState.INPLAY;

    /// <summary>Its ship flies, or will in a moment.</summary>
    public bool _pIsInPlay => _pState == eMergeSlotState.INPLAY || (_pState == eMergeSlotState.FULL && GameData._pInstance._pAutoDeploy);

    private MergeSlotContent Content
    {
        get => _grid![_index];
        set => _grid![_index] = value;
    }

    private InterfaceRect Rect => (InterfaceRect)Transform;

    /// <summary>At once, with what is in it or with the better ship that the player has earned meanwhile.</summary>
    public void OpenCrate(Ship? betterShip = null)
    {
        if (_pCrate is not { } crate)
            return;
        if (betterShip is not null)
        {
            Content = Content with { Item = betterShip._pItemID };
            ControllerProgression.UnlockShip(betterShip._pItemLevel);
        }
        crate.OpenNow();
    }

    public void ResetToEmpty()
    {
        RecalItem();
        _pCrate = null;
        Content = MergeSlotContent.Empty;
    }

    /// <summary>
    /// Shows a place of a grid as it was left: ships fly again, and a merge that the end of the program cut short is
    /// completed. A crate that came while the player was in a menu still falls as what it is; one of an earlier run falls
    /// once more and opens at once.
    /// </summary>
    internal void Show(MergeManager manager, MergeGrid grid, int index)
    {
        if (_pIsShown && _grid != grid)
        {
            CompleteMerge();
            TakeShipOffTrack();
            _pCrate = null;
        }
        (_manager, _grid, _index) = (manager, grid, index);
        (_finger, _glide) = (default, default);
        CompleteMerge();
        _pCrate = _pState == eMergeSlotState.CRATE ? _pCrate ?? new MergeCrate(eCrateType.STANDARD, 0) : null;
        if (_pState == eMergeSlotState.INPLAY && !_pGameShip)
            PutItemInPlay();
    }

    internal void AddCrate(Ship ship, MergeCrate crate)
    {
        _pCrate = crate;
        Content = new(ship._pItemID, eMergeSlotState.CRATE);
    }

    protected override void OnUpdate()
    {
        if (!_pIsShown)
            return;
        _glide.Step();
        switch (_pState)
        {
            case eMergeSlotState.CRATE:
                UpdateCrate(_pCrate!);
                break;
            case eMergeSlotState.MERGING:
                _mergeCounter += Clock.UnscaledDelta;
                if (_mergeCounter >= MergeTime)
                    CompleteMerge();
                break;
            case eMergeSlotState.FULL when GameData._pInstance._pAutoDeploy && !_pIsDragged:
                PutItemInPlay();
                break;
        }
    }

    /// <summary>The screen closes: nothing of what was under way gets lost.</summary>
    protected override void OnDisabled()
    {
        if (!_pIsShown)
            return;
        StopDragging();
        CompleteMerge();
    }

    private static void PlaySound(string soundGroup)
    {
        if (SoundFacade._pExists)
            SoundFacade._pInstance.PlayOneShotSFX(soundGroup);
    }

    private void UpdateCrate(MergeCrate crate)
    {
        bool isAbove = crate._pFallProgress < LandingSoundFrom;
        crate.Step(Clock.UnscaledDelta);
        if (isAbove && crate._pFallProgress >= LandingSoundFrom)
            PlaySound(GlobalDefines.AUDIOGROUP_GUI_CRATE_LAND);
        if (!crate._pIsDue)
            return;
        PlaySound(GlobalDefines.AUDIOGROUP_GUI_OPEN_CRATE);
        _pCrate = null;
        if (crate._pType == eCrateType.TIMED)
        {
            Content = MergeSlotContent.Empty;
            return;
        }
        Content = Content with { State = eMergeSlotState.FULL };
        _OnCrateOpened.Raise(this);
    }

    private void StartMerge(eItemID result)
    {
        _pMergeableObjectOld = _pMergeableObject;
        _mergeCounter = 0;
        Content = new(result, eMergeSlotState.MERGING);
        PlaySound(GlobalDefines.AUDIOGROUP_GUI_SHIPS_MERGED);
        _OnMergeStart.Raise(this);
    }

    /// <summary>The ship and what the merge earns come together: neither is ever had without the other.</summary>
    private void CompleteMerge()
    {
        if (_pState != eMergeSlotState.MERGING)
            return;
        _mergeCounter = MergeTime;
        Content = Content with { State = eMergeSlotState.FULL };
        PlaySound(GlobalDefines.AUDIOGROUP_GUI_OPEN_CRATE);
        ControllerProgression.UnlockShip(_pMergeableObject!._pItemLevel);
        ScreenLayerReward.CreateUIRewards_FloatToTop(
            UIReward.eRewardType.XP,
            XpIcons,
            Elements.MiddleOf(Rect),
            XP_PER_MERGE,
            eRewardSource.MERGE,
            UIReward.eInitialImpulse.SMALL,
            playAudio: true
        );
        _OnMerged.Raise(this);
    }
}
