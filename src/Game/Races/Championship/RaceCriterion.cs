using System.Runtime.CompilerServices;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>Which ships, weapons and pilots a race admits.</summary>
/// <param name="MaxShipClass">The best class of ships that may race; null for any.</param>
/// <param name="Teams">The teams whose ships may race, for <see cref="CriterionType.Team"/>.</param>
/// <param name="ShipNumber">The bound of <see cref="CriterionType.MinShipNumber"/> and <see cref="CriterionType.MaxShipNumber"/>.</param>
/// <param name="PlayerLevel">The bound of <see cref="CriterionType.MinPlayerLevel"/> and <see cref="CriterionType.MaxPlayerLevel"/>.</param>
/// <param name="WeaponType">The only weapon of <see cref="CriterionType.WeaponType"/>.</param>
public sealed record RaceCriterion(
    RaceCriterion.CriterionType Type,
    ShipClass? MaxShipClass = null,
    IReadOnlyList<Team>? Teams = null,
    int ShipNumber = 0,
    int PlayerLevel = 0,
    WeaponType WeaponType = WeaponType.MISSILE
)
{
    private const int ShipsInARace = Race.UsualRoundCount;

    public enum CriterionType
    {
        Open,
        Team,
        NoWeapons,
        WeaponType,
        MaxShipNumber,
        MinShipNumber,
        MaxPlayerLevel,
        MinPlayerLevel,
    }

    public IReadOnlyList<Team>? Teams
    {
        get => AskedAs(field, CriterionType.Team);
        init;
    } = Teams;

    public int ShipNumber
    {
        get => AskedAs(field, CriterionType.MinShipNumber, CriterionType.MaxShipNumber);
        init;
    } = ShipNumber;

    public int PlayerLevel
    {
        get => AskedAs(field, CriterionType.MinPlayerLevel, CriterionType.MaxPlayerLevel);
        init;
    } = PlayerLevel;

    public WeaponType WeaponType
    {
        get => AskedAs(field, CriterionType.WeaponType);
        init;
    } = WeaponType;

    public static RaceCriterion Open { get; } = new(CriterionType.Open);

    public bool AllowsWeapons => Type != CriterionType.NoWeapons;

    /// <summary>Whether the player could enter now. Where ships are limited there must be one for each round.</summary>
    public bool DoesPlayerMeetCriterion =>
        Type switch
        {
            CriterionType.Team => KnownShips.GetNumberOfUnlockedShipsWithTeam(MaxShipClass, [.. Teams!]) >= ShipsInARace,
            CriterionType.MinShipNumber => BestShipNumber + 1 - ShipNumber >= ShipsInARace,
            CriterionType.MaxPlayerLevel => PilotProgress.PlayerLevel <= PlayerLevel,
            CriterionType.MinPlayerLevel => PilotProgress.PlayerLevel >= PlayerLevel,
            CriterionType.Open or CriterionType.NoWeapons or CriterionType.WeaponType or CriterionType.MaxShipNumber => true,
            _ => Unsupported(true),
        };

    /// <summary>The best class that may race, if there are better ones; null if the class doesn't matter.</summary>
    public ShipClass? ClassLimit => MaxShipClass < ShipClass.NUM_CLASSES - 1 ? MaxShipClass : null;

    private int BestShipNumber =>
        Math.Min(
            KnownShips.GetBestShip()?.Number ?? 0,
            MaxShipClass is { } limit ? GameData.Instance.ShipData.GetLastShipInClass(limit)?.Number ?? 0 : int.MaxValue
        );

    /// <summary>Admits only the best ships that the player has now, as many as the count says. With no more than that, all are admitted.</summary>
    public static RaceCriterion ForBestShips(ShipClass maxShipClass, int count)
    {
        var criterion = new RaceCriterion(CriterionType.MinShipNumber, maxShipClass);
        int lowest = criterion.BestShipNumber + 1 - count;
        return lowest > 1 ? criterion with { ShipNumber = lowest } : criterion with { Type = CriterionType.Open };
    }

    public bool Admits(Ship ship) =>
        !(ship.Class > MaxShipClass)
        && Type switch
        {
            CriterionType.Team => Teams!.Contains(ship.Team),
            CriterionType.MaxShipNumber => ship.Number <= ShipNumber,
            CriterionType.MinShipNumber => ship.Number >= ShipNumber,
            _ => true,
        };

    public bool Admits(WeaponType weapon) => AllowsWeapons && (Type != CriterionType.WeaponType || weapon == WeaponType);

    /// <summary>The weapon that a racer may carry instead of this one, or the same one if it is admitted.</summary>
    public WeaponType Replace(WeaponType weapon) =>
        Admits(weapon) || weapon == WeaponType.NONE ? weapon
        : AllowsWeapons ? WeaponType
        : WeaponType.NONE;

    /// <summary>Tells which condition of the race the ship doesn't meet.</summary>
    public string TellWhyNot(Ship ship) => ship.Class > MaxShipClass ? TellClass(MaxShipClass) : ToString();

    /// <summary>The condition in the player's language.</summary>
    public override string ToString() =>
        Type switch
        {
            CriterionType.Team => LocalisedTexts.Instance.Enumerate([.. Teams!.Select(static team => team.ToStringPretty())])
                + Localise("TEXT_ONLY"),
            CriterionType.NoWeapons => Localise("RACE_TYPE_NO_WEAPS"),
            CriterionType.WeaponType => WeaponType.ToStringPretty(plural: true) + Localise("TEXT_ONLY"),
            CriterionType.MaxShipNumber => Localise("RACE_TYPE_MAX_SHIP_LVL") + ShipNumber,
            CriterionType.MinShipNumber => Localise("RACE_TYPE_MIN_SHIP_LVL") + ShipNumber,
            CriterionType.MaxPlayerLevel => Localise("RACE_TYPE_MAX_PLAYER_LVL") + PlayerLevel,
            CriterionType.MinPlayerLevel => Localise("RACE_TYPE_MIN_PLAYER_LVL") + PlayerLevel,
            CriterionType.Open => ClassLimit is { } limit ? TellClass(limit) : Localise("RACE_TYPE_OPEN"),
            _ => Unsupported($"{Type}", "ToString()"),
        };

    private static string TellClass(ShipClass? best) => Localise("RACE_TYPE_MAX_SHIP_CLASS") + best;

    /// <summary>Returns the value for a type that this version doesn't know, such as one from damaged save data, and logs an error.</summary>
    private T Unsupported<T>(T value, [CallerMemberName] string name = "")
    {
        Log.Error($"{nameof(RaceCriterion)}.{name} - Unsupported case: {Type}");
        return value;
    }

    /// <summary>Returns a value that belongs to certain types, and logs an error if the race is of another type.</summary>
    private T AskedAs<T>(T value, CriterionType type, CriterionType? orType = null, [CallerMemberName] string name = "")
    {
        if (Type != type && Type != orType)
            Log.Error(
                $"{nameof(RaceCriterion)}: {name} should only be called if {nameof(Type)} == {type}{(orType is null ? "" : $" or {orType}")} ({nameof(Type)} == {Type})"
            );
        return value;
    }

    private static string Localise(string key) => LocalisedTexts.Instance.GetString(key);
}
