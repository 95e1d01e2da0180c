using System.Diagnostics;
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Benchmarks;

/// <summary>What a frame in which the player earned something spends on saving it; the disk is written behind it.</summary>
public sealed class SaveCost() : Figure("save", "microseconds")
{
    private const int Saves = 100;

    public override double Measure()
    {
        using var host = new HeadlessHost(GameContent.Register);
        HubFigure.Fill();
        SaveData.Save();
        var saving = new Stopwatch();
        for (int i = 0; i < Saves; i++)
        {
            // The disk has time to finish the last save, as it has between two frames with earnings.
            Thread.Sleep(20);
            Wallet.CoinsAdd(1, Wallet.CurrencySource.IDLE_INCOME);
            saving.Start();
            SaveData.Save();
            saving.Stop();
        }
        return saving.Elapsed.TotalMicroseconds / Saves;
    }
}
