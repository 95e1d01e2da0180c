using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Races.Hud;

/// <summary>The large round button of the start. Its ring closes with the countdown; the last moment is the perfect one.</summary>
internal static class LaunchButtonLayout
{
    private const float Size = 330;

    /// <summary>
    /// Place in a wide window: where the mouse is at that moment, beside the weapon's button that comes next, and off the ships.
    /// </summary>
    private static readonly Place WidePlace = Place.BottomRight(300, 40, Size, Size);

    private const float Perfect = ChallengeBehaviour.PerfectStartSeconds / ChallengeBehaviour.CountdownSeconds;

    private static readonly AnimationClip In = new AnimationClip("In", 0.3f)
        .With("", ObjectExtensions.SetAlpha, 0, 1, end: 0.15f)
        .With("", Animated.X, 0, 0)
        .With("", Animated.Y, 0, 0)
        .With("", Animated.Scale, Motion.Land(1.6f, 0.3f));

    private static readonly AnimationClip Tick = new AnimationClip("Tick", 0.2f).With("", Animated.Scale, Motion.Jump(1.04f, 0.2f));

    private static readonly AnimationClip Pulse = new AnimationClip("Pulse", 0.4f) { IsLooping = true }.With("", Animated.Scale, Motion.Jump(1.06f, 0.4f));

    private static readonly AnimationClip Shake = new AnimationClip("Shake", 0.3f).With("", Animated.X, Shaking(8, 0.3f));

    private static readonly AnimationClip Launch = LaunchTo(-220, -80);

    /// <summary>In a wide window the button moves above the weapon's one: beside that, the rival flies.</summary>
    private static readonly AnimationClip WideLaunch = LaunchTo(325, 220);

    /// <summary>The verdict slams in, and flies up after a second.</summary>
    private static readonly AnimationClip Word = new AnimationClip("Word", 1.3f)
        .With("", ObjectExtensions.SetAlpha, new Curve(new(0, 0), new(0.08f, 1), new(1, 1), new(1.3f, 0)))
        .With("", Animated.Scale, new Curve(new(0, 1.6f), new(0.18f, 1)))
        .With("", Animated.Y, new Curve(new(0, 0), new(1, 0), new(1.3f, 40)));

    /// <summary>
    /// The button answers the press, and makes room for the weapon's button and the ships. For a moment it still tells that the player is
    /// on the way.
    /// </summary>
    private static AnimationClip LaunchTo(float x, float y) =>
        new AnimationClip("Launch", 1.75f)
            .With("", Animated.X, new Curve(new(0, 0), new(0.1f, 0), new(0.35f, x)))
            .With("", Animated.Y, new Curve(new(0, 0), new(0.1f, 0), new(0.35f, y)))
            .With("", Animated.Scale, new Curve(new(0, 1), new(0.06f, 0.92f), new(0.12f, 1.04f), new(0.35f, 0.7f)))
            .With("", ObjectExtensions.SetAlpha, new Curve(new(0, 1), new(1.5f, 1), new(1.75f, 0)));

    private static Curve Shaking(float width, float seconds) =>
        new(
            new(0, 0),
            new(seconds * 0.15f, -width),
            new(seconds * 0.35f, width),
            new(seconds * 0.55f, -width * 0.6f),
            new(seconds * 0.75f, width * 0.4f),
            new(seconds, 0)
        );

