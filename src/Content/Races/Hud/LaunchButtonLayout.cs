using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Guide;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Races.Hud;

/// <summary>The large round button of the start. Its ring closes with the countdown; the last moment is the perfect one.</summary>
internal static class LaunchButtonLayout
{
    private const float Size = 330;
    private const float HintWidth = 440;

    /// <summary>
    /// Place in a wide window: where the mouse is at that moment, beside the weapon's button that comes next, and off the ships.
    /// </summary>
    private static readonly Place WidePlace = Place.BottomRight(300, 40, Size, Size);

    /// <summary>Place in an upright window: in a corner, because the player's ship stands in the middle. The weapon's button comes in the other.</summary>
    private static readonly Place UprightPlace = Place.BottomLeft(-14, 0, Size, Size);
    private const float UprightScale = 0.8f;

    private const float Perfect = Round.PerfectStartSeconds / Round.CountdownSeconds;

    /// <summary>Seconds for which the marker of the example runs, and after which it begins anew.</summary>
    private const float ExampleRun = 1.6f;
    private const float ExampleSeconds = 3;

    private static readonly AnimationClip In = new AnimationClip("In", 0.3f)
        .With("", ObjectExtensions.SetAlpha, 0, 1, end: 0.15f)
        .With("", Animated.X, 0, 0)
        .With("", Animated.Y, 0, 0)
        .With("", Animated.Scale, Motion.Land(1.6f, 0.3f));

    private static readonly AnimationClip Tick = new AnimationClip("Tick", 0.2f).With("", Animated.Scale, Motion.Jump(1.04f, 0.2f));

    private static readonly AnimationClip Pulse = new AnimationClip("Pulse", 0.4f) { IsLooping = true }.With(
        "",
        Animated.Scale,
        Motion.Jump(1.06f, 0.4f)
    );

    private static readonly AnimationClip Shake = new AnimationClip("Shake", 0.3f).With("", Animated.X, Shaking(8, 0.3f));

    private static readonly AnimationClip Launch = LaunchTo(-14, -14);

    /// <summary>In a wide window the button moves above the weapon's one: beside that, the rival flies.</summary>
    private static readonly AnimationClip WideLaunch = LaunchTo(325, 220);

    /// <summary>The verdict flies up after a second.</summary>
    private static readonly AnimationClip Verdict = new AnimationClip("Verdict", 1.3f)
        .With("", ObjectExtensions.SetAlpha, new Curve(new(0, 0), new(0.08f, 1), new(1, 1), new(1.3f, 0)))
        .With("", Animated.Y, new Curve(new(0, 0), new(1, 0), new(1.3f, 40)));

    /// <summary>Its first words slam in. The advice below them is as wide as an upright window already.</summary>
    private static readonly AnimationClip Slam = new AnimationClip("Slam", 0.18f).With(
        "",
        Animated.Scale,
        new Curve(new(0, 1.6f), new(0.18f, 1))
    );

    /// <summary>The marker runs into the gold as fast as in a race. There a hand taps, and everything stands still for a moment.</summary>
    private static readonly AnimationClip Example = new AnimationClip("Example", ExampleSeconds) { IsLooping = true }
        .With("Aim/Hand", Animated.TurnZ, Curve.Linear(0, TurnBefore(ExampleRun), ExampleRun, TurnBefore(0)))
        .With("Waiting", Animated.Active, Step(1, 0, ExampleRun))
        .With("Launched", Animated.Active, Step(0, 1, ExampleRun))
        .With("Finger", Animated.Scale, new Curve(new(ExampleRun - 0.35f, 1.25f), new(ExampleRun, 1)))
        .With($"Finger/{HandPictures.Raised}", Animated.Active, Step(1, 0, ExampleRun))
        .With($"Finger/{HandPictures.Pressed}", Animated.Active, Step(0, 1, ExampleRun));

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

    /// <summary>The marker's turn so many seconds before the middle of the gold.</summary>
    private static float TurnBefore(float seconds) => (seconds / Round.CountdownSeconds + Perfect / 2) * 360;

    /// <summary>A value that changes at once.</summary>
    private static Curve Step(float before, float after, float time) => new(new(time - 0.001f, before), new(time, after));

