using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Tables;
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
    private const float BarWidth = 560;

    private static readonly ShapeStyle Track = ShapeStyle
        .Gradient(Pal.Ink.WithAlpha(0.78f), Pal.Ink2.WithAlpha(0.78f), 7, 1.5f, Color.White.WithAlpha(0.25f))
        .Leaning(Styles.Lean);

    private static readonly ShapeStyle Finish = ShapeStyle.Gradient(Pal.Paper, Pal.Paper2, 9).WithShadow(8, 0.4f, 3).Leaning(Styles.Lean);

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
        AddProgressBar(display.Element("Top", Place.Fill()).Element("Way", Place.TopCentre(0, 720, 70)));
        screen.RacerInfoPlayer = AddRacer(display.Element("Left", Place.Fill()), isPlayer: true);
        screen.RacerInfoOpponent = AddRacer(display.Element("Right", Place.Fill()), isPlayer: false);
        // Keeps speakers off the player's ship. In an upright window they have no other room.
        display.Element("Ship", Place.BottomCentre(0, 0, 0)).WhenWide(Place.BottomCentre(0, 420, 460)).KeepsViewFree();
        AddTargetMarker(display);
        AddHitSign(display);
        var moves = display.Object.Add<StateAnimator>();
        moves.Machine = Movement;
        var entrance = display.Object.Add<ScreenAnimator>();
        (entrance.IsAutoTweenIn, entrance.IsAutoTweenOut) = (true, true);
        EndsMove(ScreenAnimator.Away, ScreenAnimatorStateBehaviour.TweenKind.TweenIn);
        EndsMove(ScreenAnimator.There, ScreenAnimatorStateBehaviour.TweenKind.TweenOut);
        screen.MusicWidget = page.MusicWidget(284);
        page.AddWeaponControl<RaceWeaponControl>(Place.BottomRight(24, 32, 232, 232), rise: 232);
        page.AddLaunchButton();
        screen.LaunchExample = page.AddLaunchExample();
        screen.ChallengeResultPanel = page.AddRoundResult(screen);
        screen.ImgBlackout = page.Decoration("Black", Place.Fill(-Kit.Beyond), ShapeStyle.Plain(Color.Black)).Object;
        screen.ImgBlackout.SetActive(false);

        void EndsMove(string left, ScreenAnimatorStateBehaviour.TweenKind move)
        {
            var end = display.Object.Add<ScreenAnimatorStateBehaviour>();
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
        var ground = page.Panel("Progress", Place.At(20, 18, BarWidth + 66, 44), Track);
        var bar = ground.Object.Add<RaceProgressBar>();
        bar.FullWidth = BarWidth;
        (bar.BarOpponent, bar.ImgShipOpponent) = Lane("Opponent", 6, isPlayer: false);
        (bar.BarPlayer, bar.ImgShipPlayer) = Lane("Player", 24, isPlayer: true);
        bar.FinishMarker = page.Panel("Finish", Place.TopRight(20, 12, 62, 56), Finish).Panel("Colour", Place.Fill(5), Finish.Leaning(Styles.Lean)).Object.Get<Shape>()!;
        bar.FinishMarker.Rect.Icon("Flag", Place.Fill(6), "flag-checkered", Pal.Ink);

        (Graphic Bar, Graphic Ship) Lane(string name, float y, bool isPlayer)
        {
            var style = ShapeStyle
                .Gradient(KitRaces.LightOf(isPlayer), KitRaces.ColorOf(isPlayer), 4)
                .WithGlow(KitRaces.ColorOf(isPlayer).WithAlpha(0.6f), 8)
                .Leaning(Styles.Lean);
            var way = ground.Panel(name, Place.At(8, y, BarWidth, 14), style);
            way.Pivot = new(0, 0.5f);
            var mark = ground.Panel(
                $"{name} ship",
                Place.At(8, y - 9, 42, 32),
                ShapeStyle.Gradient(KitRaces.LightOf(isPlayer), KitRaces.ColorOf(isPlayer), 8, 2.5f, Color.White).WithShadow(6, 0.4f, 2).Leaning(Styles.Lean)
            );
            mark.Icon("Icon", Place.Centre(26, 26), "chevron-double-right", shadow: 1);
            return (way.Object.Get<Shape>()!, mark.Object.Get<Shape>()!);
        }
    }

    private static void AddTargetMarker(InterfaceRect page)
    {
        const float Arm = 24;
        const float Thickness = 6;
        var frame = page.Element("Target", Place.Centre(100, 100));
        var marker = frame.Object.Add<TargetMarker>();
        marker.Fade = frame.Object.Add<FadeGroup>();
        (marker.AimingColor, marker.LockedColor) = (Color.White, Pal.Hot);
        var bar = ShapeStyle.Plain(Color.White).WithShadow(4, 0.5f, 0);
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
        var word = frame.Panel("Locked", Place.TopCentre(-38, 136, 30), ShapeStyle.Plain(Pal.Hot, 6).WithShadow(5, 0.4f, 2).Leaning(Styles.Lean));
        word.Text("Word", Place.Fill(10, 0, 10, 0), "WEAPON.LOCKED", TextStyles.Title.InCapitals().Sized(21), align: 0.5f);
        marker.WordLocked = word.Object;

        Graphic Bar(string name, Place place) => frame.Panel(name, place, bar).Object.Get<Shape>()!;
    }

    private static void AddHitSign(InterfaceRect page)
    {
        var sign = page.Panel("Hit", Place.Centre(150, 56), Styles.LevelBadge(Pal.Hot));
        sign.Object.Add<HitSign>().Fade = sign.Object.Add<FadeGroup>();
        sign.Icon("Icon", Place.Left(44, 8), "target", shadow: 2);
        sign.Text("Word", Place.Fill(50, 0, 8, 0), "WEAPON.HIT", TextStyles.Title.InCapitals().Sized(26), align: 0.5f);
    }

    /// <summary>Adds a racer with everything that counts: face, name, points and weapon, and below them the ship with its values.</summary>
    private static HudRacerInfo AddRacer(InterfaceRect page, bool isPlayer)
    {
        var panel = page.Panel(isPlayer ? "Player racer" : "Opponent racer", Place.At(16, 84, 332, 84).On(isPlayer), Styles.Glass)
            .WhenWide(Place.At(24, 28, 332, 84).On(isPlayer));
        float align = isPlayer ? 0 : 1;
        var racer = panel.Object.Add<HudRacerInfo>();
        racer.IsPlayer = isPlayer;
        racer.ImgRacerAvatar = panel.Portrait(Place.At(8, -6, 84, 96).On(isPlayer), null, isPlayer);
        racer.TxtRacerName = panel.Label("Name", Place.At(106, 10, 142, 30).On(isPlayer), "", TextStyles.Title.Sized(27), align);
        racer.TxtScore = panel.Label("Points", Place.At(106, 42, 150, 34).On(isPlayer), "", TextStyles.Number.Sized(32), align);
        racer.TxtScore.Color = KitRaces.LightOf(isPlayer);
        var weaponPlace = Place.At(258, 9, 64, 66).On(isPlayer);
        var unarmed = panel.NoWeapon(weaponPlace).Object;
        racer.Weapon = panel.WeaponToken("Weapon", weaponPlace, WeaponType.NONE, 1);
        racer.Weapon.WeaponChanged += weapon =>
        {
            weapon.Object.SetActive(weapon.IsWeaponValid);
            unarmed.SetActive(!weapon.IsWeaponValid);
        };
        // The panel leans, and so the strip below it lies a little further to the left, on both sides.
        racer.Ship = panel.Element<DrawnElement>("Ship", Place.Top(64, 90, -2, 2));
        racer.Ship.Draw = room => DrawShip(room, racer);
        racer.Shield = AddShield(panel, isPlayer);
        return racer;
    }

    private static ShieldBar AddShield(InterfaceRect panel, bool isPlayer)
    {
        const float Width = 290;
        const float Height = 12;
        var room = panel.Element("Shield", Place.At(0, 160, 332, 26).On(isPlayer));
        var shield = room.Object.Add<ShieldBar>();
        shield.Fade = room.Object.Add<FadeGroup>();
        (shield.UsualColor, shield.LowColor) = (Pal.Cyan, Pal.HotTop);
        room.Panel("Ground", Place.At(30, 4, Width + 6, Height + 6).On(isPlayer), Track);
        room.Icon("Icon", Place.At(0, 0, 26, 26).On(isPlayer), KitShips.IconOf(ShipStat.SHIELDS), Pal.Cyan, shadow: 3);
        var bar = room.Panel("Bar", Place.At(33, 7, Width, Height).On(isPlayer), ShapeStyle.Plain(Color.White, 5).Leaning(Styles.Lean));
        bar.Pivot = new(isPlayer ? 0 : 1, 0.5f);
        shield.Bar = bar.Object.Get<Shape>()!;
        return shield;
    }

    /// <summary>Draws the ship with its class, name and values on a low strip, which leaves the view to the race.</summary>
    private static void DrawShip(InterfaceRect room, HudRacerInfo racer)
    {
        const float Step = 64;
        var (ship, level, boost) = (GameData.Instance.GetShipData(racer.Racer.Ship)!, racer.Racer.ShipLevel, racer.Racer.StatBoost);
        bool isPlayer = racer.IsPlayer;
        room.Decoration("Ground", Place.Fill(), Styles.Glass);
        room.RacersShip("Picture", Place.At(4, -5, 74, 74).On(isPlayer), ship.ItemId, isPlayer, isLarge: false);
        room.ClassTag(Place.At(80, 5, 38, 22).On(isPlayer), ship, level);
        room.Label("Name", Place.At(126, 5, 200, 22).On(isPlayer), ship.TeamAndModel, TextStyles.Label.InCapitals().Sized(17), align: isPlayer ? 0 : 1);
        for (var stat = ShipStat.SPEED; stat < ShipStat.NUM_STATS; stat++)
        {
            bool counts = stat == ControllerRace.Current!.Challenge.Stat;
            var value = room.Element($"{stat}", Place.At((isPlayer ? 74 : 6) + (int)stat * Step, 29, Step - 2, 30));
            if (counts)
                value.Panel("Counts", Place.Fill(), KitRaces.CountingStat);
            value.Icon("Icon", Place.At(4, 6, 18, 18), KitShips.IconOf(stat), counts ? Pal.Hot : Pal.Cyan);
            var color =
                counts ? Pal.Ink
                : boost > 1 ? KitRaces.Boosted
                : Color.White;
            value.Label("Value", Place.Fill(boost > 1 ? 21 : 24, 0, 0, 0), $"{ship.GetStat(stat, level) * boost:0}", TextStyles.Label.Sized(18)).Color = color;
            if (boost > 1)
                value.Icon("Boost", Place.At(50, 9, 13, 13), "arrow-up-bold", color);
        }
    }
}
