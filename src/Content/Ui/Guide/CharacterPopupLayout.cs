/*
 * Builds the speaker popup: a clear ground that takes taps, one default panel and three custom
 * ones for particular characters. Speaker assembles a panel from a masked view with two pictures,
 * a balloon with text, name tag and hint, and a player with three clips. The clips find their
 * elements by path and raise the events on which the panel changes text and speaker, so element
 * names, key times and event times have to change together. TagOf prepares the name tag styles.
 */
using System.Numerics;
using Quennarvolt.Content.Art.People;
using Quennarvolt.Content.Tutorials.Comics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Ui.Guide;

/// <summary>Somebody, drawn in ink, looks over an edge of the screen, with a balloon beside them.</summary>
internal static class CharacterPopupLayout
{
    /// <summary>
    /// The clip for the next speaker has fixed key times, the latest picture key at 0.28, and only
    /// the text and the balloon run to this end. A shorter value has to stay above those keys.
    /// </summary>
    private const float NextSeconds = 0.35f;
    private const float OutSeconds = Motion.PopupOut;
    /// <summary>
    /// The person rises past the resting place by 12 units at 0.7 of this time, about 0.154
    /// seconds, and settles at 0.22. The fade is done at half of it, 0.11.
    /// </summary>
    private const float RiseSeconds = 0.22f;
    private const float BalloonDelay = 0.1f;

    /// <summary>Greatest brightness of a name tag, on which the name is white.</summary>
    private const float BrightestTag = 0.75f;

    private static readonly Vector2 Usual = new(330, 360);
    private static readonly Vector2 Large = new(460, 560);
    /// <summary>
    /// Four fifths of the usual size in both directions: 0.8 × 330 = 264 and 0.8 × 360 = 288.
    /// </summary>
    private static readonly Vector2 Small = new(264, 288);

    private const float Round = 256;
    /// <summary>
    /// Half the side as the corner radius, 128 of 256, turns the square into a circle.
    /// </summary>
    private static readonly ShapeStyle Disc = ShapeStyle
        .Gradient(Palette.Cyan.Lighter(0.4f), Color.Hex(0x0E7C8C), Round / 2, 8, Color.White)
        .WithShadow(12, 0.4f, 4);

    public static void Build(InterfaceRect page, ScreenCharacterPopup screen)
    {
        page.StaysOverTrack();
        // Enum.GetValues returns the values in ascending order, and both arrays keep it. A value
        // can serve directly as an index only as long as its enum counts up from 0 without gaps.
        screen.CharacterPictures = Array.ConvertAll(Enum.GetValues<ComicCharacter>(), SpeakerPictures.Of);
        screen.NameBackgrounds = Array.ConvertAll(Enum.GetValues<ComicCharacterBackground>(), TagOf);
        // The negative inset stretches the ground past the edges of the page, so taps near the rim
        // count too. It is clear, yet it carries the shape that the screen gets as GroundPicture.
        var ground = page.Panel("Ground", Place.Fill(-Kit.Beyond), ShapeStyle.Plain(Color.Clear));
        ground.LeadsOn(screen.OnTapButton);
        screen.GroundPicture = ground.Object.Get<Shape>()!;
        screen.DefaultPanel = Speaker(page, "Speaker", Place.At(-22, 0, Usual.X, Usual.Y), Place.At(284, 30, 422, 190), new(-262, 40));
        var large = Speaker(page, "Large speaker", Place.At(-40, 0, Large.X, Large.Y), Place.At(356, 254, 352, 226), new(-214, -96));
        var small = Speaker(page, "Small speaker", Place.At(20, 0, Small.X, Small.Y), Place.At(270, 20, 420, 180), new(-250, 40));
        var round = Speaker(
            page,
            "Round speaker",
            Place.At(24, 0, Round, Round),
            Place.At(296, 20, 410, 180),
            new(-236, 30),
            isRound: true
        );
        large.PrefersRight = small.PrefersRight = true;
        // Ties each special panel to the characters it is drawn for; the round one serves two. The
        // default panel is kept apart in its own field.
        screen.CustomPanels =
        [
            new(large, ComicCharacter.YSOLT_LARGE_JUMPING),
            new(small, ComicCharacter.YSOLT_SMALL_NEUTRAL),
            new(round, ComicCharacter.YSOLT_ROUND_WELCOME, ComicCharacter.YSOLT_ROUND_NEUTRAL),
        ];
    }

