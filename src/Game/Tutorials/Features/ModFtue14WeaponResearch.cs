/*
 * Tops the player's level 1 missiles up to the number a fuse needs, leads to the lab, and has the
 * slots filled by dragging and the fuse button pressed. Teach calls FillNextSlot until the bench
 * is full; only then does it read the kind on it to get the price. The lesson is marked as
 * finished after the press, before it waits for the result popup.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Lab;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tutorials.Modules;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using System.Collections;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.Features;

/// <summary>Equal weapons become a better one. The player gets as many missiles as that takes, and the first fuse is a present.</summary>
internal sealed class ModFtue14WeaponResearch() : FeatureLesson(ModularFtueIds.MODFTUE_14, Feature.WEAPON_RESEARCH_LAB)
{
    private static ScreenWeaponLab Lab => ScreenWeaponLab.Instance!;

    protected override IEnumerator Teach()
    {
        int lack = GameData.Instance.NumDuplicateWeaponsRequiredToPerformFuse - ControllerWeaponInventory.GetNumOwnedWeapons(WeaponType.MISSILE, 1);
        if (lack > 0)
            ControllerWeaponInventory.AddOwnedWeapons(WeaponType.MISSILE, 1, lack);
        yield return LeadTo(Feature.WEAPON_RESEARCH_LAB, (YSOLT_POSE_05, "FTUE_MSG_WEAPONRESEARCH_1"), look: 1.5f);
        yield return Say((YSOLT_POSE_02, "FTUE_MSG_WEAPONRESEARCH_2"), (YSOLT_POSE_01, "FTUE_MSG_WEAPONRESEARCH_3"));
        while (!Lab.Bench.IsFull)
            yield return FillNextSlot(Lab.Bench.Filled);
        yield return Treat(ControllerWeaponInventory.GetFusePrice(Lab.Bench.Kind!.Level, CurrencyUnit.GEM), Press(Lab.BtnFuseGems));
        MarkAsFinished();
        // The popup must be seen open first, or the wait for its closing could end before it has
        // appeared.
        yield return Wait.For(static () => Lab.FusedPopup.IsActive);
        yield return Wait.While(static () => Lab.FusedPopup.IsActive);
        yield return LeadBack(Lab);
    }

    /// <summary>With the next weapon of the kind that lies there.</summary>
    private static IEnumerator FillNextSlot(int filled)
    {
        var bench = Lab.Bench;
        // Starts at the first weapon of the kind, or at index 0 while there is no kind yet, and
        // skips as many as there are filled slots: with the kind beginning at 3 and 2 slots
        // filled, it takes 5.
        int next = Array.FindIndex(bench.Weapons, weapon => bench.Kind is null || weapon == bench.Kind) + filled;
        int slot = Enumerable.Range(0, Lab.FuseSlots.Length).First(slot => !bench.IsFilled(slot));
        yield return ShowDrag(FindElement(Lab.WeaponTokens.List, next).OrNone() ?? Lab.WeaponTokens, Lab.FuseSlots[slot], () => bench.Filled != filled);
    }
}
