using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Game.Tables.Championship;

namespace Quennarvolt.Game.Races;

/// <summary>Changes to what the rival brings to a round. What isn't set here comes from the table.</summary>
public readonly record struct RivalChange(ItemId? Ship = null, int? ShipLevel = null, WeaponType? Weapon = null, int? WeaponLevel = null);

/// <summary>
/// The race that the player has chosen: what both sides bring to its rounds, and how it stands. It ends when the player leaves it, and
/// nothing of it is saved before the last round is over.
/// </summary>
/// <param name="mode">The game's mode during the race.</param>
public sealed class ChosenRace(Cup cup, Race race, GameModes.GameMode mode, RaceCriterion criterion)
{
    /// <summary>Turn of a rival's ship that would look like the player's, and the distance on the colour circle from which two differ.</summary>
    private const float OtherHue = 0.5f;
    private const float LeastDistanceOfHues = 0.15f;

    /// <summary>Changes to the rival, by round.</summary>
    private readonly RivalChange[] _rivalChanges = new RivalChange[Race.UsualRoundCount];

    public Cup Cup => cup;

    public Race Race { get; internal set; } = race;

    public GameModes.GameMode Mode => mode;

    public RaceCriterion Criterion => criterion;

    public RaceScoreboard Scoreboard { get; } = new();

    /// <summary>The current round, counted from 0.</summary>
    public int RoundIndex { get; internal set; }

    public Challenge Challenge => Race.Challenges[RoundIndex];

    public bool IsFinalRound => RoundIndex + 1 == Race.Challenges.Length;

    /// <summary>Whether the current round has a result.</summary>
    public bool IsRoundDecided => Scoreboard.RoundResults[RoundIndex] is not null;

    /// <summary>Whether the last round is over, so that leaving costs nothing.</summary>
    public bool IsDecided => IsFinalRound && IsRoundDecided;

    /// <summary>Whether each round that the player wins is worth a card. Events have other prizes.</summary>
    public bool HasStars => Mode == GameModes.GameMode.Championship && Race.Challenges.Length > 1;

    /// <summary>The comic strip that follows the last round, if any.</summary>
    public ComicStrip StoryAfter =>
        !IsFinalRound ? ComicStrip.NONE
        : Scoreboard.IsPlayerWinningOverall ? Race.ComicBossLose
        : Race.ComicBossWin;

    /// <summary>The scene of the round: a stretch of the cup's track, or the whole lap for a boss.</summary>
    public string SceneOfRound => Race.IsBoss ? SceneNames.Round(Cup.Id) : SceneNames.Round(Cup.TrackId, Challenge.Stretch);

    public PilotCard Opponent => PilotCard.Of(Race.Opponent);

    /// <summary>Whether a quick race is flown for a lesson. Then a victory brings no card.</summary>
    public bool IsLesson { get; set; }

    /// <summary>Factor on the rival's stats; 1 leaves them as they are.</summary>
    public float RivalsStatBoost { get; set; } = 1;

    /// <summary>The ships and weapons that the player has chosen, by round.</summary>
    public IReadOnlyList<Racer> Choices { get; private set; } = [];

    /// <summary>The boost that has gone into the stats of the player's ships; null once it is spent.</summary>
    internal StatTier? Boost { get; set; }

    /// <summary>Whether the first round has begun.</summary>
    internal bool HasBegun { get; set; }

    internal bool HasUsedTicket { get; set; }

    /// <summary>Sets what the player brings, and goes to the first round.</summary>
    /// <param name="racers">Ships and weapons of the player, by round.</param>
    /// <param name="boost">The boost that has gone into the stats of these ships.</param>
    public void Prepare(Racer[] racers, StatTier? boost = null)
    {
        (Choices, Boost, HasBegun) = (racers, boost, false);
        RoundIndex = 0;
        Scoreboard.Reset();
    }

    /// <summary>Changes what the rival brings to a round.</summary>
    public void ChangeRival(int roundIndex, RivalChange change) => _rivalChanges[roundIndex] = change;

    /// <summary>What the player or the rival brings to a round; by default to the current one.</summary>
    public Racer GetRacer(bool isPlayer, int? roundIndex = null)
    {
        int index = roundIndex ?? RoundIndex;
        return isPlayer ? Admitted(Arm(Choices[index])) : GetRival(index, index < Choices.Count ? Choices[index].Ship : null);
    }

    /// <summary>What the rival brings to a round against the player's ship, from which its own can always be told apart.</summary>
    public Racer GetRival(int roundIndex, ItemId? playersShip)
    {
        var rival = Admitted(RivalIn(roundIndex));
        return rival.Ship == playersShip && LooksUnpainted(rival.Ship) ? rival with { Hue = OtherHue } : rival;
    }

    /// <summary>Whether the player flies the ship in any round.</summary>
    public bool DoesPlayerFly(ItemId ship) => Choices.Any(racer => racer.Ship == ship);

    /// <inheritdoc cref="RaceScoreboard.GetResult"/>
    public RoundResult? GetResultOfCurrentRound() => Scoreboard.GetResult(RoundIndex);

    /// <summary>
    /// Takes the boost from the player if the race has begun. Called when the race is over or given up, so that the player keeps the
    /// boost if the program ends before that.
    /// </summary>
    internal void SpendBoost()
    {
        if (!HasBegun || Boost is not { } tier)
            return;
        RaceBoosts.UseBoost(tier);
        Boost = null;
    }

    private Racer Admitted(Racer racer) => racer with { Weapon = Criterion.Replace(racer.Weapon) };

    /// <summary>Whether the player's ship has about the colours that rivals fly it in.</summary>
    private static bool LooksUnpainted(ItemId ship) =>
        ShipHues.GetShipHue0to1(ship) is var hue && MathF.Min(hue, 1 - hue) < LeastDistanceOfHues;

    /// <summary>Lends a missile to a player without a weapon, if the race has one to lend.</summary>
    private Racer Arm(Racer racer) =>
        racer.Weapon == WeaponType.NONE && Race.LentMissileLevel is > 0 and var level
            ? racer with
            {
                Weapon = WeaponType.MISSILE,
                WeaponLevel = level,
            }
            : racer;

    private Racer RivalIn(int challenge)
    {
        var (opponent, change) = (Race.Opponent, _rivalChanges[challenge]);
        return new(
            change.Ship ?? opponent.ShipIdsForChallenges[challenge],
            change.ShipLevel ?? opponent.ShipLevelsForChallenges[challenge],
            change.Weapon ?? opponent.WeaponsForChallenges[challenge],
            change.WeaponLevel ?? Math.Max(1, opponent.WeaponLevelsForChallenges[challenge]),
            RivalsStatBoost
        );
    }
}
