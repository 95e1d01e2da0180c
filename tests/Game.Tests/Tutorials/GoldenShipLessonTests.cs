/*
 * Follows the lesson about the first golden ship from its warning through the flight and the shot
 * to the prize. Each test brings the game to the lesson with BeginWith, and most of them then
 * disturb it at one moment: with a touch, a key, a journey, another ship's reveal or the end of
 * the game. PlayUntil leads up to that moment, and Learn shows that the lesson can still be
 * finished. The moments are recognised by the warning on ScreenMainUI, GoldenShip.Instance and the
 * spotlight.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Tutorials;

[Trait("Category", "Slow")]
public sealed class GoldenShipLessonTests : TaughtGame
{
    [Fact]
    public void The_first_golden_ship_stays_bright_until_it_has_fallen()
    {
        BeginWith(LessonId.GoldenShip);
        PlayUntil(static () => ScreenLayerSpotlight.IsOn);
        var track = ScreenMainUI.Instance!.ExplainedTrack.Rect.GetScreenArea();
        var dark = ScreenLayerSpotlight.Instance!.Veil.GetScreenArea();
        // The track's area is made smaller by one on each side, so that edges which merely touch
        // the dark area do not count as an overlap.
        Assert.False(dark.Overlaps(track.GrownBy(-1)));
        PlayUntil(static () => ScreenGoldenShipClaim.Instance!.IsShowing);
        Assert.False(GoldenShip.Instance!.IsInPlay);
    }

    [Theory]
    [InlineData(LessonId.GoldenShip, true)]
    [InlineData(LessonId.Store, false)]
    public void While_a_golden_ship_flies_only_the_lesson_about_it_comes(LessonId lesson, bool comes)
    {
        BeginWith(lesson);
        // Calm is requested while the ship is being called, so that no moment of the hub gets in
        // before it flies. It must be given back with the same owner, or the lesson could not
        // come.
        HubMoments.RequestCalm(true, this);
        ScreenMainUI.Instance!.CallGoldenShip(withWarning: false);
        Assert.True(Host.AdvanceUntil(static () => GoldenShip.Instance is { IsInPlay: true }));
        HubMoments.RequestCalm(false, this);
        // Ends at whichever comes first: a lesson, the sign of dusk, or the ship's departure. The
        // next line tells them apart: the golden ship's lesson must come while the ship is still
        // there, and the store's only after it has gone.
        Host.AdvanceUntil(
            static () => Lessons.Current is not null || ScreenLayerDusk.IsSignGiven || GoldenShip.Instance is not { IsInPlay: true },
            maxSeconds: 90
        );
        Assert.Equal(comes, GoldenShip.Instance is { IsInPlay: true });
        Learn(lesson);
    }

    [Fact]
    public void The_laser_is_explained_once_the_player_has_let_go_of_a_ship()
    {
        BeginWith(LessonId.GoldenShip);
        PlayUntil(static () => ScreenMainUI.Instance!.GoldenShipWarning.IsShown);
        var wasHeld = new List<bool>();
        // Notes at each appearance of the spotlight whether a finger is down. The drag lasts 15
        // seconds and starts at the warning, so the ship arrives while the player is still holding
        // on.
        ScreenLayerSpotlight.Instance!.Showing += () => wasHeld.Add(Pointer.IsHeld);
        Host.Drag("Slot 1", onto: "Slot 2", seconds: 15);
        Learn(LessonId.GoldenShip);
        // Needed beside the next check, which an empty list would also pass: the spotlight must
        // have come at least once.
        Assert.Contains(false, wasHeld);
        Assert.DoesNotContain(true, wasHeld);
    }

    [Fact]
    public void Who_never_rests_hears_about_the_laser_between_two_touches()
    {
        BeginWith(LessonId.GoldenShip);
        // A tap every 0.4 seconds for 45 seconds, at most about 113 of them, so the player is
        // never idle for longer than that pause.
        for (double end = Clock.RealTime + 45; !ScreenLayerSpotlight.IsOn && Clock.RealTime < end; Host.Advance(0.4))
            Host.TapAt(new(360, 500));
        Assert.True(ScreenLayerSpotlight.IsOn);
    }

    [Fact]
    public void A_new_ship_holds_up_the_first_golden_one_only_for_a_moment()
    {
        BeginWith(LessonId.GoldenShip);
        PlayUntil(static () => ScreenMainUI.Instance!.GoldenShipWarning.IsShown);
        // The reveal is set by hand during the warning, just when the golden ship is about to
        // come. Once it has been dealt with, the golden ship must follow within 15 seconds.
        KnownShips.ShipToReveal = GameData.Instance.GetShipData(ItemId.SHIP_03);
        Assert.True(Host.AdvanceUntil(static () => ScreenShipReveal.Instance!.IsShowing));
        PlayUntil(static () => ScreenStack.IsHubUncovered && KnownShips.ShipToReveal is null);
        Assert.True(Host.AdvanceUntil(static () => GoldenShip.Instance is { IsInPlay: true }, 15));
    }

    [Fact]
    public void Who_changes_the_track_before_the_first_golden_ship_learns_about_it_later()
    {
        BeginWith(LessonId.GoldenShip);
        PlayUntil(static () => ScreenMainUI.Instance!.GoldenShipWarning.IsShown);
        Travel.ToTrack();
        // The hub must first be seen to go. Without this wait, the next one could be met at once
        // by the hub that is about to be left.
        Assert.True(Host.AdvanceUntil(static () => !ScreenMainUI.Instance!.IsShowing));
        Assert.True(Host.AdvanceUntil(static () => ScreenStack.IsHubUncovered && Lessons.Current is null));
        Assert.False(Lessons.HasCompleted(LessonId.GoldenShip));
        Learn(LessonId.GoldenShip);
    }

    [Fact]
    public void Who_sends_the_trainer_away_by_key_is_shown_where_to_fire()
    {
        BeginWith(LessonId.GoldenShip);
        PlayUntil(static () => ScreenCharacterPopup.Instance is { IsSpeaking: true });
        // Back is pressed until the hand appears, for ten seconds at most. If the hand never
        // comes, it is left to Learn to find out.
        for (int press = 0; press < 20 && ScreenLayerTutorialHand.Instance is not { IsShowing: true }; press++)
        {
            Host.Press(Key.Back);
            Host.Advance(0.5);
        }
        Learn(LessonId.GoldenShip);
    }

    /// <param name="isShown">Whether the player has seen the prize, and not only shot the ship.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_first_prize_comes_once_even_if_the_game_is_killed_before_it_is_taken(bool isShown)
    {
        BeginWith(LessonId.GoldenShip);
        // Picks the moment of the kill: the claim screen fully open, or merely a prize that is
        // waiting.
        PlayUntil(() => isShown ? ScreenGoldenShipClaim.Instance is { IsShowing: true, IsTweening: false } : GoldenShipPrize.IsAnyWaiting);
        Kill();
        Start();
        // The lesson already counts as completed although the prize was not taken. The prize must
        // therefore come from what was saved, and not from a second run of the lesson.
        Assert.True(Lessons.HasCompleted(LessonId.GoldenShip));
        PlayUntil(static () => !GoldenShipPrize.IsAnyWaiting);
        Learn(LessonId.GoldenShip);
        // Summed over all kinds of weapon: 0 would mean that the prize was lost, and 2 that it was
        // given twice.
        Assert.Equal(1, WeaponKind.All.Sum(OwnedWeapons.GetNumOwnedWeapons));
    }

    [Fact]
    public void Who_quits_while_the_first_golden_ship_is_there_leaves_no_error_behind()
    {
        BeginWith(LessonId.GoldenShip);
        // Quits while the ship is in flight, when its objects are still active and have to be
        // taken down with the rest.
        PlayUntil(static () => GoldenShip.Instance is { IsInPlay: true });
        Host.Restart();
        Host.AssertNoErrors();
    }
}
