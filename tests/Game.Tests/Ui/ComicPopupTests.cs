/*
 * Plays comic strips in the popup over the settings screen and checks how panels appear, what taps
 * and the back key do, when pictures are made and how the strips are laid out. A strip is drawn
 * below ComicParent, as pages that hold panels. While it is being told, a tap shows all of it, and
 * a later one closes it and reports it as read. Most tests start a strip with Play, which counts
 * that report in _timesRead, and then move simulated time to the moment they want to look at.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.Sound;
using Quennarvolt.Content.Tutorials.Comics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Ui;

public sealed class ComicPopupTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.RegisterWithGalleries);
    private int _timesRead;

    public ComicPopupTests()
    {
        Scenes.Load("ScreenSettings");
        _host.Advance(2);
    }

    public void Dispose()
    {
        // The flag is static and some tests leave it on when they end or fail, so it is reset here
        // for the tests that follow.
        World.IsWatched = false;
        _host.AssertNoErrors();
        _host.Dispose();
    }

    /// <summary>
    /// Asked for anew at each use, so that it also holds after the host has restarted.
    /// </summary>
    private static ScreenComicPopup Popup => ScreenComicPopup.Instance!;

    [Fact]
    public void Panels_come_one_after_the_other_a_tap_shows_them_all_and_the_next_one_closes()
    {
        Play(ComicStrip.CUP01_RACE01);
        _host.Advance(1.1);
        // The numbers are the alphas of the three panels. After 1.1 seconds the first is there,
        // after 2.2 the second, and the third still waits, which is why the tap text is missing.
        Assert.Equal([1, 0, 0], Panels());
        _host.Advance(1.1);
        Assert.Equal([1, 1, 0], Panels());
        Assert.Equal((true, false), (Popup.TapSign.IsActive, Popup.TapText.IsActive));
        _host.Tap("ScreenComicPopup/Tap");
        _host.Advance(0.1);
        Assert.Equal([1, 1, 1], Panels());
        Assert.Equal((true, true), (Popup.TapSign.IsActive, Popup.TapText.IsActive));
        // A double click shows them, too, and doesn't close what nobody has seen.
        _host.Tap("ScreenComicPopup/Tap");
        _host.Advance(1);
        Assert.True(Popup.IsShowing);
        _host.Tap("ScreenComicPopup/Tap");
        _host.Advance(1);
        Assert.Equal((false, 1), (Popup.IsShowing, _timesRead));
        // The drawing goes when the popup closes, so strips don't pile up below the parent.
        Assert.Equal(0, Popup.ComicParent.ChildCount);

        // The first child of ComicParent is the strip, its children are pages and theirs are
        // panels. Inactive panels are left out, and an active one must have a fade group.
        float[] Panels() =>
            [
                .. Popup
                    .ComicParent[0]
                    .Children.SelectMany(static page => page.Children)
                    .Where(static panel => panel.Object.IsActive)
                    .Select(static panel => panel.Get<FadeGroup>()!.Alpha),
            ];
    }

    [Fact]
    public void A_strip_that_the_player_knows_stands_there_at_once_also_after_a_restart()
    {
        // In the first run a tap shows the whole strip and a second closes it. After the restart
        // the strip is known and complete at once, so a single tap is enough. What the player has
        // read must therefore outlast the restart.
        foreach (int tapsNeeded in (int[])[2, 1])
        {
            Play(ComicStrip.CUP01_RACE01);
            _host.Advance(0.8);
            for (int tap = 1; tap <= tapsNeeded; tap++)
            {
                Assert.True(Popup.IsShowing);
                _host.Tap("ScreenComicPopup/Tap");
                _host.Advance(1);
            }
            Assert.False(Popup.IsShowing);
            _host.Restart();
            Scenes.Load("ScreenSettings");
            _host.Advance(2);
        }
    }

    [Theory]
    [InlineData(ComicStrip.CUP01_RACE01)]
    [InlineData(ComicStrip.CUP01_RACE10)]
    [InlineData(ComicStrip.RACE_HUB)]
    public void What_is_turned_over_or_gets_clear_is_done_when_the_strip_waits_for_a_tap(ComicStrip comic)
    {
        Play(comic);
        _host.Advance(1);
        // Something has to be unfinished early on, or finding nothing at the end would prove
        // nothing.
        Assert.NotEmpty(FindUnfinished());
        Assert.True(_host.AdvanceUntil(static () => Popup.TapText.IsActive, 6));
        _host.Frame();
        Assert.Empty(FindUnfinished());

        // Finds images that are still partly transparent and parts that are turned out of the
        // plane. A turn about Z alone leaves X and Y at 0, so a panel that merely lies askew isn't
        // listed.
        static string[] FindUnfinished() =>
            [
                .. Popup
                    .ComicParent.GetAllInChildren<Graphic>()
                    .Where(static part =>
                        part is Image { Alpha: < 0.99f }
                        || MathF.Abs(part.Rect.LocalRotation.X) + MathF.Abs(part.Rect.LocalRotation.Y) > 0.001f
                    )
                    .Select(static part => part.Object.Path),
            ];
    }

    [Fact]
    public void A_strip_that_was_prepared_but_not_told_goes_with_the_scene()
    {
        // Kept to show that the popup itself lives through the change of scene and only the
        // prepared drawing goes.
        var popup = Popup;
        ScreenComicPopup.Prepare(ComicStrip.CUP01_RACE01);
        Assert.Equal(1, popup.ComicParent.ChildCount);
        Scenes.Load("WidgetGallery");
        _host.Advance(1);
        Assert.Same(popup, Popup);
        Assert.Equal(0, popup.ComicParent.ChildCount);
    }

    [Fact]
    public void Who_prepares_a_strip_in_each_frame_has_its_pictures_made_once()
    {
        World.IsWatched = true;
        ScreenComicPopup.Prepare(ComicStrip.CUP01_RACE01);
        // Copied before the loop, so that finishing pictures can't disturb the collection that is
        // being walked through. The second Prepare must then find them made and want none.
        ModelPicture[] wanted = [.. ModelPicture.WantedAhead];
        Assert.NotEmpty(wanted);
        foreach (var picture in wanted)
            picture.Finish("renderer", []);
        ScreenComicPopup.Prepare(ComicStrip.CUP01_RACE01);
        Assert.Empty(ModelPicture.WantedAhead);
    }

    [Fact]
    public void A_tap_while_its_pictures_are_still_made_shows_the_whole_strip_as_soon_as_they_are_there()
    {
        World.IsWatched = true;
        Play(ComicStrip.CUP01_RACE01);
        _host.Advance(0.7);
        // The sign for a tap is there while the pictures are being made, but the text isn't, as
        // the strip is not yet complete.
        Assert.Equal((true, false), (Popup.TapSign.IsActive, Popup.TapText.IsActive));
        // This tap comes too early to show anything and has to be remembered. Once the pictures
        // are there it shows the whole strip, but it must not close it as well: the popup still
        // shows and nothing counts as read.
        _host.Tap("ScreenComicPopup/Tap");
        World.IsWatched = false;
        _host.Advance(0.1);
        Assert.Equal((true, true, 0), (Popup.IsShowing, Popup.TapText.IsActive, _timesRead));
    }

    [Fact]
    public void The_players_ship_wears_its_new_colour_in_the_next_story()
    {
        string before = DrawStory();
        // This drawing holds on to the ship as it is now. Made after the change it still has hue
        // 0, while a ship drawn afresh has the new one. A hue of 0.25 is a quarter of the circle
        // and arrives in the material as 90.
        var drawnLater = ComicStrips.WithYourShipOfNow(DrawShip);
        ShipHues.SetShipHue(ComicStrips.YourShip, 0.25f, wasUserAction: true);
        Assert.NotEqual(before, DrawStory());
        Assert.Equal((0f, 90f), (HueOf(drawnLater()), HueOf(DrawShip())));

        static ModelShot DrawShip() => new ComicScene().YourShip(default).Framed(default, height: 2);

        static float HueOf(ModelShot shot) => shot.Parts[0].Material.GetFloat(ShaderProperty.Hue);

        // The cache finds its pictures by this name.
        string DrawStory()
        {
            // The story is closed again before the name is returned, so that the next call draws
            // it anew. If the name stayed the same after a change of colour, the old picture would
            // be found.
            Play(ComicStrip.CUP05_RACE05);
            _host.Advance(0.7);
            string name = Popup.ComicParent[0].Object.Name;
            _host.Press(Key.Back);
            _host.Advance(1);
            return name;
        }
    }

    [Fact]
    public void The_panels_of_each_page_end_at_its_margin()
    {
        const float margin = 16;
        var canvas = Building.NewCanvas("Pages").Rect;
        foreach (var comic in ComicStrips.All.Where(static comic => !ComicStrips.IsBurst(comic)))
        {
            var paper = canvas.Element($"{comic}", Place.Fill());
            ComicStrips.Draw(comic, paper);
            var panels = paper
                .Children.SelectMany(static page => page.Children)
                .Where(static part => part.Object.IsActive && part.Get<Shape>())
                .Cast<InterfaceRect>();
            // The lower edge of the lowest panel is measured downwards from the top, so it is
            // negative. With a design height of 1000 it would have to be 16 - 1000 = -984. The
            // comic stands in both tuples only to name the strip when the check fails.
            Assert.Equal((comic, margin - Canvas.DesignSize.Y), (comic, panels.Min(static panel => panel.OffsetMin.Y)));
        }
    }

    [Theory]
    [InlineData("INTRO_COMIC", 1)]
    [InlineData("", 0)]
    public void A_story_may_open_with_a_sound_of_its_own(string sound, int times)
    {
        ScreenComicPopup.PlayComic(ComicStrip.FTUE_01, sound: sound);
        _host.Advance(0.2);
        var clips = SoundLibrary.ClipsOf("INTRO_COMIC");
        // Both cases look for the same clips. The one that expects 0 makes sure that the sound
        // doesn't play for every story.
        Assert.Equal(times, World.FindAll<AudioSource>().Count(source => source.IsPlaying && clips.Contains(source.Clip)));
    }

    [Theory]
    [InlineData("EN")]
    [InlineData("FR")]
    [InlineData("DE")]
    public void What_leads_on_covers_no_words(string language)
    {
        LocalisedTexts.Instance.ForceLanguage(language);
        var covered = new List<string>();
        foreach (var comic in ComicStrips.All.Where(static comic => !ComicStrips.IsBurst(comic)))
        {
            Play(comic);
            _host.Advance(1);
            // The tap brings in all panels, so that all the words of the strip are there to be
            // compared.
            _host.Tap("ScreenComicPopup/Tap");
            _host.Advance(0.5);
            var hint = Popup.TapText.Get<Label>()!;
            var line = hint.Rect.GetScreenArea();
            // The label can be wider than what is written in it, so its area starts only at the
            // left of the first character. Otherwise empty space would count as covering words.
            Rect[] signs = [Rect.FromCorners(line.Min + new Vector2(hint.LeftOf(0), 0), line.Max), Popup.TapSign.Rect.GetScreenArea()];
            var words = World.FindAll<Label>().Where(static label => label.Object.Transform.IsBelowOrSame(Popup.ComicParent));
            // Collected over all strips, so that one failure lists every text that is covered.
            covered.AddRange(
                words.Where(label => signs.Any(sign => label.Rect.GetScreenArea().Overlaps(sign))).Select(label => $"{comic}: {label.Text}")
            );
            _host.Press(Key.Back);
            _host.Advance(1);
        }
        Assert.Empty(covered);
    }

    [Fact]
    public void A_story_waits_for_the_player_and_the_back_key_closes_it_at_any_time()
    {
        Play(ComicStrip.FTUE_01);
        _host.Advance(60);
        Assert.True(Popup.IsShowing);
        _host.Press(Key.Back);
        _host.Advance(1);
        // The first story was closed after it had long been complete, this one is closed while it
        // is still being told. Both count as read.
        Play(ComicStrip.FTUE_03);
        _host.Advance(0.7);
        _host.Press(Key.Back);
        _host.Advance(1);
        Assert.Equal((false, 2), (Popup.IsShowing, _timesRead));
    }

    [Fact]
    public void A_race_that_stands_still_behind_it_does_not_stop_it()
    {
        // The strip has to run on time that isn't scaled, or it would stand still with the race
        // and the tap text would never come.
        Clock.RequestTimeScale(this, 0);
        Play(ComicStrip.CUP01_RACE10);
        _host.Advance(6);
        Clock.ReleaseTimeScale(this);
        Assert.True(Popup.TapText.IsActive);
    }

    [Fact]
    public void A_burst_over_the_track_closes_by_itself_and_leaves_touches_to_what_lies_below()
    {
        ScreenComicPopup.PlayComic(ComicStrip.QTE_01_MISSILE, isQuiet: true);
        _host.Advance(1);
        // A quiet strip brings neither tap button nor background, as either could catch touches
        // meant for the race.
        Assert.Equal((true, false, false), (Popup.IsShowing, Popup.TapButton.Object.IsActive, Popup.Background.IsActive));
        _host.Advance(2);
        Assert.False(Popup.IsShowing);
    }

    [Fact]
    public void A_strip_without_a_stop_waits_for_a_tap_even_if_it_would_close_by_itself()
    {
        // Replaces the drawing with a bare control that asks to be dismissed by itself, so that
        // nothing else in a strip can decide how it ends.
        Popup.Draw = static (_, paper) => paper.Object.Add(new ComicTapControl { AutoDismiss = true });
        Play(ComicStrip.CUP01_RACE01);
        _host.Advance(5);
        Assert.True(Popup.IsShowing);
        _host.Tap("ScreenComicPopup/Tap");
        _host.Advance(1);
        Assert.False(Popup.IsShowing);
    }

    [Fact]
    public void What_happens_in_a_drawing_happens_once_and_a_tap_shows_its_end()
    {
        Play(ComicStrip.CUP01_RACE10_LOSE);
        _host.Advance(0.3);
        // Other series may be in the strip without a Progress. Single also fails if more than one
        // has it.
        var drawings = Popup.ComicParent.GetAllInChildren<FrameSeries>().Single(static series => series.Progress is not null);
        Assert.Equal(drawings.Frames[0], drawings.Get<Image>()!.Sprite);
        _host.Tap("ScreenComicPopup/Tap");
        _host.Advance(3);
        // The last frame must still stand there 3 seconds after the tap, so the series doesn't
        // start again.
        Assert.Equal(drawings.Frames[^1], drawings.Get<Image>()!.Sprite);
    }

    [Fact]
    public void A_loading_screen_behind_a_story_may_make_its_pictures_only_when_that_does_not_move()
    {
        PicturesFirst.Request(true, this);
        Play(ComicStrip.CUP01_RACE01);
        _host.Advance(1);
        // The request alone isn't enough: the screen may stand still only after the moving story
        // has closed.
        Assert.False(Screen.StandsStill);
        _host.Press(Key.Back);
        _host.Advance(1);
        Assert.Equal((false, true), (Popup.IsShowing, Screen.StandsStill));
    }

    private void Play(ComicStrip comic) => ScreenComicPopup.PlayComic(comic, onRead: () => _timesRead++);
}