    public static void AddLaunchButton(this InterfaceRect page)
    {
        var room = page.Element("Start", Place.Fill());
        var start = room.Object.Add<PerfectStartButton>();
        var button = room.Element("Place", Place.BottomCentre(64, Size, Size)).WhenWide(WidePlace).TouchArea("Launch", Place.Fill()).Rect;
        start.BtnLaunch = button.Object.Add<ThumbButton>();
        start.Fade = button.Object.Add<FadeGroup>();
        start.Movement = button.Object.Add<ClipPlayer>();
        start.Movement.Clips = [In, Tick, Shake, Pulse, Launch];
        room.WhenWide(isWide => start.Movement.Clips = [In, Tick, Shake, Pulse, isWide ? WideLaunch : Launch]);
        start.Face = button.Element<DrawnElement>("Look", Place.Fill());
        start.Face.Draw = face => DrawFace(face, start);
        start.Countdown = button.Arc("Countdown", 10, 0, 0, 14, Color.White.WithAlpha(0.85f));
        var aim = button.Element("Aim", Place.Fill());
        aim.Arc("Perfect", 3, 1 - Perfect, 1, 28, Pal.Coin);
        start.Marker = aim.Marker(0);
        start.Aim = aim.Object;
        start.Key = button.SpaceKey(Place.BottomCentre(-14, 150, 42));
        AddVerdict(room, start);
    }

    private static void DrawFace(InterfaceRect room, PerfectStartButton start)
    {
        var look = start.Current switch
        {
            PerfectStartButton.State.Waiting => RoundButtonLook.Waiting,
            PerfectStartButton.State.Launched => RoundButtonLook.Active,
            _ => RoundButtonLook.Ready,
        };
        bool isLaunched = look == RoundButtonLook.Active;
        if (look != RoundButtonLook.Waiting)
            room.Halo(44, (isLaunched ? Pal.Good : Pal.Hot).WithAlpha(0.7f));
        room.Arc("Ground", 0, 0, 1, 34, Pal.Ink.WithAlpha(0.78f));
        var face = room.RoundFace(43, look);
        face.Icon("Icon", Place.TopCentre(24, 84, 84), "chevron-double-up", Color.White.WithAlpha(look == RoundButtonLook.Waiting ? 0.5f : 1), shadow: 3);
        var word = TextStyles.Title.Sized(isLaunched ? 36 : 50).Shadowed(4);
        var label = face.Text("Word", Place.Centre(200, 60, 0, 18), isLaunched ? "TEXT_LAUNCHED" : "BTN_LAUNCH", word, align: 0.5f);
        if (!isLaunched && start.Current != PerfectStartButton.State.Waiting)
            label.Object.Add<UrgentWord>();
        face.Label("Ship", Place.Centre(180, 26, 0, 64), PerfectStartButton.ShipName, TextStyles.Label.InCapitals().Sized(21).Shadowed(3), align: 0.5f).Color =
            Color.White.WithAlpha(0.85f);
    }

    /// <summary>
    /// Adds the verdict on the start, where the lamps and the signal to start can be seen: in an upright window above them.
    /// </summary>
    private static void AddVerdict(InterfaceRect page, PerfectStartButton start)
    {
        start.Verdict = page.Element("Verdict", Place.TopCentre(250, 690, 90)).WhenWide(Place.TopCentre(400, 690, 90)).Element<DrawnElement>("Moving", Place.Fill());
        start.Verdict.Draw = place => DrawVerdict(place, start.Moment);
        start.VerdictMovement = start.Verdict.Object.Add<ClipPlayer>();
        start.VerdictMovement.Clips = [Word];
    }

    private static void DrawVerdict(InterfaceRect place, PerfectStartButton.State moment)
    {
        if (moment != PerfectStartButton.State.Perfect)
        {
            string key = moment == PerfectStartButton.State.TooEarly ? "UI.RACE.TOO_EARLY" : "UI.RACE.TOO_LATE";
            place.Text("Word", Place.Fill(), key, TextStyles.Title.Sized(56).Shadowed(6), align: 0.5f);
            return;
        }
        place.Light(Place.Centre(620, 130), Pal.Amber.WithAlpha(0.65f), 60);
        var style = new TextStyle(Font.Named("Display"), 74)
        {
            Paint = new GlyphPaint(Color.White, Shadow: 6, Outline: 4, EdgeColor: Color.Hex(0x7A3A00), BottomColor: Pal.Coin),
        };
        place.Text("Word", Place.Fill(), "UI.RACE.PERFECT_START", style, align: 0.5f);
    }
}