    public static void AddLaunchButton(this InterfaceRect page)
    {
        var room = page.Element("Start", Place.Fill());
        var start = room.Object.Add<PerfectStartButton>();
        var button = ButtonPlace(room, "Place").TouchArea("Launch", Place.Fill()).Rect;
        start.LaunchButton = button.Object.Add<ThumbButton>();
        start.Fade = button.Object.Add<FadeGroup>();
        start.Movement = button.Object.Add<ClipPlayer>();
        start.Movement.Clips = [In, Tick, Shake, Pulse, Launch];
        room.WhenWide(isWide => start.Movement.Clips = [In, Tick, Shake, Pulse, isWide ? WideLaunch : Launch]);
        start.Face = button.Element<DrawnElement>("Look", Place.Fill());
        start.Face.Draw = face => DrawFace(face, start.Current);
        start.Countdown = button.Arc("Countdown", 10, 0, 0, 14, Color.White.WithAlpha(0.85f));
        (start.Aim, start.Marker) = AddAim(button);
        start.Hint = button
            .Element("Hint place", Place.TopCentre(-54, HintWidth, 48, 62))
            .WhenWide(Place.TopCentre(-62, HintWidth, 48))
            .Element<DrawnElement>("Hint", Place.Fill());
        start.Hint.Draw = hint => DrawHint(hint, start.HintKey);
        start.Key = button.SpaceKey(Place.BottomCentre(-14, 150, 42));
        AddVerdict(room, start);
    }

    /// <summary>Adds a picture of the button at its place, which shows again and again how a perfect start is made.</summary>
    public static DrawnElement AddLaunchExample(this InterfaceRect page)
    {
        var example = ButtonPlace(page, "Launch example").StaysInSight().Object.Add<DrawnElement>();
        example.Draw = DrawExample;
        example.Object.SetActive(false);
        return example;
    }

    private static void DrawExample(InterfaceRect room)
    {
        DrawFace(room.Element("Waiting", Place.Fill()), PerfectStartButton.State.Waiting);
        DrawFace(room.Element("Launched", Place.Fill()), PerfectStartButton.State.Launched);
        AddAim(room);
        var finger = room.Element("Finger", Place.Centre(285, 285, 0, 90));
        finger.Finger(HandPictures.Raised);
        finger.Finger(HandPictures.Pressed);
        var movement = room.Object.Add<ClipPlayer>();
        (movement.Clips, movement.PlaysWhenEnabled) = ([Example], true);
    }

    private static InterfaceRect ButtonPlace(InterfaceRect page, string name)
    {
        var place = page.Element(name, UprightPlace).WhenWide(WidePlace);
        place.LocalScale = new(UprightScale);
        return place.WhenWide(isWide => place.LocalScale = new(isWide ? 1 : UprightScale));
    }

    /// <summary>Adds the perfect moment to the ring.</summary>
    /// <returns>All of it, and in it the marker that runs towards that moment.</returns>
    private static (SceneObject Aim, InterfaceRect Marker) AddAim(InterfaceRect button)
    {
        var aim = button.Element("Aim", Place.Fill());
        aim.Arc("Perfect", 3, 1 - Perfect, 1, 28, Palette.Coin);
        return (aim.Object, aim.Marker(0).Hand);
    }

