/*
 * Connects one fire button and its readouts to the weapon of the player's ship. Each update looks
 * for the ship if it has none, picks the weapon that may be shown, and calls Take when that has
 * changed. With a weapon at hand, it then passes a held button on to FireHold and refreshes the
 * bars and the button. Between updates, Pressed only sets a flag, while Clicked fires a tap with
 * the weapon taken last.
 */
using System.Globalization;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>
/// One fire button for all weapons, which also shows what the weapon is doing. It finds the player's ship by itself, so it works
/// in any scene in which ships may fire.
/// </summary>
public sealed class WeaponFireControl : Component
{
    private const float AlphaWhenOff = 0.5f;

    public SceneObject Buttons = null!;

    /// <summary>Shown for weapons that have to be charged.</summary>
    public SceneObject Charge = null!;
    public ProgressBar BarCharge = null!;
    public Label ChargeText = null!;

    /// <summary>Shown for weapons that lock on.</summary>
    public SceneObject Lock = null!;
    public ProgressBar BarLock = null!;
    public Label LockOnText = null!;

    public Label TypeText = null!;
    public Label NameText = null!;
    public Label LevelText = null!;
    public Label InfoText = null!;

    public ThumbButton FireButton = null!;
    public FadeGroup ButtonGroup = null!;
    public SceneObject FireText = null!;

    private ActorLogicShip? _owner;
    private WeaponBase? _weapon;
    private bool _isButtonHeld;
    private bool _wasLockedOn;

    /// <summary>
    /// Needs _owner, so OnUpdate asks only after it has found a ship. Outside Merge and Dev there
    /// has to be a round that hasn't reached Results.
    /// </summary>
    private bool MayShow =>
        _owner!.HasWeaponValid
        && (
            GameModes.Current is GameModes.GameMode.Merge or GameModes.GameMode.Dev
            || RaceSession.Round is { State: < Round.RoundState.Results }
        );

    protected override void OnStart()
    {
        Buttons.SetActive(false);
        FireButton.Pressed += () => _isButtonHeld = true;
        // Reads _weapon at the click, so the tap goes to the weapon of that moment, or nowhere if
        // there is none.
        FireButton.Clicked += () => _weapon?.FireTap(null);
    }

    protected override void OnUpdate()
    {
        if (_owner.OrNone() is not { Allegiance: Allegiance.Player })
            _owner = ActorRegister.GetPlayerShip();
        if (!_owner)
            return;
        var weapon = MayShow ? _owner.Weapon as WeaponBase : null;
        // Compares the objects, so another weapon of the same type and level is taken anew as
        // well.
        if (!ReferenceEquals(weapon, _weapon))
            Take(weapon);
        if (weapon is null)
            return;
        // This can only clear the flag. After Take has cleared it for a new weapon, a button that
        // is still held doesn't fire until Pressed comes again.
        _isButtonHeld &= FireButton.IsHeld;
        if (_isButtonHeld)
            weapon.FireHold();
        Show(weapon.ChargeTimeNormalised, BarCharge, ChargeText);
        Show(weapon.LockOnTimeNormalised, BarLock, LockOnText);
        // _wasLockedOn holds the state of the update before, so the sound marks the change to
        // locked and doesn't repeat while the lock lasts.
        if (weapon is { RequiresLockOn: true, IsLockedOn: true } && !_wasLockedOn)
            Sounds.Play(SoundGroups.LaserLockAcquired);
        _wasLockedOn = weapon.IsLockedOn;
        (ButtonGroup.TakesTouches, ButtonGroup.Alpha) = (weapon.CanAttack, weapon.CanAttack ? 1 : AlphaWhenOff);
        FireText.SetActiveIfChanged(weapon.CanAttack);
    }

    protected override void OnPhysicsStep()
    {
        if (_weapon is not null)
            InfoText.Text = Describe(_weapon);
    }

    private void Take(WeaponBase? weapon)
    {
        (_weapon, _isButtonHeld) = (weapon, false);
        Buttons.SetActive(weapon is not null);
        if (weapon is null)
            return;
        Charge.SetActive(weapon.RequiresCharge);
        Lock.SetActive(weapon.RequiresLockOn);
        TypeText.Text = $"{weapon.Type}";
        NameText.Text = weapon.Name;
        LevelText.Text = $"Lvl {weapon.Level}";
        // Fills the text at once, as the next refresh comes only with a physics step.
        InfoText.Text = Describe(weapon);
    }

    private static void Show(float share, ProgressBar bar, Label number)
    {
        bar.Value = share;
        number.Text = Decimals(share);
    }

    private static string Describe(WeaponBase weapon) => $"{weapon.Readings}\n{weapon.Description}";

    /// <summary>
    /// 0.456 becomes 0.46, or 0,46 where the culture writes a decimal comma.
    /// </summary>
    private static string Decimals(float value) => value.ToString("N2", CultureInfo.CurrentCulture);
}
