using System.Globalization;
using System.Numerics;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Hud;

/// <summary>
/// A button that fires any weapon: a tap is a shot, and holding it charges or goes on firing. It shows the weapon's progress and whether a
/// shot would hit, but lets the player fire at any time: who does so too soon is told to wait. It is gone as soon as the weapon is spent.
/// </summary>
public abstract class WeaponControl : Component
{
    private const double SecondsPerDot = 0.25;
    private const float TremorWidth = 4;

    /// <summary>How fast the button trembles at full force, in radians a second.</summary>
    private const float TremorSpeed = 82;
    private const float ShotsPulse = 1.3f;

    /// <summary>How long a player is told what to do better.</summary>
    private const float AdviceSeconds = 1.5f;

    /// <summary>Who holds fire in vain for longer than this doesn't know that it is to be let go.</summary>
    private const float LongestTap = 0.7f;

    /// <summary>How fast the button appears, in alpha a second.</summary>
    private const float FadeSpeed = 2;

    private static readonly string[] _walkingDots = ["-....", ".-...", "..-..", "...-.", "....-"];

    public ThumbButton FireButton = null!;

    /// <summary>Fades the button in as soon as weapons may be used. It takes touches once it is fully there.</summary>
    public FadeGroup Group = null!;

    /// <summary>Shows how far the weapon's phase has come.</summary>
    public Ring Progress = null!;

    /// <summary>Colours of the ring when a weapon begins to charge, and when it is charged.</summary>
    public Color ColorUnCharged;
    public Color ColorCharged;

    /// <summary>The face of the button, drawn for each phase.</summary>
    public DrawnElement Face = null!;
    public Label ShotsText = null!;

    /// <summary>The place of that number.</summary>
    public SceneObject Magazine = null!;

    /// <summary>Shown while the player holds fire, with weapons that need that.</summary>
    public SceneObject HeldMark = null!;

    /// <summary>Dots that run while the weapon looks for its target.</summary>
    public Label DotsText = null!;

    /// <summary>Plays the clips "In" and "Ready".</summary>
    public ClipPlayer Movement = null!;

    private WeaponBase? _weapon;
    private int _shotsLeft;
    private float _tremor;
    private double _secondsShown;
    private float _adviceSecondsLeft;
    private float _secondsHeldInVain;
    private bool _isHeld;
    private bool _isTapping;

    static WeaponControl() => StaticState.OnReset(static () => ForceHide = false);

    /// <summary>While set, no weapon gets a button. One that has it already keeps it.</summary>
    public static bool ForceHide { get; set; }

    public bool CanFire => _weapon is not null && Group.TakesTouches;

    public WeaponType Type { get; private set; }

    public int Level { get; private set; }

    public bool IsHeldToFire { get; private set; }

    public WeaponPhase Phase { get; private set; }

    /// <summary>Where the target is, which explains why a shot can't hit.</summary>
    public TargetPlace TargetPlace { get; private set; }

    /// <summary>What the player is told after a shot that was wasted, or while fire is held in vain.</summary>
    public WeaponAdvice Advice { get; private set; }

    /// <summary>
    /// Whether the player charges the first shot of a press, or has just let go too soon. The button stays as it was: if it went dark under
    /// the finger, it would look as if it refused the press.
    /// </summary>
    public bool IsBeingCharged { get; private set; }

    /// <summary>Whether the player is firing at this moment.</summary>
    public bool IsInUse => _isHeld || _isTapping;

    /// <summary>Whether the advice is good for as long as fire is held.</summary>
    private bool IsAdviceToLetGo => Advice is WeaponAdvice.LetGo or WeaponAdvice.LetGoAfterShot;

    /// <summary>
    /// Whether something is won with the shots. Only then a sound tells that the weapon is ready, and the button where the target is and how
    /// many shots are left.
    /// </summary>
    public virtual bool IsInEarnest => true;

    /// <summary>Whether a shot could still change anything.</summary>
    protected virtual bool IsFightOn => true;

    protected virtual bool MayFire => true;

    /// <summary>The weapon to fire, asked for in each frame; null while there is none.</summary>
    protected abstract WeaponBase? FindWeapon();

