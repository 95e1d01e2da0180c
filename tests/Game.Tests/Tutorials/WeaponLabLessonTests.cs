/*
 * Plays the lesson in which the trainer hands out missiles and has them fused in the weapon lab.
 * The tests vary what the player owns, when he taps or drags, and when he leaves. OwnedWeapons and
 * the lab's Bench show whether weapons were given, placed or fused as often as they should be.
 */
using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Lab;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Tutorials;

[Trait("Category", "Slow")]
public sealed class WeaponLabLessonTests : TaughtGame
{
    [Fact]
    public void The_first_fuse_needs_no_gems()
    {
        BeginWith(LessonId.WeaponLab);
        // Takes exactly as many gems as there are, so a fuse with a price could not be paid.
        Wallet.GemsRemove(Wallet.Gems, Wallet.CurrencySpendReason.QUICK_BUY_SHIP);
        Learn(LessonId.WeaponLab);
    }

    [Fact]
    public void Who_taps_the_lit_weapons_while_the_trainer_speaks_misses_none_of_her_lines()
    {
        BeginWith(LessonId.WeaponLab);
        PlayUntil(static () => ScreenWeaponLab.Instance!.IsShowing && ScreenCharacterPopup.Instance!.IsShowing);
        Host.Advance(1);
        var weapons = Elements.MiddleOf(ScreenLayerSpotlight.Instance!.Hole);
        // The first tap must leave the trainer on the screen; only the second, a second later, may
        // send her away.
        Host.TapAt(weapons);
        Host.Advance(1);
        Assert.True(ScreenCharacterPopup.Instance!.IsShowing);
        Host.TapAt(weapons);
        Assert.True(Host.AdvanceUntil(static () => !ScreenCharacterPopup.Instance!.IsShowing));
    }

    [Fact]
    public void A_weapon_that_is_dragged_while_the_trainer_asks_for_it_stays_in_its_slot()
    {
        BeginWith(LessonId.WeaponLab);
        PlayUntil(static () => ScreenWeaponLab.Instance!.IsShowing && ScreenCharacterPopup.Instance!.IsShowing);
        Host.Advance(1);
        Host.TapAt(Screen.SafeArea.Centre);
        Host.Advance(1);
        var lab = ScreenWeaponLab.Instance!;
        var places = new List<Vector2>();
        // Collects the middles of the active tokens only, so places[0] is a weapon that can be
        // seen and dragged.
        lab.WeaponTokens.List.ForEachActiveElement((view, _) => places.Add(Elements.MiddleOf((InterfaceRect)view.Transform)));
        Host.DragFromTo(places[0], Elements.MiddleOf(lab.FuseSlots[0].Rect), seconds: 0.15);
        Host.Advance(2);
        // Compares both facts at once: the trainer has gone, and exactly one slot is filled.
        Assert.Equal((false, 1), (ScreenCharacterPopup.Instance!.IsShowing, lab.Bench.Filled));
        Learn(LessonId.WeaponLab);
    }

    [Fact]
    public void Who_leaves_with_the_missiles_and_fuses_them_alone_gets_no_others()
    {
        BeginWith(LessonId.WeaponLab);
        // Stops once the missiles are in the armoury, before the player has fused them.
        PlayUntil(static () => OwnedWeapons.GetNumOwnedWeapons() > 0);
        Kill();
        // Fuses in the new host before Start, so the lesson meets the result without having seen
        // the fuse.
        OwnedWeapons.FuseWeapons(WeaponType.MISSILE, 1, CurrencyUnit.GEM, isFree: true);
        Start();
        Learn(LessonId.WeaponLab);
        // Only the fused weapon is left; missiles handed out a second time would raise the count.
        Assert.Equal(1, OwnedWeapons.GetNumOwnedWeapons());
    }

    /// <summary>There is no room for the missiles, and nothing that could be fused in their place.</summary>
    [Fact]
    public void An_armoury_full_of_the_best_weapons_needs_no_lesson()
    {
        BeginWith(LessonId.WeaponLab);
        OwnedWeapons.AddOwnedWeapons(WeaponType.BOMB, WeaponKind.HighestLevel, GameData.Instance.MaxAllowedWeaponsInInventory);
        Learn(LessonId.WeaponLab);
    }

    [Fact]
    public void Who_leaves_the_lab_after_the_first_fuse_has_learnt_it()
    {
        BeginWith(LessonId.WeaponLab);
        PlayUntil(static () => ScreenWeaponLab.Instance!.FusedPopup.IsActive);
        // The first Back closes the popup and leaves the lab open; the second leaves the lab.
        Host.Press(Key.Back);
        Host.Advance(2);
        Assert.True(ScreenWeaponLab.Instance!.IsShowing);
        Host.Press(Key.Back);
        Host.Advance(3);
        Assert.Equal((true, null), (Lessons.HasCompleted(LessonId.WeaponLab), Lessons.Current));
        // Searches the problems itself, because the check in the base class lets a message about
        // missing FTUE screens pass.
        Assert.DoesNotContain(Host.Problems, static problem => problem.Message.Contains("FTUE"));
    }
}
