/*
 * Provokes failed saves and damaged preference files and checks that the player hears of each
 * trouble only once. The first test blocks writing while the hub runs and later makes room again.
 * The second prepares a folder with broken files and starts the game on it twice, so _host is
 * replaced along the way.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class SavingTroubleTests : IDisposable
{
    private HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_player_is_told_once_of_a_full_disk_and_saving_goes_on_when_there_is_room()
    {
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_03, MergeSlotState.InPlay);
        _host.StartOnHub();
        _host.Advance(2);
        string block = Path.Combine(_host.DataFolder, "preferences.json.new");
        // Everything pending is written before the way is blocked, so the failure below comes from
        // a later save.
        Preferences.SaveAndWait();
        // A directory with the name of the new file keeps that file from being written, much as a
        // full disk would.
        Directory.CreateDirectory(block);

        Assert.True(_host.PlayUntil(() => ScreenMessagePopup.Instance!.IsShowing));
        _host.Advance(1);
        _host.Tap("ScreenMessagePopup/Popup/Buttons/OK");
        for (int second = 0; second < 20; second++)
        {
            _host.Advance(1);
            Assert.False(ScreenMessagePopup.Instance!.IsShowing);
        }

        Directory.Delete(block);
        Assert.True(_host.PlayUntil(() => !Preferences.HaveFailed));
        // Saving stayed blocked for the whole 20 seconds, yet it may be logged only once.
        Assert.Single(_host.Errors, message => message.Contains("could not be saved"));
    }

    /// <param name="spared">The part of the file that can still be read.</param>
    [Theory]
    [InlineData("preferences.json.good", false)]
    [InlineData("preferences.json.start1", true)]
    [InlineData("none", true)]
    public void The_player_is_told_once_what_became_of_a_damaged_file(string spared, bool isTold)
    {
        string folder = Directory.CreateTempSubdirectory("quennarvolt-").FullName;
        // The spared file holds valid but empty data, the others break off in the middle of a
        // name. For "none" all three are broken.
        foreach (string file in (string[])["preferences.json", "preferences.json.good", "preferences.json.start1"])
            File.WriteAllText(
                Path.Combine(folder, file),
                file == spared ? """{"Ints": {}, "Floats": {}, "Texts": {}}""" : """{"Ints": {"coi"""
            );
        Restart(folder);
        Assert.Equal(isTold, _host.AdvanceUntil(static () => ScreenMessagePopup.Instance!.IsShowing, 5));
        Assert.Single(Directory.GetFiles(folder, "preferences.json.damaged-*"));

        // The first start has set the broken file aside and written a sound one, so the second has
        // nothing to tell.
        Restart(folder);
        Assert.False(_host.AdvanceUntil(static () => ScreenMessagePopup.Instance!.IsShowing, 5));
        _host.Dispose();
        Directory.Delete(folder, recursive: true);

        // The old host is disposed before another one opens the same folder.
        void Restart(string folder)
        {
            _host.Dispose();
            _host = new HeadlessHost(GameContent.Register, folder);
            MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_03, MergeSlotState.InPlay);
            _host.StartOnHub();
        }
    }
}