    protected override void OnCreated()
    {
        FireButton.Pressed += OnPressed;
        FireButton.Clicked += OnTapped;
    }

    protected override void OnEnabled()
    {
        _weapon = null;
        (Group.Alpha, Group.TakesTouches) = (0, false);
        FireButton.Object.SetActive(false);
    }

    protected override void OnUpdate()
    {
        Group.Alpha = Scalars.MoveTowards(Group.Alpha, MayFire ? 1 : 0, FadeSpeed * Clock.Delta);
        Group.TakesTouches = Group.Alpha == 1;
        var weapon = FindWeapon();
        if (ForceHide && (_weapon is null || weapon?.Type != Type))
            weapon = null;
        if (!ReferenceEquals(weapon, _weapon))
            Take(weapon);
        if (weapon is null)
            return;
        if (_isHeld && !FireButton.IsHeld)
            LetGo();
        if (_isHeld)
            weapon.FireHold();
        var status = weapon.Status;
        Show(status, weapon.TargetPlace);
        if (weapon.ShotsLeft != _shotsLeft)
            CountDown(weapon);
        _secondsShown += Clock.Delta;
        HeldMark.SetActiveIfChanged(IsHeldToFire && _isHeld);
        ReviewAdvice(weapon);
        ShowDots(isLooking: !weapon.IsLockedOn && Phase is WeaponPhase.Searching or WeaponPhase.LockingOn);
        Tremble(
            weapon.RequiresCharge ? weapon.ChargeTimeNormalised
            : IsHeldToFire && _isHeld ? 1
            : 0
        );
    }

    /// <summary>Takes back what was told for long enough or is no longer true, and tells who holds fire in vain to let go.</summary>
    private void ReviewAdvice(WeaponBase weapon)
    {
        if (Advice != WeaponAdvice.None && !(_isHeld && IsAdviceToLetGo) && (_adviceSecondsLeft -= Clock.UnscaledDelta) <= 0)
            Advise(WeaponAdvice.None);
        _secondsHeldInVain = _isHeld && IsHoldingInVain(weapon) ? _secondsHeldInVain + Clock.UnscaledDelta : 0;
        if (Advice == WeaponAdvice.LetGo && _secondsHeldInVain == 0)
            Advise(WeaponAdvice.None);
        else if (Advice != WeaponAdvice.LetGo && _secondsHeldInVain > LongestTap)
            Advise(WeaponAdvice.LetGo);
    }

    /// <summary>Tells a player who fires at a bad moment what to wait for.</summary>
    private void AdviseOnShot()
    {
        if (Phase == WeaponPhase.Searching)
            Advise(WeaponAdvice.WaitForTarget);
        else if (Phase == WeaponPhase.Resting || (Phase == WeaponPhase.LockingOn && _weapon is { GainsByLock: true }))
            Advise(WeaponAdvice.Wait);
    }

    /// <summary>Whether a weapon waits for the release, or wastes its magazine on nobody.</summary>
    private bool IsHoldingInVain(WeaponBase weapon) =>
        !IsHeldToFire ? Phase == WeaponPhase.Ready : !weapon.RequiresCharge && Phase == WeaponPhase.Searching;

    private void OnPressed()
    {
        _isHeld = true;
        IsBeingCharged |= Phase == WeaponPhase.Ready && _weapon is { RequiresCharge: true };
        if (IsHeldToFire)
            AdviseOnShot();
    }

    private void LetGo()
    {
        _isHeld = false;
        if (IsBeingCharged)
            Advise(WeaponAdvice.HoldLonger);
        else if (IsAdviceToLetGo)
            Advise(WeaponAdvice.None);
    }

    private void OnTapped()
    {
        // The ship may have lost its weapon since the last frame, as at the start of a duel.
        if (_weapon is not { IsOnShip: true } weapon)
            return;
        _isTapping = true;
        bool hasFired = weapon.FireTap(null);
        _isTapping = false;
        AdviseOnShot();
        if (hasFired)
            Haptics.DoHaptic(HapticType.MediumImpact);
    }

    private void Advise(WeaponAdvice advice)
    {
        (Advice, _adviceSecondsLeft) = (advice, AdviceSeconds);
        Face.Redraw();
    }

