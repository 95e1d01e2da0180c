/*
 * Builds the display over the track on a page and hands the parts that the race works with to the
 * ScreenRace. Build sets up the whole page, and its order matters: both racers' panels must be
 * stored on the screen before AddRoundResult reads them from there. Each Add helper builds one
 * group of parts, attaches the component that drives it and fills that component's fields. The
 * moves in and out find their parts by element name, so the names Left, Right and Top tie Build to
 * Moves.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Actors.Words;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Races.Hud;

/// <summary>The display over the track while a round is flown: who leads, who flies, and one large button for the thumb.</summary>
internal static class RaceHudLayout
{
    /// <summary>Width of a full bar, which ends behind the flag.</summary>
    private const float BarWidth = 618;

    /// <summary>The dark ground of all bars.</summary>
    public static readonly ShapeStyle Track = ShapeStyle
        .Gradient(Palette.Ink.WithAlpha(0.78f), Palette.Ink2.WithAlpha(0.78f), 7, 1.5f, Color.White.WithAlpha(0.25f))
        .Leaning(Styles.Lean);

    private static readonly ShapeStyle Finish = ShapeStyle
        .Gradient(Palette.Paper, Palette.Paper2, 9)
        .WithShadow(8, 0.4f, 3)
        .Leaning(Styles.Lean);

    /// <summary>
    /// Used twice, for the drawn bar and for the touch area of the way out. FlagPlace is counted
    /// from this box both times, which is what keeps the touch area exactly over the flag.
    /// </summary>
    private static readonly Place WayPlace = Place.TopCentre(0, 720, 70);
    /// <summary>
    /// In the 720 units of WayPlace the flag covers 638 to 700 from the left: 20 units of margin,
    /// then 62 of width.
    /// </summary>
    private static readonly Place FlagPlace = Place.TopRight(20, 12, 62, 56);

    /// <summary>Moves the parts from three edges to their places, and back.</summary>
    private static readonly StateMachine Movement = ScreenAnimator.Machine(
        Moves("Race_In", 0.4f, 0, 1, static share => Curve.EaseOut(share, 0, 0.4f)),
        Moves("Race_Out", 0.25f, 1, 0, static share => Curve.EaseIn(0, share, 0.25f))
    );

    public static void Build(InterfaceRect page, ScreenRace screen)
    {
        page.TouchArea("Track", Place.Fill().AcrossWindow()).Object.Add<ThumbButton>().Pressed += ScreenRace.OnTrackTouched;
        screen.Vignettes = page.Element<EdgeShade>("Vignettes", Place.Fill()).Object;
        var display = page.Element("Display", Place.Fill());
        // Touches go through the display to the track.
        display.Object.Add<FadeGroup>().TakesTouches = false;
        display.TopShade(230, 0.5f);
        // The layer Top fills the display and rests at offset zero, so the move can shift it by
        // 80, more than the 70 units of WayPlace's height, and leave the bar's own place alone.
        AddProgressBar(display.Element("Top", Place.Fill()).Element("Way", WayPlace));
        // The flag looks like a button, and is the mouse's way out.
        var flag = page.Element("Way out", WayPlace).TouchArea("Leave", FlagPlace).Object.Add<ThumbButton>();
        flag.Triggers = [];
        flag.Clicked += BackButton.Press;
        // Left and Right are full layers like Top: the moves bring them from 360 units outside to
        // zero, whatever places the racers have within them.
        screen.RacerInfoPlayer = display.Element("Left", Place.Fill()).AddRacer(isPlayer: true);
        screen.RacerInfoOpponent = display.Element("Right", Place.Fill()).AddRacer(isPlayer: false);
        foreach (var racer in (ReadOnlySpan<HudRacerInfo>)[screen.RacerInfoPlayer, screen.RacerInfoOpponent])
        {
            racer.Ship.Rect.KeepsWordsOff(Edge.Top);
            racer.Shield.Rect.KeepsWordsOff(Edge.Top);
            racer.TimeLost.Rect.KeepsWordsOff();
        }
        // Keeps speakers off the player's ship. In an upright window they have no other room.
        display.Element("Ship", Place.BottomCentre(0, 0, 0)).WhenWide(Place.BottomCentre(0, 420, 460)).KeepsViewFree();
        AddTargetMarker(display);
        AddHitSign(display);
        var moves = display.Object.Add<StateAnimator>();
        // Race_In takes 0.4 seconds and Race_Out 0.25, but opacity needs only half of that. Coming
        // in, the parts are opaque after 0.2 seconds and still slide; going out, they are
        // invisible after 0.125 and finish their way unseen.
        moves.Machine = Movement;
        var entrance = display.Object.Add<ScreenAnimator>();
        (entrance.IsAutoTweenIn, entrance.IsAutoTweenOut) = (true, true);
        // The state named is the one the move starts from: coming in leaves Away, going out leaves
        // There.
        EndsMove(ScreenAnimator.Away, ScreenAnimatorStateEnd.TweenKind.TweenIn);
        EndsMove(ScreenAnimator.There, ScreenAnimatorStateEnd.TweenKind.TweenOut);
        // Before an upright race the name of the rival hangs right below the display.
        screen.MusicWidget = page.MusicWidget(356, wideY: 284);
        // The rise equals the button's height, so it starts one full height below its place.
        page.AddWeaponControl<RaceWeaponControl>(Place.BottomRight(24, 32, 232, 232), rise: 232).Rect.KeepsWordsOff();
        // Follows from the shares in WeaponControlLayout.Sign for a button of 232: the sign is
        // 0.92 * 232 = 213 wide and 0.17 * 232 = 39 high, and its lower edge lies 0.03 * 232 = 7
        // above the button's top at 264, so at 271. Change the button's place or those shares, and
        // these numbers must follow.
        page.Element("Room for the weapon's sign", Place.BottomRight(33, 271, 214, 40)).StaysInSight();
        page.AddLaunchButton();
        screen.LaunchExample = page.AddLaunchExample();
        // Needs RacerInfoPlayer and RacerInfoOpponent from above, because the result panel copies
        // both from the screen here and not later.
        screen.RoundResultPanel = page.AddRoundResult(screen);
        // The negative margin lets the black reach past the edges of the page by Kit.Beyond. It is
        // built now and switched off, so showing it is only a matter of activating it.
        screen.Blackout = page.Decoration("Black", Place.Fill(-Kit.Beyond), ShapeStyle.Plain(Color.Black)).Object;
        screen.Blackout.SetActive(false);

        void EndsMove(string left, ScreenAnimatorStateEnd.TweenKind move)
        {
            // Adds a new component with each call, so the display carries one for each direction.
            var end = display.Object.Add<ScreenAnimatorStateEnd>();
            (end.State, end.AnimationType) = (left, move);
        }
    }

    /// <param name="way">The movement of a part that is so far away from its place while it isn't shown.</param>
    private static AnimationClip Moves(string name, float seconds, float alphaBefore, float alphaAfter, Func<float, Curve> way) =>
        new AnimationClip(name, seconds)
            .With("", ObjectExtensions.SetAlpha, alphaBefore, alphaAfter, end: seconds / 2)
            .With("Left", Animated.X, way(-360))
            .With("Right", Animated.X, way(360))
            .With("Top", Animated.Y, way(80));

    /// <summary>Both ships' ways to the finish, one above the other.</summary>
    private static void AddProgressBar(InterfaceRect page)
    {
        // The ground runs from 20 to 646, and the flag begins at 638, so the last 8 units lie
        // behind it.
        var ground = page.Panel("Progress", Place.At(20, 18, BarWidth + 8, 44), Track);
        var bar = ground.Object.Add<RaceProgressBar>();
        // Must equal the width the lanes are built with below, as both mean a way that is
        // complete. A lane starts 8 units inside the ground, at 28, and a full one ends at 28 +
        // 618 = 646.
        bar.FullWidth = BarWidth;
        (bar.OpponentBar, bar.OpponentShip) = Lane("Opponent", 6, isPlayer: false);
        (bar.PlayerBar, bar.PlayerShip) = Lane("Player", 24, isPlayer: true);
        // The chain ends at the inner panel, so FinishMarker is the coloured field and not the
        // paper frame, of which a rim of 5 units stays visible.
        bar.FinishMarker = page.Panel("Finish", FlagPlace, Finish)
            .Panel("Colour", Place.Fill(5), Finish.Leaning(Styles.Lean))
            .Object.Get<Shape>()!;
        bar.FinishMarker.Rect.Icon("Flag", Place.Fill(6), "flag-checkered", Palette.Ink);

        (Graphic Bar, Graphic Ship) Lane(string name, float y, bool isPlayer)
        {
            var style = ShapeStyle
                .Gradient(KitRaces.LightOf(isPlayer), KitRaces.ColorOf(isPlayer), 4)
                .WithGlow(KitRaces.ColorOf(isPlayer).WithAlpha(0.6f), 8)
                .Leaning(Styles.Lean);
            var way = ground.Panel(name, Place.At(8, y, BarWidth, 14), style);
            // With the pivot in the middle of the left edge, a change of width keeps the start of
            // the lane where it is.
            way.Pivot = new(0, 0.5f);
            // Centred on its lane: the bar is 14 high and the mark 32, so it starts (32 - 14) / 2
            // = 9 higher. The lanes begin at 6 and 24, only 18 apart, so the two marks overlap
            // when the ships are level.
            var mark = ground.Panel(
                $"{name} ship",
                Place.At(8, y - 9, 42, 32),
                ShapeStyle
                    .Gradient(KitRaces.LightOf(isPlayer), KitRaces.ColorOf(isPlayer), 8, 2.5f, Color.White)
                    .WithShadow(6, 0.4f, 2)
                    .Leaning(Styles.Lean)
            );
            mark.Icon("Icon", Place.Centre(26, 26), "chevron-double-right", shadow: 1);
            return (way.Object.Get<Shape>()!, mark.Object.Get<Shape>()!);
        }
    }

    private static void AddTargetMarker(InterfaceRect page)
    {
        const float Arm = 24;
        const float Thickness = 6;
        // The sides of 100 units leave a gap of 52 between two arms of 24, so that only the
        // corners of the frame are drawn.
        var frame = page.Element("Target", Place.Centre(100, 100));
        var marker = frame.Object.Add<TargetMarker>();
        // Sits on the frame itself and so fades the corners and the word together.
        marker.Fade = frame.Object.Add<FadeGroup>();
        (marker.AimingColor, marker.LockedColor) = (Color.White, Palette.Hot);
        var bar = ShapeStyle.Plain(Color.White).WithShadow(4, 0.5f, 0);
        // Two bars make one corner, a lying and a standing one that share their outermost 6 by 6
        // units.
        marker.Corners =
        [
            Bar("Top left", Place.At(0, 0, Arm, Thickness)),
            Bar("Left top", Place.At(0, 0, Thickness, Arm)),
            Bar("Top right", Place.TopRight(0, 0, Arm, Thickness)),
            Bar("Right top", Place.TopRight(0, 0, Thickness, Arm)),
            Bar("Bottom left", Place.BottomLeft(0, 0, Arm, Thickness)),
            Bar("Left bottom", Place.BottomLeft(0, 0, Thickness, Arm)),
            Bar("Bottom right", Place.BottomRight(0, 0, Arm, Thickness)),
            Bar("Right bottom", Place.BottomRight(0, 0, Thickness, Arm)),
        ];
        // The offset of -38 with a height of 30 puts the word below the frame, with 8 units
        // between them.
        var word = frame.Panel(
            "Locked",
            Place.BottomCentre(-38, 136, 30),
            ShapeStyle.Plain(Palette.Hot, 6).WithShadow(5, 0.4f, 2).Leaning(Styles.Lean)
        );
        word.Text("Word", Place.Fill(10, 0, 10, 0), "WEAPON.LOCKED", TextStyles.Title.InCapitals().Sized(21), align: 0.5f);
        marker.WordLocked = word.Object.Add(new FloatingWords { Rank = WordRank.Sign });

        Graphic Bar(string name, Place place) => frame.Panel(name, place, bar).Object.Get<Shape>()!;
    }

    private static void AddHitSign(InterfaceRect page)
    {
        // HitSign sits on the outer element, while the fade and the floating words sit on the
        // panel inside.
        var hit = page.Element("Hit", Place.Centre(150, 56)).Object.Add<HitSign>();
        var sign = hit.Rect.Panel("Sign", Place.Fill(), Styles.NumberTag(Palette.Hot));
        (hit.Fade, hit.SignPlace) = (sign.Object.Add<FadeGroup>(), sign.Object.Add(new FloatingWords { Rank = WordRank.Sign }));
        sign.Icon("Icon", Place.Left(44, 8), "target", shadow: 2);
        sign.Text("Word", Place.Fill(50, 0, 8, 0), "WEAPON.HIT", TextStyles.Title.InCapitals().Sized(26), align: 0.5f);
    }
}
