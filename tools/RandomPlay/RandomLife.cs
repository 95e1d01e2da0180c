using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Players;
using CurrencySpendReason = Quennarvolt.Game.Merge.Money.Wallet.CurrencySpendReason;

namespace Quennarvolt.RandomPlay;

/// <summary>
/// Somebody's time with the game, in which anything may happen. Every few minutes patient play has to lead back to the hub, to ships that
/// can be moved, merged or bought.
/// </summary>
internal sealed class RandomLife : IDisposable
{
    /// <summary>How long patient play may bring nothing new. A round of a race takes two minutes.</summary>
    private const double MostSecondsWithoutProgress = 5 * 60;

    /// <summary>How long it may take at all. Newcomers have one lesson after the other.</summary>
    private const double MostSecondsToHub = 45 * 60;

    private const int DeedsOnHub = 3;

    /// <summary>What can be bought and kept. Other things are worth time or coins.</summary>
    private static readonly CurrencySpendReason[] ReasonsWithGoods =
    [
        CurrencySpendReason.PURCHASE_SHIP,
        CurrencySpendReason.QUICK_BUY_SHIP,
        CurrencySpendReason.FREE_SHIP_UPGRADE,
        CurrencySpendReason.UPGRADE_SHIP,
        CurrencySpendReason.FUSE_WEAPONS,
        CurrencySpendReason.PRINTER_UNLOCK,
        CurrencySpendReason.PREMIUM_STORE_PURCHASE,
    ];

    private readonly Random _random;
    private readonly HeadlessHost _host;
    private readonly Journal _journal = new();
    private readonly Hands _hands;
    private readonly RandomPlayer _wild;
    private readonly PatientPlayer _patient;
    private double _secondsBefore;
    private int _starts;
    private int _rounds;
    private int _lessons;
    private bool _hasPaid;
    private bool _hasReceived;

    public RandomLife(int seed)
    {
        _random = new Random(seed);
        _host = new HeadlessHost(GameContent.Register, seed: seed);
        _hands = _host.Hands;
        var surroundings = new Surroundings(_random);
        _wild = new RandomPlayer(_host, _hands, surroundings, _journal, _random);
        _patient = new PatientPlayer(_hands, surroundings, _journal, _random);
        Beginning = Beginning.All[seed % Beginning.All.Length];
        Beginning.Create(_random);
        Start();
    }

    public Beginning Beginning { get; }

    public double Hours => Seconds / 3600;

    private double Seconds => _secondsBefore + Clock.RealTime;

    private static int LessonsToCome => Guidance.IsOn ? Lessons.CreateAll().Length - Lessons.CompletedCount : 0;

    public string Summary =>
        FormattableString.Invariant(
            $"{Beginning.Name}, {Hours:0.00} hours, {_journal.Count} steps, {_starts} starts, {_rounds} rounds flown, {_lessons} lessons"
        );

    /// <summary>What the player did last.</summary>
    public string LastSteps => _journal.ToString();

    /// <exception cref="Fault">Something happened that must not happen to a player.</exception>
    public void Live(double hours)
    {
        while (Hours < hours)
        {
            PlayAtRandom();
            ComeToRest();
            if (_random.Next(2) == 0)
                Restart();
        }
    }

    public void Dispose() => _host.Dispose();

    private void Start()
    {
        _starts++;
        Wallet.Spent += (amount, _, reason) => _hasPaid |= amount > 0 && ReasonsWithGoods.Contains(reason);
        Wallet.Gained += (_, _, source) => _hasReceived |= source == Wallet.CurrencySource.PREMIUM_STORE;
        RaceSession.RoundFinished += _ => _rounds++;
        Lessons.Completed += _ => _lessons++;
        Scenes.Load(StartUpScenes.First);
        _hands.Frame();
        Auditor.Begin();
    }

