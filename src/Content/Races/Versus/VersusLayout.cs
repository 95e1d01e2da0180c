using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using static Quennarvolt.Content.Races.Versus.VersusMotion;

namespace Quennarvolt.Content.Races.Versus;

/// <summary>
/// The screen before a round: the opponent above, the player below, with a leaning cut between them. First it shows both line-ups,
/// then the ships of the round that comes.
/// </summary>
internal static class VersusLayout
{
    /// <summary>How far each racer stands from the middle of a wide window, with the ships on the other side.</summary>
    public const float WideSide = 380;

    private static readonly AnimationClip Leave = new AnimationClip(ScreenLoadingRace.ClipLeave, LeaveSeconds).Event(
        0,
        nameof(ComicMotionStage.Out)
    );
    private static readonly ComicElementMotion Hint = new(ComicMotionType.Alpha, Curve.EaseInOut(0, 0, 0.3f, 1)) { Delay = 1 };

    public static void Build(InterfaceRect page, ScreenLoadingRace screen)
    {
        // The page covers the track.
        screen.GameCameraRenderingPreference = GameCameraRenderingPreference.Disabled;
        var clips = screen.Object.Add<ClipPlayer>();
        clips.Clips = [Leave];
        VersusGround.AddTo(page);
        screen.LineUps = page.Element<DrawnElement>("Line-ups", Place.Fill());
        screen.LineUps.Draw = room =>
        {
            VersusLineUps.Draw(
                room.Element("Sides", Place.Centre(Canvas.DesignSize.X, Canvas.DesignSize.Y)).WhenWide(Place.Fill()),
                screen.Taunt,
                screen.RivalsTaunt
            );
            // The pilots' faces stay in sight when everything else leaves.
            VersusRound.Pilot(room.Composition(), isPlayer: false).ComesWhenOthersLeave(isPlayer: false);
            VersusRound.Pilot(room.Composition(), isPlayer: true).ComesWhenOthersLeave(isPlayer: true);
        };
        screen.Round = page.Element<DrawnElement>("Round", Place.Fill());
        screen.Round.Draw = static room => VersusRound.Draw(room.Composition());
        // In a wide window it stands between the player's values and the ship.
        var hint = page.Element("Hint", Place.BottomCentre(6, 640, 30)).WhenWide(Place.BottomCentre(10, 640, 30, 170)).ComesIn([Hint]);
        screen.TapToContinueText = hint.Object;
        hint.ContinueHint("Continue", Place.Fill(), TextStyles.Title.Sized(22).Shadowed(3));
        page.TouchArea("Touch", Place.Fill().AcrossWindow()).Object.Add<ThumbButton>().Pressed += screen.OnTouched;
    }
}
