using System.Globalization;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests;

/// <summary>Tests start this as a process of its own, so that they can kill it.</summary>
internal static class Program
{
    public const string PlayForever = "play-forever";

    private static void Main(string[] arguments)
    {
        if (arguments is not [PlayForever, var folder, var seed])
            throw new ArgumentException($"The arguments have to be {PlayForever}, a data folder and a seed");
        Play(folder, int.Parse(seed, CultureInfo.InvariantCulture));
    }

    /// <summary>Everything that the player has, in one line.</summary>
    private static string DescribeBelongings() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{Wallet.Coins:R} coins, {GridIncome.Instance.OfflineEarnings:R} coins wait, rewarded up to {PilotProgress.RewardedLevel}, "
                + $"{string.Join(", ", [.. Belongings.Money(), .. Belongings.Goods()])}"
        );

    /// <summary>Writes what it has found on the disk, and then what the player has, whenever that is saved.</summary>
    private static void Play(string folder, int seed)
    {
        using var host = new HeadlessHost(GameContent.Register, folder, seed);
        Console.WriteLine(DescribeBelongings());
        SaveData.Saving += () => Console.WriteLine(DescribeBelongings());
        host.StartOnHub();
        var player = new SensiblePlayer(host);
        for (int action = 1; ; action++)
        {
            player.Act();
            if (action % 50 == 0)
                host.PutAway(TimeSpan.FromHours(2));
        }
    }
}
