using System.Diagnostics.CodeAnalysis;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>
/// An event in which the player races for a good place in a table. At its end the result waits for the player, and the next event
/// begins after that. If the player hasn't entered, the next event begins at once.
/// </summary>
public sealed class RaceEvent
{
    /// <summary>
    /// Planned events are flown on the hardest cups that are open: in later ones the player can't win, in earlier ones every race is won.
    /// </summary>
    private const int CupsToDraw = 3;

    /// <summary>What holds each time. <see cref="Info"/> also has the values that were drawn for this time.</summary>
    private readonly EventInfo _plan;

    private readonly SavedWait _run;
    private readonly Saved<int> _seed;
    private readonly Saved<int> _cup;
    private readonly SavedRow<int> _rule;

    internal RaceEvent(EventInfo info)
    {
        _plan = info;
        _run = new($"EVENT_{info.Id}_END");
        _seed = Saved.Int($"EVENT_{info.Id}_SEED");
        _cup = Saved.Int($"EVENT_{info.Id}_CUP");
        _rule = new($"EVENT_{info.Id}_RULE", int.TryParse, initially: 0);
        Prepare();
        Renew();
        // The rule may have been lost.
        if (_rule.Length == 0)
            Criterion = DrawRule(Cup);
    }

    public EventInfo Info { get; private set; }

    public EventTickets Tickets { get; private set; }

    public TimeSpan TimeLeft => _run.GetTimeLeft(Length);

    public DateTime End => _run.Due;

    /// <summary>The player has used a ticket for this event.</summary>
    public bool IsEntered => Entry is not null;

    /// <summary>The event is over, and the player hasn't seen the result yet.</summary>
    public bool HasResult => IsEntered && !HasPlayerSeenResult && TimeLeft == TimeSpan.Zero;

    public bool HasPlayerSeenResult => Entry is { HasPlayerSeenResult: true };

    public Cup Cup => GameData.Instance.GetCupByNumber(_cup.Value);

    public RaceCriterion Criterion
    {
        get => EventRules.Read(_rule.Load(EventRules.Numbers), Cup.MaxShipClass);
        set => _rule.Save(EventRules.ToNumbers(value));
    }

    /// <summary>Players who have entered may stay, even if their rank has become too high.</summary>
    public bool IsPlayerAdmitted => IsEntered || Criterion.DoesPlayerMeetCriterion;

    public int Wins => Entry?.Wins ?? 0;

    public int Losses => Entry?.Losses ?? 0;

    public LeagueTable Table => new(Info, _seed.Value, IsEntered ? (Wins, Losses) : null);

    /// <summary>Speed of the player's fastest ship among those that the event admits.</summary>
    public int PlayersSpeed =>
        Loadout
            .For(Cup.Races[0], Criterion)
            .Ships.Options.Max(static ship => (int?)ship.GetStat(ShipStat.SPEED, ShipUpgrades.GetShipLevel(ship.ItemId)))
        ?? 0;

    /// <summary>Speeds of the slowest and the fastest ship that the player may meet.</summary>
    public (int Slowest, int Fastest) RivalSpeeds
    {
        get
        {
            int[] speeds = [.. Cup.Races.Where(static race => !race.IsBoss).SelectMany(static race => SpeedsOf(race.Opponent))];
            return (speeds.Min(), speeds.Max());

            static IEnumerable<int> SpeedsOf(Opponent rival) => rival.ShipIdsForChallenges.Zip(rival.ShipLevelsForChallenges, SpeedOf);

            static int SpeedOf(ItemId ship, int level) => GameData.Instance.GetShipData(ship)!.GetStat(ShipStat.SPEED, level);
        }
    }

    private PlayerEventEntry? Entry => PlayerEventEntries.Find(_plan.Id);

    private TimeSpan Length => TimeSpan.FromHours(Info.Hours);

    /// <summary>Begins the next event if this one is over. It has to be called before an event is shown.</summary>
    public void Renew()
    {
        if (TimeLeft == TimeSpan.Zero && !HasResult)
            Begin();
    }

