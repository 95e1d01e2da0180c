using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>A round of the race that is being prepared. Ships and weapons are dropped here, and can be taken out again.</summary>
public sealed class ScreenSelectShipsSlot : DrawnElement, IPointerDown, IPointerUp, IBeginDrag, IDrag, IEndDrag, IDrop
{
    public ScreenSelectShips Screen = null!;

    /// <summary>Index of the round.</summary>
    public int Round;

    /// <summary>Marks where the next ship or weapon goes.</summary>
    public InterfaceRect NextPlace = null!;

    private const float CrossfadeSeconds = 0.2f;

    private bool _isHovered;
    private Graphic? _shade;
    private Graphic[] _weaponShades = [];
    private (float Ships, float Weapons) _greyOut;
    private (float Ships, float Weapons) _wantedGreyOut;

    public Race Race => RaceSession.Current!.Race;

    public Challenge Challenge => Race.Challenges[Round];

    public SelectionPhase Phase => Screen.Loadout.Phase;

    public bool AllowsWeapons => RaceSession.Current!.Criterion.AllowsWeapons;

    /// <summary>The ship of the round; null if it has none yet.</summary>
    public Ship? Ship => Screen.Loadout.Ships[Round];

    public OwnedWeapon? Weapon => Screen.Loadout.Weapons[Round];

    public Racer Rival => RaceSession.Current!.GetRival(Round, Ship?.ItemId);

    public OwnedWeapon OpponentsWeapon => new(Rival.Weapon, Rival.WeaponLevel);

    /// <summary>Factor of the chosen boost on the ship's stats.</summary>
    public float Boost => Screen.Loadout.BoostMultiplier;

    /// <summary>Whether the player is asked to choose for this round.</summary>
    public bool IsPrompting => Screen.PromptedRound == Round;

    /// <summary>
    /// Whether the value that counts is marked among the player's, too. While boosts are chosen, all of them matter alike.
    /// </summary>
    public bool IsPlayersStatMarked => Phase != SelectionPhase.Boosts;

    /// <summary>Whether the value that counts pulses, because the player is choosing a ship for it.</summary>
    public bool IsStatPulsing => IsPrompting && Phase == SelectionPhase.Ship;

    /// <summary>Whether something was dropped here just now.</summary>
    public bool IsNew { get; private set; }

    /// <summary>Whether the player is dragging something over this round.</summary>
    public bool IsHovered
    {
        get => _isHovered;
        internal set
        {
            if (_isHovered == value)
                return;
            _isHovered = value;
            if (value)
                Haptics.DoHaptic(HapticType.Selection);
            Redraw();
        }
    }

    /// <summary>Darkens what the player isn't asked about: the other rounds, and the ships of this one while it gets its weapon.</summary>
    /// <param name="shade">Covers everything but the weapons.</param>
    public void GreyOut(Graphic shade, params Graphic[] weaponShades)
    {
        (_shade, _weaponShades) = (shade, weaponShades);
        bool isOther = Screen.PromptedRound is { } prompted && prompted != Round && !IsNew;
        bool isWeaponPhase = Phase == SelectionPhase.Weapon;
        _wantedGreyOut = (
            isOther || (isWeaponPhase && (IsNew || Screen.PromptedRound is not null)) ? 1 : 0,
            isOther && isWeaponPhase ? 1 : 0
        );
        if (IsNew)
            _greyOut = _wantedGreyOut;
        ShowGreyOut();
    }

    public void OnOpponentsWeapon() => Screen.Inspect(OpponentsWeapon);

    /// <summary>Lifts what the round has. Let go without a move, it falls back into its place.</summary>
    public void OnPointerDown(PointerEvent pointer)
    {
        var thing = Phase == SelectionPhase.Ship ? NextPlace.ParentRect! : NextPlace;
        if (thing.ContainsScreenPoint(pointer.PressPosition))
            Screen.TakeOut(this, pointer);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (!pointer.IsDragging)
            Screen.DropOn(this);
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (!(pointer.IsByKey ? Screen.TakeOut(this, pointer) : Screen.IsHolding))
            pointer.Dragged = null;
    }

    public void OnDrag(PointerEvent pointer) => Screen.Drag(pointer);

    public void OnEndDrag(PointerEvent pointer) => Screen.EndDrag();

    public void OnDrop(PointerEvent pointer) => Screen.DropOn(this);

    protected override void OnUpdate()
    {
        if (_greyOut == _wantedGreyOut)
            return;
        float step = Clock.Delta / CrossfadeSeconds;
        _greyOut = (
            Scalars.MoveTowards(_greyOut.Ships, _wantedGreyOut.Ships, step),
            Scalars.MoveTowards(_greyOut.Weapons, _wantedGreyOut.Weapons, step)
        );
        ShowGreyOut();
    }

    private void ShowGreyOut()
    {
        _shade!.Alpha = Eased(_greyOut.Ships);
        foreach (var shade in _weaponShades)
            shade.Alpha = Eased(_greyOut.Weapons);

        static float Eased(float share) => Easing.CalculateTime(Easing.EaseType.EaseInOut, share, 1);
    }

    /// <summary>Draws the round once with the slam of what was just dropped.</summary>
    internal void ShowNew()
    {
        IsNew = true;
        Redraw();
        IsNew = false;
    }
}