    private void Take(WeaponBase? weapon)
    {
        bool isThere = _weapon is not null;
        bool isOfSameType = isThere && weapon?.Type == Type;
        _weapon = weapon;
        // A finger that has fired one weapon doesn't fire another that comes under it.
        if (!isOfSameType)
            (_isHeld, IsBeingCharged, Advice, _secondsShown) = (false, false, WeaponAdvice.None, 0);
        FireButton.Object.SetActive(weapon is not null);
        if (weapon is null)
        {
            Tremble(0);
            return;
        }
        (Type, Level, IsHeldToFire) = (weapon.Type, weapon.Level, weapon.IsHeldToFire);
        Magazine.SetActive(IsInEarnest || weapon is WeaponCannon);
        SwitchTo(PhaseOf(weapon.Status), weapon.TargetPlace);
        ShowShots(weapon.ShotsLeft);
        Movement.RewindAndPlay(isThere ? "Ready" : "In");
    }

    private void Show(in WeaponStatus status, TargetPlace target)
    {
        Progress.Amount = status.Progress;
        var phase = PhaseOf(status);
        bool isNowReady = phase == WeaponPhase.Ready && phase != Phase && !IsBeingCharged;
        IsBeingCharged &= _isHeld || phase == WeaponPhase.Charging;
        if (phase != Phase || target != TargetPlace)
            SwitchTo(phase, target);
        if (phase == WeaponPhase.Charging)
            Progress.Color = Color.Lerp(ColorUnCharged, ColorCharged, status.Progress);
        if (isNowReady && Advice is WeaponAdvice.Wait or WeaponAdvice.WaitForTarget)
            Advise(WeaponAdvice.None);
        if (isNowReady && MayFire && !(IsHeldToFire && _isHeld))
            AnnounceReady();
    }

    /// <summary>Each bullet of a magazine is felt. Other weapons fire only when the button is tapped, which is felt already.</summary>
    private void CountDown(WeaponBase weapon)
    {
        if (weapon is WeaponCannon)
            Haptics.DoHaptic(HapticType.LightImpact);
        Tweening.PingScale(ShotsText, ShotsPulse, 0.25f);
        ShowShots(weapon.ShotsLeft);
        IsBeingCharged = false;
        if (_isHeld && weapon.RequiresCharge)
            Advise(WeaponAdvice.LetGoAfterShot);
    }

    private void ShowDots(bool isLooking) =>
        DotsText.Text = isLooking ? _walkingDots[(int)(_secondsShown / SecondsPerDot) % _walkingDots.Length] : "";

    /// <param name="force">How strongly and how fast the button trembles, 0 to 1.</param>
    private void Tremble(float force)
    {
        float tremor = force * TremorWidth * (float)Math.Sin(Clock.Time * force * TremorSpeed);
        Face.Rect.LocalPosition += new Vector3(tremor - _tremor, tremor - _tremor, 0);
        _tremor = tremor;
    }

    private void ShowShots(int left)
    {
        _shotsLeft = left;
        ShotsText.Text = left.ToString(CultureInfo.CurrentCulture);
    }

    /// <summary>
    /// The phase to show. A weapon that is charged keeps the same look between its shots while it is held.
    /// </summary>
    private WeaponPhase PhaseOf(in WeaponStatus status) =>
        status.Phase == WeaponPhase.Charging ? WeaponPhase.Charging
        : _isHeld && _weapon is { IsHeldToFire: true, RequiresCharge: true } ? WeaponPhase.Firing
        : IsFightOn || status.Phase == WeaponPhase.Firing ? status.Phase
        : WeaponPhase.Idle;

    private void AnnounceReady()
    {
        Movement.RewindAndPlay("Ready");
        if (!IsInEarnest)
            return;
        Haptics.DoHaptic(HapticType.LightImpact);
        Sounds.Play(SoundGroups.GuiLaserTargetAcquired);
    }

    private void SwitchTo(WeaponPhase phase, TargetPlace target)
    {
        (Phase, TargetPlace) = (phase, target);
        Face.Redraw();
    }
}
