using GameDefines;
using OrvikEngine.SaveData;
using Quennarvolt.Content;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Merge;

public sealed class SavingTests
{
    [Fact]
    public void A_hub_that_only_earns_is_saved_once_a_second()
    {
        using var host = new HeadlessHost(GameContent.Register);
        MergeGrid.Of(eTrackID.VEXHOLT)[0] = new(eItemID.SHIP_03, eMergeSlotState.INPLAY);
        new SensiblePlayer(host).Start();
        MergeManager.RequestDisableCrateGifts(true, this);
        host.Advance(10);
        int saves = 0;
        SaveDataFacade._pOnSave += () => saves++;
        host.Advance(10);
        Assert.InRange(saves, 9, 13);
    }
}