    /// <summary>
    /// Plays for some minutes: wildly, or well with a disturbance now and then, as in lessons. Half of the time the player wants to race.
    /// </summary>
    private void PlayAtRandom()
    {
        bool isTaught = _random.Next(2) == 0;
        double[] shares = isTaught ? [0.3, 0.1, 0.03] : [1, 1, 0.3, 0.01];
        double wildness = _random.GetItems(shares, 1)[0];
        _hands.FrameSeconds = _random.Next(5) > 0 ? Clock.LongestFrame : HeadlessHost.FrameSeconds;
        _patient.WantsRace = _random.Next(2) == 0;
        // Newcomers have theirs in the usual order.
        if (isTaught && LessonsToCome <= 1)
            LetLessonCome();
        for (double end = Seconds + _random.Next(60, 600); Seconds < end; )
        {
            if (isTaught && LessonsToCome == 0)
                LetLessonCome();
            bool isWild = _random.NextDouble() < wildness;
            Do(
                !isWild ? _patient.Act
                : wildness < 1 ? _wild.Disturb
                : _wild.Act
            );
            if (_random.NextDouble() < wildness / 200)
                Restart();
        }
    }

    /// <summary>Lets any lesson come again for which the player has the rank, and has the player wait where it begins.</summary>
    private void LetLessonCome()
    {
        var open = Array.FindAll(Lessons.CreateAll(), static lesson => PilotProgress.IsFeatureUnlocked(lesson.Feature));
        if (open.Length == 0)
            return;
        var lesson = _random.GetItems(open, 1)[0];
        _journal.Note($"the lesson {lesson.Id} is still to come");
        Lessons.TeachAgain(lesson.Id);
        _patient.WantsRace = !lesson.BeginsOnHub;
    }

    /// <summary>Plays patiently until the player has done something on the hub, and no lesson is left in the middle.</summary>
    private void ComeToRest()
    {
        _journal.Note("from now on the player is patient");
        _patient.WantsRace = false;
        int deeds = _patient.Deeds;
        var progress = FindProgress();
        double begin = Clock.RealTime;
        for (double last = begin; _patient.Deeds < deeds + DeedsOnHub || Lessons.Current is not null || !ScreenStack.IsHubUncovered; )
        {
            Do(_patient.Act);
            if (progress != (progress = FindProgress()))
                last = Clock.RealTime;
            if (Clock.RealTime > Math.Min(last + MostSecondsWithoutProgress, begin + MostSecondsToHub))
                throw new Fault(
                    $"The player is stuck at {ScreenStack.Instance.CurrentLocation}, {(Lessons.Current is { } lesson ? $"in the lesson {lesson}" : "without a lesson")}"
                );
        }
    }

    private static (int Lessons, int? Round, Round.RoundState? State, int Cards) FindProgress() =>
        (Lessons.CompletedCount, RaceSession.Current?.RoundIndex, RaceSession.Round?.State, RewardPicks.Left);

    /// <summary>Does a step, after which everything has to be in order.</summary>
    private void Do(Action step)
    {
        _hasPaid = _hasReceived = false;
        string[] goods = Belongings.Goods();
        var delivery = StoreItems.Latest;
        step();
        _host.AssertNoErrors();
        if (_hasPaid && !_hasReceived && StoreItems.Latest == delivery && goods.SequenceEqual(Belongings.Goods()))
            throw new Fault("The player has paid for nothing");
    }

    /// <summary>Quits or kills the game, and starts it again after a while.</summary>
    private void Restart()
    {
        var away = RandomPlayer.AnyAbsence(_random);
        bool isKilled = _random.Next(2) == 0;
        _journal.Note($"{(isKilled ? "killed" : "quit")}, and started again after {away}");
        _hands.Frame();
        // Asked first: a look at a printer takes in that the clock was set back.
        if (Preferences.HaveChanged)
            throw new Fault("What happened in the last frame isn't saved");
        double coins = Wallet.Coins;
        string[] before = [.. Belongings.Money(), .. Belongings.Goods()];
        _secondsBefore += Clock.RealTime;
        if (isKilled)
            _host.Kill(away);
        else
            _host.Restart(away);
        string[] after = [.. Belongings.Money(), .. Belongings.Goods()];
        if (Wallet.Coins < coins || !before.SequenceEqual(after))
            throw new Fault(
                $"After a new start, {coins} coins are {Wallet.Coins}, and {string.Join(", ", before.Except(after))} became {string.Join(", ", after.Except(before))}"
            );
        Start();
    }
}
