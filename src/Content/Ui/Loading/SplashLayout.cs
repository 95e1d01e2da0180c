/*
 * Builds the splash screen: two logos and the game's title in the same room, a clip that shows
 * them in turn, and a consent popup and a spinner that begin hidden. Build hands these parts to
 * ScreenSplash, whose methods are called by the clip's events and the popup's buttons. The clip
 * finds its targets by path, so the names of the elements here and the paths in Clip must change
 * together. AddExit stands apart and makes the clip that leads away from the page.
 */
using System.Numerics;
using Quennarvolt.Content.Ui.Popups;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Ui.Loading;

/// <summary>The makers' names one after the other, then the game's own, which stays.</summary>
internal static class SplashLayout
{
    private const float LogoSeconds = 1.6f;
    private const float Fade = 0.3f;
    /// <summary>
    /// Two logos of 1.6 seconds and 1.4 for the title make 4.6. The title has faded in at 3.5 and
    /// so stands for 1.1 seconds before the clip reports its end.
    /// </summary>
    private const float Length = LogoSeconds * 2 + 1.4f;

    private static readonly TextStyle Maker = new(Font.Named("Display"), 56) { Spacing = 0.12f };
    private static readonly TextStyle Game = new(Font.Named("Display"), 78);

    public static void Build(InterfaceRect page, ScreenSplash screen)
    {
        page.MenuBackground();
        var logos = page.Element("Logos", Place.Fill()).NeedsHeight(static () => Canvas.DesignSize.Y);
        Logo(logos, "Pardu", "PARDU", "chevron-double-up", Palette.Hot);
        Logo(logos, "Orvik", "ORVIK", "hexagon-outline", Palette.Cyan);
        BuildTitle(logos.Element("Title", Place.Fill()));
        // The player sits on the page because the clip's paths begin at the page's child "Logos".
        screen.Anim = page.Object.Add<ClipPlayer>();
        screen.Anim.Clips.Add(Clip());
        screen.Anim.PlaysWhenEnabled = true;
        screen.Gdpr = BuildConsent(page, screen).Object;
        screen.LoadingSpinner = page.Spinner("Loading", Place.BottomCentre(150, 64, 64)).Object;
        screen.LoadingSpinner.SetActive(false);
        // The ship rests until the spinner shows. This needs both the ship, which BuildTitle has
        // added, and the spinner, so it comes after them.
        logos.Object.GetInChildren<FlyingShip>()!.Loading = screen.LoadingSpinner;

        // The blueprint is found by the name of the class: whoever renames ScreenSplash has to
        // rename the blueprint, too.
        BlueprintLibrary.GetBlueprint(nameof(ScreenSplash))!.ApplyTo(screen);
        screen.AudioSourceAmbience = new SceneObject("Ambience", page).Add<AudioSource>();
        screen.AudioSourceOneShots = new SceneObject("One-shots", page).Add<AudioSource>();
    }

    /// <summary>Adds the way out: the wipe that also leads from one menu to the next.</summary>
    public static ClipPlayer AddExit(InterfaceRect window, InterfaceRect page)
    {
        var sheet = ScreenWipe.NewSheet(window);
        var exit = window.Object.Add<ClipPlayer>();
        // Sheet and page are addressed by their names below the window, so the page must be a
        // child of it. The clip moves the sheet and ends with the page switched off.
        exit.Clips.Add(
            new AnimationClip("Exit", Motion.ScreenChange).With(sheet.Name, ScreenWipe.Move, 0, 1).With(page.Name, Animated.Active, 1, 0)
        );
        return exit;
    }

    /// <summary>
    /// A logo begins invisible, as all of them fill the same room; only the clip raises its alpha.
    /// </summary>
    private static void Logo(InterfaceRect logos, string name, string text, string icon, Color color)
    {
        var logo = logos.Element(name, Place.Fill());
        logo.Object.Add<FadeGroup>().Alpha = 0;
        logo.Icon("Mark", Place.Centre(150, 150, 0, -70), icon, color);
        logo.Label("Name", Place.Centre(680, 90, 0, 50), text, Maker, align: 0.5f);
    }

