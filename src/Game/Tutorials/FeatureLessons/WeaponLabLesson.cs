using System.Collections;
using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub.Lab;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>
/// Shows how equal weapons are fused into a better one. The player gets as many missiles as that takes, and the first fuse for
/// free.
/// </summary>
internal sealed class WeaponLabLesson() : FeatureLesson(LessonId.WeaponLab, Feature.WEAPON_RESEARCH_LAB)
{
    private const float LookSeconds = 1;
    private const float SecondsToSeeWeapons = 1.5f;
    private const float SecondsToNextDrag = 0.2f;

    /// <summary>The light leaves the bars above and below the weapons in the dark.</summary>
    private static readonly Vector2 _growthOfLight = new(0, -80);

    private static readonly Saved<bool> _hasMissiles = Saved.Bool("FTUE_WRL");

    private static int MissingMissiles =>
        GameData.Instance.NumDuplicateWeaponsRequiredToPerformFuse - OwnedWeapons.GetNumOwnedWeapons(WeaponType.MISSILE, 1);

    private static bool CanGiveMissiles => !_hasMissiles.Value && MissingMissiles > 0 && WeaponRewards.HasRoomFor(MissingMissiles);

    private static ScreenWeaponLab Lab => ScreenWeaponLab.Instance!;

    protected override IEnumerator Teach()
    {
        // Whoever has left the lesson with the missiles and fused them alone knows how it works.
        if (!OwnedWeapons.HasWeaponsReadyToFuse() && !CanGiveMissiles)
            yield break;
        yield return LeadTo(Feature.WEAPON_RESEARCH_LAB, (YSOLT_POSE_05, "FTUE_MSG_WEAPONRESEARCH_1"), look: 1.5f);
        yield return Pause(LookSeconds);
        ShowSpotlight(static () => Lab.WeaponTokens.List.ScrollView, growth: _growthOfLight);
        yield return Pause(SecondsToSeeWeapons);
        // The player can begin as soon as she speaks of it.
        GiveMissiles();
        Lab.OnRemoveAllButton();
        yield return SayBefore(
            Lab.WeaponTokens.List.ScrollView,
            (YSOLT_POSE_02, "FTUE_MSG_WEAPONRESEARCH_2"),
            (YSOLT_POSE_01, "FTUE_MSG_WEAPONRESEARCH_3")
        );
        yield return While(static isOn => Lab.IsFuseFree = isOn, Fuse());
        MarkAsCompleted();
        yield return AsLongAsOn(Lab, LookAtResult());
    }

    /// <summary>Shows the way back when the player has taken the new weapon, and not before.</summary>
    private IEnumerator LookAtResult()
    {
        yield return Wait.For(static () => Lab.FusedPopup.IsActive);
        yield return Wait.While(static () => Lab.FusedPopup.IsActive);
        yield return Pause(SecondsToSeeWeapons);
        yield return LeadBack(Lab);
    }

    private static IEnumerator Fuse()
    {
        for (float delay = 0; !Lab.Bench.IsFull; delay = SecondsToNextDrag)
            yield return FillNextSlot(delay);
        yield return Press(static () => Lab.FuseGemsButton);
    }

    /// <summary>
    /// Gives the player the missiles that are missing for a fuse, but only once, even if the lesson begins anew. With a full armoury there are
    /// others to fuse.
    /// </summary>
    private static void GiveMissiles()
    {
        if (CanGiveMissiles)
            OwnedWeapons.AddOwnedWeapons(WeaponType.MISSILE, 1, MissingMissiles);
        _hasMissiles.Value = true;
        SaveData.Save();
    }

    /// <summary>Shows how to fill the next slot. All weapons and slots stay lit.</summary>
    private static IEnumerator FillNextSlot(float delay)
    {
        int filled = Lab.Bench.Filled;
        return ShowDrag(
            static () => (FindWeapon().OrNone() ?? Lab.WeaponTokens.List.ScrollView, FindSlot()),
            () => Lab.Bench.Filled != filled,
            findLit: static () => Lab.WeaponTokens.List.ScrollView,
            findLitEnd: static () => Lab.FuseSlots[0].Transform.Parent,
            growth: _growthOfLight,
            delay: delay
        );
    }

    /// <summary>A weapon of the kind that lies in the slots, if the player has enough of it.</summary>
    private static Component? FindWeapon()
    {
        var bench = Lab.Bench;
        var kind = bench.Kind is { } chosen && FuseBench.CanFuse(chosen) ? chosen : bench.Weapons[0];
        return bench.FindFree(kind) is { } weapon ? FindElement(Lab.WeaponTokens.List, weapon) : null;
    }

    private static FuseSlot? FindSlot() => Lab.FuseSlots.Where(static (_, slot) => !Lab.Bench.IsFilled(slot)).FirstOrDefault();
}
