/*
 * Checks when comic strips come up over the hub and on the way to the races, by driving a headless
 * game and watching the comic popup. The constructor puts one ship in play before the hub starts,
 * the tests wait on IsReading and compare Shown with the strip they expect, and Dispose fails a
 * test whose host has logged errors. One test copies the game's data into a second host to imitate
 * a game that was killed.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;

namespace Quennarvolt.Game.Tests.Tutorials;

public sealed class HubComicsTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public HubComicsTests()
    {
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_03, MergeSlotState.InPlay);
        _host.StartOnHub();
    }

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    /// <summary>
    /// False while the popup is still tweening, so a wait on it ends with a comic that has settled.
    /// </summary>
    private static bool IsReading => ScreenComicPopup.Instance is { IsShowing: true, IsTweening: false };

    /// <summary>
    /// The first word of the object's name is compared with the ComicStrip name, so anything after
    /// a space is ignored.
    /// </summary>
    private static string Shown => ScreenComicPopup.Instance!.ComicParent[0].Object.Name.Split(' ')[0];

    [Fact]
    public void The_story_of_a_new_ship_comes_until_it_has_been_read_also_when_the_game_was_killed_meanwhile()
    {
        KnownShips.Unlock(ItemId.SHIP_04);
        Assert.True(_host.AdvanceUntil(static () => IsReading));
        Assert.Equal(nameof(ComicStrip.CUP02_RACE05), Shown);
        // The second ship is unlocked while the first comic is still open. The restarted game must
        // then show FTUE_03 and, once that is closed, nothing more.
        KnownShips.Unlock(ItemId.SHIP_08);
        _host.Frame();

        string folder = KilledGame.CopyDataOf(_host);
        _host.Dispose();
        using (var next = new HeadlessHost(GameContent.Register, folder))
        {
            next.StartOnHub();
            Assert.True(next.AdvanceUntil(static () => IsReading));
            Assert.Equal(nameof(ComicStrip.FTUE_03), Shown);
            next.Press(Key.Back);
            Assert.True(next.AdvanceUntil(static () => ScreenStack.IsHubUncovered));
            Assert.False(next.AdvanceUntil(static () => IsReading, 10));
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void The_way_to_the_races_has_its_story_once_after_the_lesson_about_the_new_track()
    {
        PlayersRank.Set(30);
        Visit();
        Assert.False(IsReading);
        // With lessons outstanding the first visit brought no comic, so they are completed here to
        // let the second visit show it.
        foreach (var lesson in Enum.GetValues<LessonId>())
            Lessons.MarkAsCompleted(lesson);
        Visit();
        Assert.True(IsReading);
        _host.Press(Key.Back);
        _host.Advance(1);
        Visit();
        Assert.False(IsReading);

        void Visit()
        {
            ScreenBase.GoToTopLevelMenu();
            _host.Advance(0.8);
            Assert.True(Features.Open(Feature.RACE_AREA));
            _host.Advance(2);
            Assert.True(ScreenRaceMenu.Instance!.IsShowing);
        }
    }
}
