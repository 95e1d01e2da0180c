/*
 * Checks how the hub screen's weapon control lets the player fire, what advice it gives and when
 * its button goes away. The constructor starts a headless game on the hub, and the tests then
 * attach weapons, advance simulated time and read Control, which follows the ship that
 * SceneCameras has as its target. Input comes from key presses or from
 * InterfaceEvents.TouchSource, a function that goes on reporting the finger until another function
 * takes its place. A weapon is not ready the moment it is attached, so tests wait for CanFire
 * before they press. Dispose fails a test whose game has reported errors.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Tests.Hub.Encounters;

/// <summary>The player fires from the ship that the cameras show.</summary>
public sealed class HubWeaponTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    /// <summary>
    /// The player's record has to exist before the hub starts, since the hub is built from it. The
    /// 15 seconds give ships and cameras time to get under way before a test asks for the ship in
    /// the picture.
    /// </summary>
    public HubWeaponTests()
    {
        SamplePlayer.Racer.Create();
        _host.StartOnHub();
        _host.Advance(15);
    }

    private static HubWeaponControl Control => ScreenMainUI.Instance!.WeaponControl;

    /// <summary>
    /// Read afresh at each use, so it can name another ship once the cameras turn. Tests that need
    /// the same ship later keep it in a local. The cast fails if the cameras follow something other
    /// than a ship.
    /// </summary>
    private static ActorLogicShip ShipInPicture => (ActorLogicShip)SceneCameras.Instance!.Target!;

    /// <summary>
    /// A lazy query: each enumeration looks through the register again and sees the ships that
    /// exist then.
    /// </summary>
    private static IEnumerable<ActorLogicShip> OwnShips => ActorRegister.Ships.Where(static ship => ship.Allegiance == Allegiance.Player);

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    /// <summary>The ship fires even if nobody is in reach.</summary>
    [Theory]
    [InlineData(WeaponType.MISSILE)]
    [InlineData(WeaponType.ROCKET)]
    [InlineData(WeaponType.PLASMA)]
    [InlineData(WeaponType.MINES)]
    [InlineData(WeaponType.CANNON)]
    public void A_press_fires_at_once_counts_as_one_shot_and_pays_nothing(WeaponType weapon)
    {
        // The sources are gathered in a set because the question is which kinds of income
        // occurred, not how often. The handlers are attached before the press so that nothing is
        // missed.
        var paid = new HashSet<Wallet.CurrencySource>();
        Wallet.Gained += (_, _, source) => paid.Add(source);
        var shooters = new List<ActorLogicShip>();
        WeaponBase.Fired += shooters.Add;
        // The sample player may already have fired weapons, so the total is compared with this
        // starting value.
        int firedBefore = PlayerRecord.TotalWeaponsFired;
        var ship = ShipInPicture;
        // With isPilotToFire false the trigger is left to the player, so a shot that is counted
        // below comes from the key.
        ship.AttachWeapon(weapon, 1, isPilotToFire: false);
        Assert.True(_host.AdvanceUntil(static () => Control.CanFire, 1));

        // Plasma must be charged before it fires, so its key is held for a full second. For the
        // other weapons a tap of 0.1 seconds is enough.
        _host.Press(Key.Space, weapon == WeaponType.PLASMA ? 1 : 0.1);
        _host.Advance(4);

        // Comparing the whole list checks the shooter and the number at once: a second shot, or
        // one from another ship, would make it longer.
        Assert.Equal([ship], shooters);
        Assert.Equal(1, PlayerRecord.TotalWeaponsFired - firedBefore);
        // Idle income goes on while the four seconds pass, so it is the one source that may
        // appear.
        Assert.DoesNotContain(paid, static source => source != Wallet.CurrencySource.IDLE_INCOME);
    }

    [Theory]
    [InlineData(WeaponType.MISSILE)]
    [InlineData(WeaponType.CANNON)]
    public void Who_fires_at_nobody_is_told_to_wait(WeaponType weapon)
    {
        // ToArray finishes the search before the first ship is destroyed, so the register can
        // change without disturbing the loop. It also means that ShipInPicture is compared while
        // the cameras still have their ship.
        foreach (var other in ActorRegister.Ships.Where(static ship => ship != ShipInPicture).ToArray())
            other.Object.Destroy();
        ShipInPicture.AttachWeapon(weapon, 1, isPilotToFire: false);
        // Searching means that the weapon may fire but has found no target, which is the state
        // this advice belongs to.
        Assert.True(_host.AdvanceUntil(static () => Control is { CanFire: true, Phase: WeaponPhase.Searching }, 1));
        _host.Press(Key.Space, 0.1);
        Assert.Equal(WeaponAdvice.WaitForTarget, Control.Advice);
        _host.Advance(2);
        Assert.Equal(WeaponAdvice.None, Control.Advice);
    }

    [Fact]
    public void Who_lets_a_weapon_go_before_it_is_charged_is_told_to_hold_longer()
    {
        // Own ships are armed alike, so the test holds whichever of them the cameras show when the
        // weapon becomes ready.
        foreach (var ship in OwnShips)
            ship.AttachWeapon(WeaponType.PLASMA, 1, isPilotToFire: false);
        Assert.True(_host.AdvanceUntil(static () => Control is { CanFire: true, Phase: WeaponPhase.Ready }, 60));
        // Kept in a local so that the shots are counted on this weapon even if the cameras turn.
        var weapon = (WeaponBase)ShipInPicture.Weapon!;
        // A tenth of a second is too short to charge plasma: no shot, but advice to hold longer.
        _host.Press(Key.Space, 0.1);
        _host.Frame();
        Assert.Equal((WeaponAdvice.HoldLonger, true), (Control.Advice, Control.IsBeingCharged));

        var finger = _host.MiddleOf("Weapon/Fire");
        int shots = weapon.ShotsLeft;
        InterfaceEvents.TouchSource = () => (finger, true);
        // The finger stays down until the number of shots left drops, which is the moment the
        // charged weapon has fired.
        Assert.True(_host.AdvanceUntil(() => weapon.ShotsLeft < shots, 2));
        // One more frame lets the control notice the shot. Charging is then over although the
        // finger is still down, and the advice changes to letting go.
        _host.Frame();
        Assert.Equal((WeaponAdvice.LetGoAfterShot, false), (Control.Advice, Control.IsBeingCharged));
        InterfaceEvents.TouchSource = () => (finger, false);
        _host.Advance(0.1);
        Assert.Equal(WeaponAdvice.None, Control.Advice);
    }

    [Fact]
    public void Who_goes_on_holding_a_weapon_that_waits_for_the_release_is_told_to_let_go()
    {
        foreach (var ship in OwnShips)
            ship.AttachWeapon(WeaponType.MINES, 1, isPilotToFire: false);
        // The wait may take up to 60 seconds because Ready needs more than a loaded weapon:
        // CanFire alone is awaited for one second elsewhere.
        Assert.True(_host.AdvanceUntil(static () => Control is { CanFire: true, Phase: WeaponPhase.Ready }, 60));
        var finger = _host.MiddleOf("Weapon/Fire");
        InterfaceEvents.TouchSource = () => (finger, true);
        // A hold of 0.3 seconds is still taken for an ordinary press and earns no advice. LetGo
        // has to follow within 20 seconds of further holding.
        _host.Advance(0.3);
        Assert.Equal(WeaponAdvice.None, Control.Advice);
        Assert.True(_host.AdvanceUntil(static () => Control.Advice == WeaponAdvice.LetGo, 20));
        _host.Frame();
        // The labels come in the order of the children, so the heading must precede the
        // explanation.
        Assert.Equal(
            ["Let go", "One tap, one shot"],
            Control.Face.GetAllInChildren<Label>().Where(static label => label.Name is "Word" or "Text").Select(static label => label.Text)
        );
        InterfaceEvents.TouchSource = () => (finger, false);
        _host.Advance(0.1);
        // Other advice may follow the release, so the test rules out LetGo and does not ask for
        // None.
        Assert.NotEqual(WeaponAdvice.LetGo, Control.Advice);
    }

    [Fact]
    public void Nothing_on_a_merge_track_smokes_as_if_it_had_lost_its_shield()
    {
        Arm(WeaponType.CANNON);
        _host.Advance(10);
        // A ship without a visual or without smoke does not match the pattern and so passes.
        Assert.DoesNotContain(ActorRegister.Ships, static ship => ship.ActorVisualShip?.Smoke is { IsActive: true });
    }

    [Fact]
    public void A_weapon_counts_as_fired_with_its_first_shot_only()
    {
        int shots = 0;
        WeaponBase.Fired += _ => shots++;
        int firedBefore = PlayerRecord.TotalWeaponsFired;
        ShipInPicture.AttachWeapon(WeaponType.MISSILE, 1, isPilotToFire: false);
        Assert.True(_host.AdvanceUntil(static () => Control.CanFire, 1));

        // Two taps on one missile weapon raise Fired twice, yet the player's total grows by one:
        // the expected pair is (2, 1).
        for (int press = 0; press < 2; press++)
        {
            _host.Press(Key.Space, 0.1);
            _host.Advance(0.2);
        }

        Assert.Equal((2, 1), (shots, PlayerRecord.TotalWeaponsFired - firedBefore));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void A_tap_fires_when_the_finger_leaves_the_button_unless_it_has_slid_off(bool isOverButton, int expected)
    {
        int shots = 0;
        var ship = ShipInPicture;
        // Shots of other ships add 0, so that they cannot be taken for the result of the tap.
        WeaponBase.Fired += shooter => shots += shooter == ship ? 1 : 0;
        ship.AttachWeapon(WeaponType.MISSILE, 1, isPilotToFire: false);
        Assert.True(_host.AdvanceUntil(static () => Control.CanFire, 1));
        var finger = _host.MiddleOf("Weapon/Fire");
        InterfaceEvents.TouchSource = () => (finger, true);
        // The finger has been down for 0.3 seconds and nothing has left yet: a missile goes off on
        // release, not on touch.
        _host.Advance(0.3);
        Assert.Equal(0, shots);

        // The touch function captured the variable and not its value, so changing finger.Y moves
        // the finger that is already down. The 0.1 seconds after it let the button see the slide
        // before the release.
        if (!isOverButton)
            finger.Y += 400;
        _host.Advance(0.1);
        InterfaceEvents.TouchSource = () => (finger, false);
        _host.Advance(0.1);
        Assert.Equal(expected, shots);
    }

    [Theory]
    [InlineData("duel")]
    [InlineData("golden ship")]
    [InlineData("ship called back")]
    [InlineData("track left")]
    public void The_button_makes_room_also_while_it_is_held(string reason)
    {
        Arm(WeaponType.CANNON);
        // Kept before anything happens, because the slot is later found by this very ship,
        // whatever the cameras show by then.
        var shooter = ShipInPicture;
        var finger = _host.MiddleOf("Weapon/Fire");
        InterfaceEvents.TouchSource = () => (finger, true);
        _host.Advance(0.2);
        if (reason == "duel")
        {
            // The duel begins with its own missile, and LetFire then opens the player's moment.
            // The hub's button must be gone by then.
            Duel.Instance!.Begin(DuelPair.Find()!.Value, WeaponType.MISSILE);
            _host.Advance(0.1);
            Duel.Instance.LetFire();
        }
        else if (reason == "golden ship")
            ScreenMainUI.Instance!.CallGoldenShip();
        else if (reason == "ship called back")
            Array.Find(MergeBoard.Instance!.MergeSlots, slot => slot.GameShip == shooter)!.CallShipBack();
        else
            Travel.ToTrack(TrackId.QUORMANT);
        // The finger is lifted only after this check, so the button has to go while it is held.
        // The golden ship gets 15 seconds to arrive, where the other reasons must take effect
        // within one.
        Assert.True(_host.AdvanceUntil(static () => Elements.Find("Weapon/Fire") is null, reason == "golden ship" ? 15 : 1));
        InterfaceEvents.TouchSource = () => (finger, false);
    }

    [Fact]
    public void The_button_fades_below_a_popup_and_does_not_fire_through_it()
    {
        Arm(WeaponType.MISSILE);
        int shots = 0;
        WeaponBase.Fired += shooter => shots += shooter == ShipInPicture ? 1 : 0;
        ScreenMainUI.Instance!.ShowPopupOverlay(ScreenSettings.Instance);
        _host.Advance(1);
        _host.Press(Key.Space, 0.1);
        var control = ScreenMainUI.Instance.WeaponControl;
        // The expected values are no shot, a button object that is still active and a group alpha
        // of 0. The control is faded out below the popup, not switched off.
        Assert.Equal((0, true, 0), (shots, control.FireButton.Object.IsActive, control.Group.Alpha));
        // Back closes the popup, and the weapon must be ready again without being attached anew.
        _host.Press(Key.Back);
        _host.Advance(1);
        Assert.True(control.CanFire);
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1920, 1080)]
    public void The_fire_button_stays_beside_the_name_of_the_music(int width, int height)
    {
        // One upright and one wide screen are tried, since the layout may differ between them. The
        // size is set before arming so that the button appears in that layout.
        _host.Resize(width, height);
        Arm(WeaponType.MISSILE);
        var music = ScreenMainUI.Instance!.MusicWidget;
        music.Show();
        // The music's name has to be on screen, or the comparison below would prove nothing.
        Assert.True(_host.AdvanceUntil(() => music.IsShown, 2));
        _host.Advance(1);
        var button = Control.FireButton.Rect;
        Assert.True(button.Object.IsActive && Elements.CanReach(button));
        // The middle of the button must lie outside the name's rectangle. Together with CanReach
        // this shows that a finger would get to it.
        Assert.False(music.Content.Rect.ContainsScreenPoint(Elements.MiddleOf(button)));
    }

    [Fact]
    public void When_the_cameras_cut_a_press_on_its_way_still_finds_its_weapon()
    {
        Arm(WeaponType.ROCKET);
        var next = OwnShips.First(static ship => ship != ShipInPicture);
        // Arm gave this ship a rocket too. It gets a bomb instead, so that Control.Type tells
        // which ship the control belongs to.
        next.RemoveWeapon();
        next.AttachWeapon(WeaponType.BOMB, 1);
        SceneCameras.Instance!.Target = next;
        // At 0.2 seconds after the cut the control must still hold the rocket of the old ship, and
        // at 0.5 seconds the bomb of the new one. The switch has to fall between the two.
        _host.Advance(0.2);
        Assert.Equal(WeaponType.ROCKET, Control.Type);
        _host.Advance(0.3);
        Assert.Equal(WeaponType.BOMB, Control.Type);
    }

    /// <summary>Whoever fired all the time could spend the weapon, or send the duel's target off the road, before the player's moment.</summary>
    [Fact]
    public void Nobody_spends_the_shot_of_a_duel_before_its_moment()
    {
        var (attacker, target) = (ShipInPicture, OwnShips.First(static ship => ship != ShipInPicture));
        Assert.True(Duel.Instance!.Begin(new(attacker, target), WeaponType.MINES));
        // The duel arms the attacker itself. Without waiting for a valid weapon, the check that it
        // cannot fire would pass for the wrong reason.
        Assert.True(_host.AdvanceUntil(() => attacker.HasWeaponValid, 10));
        Assert.False(_host.AdvanceUntil(CanFireInPicture, 1));
        // Cancelling lifts the ban: the weapon that was blocked for a whole second may now be
        // fired within one.
        Duel.Instance.Cancel();
        Assert.True(_host.AdvanceUntil(CanFireInPicture, 1));

        // Turns the cameras to the attacker at each poll, because Control speaks of the ship in
        // the picture. If they strayed, false would say nothing about the attacker.
        bool CanFireInPicture()
        {
            SceneCameras.Instance!.Target = attacker;
            return Control.CanFire;
        }
    }

    [Fact]
    public void The_button_goes_with_its_weapon()
    {
        Arm(WeaponType.MISSILE);
        ShipInPicture.RemoveWeapon();
        // One frame has to be enough for the button to disappear.
        _host.Frame();
        Assert.Null(Elements.Find("Weapon/Fire"));
    }

    [Fact]
    public void A_finger_still_on_the_last_weapon_does_not_fire_the_next_one()
    {
        var ship = ShipInPicture;
        ship.AttachWeapon(WeaponType.CANNON, 1, isPilotToFire: false);
        Assert.True(_host.AdvanceUntil(static () => Control.CanFire, 1));
        var finger = _host.MiddleOf("Weapon/Fire");
        InterfaceEvents.TouchSource = () => (finger, true);
        _host.Advance(0.2);
        // The weapon is exchanged under the finger, which does not leave the button in between.
        ship.RemoveWeapon();
        ship.AttachWeapon(WeaponType.PLASMA, 1, isPilotToFire: false);
        var plasma = (WeaponBase)ship.Weapon!;
        // After 0.3 seconds the control has moved on to the plasma, but its charge must be exactly
        // 0, since the touch belongs to the cannon.
        _host.Advance(0.3);
        Assert.Equal((WeaponType.PLASMA, 0), (Control.Type, plasma.ChargeTimeNormalised));
        // Lifting the finger and putting it down again makes a new press, and this one does charge
        // the plasma.
        InterfaceEvents.TouchSource = () => (finger, false);
        _host.Advance(0.1);
        InterfaceEvents.TouchSource = () => (finger, true);
        _host.Advance(0.3);
        Assert.True(plasma.ChargeTimeNormalised > 0);
        InterfaceEvents.TouchSource = () => (finger, false);
    }

    /// <summary>
    /// Arms the player's ships alike, so that it does not matter which one the cameras show, and
    /// waits up to a second until the control can fire. Tests that go on from here may press at
    /// once.
    /// </summary>
    private void Arm(WeaponType weapon)
    {
        foreach (var ship in OwnShips)
            ship.AttachWeapon(weapon, 1);
        Assert.True(_host.AdvanceUntil(static () => Control.CanFire, 1));
    }
}
