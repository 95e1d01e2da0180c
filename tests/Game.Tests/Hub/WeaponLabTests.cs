/*
 * Checks the weapon lab, where three equal weapons on a bench are fused into one of the next
 * level. OpenLab gives the player three missiles and a bomb, starts the hub and opens the lab.
 * Tests then move the weapons by drags, taps, keys or a finger of their own and read the bench's
 * kind and how many slots are filled. Fuse does a whole fusion and leaves the popup with the new
 * weapon open. Cards are named "Thing 1" and so on by their order on the shelf, so the names
 * depend on what the player owns.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Hub.Lab;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class WeaponLabTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Three_weapons_that_are_dragged_into_the_slots_become_one()
    {
        OpenLab();
        _host.Drag("Thing 4", onto: "Slot 1");
        // "Thing 4" is the bomb and the first three are missiles. The bench holds one kind at a
        // time, so a missile sends the bomb back even though it goes to another slot.
        _host.Drag("Thing 1", onto: "Slot 2");
        Assert.Equal(new OwnedWeapon(WeaponType.MISSILE, 1), ScreenWeaponLab.Instance!.Bench.Kind);
        _host.Drag("Thing 2", onto: "Slot 1");
        // A drop 100 units left of the slot's middle does not count, so the bench stays at two.
        _host.DragFromTo(_host.MiddleOf("Thing 3"), _host.MiddleOf("Slot 3") - new Vector2(100, 0));
        Assert.Equal(2, ScreenWeaponLab.Instance.Bench.Filled);
        _host.Drag("Thing 3", onto: "Slot 3");
        _host.Tap("Prices/Gems");
        _host.Advance(1);
        AssertOthersAreSilent();
        Assert.Equal(
            (0, 1),
            (OwnedWeapons.GetNumOwnedWeapons(WeaponType.MISSILE, 1), OwnedWeapons.GetNumOwnedWeapons(WeaponType.MISSILE, 2))
        );

        _host.Tap("Fused/Take");
        _host.Advance(0.5);
        // The untouched bomb and the new missile are left, and taking the weapon has emptied the
        // bench.
        Assert.Equal((2, 0), (ScreenWeaponLab.Instance.Bench.Weapons.Length, ScreenWeaponLab.Instance.Bench.Filled));
        _host.AssertNoErrors();
    }

    [Fact]
    public void A_press_on_the_sign_puts_all_three_onto_the_bench_and_so_does_the_weapons_card()
    {
        OpenLab();
        var bench = ScreenWeaponLab.Instance!.Bench;
        _host.TapAt(Elements.MiddleOf(Elements.Find("Thing 2")!.GetInChildren<ReadySign>()!.Rect));
        Assert.Equal((new OwnedWeapon(WeaponType.MISSILE, 1), true), (bench.Kind, bench.IsFull));
        _host.Tap("Remove all");
        // With an empty bench and three equal weapons owned, one press on the card's button fills
        // all three slots, as the sign does.
        _host.Tap("Thing 2");
        _host.Advance(1);
        _host.Tap("Buttons/Take");
        _host.Advance(1);
        Assert.True(bench.IsFull);
        _host.AssertNoErrors();
    }

    [Fact]
    public void Another_language_leaves_the_weapons_in_their_slots()
    {
        OpenLab();
        _host.Drag("Thing 1", onto: "Slot 1");
        LocalisedTexts.Instance.ForceLanguage("DE");
        _host.Advance(1);
        // The title below shows that the new language has arrived. The slot must keep its weapon
        // through that change and the shelf must still allow drags.
        Assert.Equal(1, ScreenWeaponLab.Instance!.Bench.Filled);
        Assert.Equal("WAFFENLABOR", ScreenLayerCommon.Instance!.TitleText.Text);
        _host.Drag("Thing 2", onto: "Slot 2");
        Assert.Equal(2, ScreenWeaponLab.Instance.Bench.Filled);
    }

    [Fact]
    public void Weapons_that_have_become_one_are_not_fused_again()
    {
        OpenLab();
        // Gems for many fusions are added, so that a refused second one cannot be due to a lack of
        // them.
        Wallet.GemsAdd(1000, Wallet.CurrencySource.DEBUG);
        Fuse();
        double gems = Wallet.Gems;
        // Calls the handler directly while the fused weapon's popup is still open. Neither a
        // second new missile nor a further payment may result.
        ScreenWeaponLab.Instance!.OnFuseGemsButton();
        Assert.Equal((1, gems), (OwnedWeapons.GetNumOwnedWeapons(WeaponType.MISSILE, 2), Wallet.Gems));
    }

    [Fact]
    public void Another_fuse_right_after_the_first_is_heard_as_well()
    {
        // With the three from OpenLab this makes six missiles, enough for two fusions. The second
        // call of Fuse relies on the remaining three being "Thing 1" to "Thing 3" again.
        OwnedWeapons.AddOwnedWeapons(WeaponType.MISSILE, 1, 3);
        OpenLab();
        Fuse();
        _host.Tap("Fused/Take");
        Fuse();
        _host.Advance(1);
        AssertOthersAreSilent();
    }

    [Fact]
    public void Back_takes_the_new_weapon_and_only_then_leaves_the_lab()
    {
        OpenLab();
        Fuse();
        _host.Press(Key.Back);
        _host.Advance(1);
        var lab = ScreenWeaponLab.Instance!;
        // The first Back closes the popup and clears the bench but stays in the lab. Just the
        // second one leaves.
        Assert.Equal((true, false, 0), (lab.IsShowing, lab.FusedPopup.IsActive, lab.Bench.Filled));
        _host.Press(Key.Back);
        _host.Advance(1);
        Assert.False(lab.IsShowing);
    }

    [Fact]
    public void A_slot_that_has_a_weapon_keeps_it_unless_another_kind_comes()
    {
        OpenLab();
        var bench = ScreenWeaponLab.Instance!.Bench;
        _host.Drag("Thing 1", onto: "Slot 1");
        _host.Drag("Thing 2", onto: "Slot 1");
        Assert.Equal((new OwnedWeapon(WeaponType.MISSILE, 1), 1), (bench.Kind, bench.Filled));
        // A weapon of the same kind is turned away from the filled slot, and its card must be
        // fully opaque on the shelf again.
        Assert.Equal(1, Elements.Find("Thing 2")!.GetInChildren<FadeGroup>()!.Alpha);
        _host.Drag("Thing 4", onto: "Slot 1");
        Assert.Equal((new OwnedWeapon(WeaponType.BOMB, 5), 1), (bench.Kind, bench.Filled));
    }

    [Fact]
    public void A_weapon_goes_back_to_the_shelf_when_the_game_is_put_away_or_the_player_thinks_better_of_it()
    {
        OpenLab();
        var finger = _host.MiddleOf("Thing 1");
        // The source reads the variable at each call, so giving it a new value moves the finger
        // while the true keeps it pressed.
        InterfaceEvents.TouchSource = () => (finger, true);
        _host.Frame();
        finger = _host.MiddleOf("Slot 1");
        _host.Advance(0.1);
        Assert.Contains(ScreenWeaponLab.Instance!.WeaponTokens.DropTargets, static place => place.IsHovered);
        // The pause comes in the middle of a drag with a slot hovered. It must cancel the drag and
        // not drop the weapon there, so the bench stays empty.
        _host.SetPaused(true);
        _host.SetPaused(false);
        InterfaceEvents.TouchSource = null;
        Assert.Equal(0, ScreenWeaponLab.Instance.Bench.Filled);

        _host.Advance(1);
        Focus.Current = Elements.Find("Thing 1")!.Get<Control>();
        _host.Press(Key.Up);
        _host.Press(Key.Confirm);
        _host.Press(Key.Up);
        Assert.Contains(ScreenWeaponLab.Instance.WeaponTokens.DropTargets, static place => place.IsHovered);
        // The keys have carried the weapon over a slot without confirming the drop, so Back gives
        // it up and nothing is held or placed.
        _host.Press(Key.Back);
        Assert.Equal((null, 0), (ScreenWeaponLab.Instance.WeaponTokens.Held, ScreenWeaponLab.Instance.Bench.Filled));
    }

    [Fact]
    public void The_lab_shows_the_weapons_that_are_left_of_many()
    {
        OwnedWeapons.AddOwnedWeapons(WeaponType.MISSILE, 1, 50);
        OpenLab();
        // The long shelf is left scrolled to its end and then shrinks to four weapons while
        // another screen is open. On return the list must fit the new number, or "Thing 4" could
        // not be reached.
        ScrollToLastWeapon();
        Assert.True(Features.Open(Feature.GARAGE));
        _host.Advance(1);
        OwnedWeapons.ResetAllWeapons();
        OwnedWeapons.AddOwnedWeapons(WeaponType.BOMB, 2, 4);
        Assert.True(Features.Open(Feature.WEAPON_RESEARCH_LAB));
        _host.Advance(1);
        _host.Drag("Thing 4", onto: "Slot 1");
        Assert.Equal(new OwnedWeapon(WeaponType.BOMB, 2), ScreenWeaponLab.Instance!.Bench.Kind);
        _host.AssertNoErrors();
    }

    [Fact]
    public void A_weapons_card_puts_it_into_a_slot_unless_there_is_none_for_it()
    {
        // There are now four missiles, "Thing 1" to "Thing 4", and the bomb becomes "Thing 5".
        OwnedWeapons.AddOwnedWeapons(WeaponType.MISSILE, 1, 1);
        OpenLab();
        var bench = ScreenWeaponLab.Instance!.Bench;
        _host.Drag("Thing 1", onto: "Slot 2");
        Assert.False(OffersToTake("Thing 1"));
        // "Slot 2" is index 1 and already filled, so the next weapons go to the first free ones,
        // index 0 and then index 2.
        foreach (var (weapon, slot) in new[] { ("Thing 2", 0), ("Thing 3", 2) })
        {
            Assert.True(OffersToTake(weapon));
            _host.Tap("Buttons/Take");
            _host.Advance(1);
            Assert.True(bench.IsFilled(slot));
        }
        ScrollToLastWeapon();
        // The bench is full, so the fourth missile has no place. The bomb is of another kind and
        // is still offered: it replaces all three missiles, which leaves one slot filled.
        Assert.False(OffersToTake("Thing 4"));
        Assert.True(OffersToTake("Thing 5"));
        _host.Tap("Buttons/Take");
        _host.Advance(1);
        Assert.Equal((new OwnedWeapon(WeaponType.BOMB, 5), 1), (bench.Kind, bench.Filled));

        bool OffersToTake(string weapon)
        {
            // A popup from an earlier look would lie over the shelf, so it is closed first. The
            // new one stays open, because callers tap its button next.
            if (ScreenWeaponPopup.Instance!.IsShowing)
                _host.Press(Key.Back);
            _host.Advance(1);
            _host.Tap(weapon);
            _host.Advance(1);
            Assert.True(ScreenWeaponPopup.Instance.IsShowing);
            return ScreenWeaponPopup.Instance.TakeButton.Object.IsActive;
        }
    }

    /// <summary>A fuse is heard alone: the music and the game make room for it.</summary>
    private static void AssertOthersAreSilent() =>
        Assert.All(
            [SoundSystem.MixerParamVolMusicMaster, SoundSystem.MixerParamVolSfxGame],
            static group => Assert.InRange(SoundSystem.Instance!.MixerProject!.GetLevel(group), float.NegativeInfinity, -60)
        );

    private void ScrollToLastWeapon()
    {
        // Position 1 is the far end of the list, where the last cards come into reach of taps.
        ScreenWeaponLab.Instance!.WeaponTokens.List.ScrollView.HorizontalPosition = 1;
        _host.Advance(0.1);
    }

    /// <summary>
    /// Needs three equal weapons as the first three cards and an empty bench. It returns once the
    /// lab takes input again, with the popup still open for the caller to tap or leave.
    /// </summary>
    private void Fuse()
    {
        for (int i = 1; i <= 3; i++)
            _host.Drag($"Thing {i}", onto: $"Slot {i}");
        _host.Tap("Prices/Gems");
        Assert.True(_host.AdvanceUntil(static () => ScreenWeaponLab.Instance is { IsInputBlocked: false }));
    }

    /// <summary>
    /// Weapons that a test has added before are kept and these are added to them. The missiles
    /// stand before the bomb on the shelf although they are added later, so the bomb is the last
    /// card.
    /// </summary>
    private void OpenLab()
    {
        PlayersRank.Set(40);
        OwnedWeapons.AddOwnedWeapons(WeaponType.BOMB, 5, 1);
        OwnedWeapons.AddOwnedWeapons(WeaponType.MISSILE, 1, 3);
        _host.StartOnHub();
        Assert.True(Features.Open(Feature.WEAPON_RESEARCH_LAB));
        _host.Advance(1);
    }
}
