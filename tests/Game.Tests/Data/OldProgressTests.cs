using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Storage;
using Quennarvolt.Tests;

namespace Quennarvolt.Game.Tests.Data;

/// <summary>Opens what a player had after half an hour with version 1.0, as <c>Progress/preferences.json</c> keeps it.</summary>
public sealed class OldProgressTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quennarvolt-").FullName;

    public OldProgressTests() =>
        File.Copy(Path.Combine(Checkout.Folder, "tests", "Game.Tests", "Data", "Progress", "preferences.json"), Path.Combine(_folder, "preferences.json"));

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Everything_is_still_there_and_stays_readable()
    {
        using var host = new HeadlessHost(GameContent.Register, _folder);
        string keys = Preferences.GetString("SDGKLK");
        string record = Preferences.GetString("ppkd");

        Assert.Equal((15, 5988118286.379022, 24, 53), (ControllerProgression.PlayerLevel, ControllerCurrency.Coins, ControllerCurrency.Gems, ControllerCurrency.Shards));
        Assert.Equal(21, ControllerProgression.GetHighestUnlockedShipLevel());
        Assert.Equal([17, 14, 16, 21, 13], Enumerable.Range(0, GlobalDefines.NumMergeSlots).Select(static slot => (int)MergeGrid.Of(TrackId.QUORMANT)[slot].Item + 1).Where(static ship => ship > 0));
        Assert.Equal(["CANNON 2", "MISSILE 1", "SHOCK 1"], OwnedWeapon.All().Select(static weapon => $"{weapon.Type} {weapon.Level}"));

        ControllerCurrency.CoinsAdd(1, ControllerCurrency.CurrencySource.PLAYER_RANK);
        SaveDataFacade.Save();
        Assert.Equal((keys, record), (Preferences.GetString("SDGKLK"), Preferences.GetString("ppkd")));
        host.AssertNoErrors();
    }
}
