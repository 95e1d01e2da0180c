using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Services.Analytics;

namespace Quennarvolt.Game.Statistics;

/// <summary>The player has chosen ships and weapons for a race of the championship. Stages count from 0 here.</summary>
internal sealed record ChampionshipStageSelectComplete(
    ItemId PlayerShipSlot1,
    ItemId? PlayerShipSlot2,
    ItemId? PlayerShipSlot3,
    WeaponType PlayerWeaponSlot1,
    WeaponType? PlayerWeaponSlot2,
    WeaponType? PlayerWeaponSlot3,
    CupId CurrentChampionship,
    int CurrentChampionshipStage
) : GameEvent;

/// <summary>The end of a round, with the values that both sides had in it.</summary>
internal abstract record RoundEnd(bool PlayerWin) : GameEvent
{
    private readonly Racer _player = RaceSession.Current!.GetRacer(isPlayer: true);
    private readonly Racer _enemy = RaceSession.Current!.GetRacer(isPlayer: false);

    public string PlayerShip => Wording.Of(_player.Ship);

    public WeaponType PlayerWeapon => _player.Weapon;

    public int PlayerWeaponLevel => LevelOfWeapon(_player);

    public int PlayerLevel => _player.ShipLevel;

    public string EnemyShip => Wording.Of(_enemy.Ship);

    public WeaponType EnemyWeapon => _enemy.Weapon;

    public int EnemyWeaponLevel => LevelOfWeapon(_enemy);

    public int EnemyLevel => _enemy.ShipLevel;

    private static int LevelOfWeapon(Racer racer) => racer.Weapon == WeaponType.NONE ? 0 : racer.WeaponLevel;
}

/// <summary>A quick race is over.</summary>
internal sealed record QuickRaceEnd(bool PlayerWin) : RoundEnd(PlayerWin);

/// <summary>A round of a championship race is over. Stages and rounds count from 1; the last round has the final scores.</summary>
internal sealed record ChampionshipStageComplete(
    bool PlayerWin,
    CupId CurrentChampionship,
    int CurrentChampionshipStage,
    int RaceStageID,
    int PlayerScore,
    int EnemyScore,
    int? PlayerFinalScore,
    int? EnemyFinalScore
) : RoundEnd(PlayerWin);

/// <summary>The player has won a race of the championship. Races are numbered through all cups.</summary>
internal sealed record ChallengeComplete(int ChallengeID) : GameEvent;

/// <summary>The player has won the last race of a cup.</summary>
internal sealed record ChampionshipComplete(string CurrentChampionship, bool FirstComplete) : GameEvent
{
    internal override string[][] CountedAs =>
        [NameFor("Complete"), .. FirstComplete ? [NameFor(nameof(FirstComplete))] : Array.Empty<string[]>()];

    private string[] NameFor(string what) => ["Championship", CurrentChampionship, what];
}

/// <summary>A shot of the player in a race has hit or missed.</summary>
internal sealed record RaceWeaponFired(WeaponType WeaponType, bool WeaponConnected) : GameEvent;

/// <summary>The player has used a boost in a race. Each strength has its own name.</summary>
internal sealed record BoostUsed : GameEvent
{
    internal required StatTier Tier { get; init; }

    internal override string Name =>
        Tier switch
        {
            StatTier.Tier1 => "Boost25Used",
            StatTier.Tier2 => "Boost50Used",
            StatTier.Tier3 => "Boost100Used",
        };
}

/// <summary>A duel on the merge track is over. If the player has fired, the timing is Green, Orange or, at its best, Red.</summary>
internal sealed record DuelEnd(
    WeaponType WeaponType,
    float SessionLength,
    int TotalQTESeen,
    int SessionQTE,
    bool EngagedWith,
    string? Timing
) : GameEvent
{
    internal override string Name => "QTE_Event";
}
