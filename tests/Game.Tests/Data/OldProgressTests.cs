/*
 * Starts the game on sample save files and checks that levels, money, ships, weapons, lessons,
 * settings and exports come out with known values. Each test calls Open, which copies one sample
 * into the test's own folder as preferences.json and starts a HeadlessHost on it. From then on
 * static classes such as Wallet and SaveData answer from that file. The host is disposed at the
 * end of the test method, and Dispose deletes the folder after it. The expected numbers belong to
 * the samples, so a sample and its checks have to change together.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Tests.App;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Storage;
using Quennarvolt.Tests;

namespace Quennarvolt.Game.Tests.Data;

/// <summary>Opens the progress that players saved with earlier versions. The folder <c>Progress</c> has samples of it.</summary>
public sealed class OldProgressTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance for every test case, so no two cases share this folder or the
    /// file in it.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("quennarvolt-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Everything_of_half_an_hour_is_still_there_and_stays_readable()
    {
        using var host = Open("half-hour.json");
        // Both lists are read before anything is saved, to compare them with what the game writes
        // after a change.
        string keys = Preferences.GetString("SDGKLK");
        string record = Preferences.GetString("ppkd");

        Assert.Equal((15, 5988118286.379022, 24, 53), (PilotProgress.PlayerLevel, Wallet.Coins, Wallet.Gems, Wallet.Shards));
        Assert.Equal(ItemId.SHIP_21, KnownShips.GetBestShip()!.ItemId);
        Assert.Equal([17, 14, 16, 21, 13], ShipsOn(TrackId.QUORMANT));
        Assert.Equal(["CANNON 2", "MISSILE 1", "SHOCK 1"], OwnedWeapon.All().Select(static weapon => $"{weapon.Type} {weapon.Level}"));

        // The new amount gives the save something to write. Coins already have a key and a type,
        // so both lists must stay the same to the letter.
        Wallet.CoinsAdd(1, Wallet.CurrencySource.PLAYER_RANK);
        SaveData.Save();
        Assert.Equal((keys, record), (Preferences.GetString("SDGKLK"), Preferences.GetString("ppkd")));
        host.AssertNoErrors();
    }

    [Fact]
    public void Tickets_upgrades_and_settings_are_as_they_were()
    {
        using var host = Open("racer.json");
        host.AddSound();

        Assert.Equal((11, 13386460, 1260, 480), (PilotProgress.PlayerLevel, Wallet.Coins, Wallet.Gems, Wallet.Shards));
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9], ShipsOn(TrackId.VEXHOLT));
        Assert.Equal((3, 1), (ShipUpgrades.GetShipLevel(ItemId.SHIP_03), RaceEvents.All[0].Tickets.Left));
        Assert.Equal(0.25f, SoundSystem.Instance!.GetVolumeLevel(SoundSystem.Group.MusicMaster));
        Assert.Equal(-80, SoundSystem.Instance.MixerProject!.GetLevel(SoundSystem.MixerParamVolSfxGame));
        Assert.Equal(("FR", false), (LocalisedTexts.Instance.Language, Haptics.IsActive));
        host.AssertNoErrors();
    }

    [Fact]
    public void Lessons_are_known_by_the_words_that_have_always_stood_for_them()
    {
        using var host = Open("half-hour.json");
        // NONE counts as no lesson: the five words give four finished lessons, found in the order
        // of the enum and not of the text.
        SaveData.Set("FINISHED_FTUES", ValueKind.Text, "MODFTUE_01,MODFTUE_18,NONE,MODFTUE_21,MODFTUE_23");
        Assert.Equal(
            [LessonId.PilotRank, LessonId.ShipUpgrades, LessonId.Achievements, LessonId.FirstWeapon],
            Enum.GetValues<LessonId>().Where(Lessons.HasCompleted)
        );
        // Marking writes the list anew: NONE drops out, the other words keep their order and
        // MODFTUE_08 goes to the end.
        Lessons.MarkAsCompleted(LessonId.FirstRace);
        Assert.Equal("MODFTUE_01,MODFTUE_18,MODFTUE_21,MODFTUE_23,MODFTUE_08", Preferences.GetString("FINISHED_FTUES"));
    }

    [Fact]
    public void A_value_that_comes_and_goes_leaves_no_trace_in_the_file()
    {
        using var host = Open("half-hour.json");
        // Comparing the whole file shows that a deletion removes the key from the lists as well as
        // its value.
        string before = SavedText();
        SaveData.Set("guest", ValueKind.Int, 1);
        Assert.Contains("guest:INT", SavedText());
        SaveData.DeleteKey("guest");
        Assert.Equal(before, SavedText());

        string SavedText()
        {
            Preferences.SaveAndWait();
            return File.ReadAllText(Path.Combine(_folder, "preferences.json"));
        }
    }

    [Theory]
    [InlineData("half-hour.json")]
    [InlineData("racer.json")]
    public void All_of_it_comes_back_from_an_export(string progress)
    {
        using var host = Open(progress);
        // Export and values have to be taken before the second host starts, because Preferences
        // then serves that host, which has no sample.
        string export = SaveData.AllGroups[0].Export();
        var values = ValuesOnList();
        using var later = new HeadlessHost(GameContent.Register);
        SaveData.AllGroups[0].Import(export);
        Assert.Equal(values, ValuesOnList());
        later.AssertNoErrors();
    }

    /// <summary>
    /// Takes the keys from the key list and reads each as all three types, as Split drops the type.
    /// The list's own text is left out, so its order may differ after an import. A key listed twice
    /// would make ToDictionary throw.
    /// </summary>
    private static Dictionary<string, (int, float, string)> ValuesOnList() =>
        Preferences
            .GetString("SDGKLK")
            .Split(';')
            .Select(static entry => entry.Split(':')[0])
            .Where(static key => key != "SDGKLK")
            .ToDictionary(
                static key => key,
                static key => (Preferences.GetInt(key, -1), Preferences.GetFloat(key, -1), Preferences.GetString(key, "none"))
            );

    /// <summary>
    /// Adds 1 to the item number in each slot, so a slot with -1 becomes 0 and is dropped. The rest
    /// stay in the order of the slots.
    /// </summary>
    private static IEnumerable<int> ShipsOn(TrackId track) =>
        Enumerable.Range(0, MergeGrid.NumSlots).Select(slot => (int)MergeGrid.Of(track)[slot].Item + 1).Where(static ship => ship > 0);

    private HeadlessHost Open(string progress)
    {
        // The copy has to be in place before the host starts on the folder. File.Copy throws if
        // the target exists, so a test can open one sample at most.
        File.Copy(
            Path.Combine(Checkout.Folder, "tests", "Game.Tests", "Data", "Progress", progress),
            Path.Combine(_folder, "preferences.json")
        );
        return new HeadlessHost(GameContent.Register, _folder);
    }
}