    private static void DrawFace(InterfaceRect room, PerfectStartButton.State state)
    {
        var look = state switch
        {
            PerfectStartButton.State.Perfect => RoundButtonLook.Now,
            PerfectStartButton.State.Launched => RoundButtonLook.Active,
            PerfectStartButton.State.TooLate => RoundButtonLook.Ready,
            PerfectStartButton.State.TooEarly => RoundButtonLook.Soon,
            _ => RoundButtonLook.Waiting,
        };
        bool isLaunched = look == RoundButtonLook.Active;
        bool canLaunch = look != RoundButtonLook.Waiting;
        var light = look switch
        {
            RoundButtonLook.Ready => Palette.Hot,
            RoundButtonLook.Active => Palette.Player,
            _ => Palette.Coin,
        };
        if (canLaunch)
            room.Halo(44, light.WithAlpha(look == RoundButtonLook.Soon ? 0.35f : 0.7f));
        room.Arc("Ground", 0, 0, 1, 34, Palette.Ink.WithAlpha(0.78f));
        var face = room.RoundFace(43, look);
        face.Icon("Icon", Place.TopCentre(24, 84, 84), "chevron-double-up", Color.White.WithAlpha(canLaunch ? 1 : 0.5f), shadow: 3);
        var word = TextStyles.Title.Sized(isLaunched ? 36 : 50).Shadowed(4);
        var label = face.Text("Word", Place.Centre(200, 60, 0, 18), isLaunched ? "TEXT_LAUNCHED" : "BTN_LAUNCH", word, align: 0.5f);
        if (!isLaunched && canLaunch)
            label.Object.Add<UrgentWord>();
        face.Label(
            "Ship",
            Place.Centre(180, 26, 0, 64),
            PerfectStartButton.ShipName,
            TextStyles.Label.InCapitals().Sized(21).Shadowed(3),
            align: 0.5f
        ).Color = Color.White.WithAlpha(0.85f);
    }

    private static void DrawHint(InterfaceRect place, string? key)
    {
        if (key is null)
            return;
        var sign = place.Decoration("Sign", Place.Fill(), Styles.Glass);
        sign.Text("Words", Place.Fill(14, 0, 14, 0), key, TextStyles.Title.Sized(24).Shadowed(3), align: 0.5f).Color = Palette.Coin;
    }

    /// <summary>Adds the verdict on the start above the lamps, so that these and the signal can be seen.</summary>
    private static void AddVerdict(InterfaceRect page, PerfectStartButton start)
    {
        start.Verdict = page.Element("Verdict", Place.TopCentre(250, 690, 90))
            .WhenWide(Place.TopCentre(150, 690, 90))
            .Element<DrawnElement>("Moving", Place.Fill());
        start.Verdict.Draw = place => DrawVerdict(place, start);
        start.VerdictMovement = start.Verdict.Object.Add<ClipPlayer>();
        start.VerdictMovement.Clips = [Verdict];
    }

    /// <summary>A start that was nearly perfect is a good one, as good as the rival's. Below stands what would make it perfect.</summary>
    private static void DrawVerdict(InterfaceRect place, PerfectStartButton start)
    {
        if (start.Moment != PerfectStartButton.State.Perfect)
        {
            var (word, advice) = start.Moment switch
            {
                PerfectStartButton.State.Waiting => ("UI.RACE.NOT_YET", "UI.RACE.WAIT_FOR_GOLD"),
                PerfectStartButton.State.TooEarly => ("UI.RACE.GOOD_START", "UI.RACE.BIT_LATER"),
                _ when PerfectStartButton.IsGoodStart => ("UI.RACE.GOOD_START", "UI.RACE.BIT_EARLIER"),
                _ => ("UI.RACE.TOO_LATE", start.HasLeftAlone ? "UI.RACE.LEFT_ALONE" : "UI.RACE.LATE_BY"),
            };
            place.Shade(Place.Centre(600, 150, 0, 26), 80);
            place.Text("Word", Place.Fill(), word, TextStyles.Title.Sized(56).Shadowed(6), align: 0.5f).Object.PlaysWhenShown(Slam);
            string told = KitTexts.Filled(advice, $"{PerfectStartButton.SecondsLate:0.00}");
            place.Label("Advice", Place.Bottom(40, -36), told, TextStyles.Label.Sized(30).Shadowed(4), align: 0.5f).Color = Palette.Coin;
            return;
        }
        place.Light(Place.Centre(620, 130), Palette.Amber.WithAlpha(0.65f), 60);
        var style = new TextStyle(Font.Named("Display"), 74)
        {
            Paint = new GlyphPaint(Color.White, Shadow: 6, Outline: 4, EdgeColor: Color.Hex(0x7A3A00), BottomColor: Palette.Coin),
        };
        place.Text("Word", Place.Fill(), "UI.RACE.PERFECT_START", style, align: 0.5f).Object.PlaysWhenShown(Slam);
    }
}