    /// <param name="person">Place of the person, from the upper edge of the stage, whose lower edge cuts the person off.</param>
    /// <param name="mouth">Way from the balloon's middle to the person's mouth, y down.</param>
    private static UICharacterPanel Speaker(InterfaceRect page, string name, Place person, Place words, Vector2 mouth, bool isRound = false)
    {
        // Recovers the height that was given to Place.At, 360 for the usual speaker. The stage
        // takes it, and so do the clips, which move the person by exactly this much to hide them
        // below the edge.
        float height = person.OffsetMax.Y - person.OffsetMin.Y;
        var stage = page.Element(name, Place.Centre(720, height));
        // Puts the pivot in the middle of the lower edge, the edge that cuts the person off.
        stage.Pivot = new Vector2(0.5f, 0);
        var panel = stage.Object.Add<UICharacterPanel>();
        // The names "Person", "View", "Speaker" and "Next speaker", and "Balloon" and "Text"
        // below, form the paths in the clips. Renaming or nesting an element means changing those
        // paths as well.
        var place = panel.Person = stage.Element("Person", person);
        if (isRound)
            place.Decoration("Disc", Place.Fill(), Disc);
        // The mask hides the speaker while they are below the edge. On a disc its insets leave 256
        // - 68 = 188 by 256 - 50 = 206 units, so the rim stays visible around the picture.
        var view = place.Element<Mask>("View", isRound ? Place.Fill(34, 4, 34, 46) : Place.Fill()).Rect;
        panel.CharacterPicture = view.Image("Speaker", Place.Fill());
        panel.Character2Picture = view.Image("Next speaker", Place.Fill());

        var balloon = panel.Balloon = stage.Balloon("Balloon", words, mouth);
        // Relies on Balloon making a child called "Shape".
        panel.BalloonShape = (InterfaceRect)balloon.Find("Shape")!;
        panel.SpeechBubbleText = balloon.Label(
            "Text",
            Place.Fill(38, 30, 38, 44),
            "",
            TextStyles.Body with
            {
                Size = 26,
                LineHeight = 1.15f,
                MinSize = 17,
                Paint = new(Palette.Ink),
            },
            align: 0.5f
        );
        // Starts 20 above the balloon and is 40 high, so it sits half across the upper edge.
        var tag = balloon.Decoration("Name", Place.At(30, -20, 150, 40), Styles.Ribbon);
        panel.TagName = tag.Object.Get<Shape>()!;
        panel.NameText = tag.Label("Text", Place.Fill(8, 0, 8, 0), "", TextStyles.PopupTitle.Sized(23).InCapitals(), align: 0.5f);
        var hint = balloon.CentredRow("Hint", Place.Bottom(24, 20, 40, 40), spacing: 8);
        var tap = hint.ContinueHint("Tap", Place.Sized(10, 24), TextStyles.Caption.Sized(17));
        tap.Color = Palette.Hot;
        panel.TapText = tap.Object;
        var next = hint.Icon("Next", Place.Sized(24, 24), "chevron-double-right");
        next.Look = new GlyphPaint(Palette.Hot);
        panel.TapSign = next.Object;

        panel.Animation = stage.Object.Add<ClipPlayer>();
        // In the middle clip the text changes at 0.1 seconds, while its alpha rests at 0 until
        // 0.14. The characters switch at 0.18, when the first picture is invisible from 0.16 to
        // 0.2 and the second covers it at full alpha until 0.24. Moving an event out of its window
        // would make the change visible as a jump.
        panel.Animation.Clips = [In(height), Next(), Out(height)];
        return panel;
    }