    /// <summary>Opens the choice of ships. The ticket is used when the player has chosen.</summary>
    public void ChooseRace()
    {
        RaceEvents.Chosen = this;
        var race = Cup.Races[Cup.GetIndexOfRandomRace(nonBoss: true)].GetClone() with { NameNode = Info.TitleNode };
        RaceSession.Choose(Cup, race, GameModes.GameMode.Event, Criterion);
    }

    /// <summary>Gives the player the prize after the result was shown, and begins the next event.</summary>
    /// <returns>The contents of the box: nothing without a prize.</returns>
    public IReadOnlyList<RewardAmount> TakeResult()
    {
        if (!HasResult)
        {
            if (IsEntered)
                Log.Error($"RaceEvent.FlagPlayerHasSeenResult() - event still has {TimeLeft} remaining! Not flagging as seen.");
            return [];
        }
        bool isAmongBest = Table.PlayersPlace <= Info.TopPlaces;
        Entry!.HasPlayerSeenResult = true;
        // The next event may have another prize.
        var prize = isAmongBest ? PrinterBox.Open(Info.Reward, RewardSource.EVENT) : [];
        Renew();
        return prize;
    }

    /// <summary>For developers: enters the player and lets the event end after that time.</summary>
    public void EndIn(TimeSpan time)
    {
        if (!IsEntered)
            TryUseTicket();
        _run.Begin(time);
    }

    /// <summary>For developers: how the player does, as one line with the wins, losses and tickets. A line that can't be read changes nothing.</summary>
    public string EntryText
    {
        get => PlayerEventEntries.Write(_plan.Id);
        set
        {
            try
            {
                PlayerEventEntries.Replace(_plan.Id, value);
            }
            catch (FormatException exception)
            {
                Log.Warning($"[{nameof(RaceEvent)}] This is no entry: {exception.Message}");
            }
        }
    }

    /// <summary>Enters the player for a ticket. False, with an error in the log, if none is left.</summary>
    public bool TryUseTicket()
    {
        if (Tickets.TryUse())
            return true;
        Log.Error($"RaceEvent.TryUseNextAvailableTicketToStartEvent() - player has no available tickets for event \"{Info.TitleNode}\"");
        return false;
    }

    public void OnRaceOver(bool isWon)
    {
        if (Entry is not { } entry)
        {
            Log.Error(
                $"RaceEvent.NotifyEventRaceComplete() - player is not entered into event \"{Info.TitleNode}\" (GetPlayerEventEntry() returned null)"
            );
            return;
        }
        if (isWon)
            entry.Wins++;
        else
            entry.Losses++;
        PlayerEventEntries.Save();
    }

    private void Begin()
    {
        var cup = DrawCup();
        (_seed.Value, _cup.Value) = (SharedRandom.Range(1, int.MaxValue), (int)cup.Id);
        Criterion = DrawRule(cup);
        PlayerEventEntries.Remove(_plan.Id);
        Prepare();
        _run.Begin(Length);
    }

    [MemberNotNull(nameof(Info), nameof(Tickets))]
    private void Prepare()
    {
        Info = _plan.Draw(_seed.Value);
        Tickets = new(Info);
    }

    /// <summary>An event without a planned rule may lead anywhere, also where the player hasn't been yet.</summary>
    private Cup DrawCup() =>
        _plan.Cup is { } planned ? GameData.Instance.GetCup(planned)!
        : _plan is { Rule: null, BestShips: null } ? CupProgress.GetRandomCup()!
        : GameData
            .Instance.ChampionshipData.Cups.Where(static cup => CupProgress.GetCupUnlocked(cup.Id))
            .TakeLast(CupsToDraw)
            .ToArray()
            .GetRandom()!;

    private RaceCriterion DrawRule(Cup cup) =>
        _plan switch
        {
            { Rule: { } planned } => EventRules.Of(planned, cup),
            { BestShips: null } => EventRules.Draw(cup),
            { BestShips: 0 } => new(RaceCriterion.CriterionType.NoWeapons, cup.MaxShipClass),
            { BestShips: { } count } => RaceCriterion.ForBestShips(cup.MaxShipClass, count),
        };
}
