using System.Numerics;
using GameDefines;
using OrvikEngine.SaveData;
using Quennarvolt.Content;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Merge;

/// <summary>
/// A child with the game: taps and drags anywhere on the grid, while the game is closed, killed or put away and the clock is
/// changed. Whatever happens, ships are worth what came out of the crates: two of a level are worth one of the next.
/// </summary>
public sealed class MergeGridPlayTests : IDisposable
{
    private const eTrackID Track = eTrackID.VEXHOLT;
    private const int Actions = 10_000;

    private readonly RandomSource _random = new(7);
    private readonly HashSet<(double Ships, double Coins)> _saved = [];
    private readonly List<string> _folders = [];
    private HeadlessHost _host = new(GameContent.Register);
    private double _worth;
    private double _coins;

    private static MergeGrid Grid => MergeGrid.Of(Track);

    public void Dispose()
    {
        _host.Dispose();
        _folders.ForEach(folder => Directory.Delete(folder, recursive: true));
    }

    [Fact]
    [Trait("Category", "Slow")]
    public void Ten_thousand_taps_and_drags_lose_no_ship_and_no_coin()
    {
        _coins = ControllerCurrency._pCoins;
        Play();
        for (int action = 1; action <= Actions; action++)
        {
            if (action % 100 == 0)
                Interrupt();
            if (_random.Value < 0.4f)
                _host.TapAt(SomewhereOnGrid());
            else
                _host.DragFromTo(SomewhereOnGrid(), SomewhereOnGrid(), seconds: 0.05);
            CheckBooks(action);
        }
        Assert.InRange(_worth, 200, 10_000);
    }

    private void Interrupt()
    {
        var away = TimeSpan.FromHours(_random.Range(-50f, 50));
        switch (_random.Range(0, 5))
        {
            case 0:
                _host.PutAway(away);
                NoteSaved();
                break;
            case 1:
                _host.Restart(away);
                Play();
                break;
            case 2:
                Kill();
                Play();
                break;
            case 3:
                MergeGrid.UnlockNextMergeSlot();
                break;
            case 4:
                _host.Advance(40);
                break;
        }
    }

    /// <summary>The game goes on with what was on the disk, which is the state of one moment.</summary>
    private void Kill()
    {
        string folder = Directory.CreateTempSubdirectory("quennarvolt-").FullName;
        _folders.Add(folder);
        string file = Path.Combine(_host.DataFolder, "preferences.json");
        SpinWait.SpinUntil(() => !File.Exists(file + ".new"), 5000);
        if (File.Exists(file))
            File.Copy(file, Path.Combine(folder, "preferences.json"));
        _host.Dispose();
        _host = new HeadlessHost(GameContent.Register, folder);
        (_worth, _coins) = (WorthOfAllShips(), ControllerCurrency._pCoins);
        Assert.Contains((_worth, _coins), _saved);
    }

    private void Play()
    {
        NoteSaved();
        MergeSlot._OnCrateOpened += slot => _worth += WorthOf(slot._pMergeableObject!._pItemID);
        ControllerCurrency._OnGained += (amount, _, _) => _coins += amount;
        SaveDataFacade._pOnSave += NoteSaved;
        Scenes.Load("MergeGallery");
        _host.Frame();
    }

    private void NoteSaved() => _saved.Add((WorthOfAllShips(), ControllerCurrency._pCoins));

    private Vector2 SomewhereOnGrid()
    {
        var area = World.FindFirst<MergeManager>()!.Get<InterfaceRect>()!.GetScreenArea();
        return area.Min + area.Size * new Vector2(_random.Value, _random.Value);
    }

    private void CheckBooks(int action)
    {
        for (int i = 0; i < GlobalDefines.NUM_MERGE_SLOTS; i++)
        {
            var (item, state) = Grid[i];
            bool isEmpty = state is eMergeSlotState.EMPTY or eMergeSlotState.LOCKED;
            Assert.True(isEmpty == (item == eItemID.UNDEFINED), $"Action {action}: {state} slot {i} with {item}");
        }
        Assert.True(_worth == WorthOfAllShips(), $"Action {action}: ships are worth {WorthOfAllShips()}, not {_worth}");
        Assert.Equal(_coins, ControllerCurrency._pCoins, 1e-3);
        Assert.True(ControllerOfflineEarnings._pInstance._pOfflineEarnings >= 0);
        Assert.Empty(_host.Errors);
    }

    private static double WorthOfAllShips()
    {
        double worth = 0;
        for (int i = 0; i < GlobalDefines.NUM_MERGE_SLOTS; i++)
            if (Grid[i].State is not (eMergeSlotState.EMPTY or eMergeSlotState.LOCKED or eMergeSlotState.CRATE))
                worth += WorthOf(Grid[i].Item);
        return worth;
    }

    private static double WorthOf(eItemID ship) => Math.Pow(2, GameData._pInstance.GetShipData(ship)!._pItemLevel);
}
