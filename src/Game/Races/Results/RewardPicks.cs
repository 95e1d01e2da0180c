using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;

namespace Quennarvolt.Game.Races.Results;

/// <summary>
/// The cards that the player may pick after races. They stay in the save data until each is picked, so that none is lost when the
/// game ends, and so does what was taken from the board meanwhile.
/// </summary>
public static class RewardPicks
{
    private static readonly Saved<int> _left = Saved.Int("REWARD_PICKS");
    private static readonly Saved<int> _cup = Saved.Int("REWARD_PICKS_CUP");
    private static readonly Saved<int> _race = Saved.Int("REWARD_PICKS_RACE");

    /// <summary>The stars of the last race as letters: W for one that was won.</summary>
    private static readonly Saved<string> _stars = Saved.Text("REWARD_PICKS_STARS");
    private static readonly Saved<bool> _isForNewlyBeatenBoss = Saved.Bool("REWARD_PICKS_BOSS");
    private static readonly Saved<bool> _isBonusOver = Saved.Bool("REWARD_PICKS_BONUS_OVER");

    /// <summary>The rewards that were taken from the current board, each with its kind, amount and size.</summary>
    private static readonly Saved<string> _taken = Saved.Text("REWARD_PICKS_TAKEN");
    private static readonly Saved<bool> _hasTakenPromised = Saved.Bool("srb_ffr").InPreferences();

    public static int Left => _left.Value;

    /// <summary>What the player has taken from the current board.</summary>
    public static RewardAmount[] Taken => [.. SeparatedText.Read(_taken.Value).Select(Read).OfType<RewardAmount>()];

    public static bool AreWaiting => Left > 0;

    /// <summary>Whether the player has got the reward that the first pick ever is promised.</summary>
    public static bool HasTakenPromised
    {
        get => _hasTakenPromised.Value;
        set => _hasTakenPromised.Value = value;
    }

    public static Cup Cup => GameData.Instance.GetCupByNumber(_cup.Value);

    public static Race Race => Cup.Races[Math.Clamp(_race.Value, 0, Cup.Races.Length - 1)];

    /// <summary>What may lie under the cards.</summary>
    public static RewardBoardData Board => GameData.Instance.RewardBoardData.After(Cup.IndexInChampionship, _isForNewlyBeatenBoss.Value);

    public static bool[] Stars => [.. _stars.Value.Select(static star => star == 'W')];

    /// <summary>Number of cards that the last race has earned. A video brings as many once more.</summary>
    public static int Earned => Stars.Count(static isWon => isWon);

    /// <summary>Whether the player can still get the cards for a video, which each race offers once.</summary>
    public static bool CanHaveBonus => !_isBonusOver.Value;

    /// <summary>Adds a card for each star that was won. Cards left from an earlier race stay.</summary>
    /// <param name="isNewlyWon">Whether the player has won this race of the championship for the first time.</param>
    public static void Earn(Cup cup, Race race, IEnumerable<bool> stars, bool isNewlyWon = false)
    {
        _cup.Value = (int)cup.Id;
        _race.Value = race.IndexInCup;
        _isForNewlyBeatenBoss.Value = race.IsBoss && isNewlyWon;
        _stars.Value = string.Concat(stars.Select(static isWon => isWon ? 'W' : 'L'));
        _isBonusOver.Value = Earned == 0;
        _left.Value += Earned;
        BeginBoard();
    }

    /// <summary>Forgets what was taken, because new cards come.</summary>
    public static void BeginBoard() => _taken.Value = "";

    /// <summary>Counts a pick.</summary>
    public static void Take() => _left.Value--;

    /// <summary>Counts a pick, and remembers what lay under the card.</summary>
    public static void Take(RewardAmount reward)
    {
        Take();
        _taken.Value = SeparatedText.Write(Taken.Append(reward).Select(Write));
    }

    public static void TakeBonus()
    {
        DeclineBonus();
        _left.Value += Earned;
    }

    public static void DeclineBonus() => _isBonusOver.Value = true;

    private static string Write(RewardAmount reward) =>
        string.Create(CultureInfo.InvariantCulture, $"{reward.Kind} {reward.Amount} {reward.IconSize}");

    /// <summary>Null for a reward that the game doesn't know any more.</summary>
    private static RewardAmount? Read(string text) =>
        text.Split(' ') is [var kind, var amount, var size]
        && FindKind(kind) is { } known
        && double.TryParse(amount, CultureInfo.InvariantCulture, out double number)
        && Enum.TryParse(size, out RewardIconSize iconSize)
            ? new RewardAmount(known, number) { IconSize = iconSize }
            : null;

    private static RewardKind? FindKind(string name)
    {
        var ofShop = GameData
            .Instance.PremiumStoreData.Items.Select(TableRewards.Of)
            .OfType<RewardAmount>()
            .Select(static reward => reward.Kind);
        return ofShop
            .Concat([RewardKind.Coins, RewardKind.Gems, RewardKind.Shards, .. RewardKind.PrinterKeys])
            .FirstOrDefault(kind => kind.Name == name);
    }
}
