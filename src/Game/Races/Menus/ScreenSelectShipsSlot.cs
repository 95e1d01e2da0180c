using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>One round of the race that is being prepared. What is dropped here flies in it, and can be taken out again.</summary>
public sealed class ScreenSelectShipsSlot : DrawnElement, IBeginDrag, IDrag, IEndDrag, IDrop
{
    public ScreenSelectShips Screen = null!;

    /// <summary>Counted from 0.</summary>
    public int Round;

    /// <summary>Lies where the ship or weapon goes that the player is asked for.</summary>
    public InterfaceRect NextPlace = null!;

    private const float CrossfadeSeconds = 0.2f;

    private bool _isHovered;
    private Graphic? _shade;
    private Graphic[] _weaponShades = [];
    private (float Ships, float Weapons) _grayOut;
    private (float Ships, float Weapons) _wantedGrayOut;

    public Race Race => ControllerRace.Race!;

    public Challenge Challenge => Race.Challenges[Round];

    public SelectionPhase Phase => Screen.Loadout.Phase;

    public bool AllowsWeapons => ControllerRace.Criterion.AllowsWeapons;

    /// <summary>None while the round has no ship yet.</summary>
    public Ship? Ship => Screen.Loadout.Ships[Round];

    public OwnedWeapon? Weapon => Screen.Loadout.Weapons[Round];

    public Racer Rival => ControllerRace.GetRacer(isPlayer: false, Round);

    public OwnedWeapon OpponentsWeapon => new(Rival.Weapon, Rival.WeaponLevel);

    /// <summary>What the chosen boost makes of the player's values.</summary>
    public float Boost => Screen.Loadout.BoostMultiplier;

    /// <summary>The next choice is for this round.</summary>
    public bool IsPrompting => Screen.PromptedRound == Round;

    /// <summary>It was dropped here just now.</summary>
    public bool IsNew { get; private set; }

    /// <summary>Something would be dropped here.</summary>
    public bool IsHovered
    {
        get => _isHovered;
        internal set
        {
            if (_isHovered == value)
                return;
            _isHovered = value;
            if (value)
                HapticManager.DoHaptic(HapticType.Selection);
            Redraw();
        }
    }

    /// <summary>What the player isn't asked about grows dark: the other rounds, and in this one the ships while it gets its weapon.</summary>
    /// <param name="shade">Lies over everything but the weapons.</param>
    public void GrayOut(Graphic shade, params Graphic[] weaponShades)
    {
        (_shade, _weaponShades) = (shade, weaponShades);
        bool isOther = Screen.PromptedRound is { } prompted && prompted != Round && !IsHovered && !IsNew;
        bool isWeaponPhase = Phase == SelectionPhase.Weapon;
        _wantedGrayOut = (isOther || (isWeaponPhase && Screen.PromptedRound is not null) ? 1 : 0, isOther && isWeaponPhase ? 1 : 0);
        if (IsNew)
            _grayOut = _wantedGrayOut;
        ShowGrayOut();
    }

    public void OnOpponentsWeapon() => Screen.Inspect(OpponentsWeapon);

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (!Screen.TakeOut(this, pointer))
            pointer.Dragged = null;
    }

    public void OnDrag(PointerEvent pointer) => Screen.Drag(pointer);

    public void OnEndDrag(PointerEvent pointer) => Screen.EndDrag();

    public void OnDrop(PointerEvent pointer) => Screen.DropOn(this);

    protected override void OnUpdate()
    {
        if (_grayOut == _wantedGrayOut)
            return;
        float step = Clock.Delta / CrossfadeSeconds;
        _grayOut = (Scalars.MoveTowards(_grayOut.Ships, _wantedGrayOut.Ships, step), Scalars.MoveTowards(_grayOut.Weapons, _wantedGrayOut.Weapons, step));
        ShowGrayOut();
    }

    private void ShowGrayOut()
    {
        _shade!.Alpha = _grayOut.Ships;
        foreach (var shade in _weaponShades)
            shade.Alpha = _grayOut.Weapons;
    }

    /// <summary>Draws it once with the slam of what has just arrived.</summary>
    internal void ShowNew()
    {
        IsNew = true;
        Redraw();
        IsNew = false;
    }
}
