/*
 * Takes each valid WeaponType through one running round and fails with a single list of all gaps.
 * FindMissing first checks class, tables, texts, look and sounds, then arms the player's ship and
 * lets Fire shoot at the rival until the shot is heard and its projectile exists. The weapons
 * share the round and both ships, so they are tried one after the other, and each has to replace
 * the one before.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tests.App;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Sound;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>Tells developers who add a weapon what it still lacks, and where that belongs.</summary>
public sealed class NewWeaponTests : IDisposable
{
    /// <summary>
    /// Both the look of a weapon and its texts under WEAPON_PARTS, numbered from 1, must have this
    /// many.
    /// </summary>
    private const int Parts = 3;

    private static readonly WeaponType[] Weapons = [.. Enum.GetValues<WeaponType>().Where(static weapon => weapon.IsValid())];
    /// <summary>
    /// Counts from 1, so the last element is the highest level, which the message about missing
    /// tuning names.
    /// </summary>
    private static readonly int[] Levels = [.. Enumerable.Range(1, WeaponKind.HighestLevel)];

    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Every_weapon_is_complete()
    {
        // Fire recognises a shot by the SoundSource objects in the world, so the host needs sound.
        _host.AddSound();
        Scenes.Load(SceneNames.Round(TrackId.VEXHOLT));
        _host.Advance(0.2);
        var round = World.FindFirst<Round>()!;
        round.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_20, 1));
        Assert.True(_host.AdvanceUntil(() => round.State == Round.RoundState.Racing));

        // The query is lazy: the weapons are fired while string.Join below reads it. Reading it a
        // second time would fire them all again.
        var missing = Weapons.SelectMany(weapon =>
            FindMissing(weapon, round.PlayerShip!, round.OpponentShip!).Select(part => $"{weapon} lacks {part}")
        );

        if (string.Join('\n', missing) is { Length: > 0 } list)
            Assert.Fail(list);
    }

    private IEnumerable<string> FindMissing(WeaponType weapon, ActorLogicShip ship, ActorLogicShip rival)
    {
        // A class at the wrong place in the list comes back with another Type and counts as
        // missing, just like null.
        bool hasKind = WeaponKind.Of(weapon)?.Type == weapon;
        if (!hasKind)
            yield return "its class in src/Game/Weapons, and its place in the list of WeaponKind";
        // The level has two digits in the key, as in BOMB_01. The figures are looked at only if
        // the class and the tuning of all levels exist, so one gap isn't reported twice.
        if (Levels.Any(level => BlueprintLibrary.GetBlueprint($"{weapon}_{level:00}") is null))
            yield return $"its tuning, from {weapon}_01 to {weapon}_{Levels[^1]:00}, in src/Content/Tables/weapons.json";
        else if (hasKind && Levels.Any(level => FiguresOf(weapon, level).Any(static figure => figure is "")))
            yield return "the two figures of its card in WeaponKind, or their texts under WEAPONS.*.STAT1 and STAT2";
        if (WeaponBase.GetPicture(weapon) is null)
            yield return $"its Picture, in {weapon} in src/Content/Tables/weapons.json";
        if (Levels.Any(level => WeaponBase.GetName(weapon, level) is "" || WeaponBase.GetDescription(weapon, level) is ""))
            yield return $"NAME and DESC for each rarity under WEAPONS.{weapon} in src/Content/Texts/localisation.json";
        if (Enumerable.Range(1, Parts).Any(part => LocalisedTexts.Instance.GetString($"WEAPON_PARTS.{weapon}.{part}") is ""))
            yield return $"the names of its three parts under WEAPON_PARTS.{weapon} in src/Content/Texts/localisation.json";
        // A plural that is merely the enum name in lower case, such as "bomb" for BOMB, counts as
        // a missing text.
        if (weapon.ToStringPretty(plural: true) == weapon.ToString().ToLowerInvariant())
            yield return $"WEAPON_TYPE_{weapon} for one of it, and WEAPON_TYPE_{weapon}S for several, in src/Content/Texts/localisation.json";
        if (!HasLook(weapon))
            yield return "its place in the list of WeaponLook, with a model of its own and where three parts of it are";
        if (!Bank.Sounds.ContainsKey(SoundGroups.VoWeapon(weapon)))
            yield return $"its name for the speaker: {SoundGroups.VoWeapon(weapon)} in SpokenLines of tools/SoundStudio, then `dotnet run --project tools/SoundStudio -- voice`";
        // These two need no sound of a shot, and Fire takes them as heard from the start.
        bool isSilent = weapon is WeaponType.BOMB or WeaponType.CLOAK;
        bool hasSound = isSilent || SoundsOf(weapon).Any(Bank.Sounds.ContainsKey);
        if (!hasSound)
            yield return $"the sound of its shot in Bank, named {weapon}";
        // The rest needs a weapon that can be attached and fired, which takes its class.
        if (!hasKind)
            yield break;
        ship.RemoveWeapon();
        ship.AttachWeapon(weapon, 1);
        bool shoots = ship.Weapon is WeaponRanged;
        // A missing sound is already in the list, so the shot then counts as heard and isn't
        // reported again.
        var (isHeard, projectile) = Fire(weapon, ship, rival, isSilent || !hasSound, shoots);
        if (!isHeard)
            yield return "a shot that is heard";
        // Only ranged weapons must produce a projectile, but the blueprint is checked for
        // whichever projectile was found.
        if (shoots && projectile is null)
            yield return "its projectile: the PooledObjectType that its class names needs a line in PooledObjects, and a look in ProjectileTemplates";
        else if (projectile is { Data.Blueprint: null })
            yield return $"how its projectile flies: PROJECTILE_{weapon} in src/Content/Tables/actors.json";
    }

    /// <summary>
    /// The place in the list must equal the enum value, and an index beyond its end gives null. The
    /// mesh name may occur only once, so a model borrowed from another weapon doesn't count.
    /// </summary>
    private static bool HasLook(WeaponType weapon) =>
        WeaponLook.All.ElementAtOrDefault((int)weapon) is { } own
        && own.Type == weapon
        && own.Parts.Count == Parts
        && WeaponLook.All.Count(look => look.Mesh.Name == own.Mesh.Name) == 1;

    private static string[] FiguresOf(WeaponType weapon, int level)
    {
        var ((name1, value1), (name2, value2)) = WeaponBase.GetFigures(weapon, level);
        return [name1, value1, name2, value2];
    }

    /// <summary>
    /// Sounds are named in the singular: MINES gives MINE, MINE_FIRE and MINE_LOOP.
    /// </summary>
    private static string[] SoundsOf(WeaponType weapon)
    {
        string name = weapon.ToString().TrimEnd('S');
        return [name, $"{name}_FIRE", $"{name}_LOOP"];
    }

    /// <summary>Fires until the shot is heard and its projectile flies, as far as it needs both.</summary>
    private (bool IsHeard, ActorLogicProjectile? Projectile) Fire(
        WeaponType weapon,
        ActorLogicShip ship,
        ActorLogicShip rival,
        bool isSilent,
        bool shoots
    )
    {
        string[] shots = SoundsOf(weapon);
        var (isHeard, projectile) = (isSilent, (ActorLogicProjectile?)null);
        // The returned bool is not needed: after three seconds at most, the two variables tell
        // which of the two is missing.
        _host.AdvanceUntil(
            () =>
            {
                if (ship.Weapon is WeaponBase { IsHeldToFire: true } held)
                    held.FireHold();
                else
                    ship.Weapon?.FireTap(rival);
                // Sound and projectile may appear in different frames, so what was found once is
                // kept. Owner and type exclude shots of the rival and those left over from the
                // weapon before.
                projectile ??= World
                    .FindAll<ActorLogicProjectile>()
                    .FirstOrDefault(shot => shot.OwnerActorId == ship.IdActor && shot.WeaponType == weapon);
                isHeard |= World.FindAll<SoundSource>().Any(source => shots.Contains(source.Effect?.SoundGroupName));
                return isHeard && (projectile is not null || !shoots);
            },
            maxSeconds: 3
        );
        return (isHeard, projectile);
    }
}