    /// <summary>
    /// The ship is added inside the title, so the title's fade group brings in ship, name and line
    /// together.
    /// </summary>
    private static void BuildTitle(InterfaceRect title)
    {
        title.Object.Add<FadeGroup>().Alpha = 0;
        FlyingShip.AddTo(title);
        title.Label("Name", Place.Centre(690, 110, 0, 150), "QUENNARVOLT", Game, align: 0.5f);
        title.Panel("Line", Place.Centre(250, 7, 0, 214), Styles.HotLine);
    }

    /// <summary>
    /// Only the title has no way back to 0, which is why it stays. The events name their methods
    /// with nameof, so a renamed method is still found.
    /// </summary>
    private static AnimationClip Clip() =>
        new AnimationClip("Logos", Length)
            .With("Logos/Pardu", ObjectExtensions.SetAlpha, Passing(0))
            .With("Logos/Pardu", Animated.Scale, Nearing(0))
            .With("Logos/Orvik", ObjectExtensions.SetAlpha, Passing(LogoSeconds))
            .With("Logos/Orvik", Animated.Scale, Nearing(LogoSeconds))
            .With("Logos/Title", ObjectExtensions.SetAlpha, 0, 1, LogoSeconds * 2, LogoSeconds * 2 + Fade)
            .Event(0, nameof(ScreenSplash.OnParduLogoAppear))
            .Event(LogoSeconds, nameof(ScreenSplash.OnOrvikLogoAppear))
            .Event(Length, nameof(ScreenSplash.OnAnimComplete));

    /// <summary>
    /// Fades in, holds and fades out. From 0 the keys lie at 0, 0.3, 1.3 and 1.6 seconds, so the
    /// first logo is gone just when the second begins. LogoSeconds must stay above twice Fade to
    /// keep the keys in order.
    /// </summary>
    private static Curve Passing(float start) =>
        new(new(start, 0), new(start + Fade, 1), new(start + LogoSeconds - Fade, 1), new(start + LogoSeconds, 0));

    /// <summary>
    /// The logo grows evenly over its whole time, also while it fades, so it never stands still in
    /// sight.
    /// </summary>
    private static Curve Nearing(float start) => Curve.Linear(start, 0.92f, start + LogoSeconds, 1.04f);

    private static InterfaceRect BuildConsent(InterfaceRect page, ScreenSplash screen)
    {
        var consent = page.Element("Consent", Place.Fill()).NeedsHeight(static () => Canvas.DesignSize.Y);
        var popup = consent.FittedPopup("UI.CONSENT.TITLE", 600);
        // The popup hangs below the game's name, which stays in sight.
        popup.Pivot = new Vector2(0.5f, 1);
        // With the pivot at the upper edge this places that edge, and a longer text makes the
        // popup grow downwards, away from the name.
        popup.AnchoredPosition = new Vector2(0, -272);
        // FittedPopup brings this element along; left on, it would darken the title behind the
        // popup.
        consent.Find("Dim")!.Object.SetActive(false);
        var text = popup.Text("Text", Place.Sized(0, 0), "UI.CONSENT.BODY", KitPopups.Reading.Sized(24), align: 0.5f);
        text.TakesTouches = true;
        // The text takes touches for the sake of its links. The reader is a child of the page,
        // added after the consent, so that it lies over it.
        text.Object.Add<ConsentLinks>().ScreenWallOfTextPopup = BuildReader(page);
        var answers = popup.ButtonRow();
        screen.RefuseButton = answers.TextButton(
            "Refuse",
            Place.Sized(246, 72),
            ButtonLook.Secondary,
            "UI.CONSENT.REFUSE",
            screen.OnGDPRRefused
        );
        // Arrow keys come from the links to the answer that gives nothing away.
        screen.RefuseButton.Row = answers;
        answers.TextButton("Agree", Place.Sized(246, 72), ButtonLook.Primary, "UI.CONSENT.BUTTON", screen.OnGDPRTapped);
        // Hidden only once all is built; the screen holds it as Gdpr.
        consent.Object.SetActive(false);
        return consent;
    }

    /// <summary>A popup over the question, in which terms and privacy can be read.</summary>
    private static ScreenWallOfTextPopup BuildReader(InterfaceRect page)
    {
        var popup = page.Element("Reader", Place.Fill());
        var reader = popup.Object.Add<ScreenWallOfTextPopup>();
        WallOfTextLayout.Build(popup, reader);
        ScreenMotion.AddFade(reader);
        popup.Object.SetActive(false);
        return reader;
    }
}