    /// <summary>The person comes up from behind the edge, a little too far at first. A disc around them only fades.</summary>
    private static AnimationClip In(float height) =>
        new AnimationClip(UICharacterPanel.ClipIn, ScreenCharacterPopup.SecondsToNotice)
            .With("Person", ObjectExtensions.SetAlpha, Curve.EaseIn(0, 1, RiseSeconds / 2))
            .With("Person/View/Speaker", Animated.Y, new Curve(new(0, -height), new(RiseSeconds * 0.7f, 12), new(RiseSeconds, 0)))
            .With("Person/View/Next speaker", ObjectExtensions.SetAlpha, 0, 0)
            // They may have been changing when the last speech was tapped away.
            .With("Person/View/Speaker", ObjectExtensions.SetAlpha, 1, 1)
            .With("Balloon/Text", ObjectExtensions.SetAlpha, 1, 1)
            .With("Balloon", Animated.Scale, Motion.Land(0, 0.22f, BalloonDelay))
            .Event(ScreenCharacterPopup.SecondsToNotice, UICharacterPanel.EventShowTap);

    /// <summary>The next speaker fades in over the last one, who is gone when they change places.</summary>
    private static AnimationClip Next() =>
        new AnimationClip(UICharacterPanel.ClipNext, NextSeconds)
            .With("Person/View/Speaker", ObjectExtensions.SetAlpha, new Curve(new(0.08f, 1), new(0.16f, 0), new(0.2f, 0), new(0.24f, 1)))
            .With("Person/View/Next speaker", ObjectExtensions.SetAlpha, new Curve(new(0, 0), new(0.08f, 1), new(0.24f, 1), new(0.28f, 0)))
            .With("Balloon/Text", ObjectExtensions.SetAlpha, new Curve(new(0, 1), new(0.1f, 0), new(0.14f, 0), new(NextSeconds, 1)))
            .With("Balloon", Animated.Scale, Motion.Jump(1.05f, NextSeconds))
            .Event(0.1f, UICharacterPanel.EventSetNextText)
            .Event(0.18f, UICharacterPanel.EventSwitchCharacter)
            .Event(NextSeconds, UICharacterPanel.EventShowTap);

    /// <summary>The person ducks behind the edge again.</summary>
    private static AnimationClip Out(float height) =>
        new AnimationClip(UICharacterPanel.ClipOut, OutSeconds)
            .With("Person", ObjectExtensions.SetAlpha, Curve.EaseIn(1, 0, OutSeconds))
            .With("Person/View/Speaker", Animated.Y, Curve.EaseIn(0, -height, OutSeconds))
            .With("Person/View/Next speaker", ObjectExtensions.SetAlpha, 0, 0)
            .With("Balloon", Animated.Scale, Curve.EaseIn(1, 0, OutSeconds))
            .Event(OutSeconds, UICharacterPanel.EventGone);

    public static void ShowExample()
    {
        // Takes the last entry of the table; an empty table makes this throw.
        var popup = GameData.Instance.CharacterPopupData.CharacterPopups[^1];
        ScreenCharacterPopup.ShowCharacter(popup.NameNode, popup.Background, popup.Nodes);
    }

    /// <summary>Style of a character's name tag. Everybody but the trainer has one, in the order of the characters.</summary>
    private static ShapeStyle TagOf(ComicCharacterBackground background)
    {
        // Has to come before the shift below, because this background has no pilot to take colours
        // from.
        if (background == ComicCharacterBackground.YSOLT_BACKGROUND_01)
            return Styles.Ribbon;
        // The distance between the two enums at the first pilot. Were QUOBRIN 12 and its
        // background 1, the shift would be 11 and background 3 would lead to character 14. This
        // holds only while both enums list the pilots in the same order without gaps.
        const int firstPilot = (int)ComicCharacter.QUOBRIN - (int)ComicCharacterBackground.QUOBRIN_BACKGROUND;
        var pilot = Characters.Of((ComicCharacter)background + firstPilot);
        // A trim of brightness 0.6 is used as it is; one of 0.75 or more gives way to the suit
        // colour, since white letters would be hard to read on it.
        var color = pilot.TrimColor.Brightness < BrightestTag ? pilot.TrimColor : pilot.SuitColor;
        // Copies the ribbon and replaces only the two colours of its box, so the shared style
        // stays unchanged.
        return Styles.Ribbon with { Box = Styles.Ribbon.Box with { Top = color.Lighter(0.1f), Bottom = color } };
    }
}
