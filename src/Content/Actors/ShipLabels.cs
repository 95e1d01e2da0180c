/*
 * Builds the templates of the speech bubble, the comic word and the ship marker. Each method makes
 * a root with its game component, lets AddPage put a canvas in the world below it, fills that page
 * and hands the parts to the component, which works with them later. Sizes and places within a
 * page are in units of the interface, while the place given to AddPage is in units of the scene;
 * the scale constants lead from one to the other.
 */
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Actors.Words;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Actors;

/// <summary>Interface that floats over ships: remarks of their pilots and the plates of racers.</summary>
internal static class ShipLabels
{
    /// <summary>Units of the scene for each unit of the interface.</summary>
    private const float MarkerScale = 0.034f;

    /// <summary>
    /// Also turns the card's size into units of the scene for SpeechBubble: 224 by 50 becomes about
    /// 8.06 by 1.8. The page and CardSize must use the same scale, or the two would disagree.
    /// </summary>
    private const float BubbleScale = 0.036f;
    private const float WordScale = 0.034f;
    private const float MarkerHeight = 6.5f;
    /// <summary>
    /// Serves as the length of the pop, as the time of its last key and as the life of the effect,
    /// so a word has shrunk to nothing when its time is up. It must stay above 0.7, the time of the
    /// key before the last.
    /// </summary>
    private const float WordSeconds = 0.9f;

    private static readonly AnimationClip WordPop = new AnimationClip("Pop", WordSeconds).With(
        "",
        Animated.Scale,
        new Curve(new(0, 0.2f), new(0.1f, 1.3f), new(0.2f, 1), new(0.7f, 1.08f), new(WordSeconds, 0))
    );

    private static readonly Vector2 BubbleSize = new(224, 50);

    /// <summary>Place of a speech bubble above its ship.</summary>
    private static readonly Vector3 BubblePlace = new(0, 2.2f, 0);

    /// <summary>What floats over ships has a layer of its own, so that a camera can show the track without all that is said there.</summary>
    public static int Layer { get; } = Layers.Named(nameof(ShipLabels));

    public static SceneObject SpeechBubble()
    {
        var bubble = new SceneObject("Speech bubble");
        var speech = bubble.Add<SpeechBubble>();
        var layout = new SceneObject("Layout", bubble.Transform);
        // Place carries the FloatingWords and the card lies within it. The pop below plays on the
        // card, so its scaling leaves Place itself alone.
        var place = AddPage(layout, BubblePlace, BubbleScale).Element("Place", Place.Centre(BubbleSize.X, BubbleSize.Y));
        speech.CardPlace = place.Object.Add(new FloatingWords { Rank = WordRank.Remark });
        var card = place.Panel("Card", Place.Fill(), Styles.Side);
        (speech.Layout, speech.CardSize) = (layout.Transform, BubbleSize * BubbleScale);
        speech.Fade = card.Object.Add<FadeGroup>();
        speech.Ground = card.Object.Get<Shape>();
        var tail = card.Element("Tail", Place.BottomCentre(-21, 36, 36));
        // The "play" sign points to the right; a quarter turn clockwise makes it point down at the
        // ship.
        tail.LocalEuler = new Vector3(0, 0, -90);
        speech.Tail = tail;
        speech.TailPicture = tail.Icon("Sign", Place.Fill(), "play", Color.White);
        speech.MessageText = card.Label("Text", Place.Fill(10, 5, 10, 5), "", TextStyles.Label.Sized(28), align: 0.5f);
        speech.Anim = card.Object.Add<ClipPlayer>();
        speech.Anim.Clips.Add(
            new AnimationClip("Pop", 0.35f).With("", Animated.Scale, new Curve(new(0, 0), new(0.2f, 1.15f), new(0.35f, 1)))
        );
        return bubble;
    }

    /// <summary>A loud word, the same in every language.</summary>
    public static SceneObject ComicWord(Color color, params string[] words)
    {
        var burst = new SceneObject("Comic word");
        var effect = burst.Add<PooledEffect>();
        (effect.Seconds, effect.UsesUnscaledTime) = (WordSeconds, true);
        var word = burst.Add<ComicWord>();
        word.Words = words;
        var page = AddPage(burst, new Vector3(0, 5, 0), WordScale);
        var place = page.Element("Place", Place.Centre(400, 100));
        word.TextPlace = place.Object.Add(new FloatingWords { Rank = WordRank.Noise });
        // The first word stands in the label from the start, so words must hold at least one
        // entry, or this throws.
        word.Text = place.Label("Word", Place.Centre(400, 100), words[0], TextStyles.Noise(74, color), align: 0.5f);
        word.Pop = word.Text.Object.Add<ClipPlayer>();
        // The same clip object serves all comic words, so a change to it would show in each of
        // them.
        word.Pop.Clips.Add(WordPop);
        return burst;
    }

    /// <summary>An arrow that points at the ship, and over it the pilot's face and name, all in the colour of their side.</summary>
    public static SceneObject Marker()
    {
        var plate = new SceneObject("Ship marker");
        var marker = plate.Add<ShipMarker>();
        var page = AddPage(plate, Vector3.UnitY * MarkerHeight, MarkerScale);
        // AddPage returns the rect of the canvas, so the canvas is found on the page's own object.
        marker.Canvas = page.Object.Get<Canvas>();
        var arrow = page.Element("Arrow", Place.Centre(84, 84));
        arrow.LocalEuler = new Vector3(0, 0, -90);
        marker.ArrowPicture = arrow.Icon("Sign", Place.Fill(), "play", Color.White, shadow: 3);
        var profile = page.Element("Profile", Place.Centre(300, 92));
        // Half the arrow's height and half the profile's, 42 + 46, make 88, so the profile stands
        // right on top of the arrow. Change this along with either height.
        profile.LocalPosition = Vector3.UnitY * 88;
        // It sits on the profile and not on the page, so fading it leaves the arrow as it is.
        marker.Fade = profile.Object.Add<FadeGroup>();
        marker.Ground = profile.Panel("Card", Place.Fill(0, 14, 0, 14), Styles.Side).Object.Get<Shape>();
        marker.ProfilePicture = profile.Image("Portrait", Place.Left(92, 6));
        // Starts 104 from the left to clear the portrait, which is 92 wide.
        marker.NameText = profile.Label("Name", Place.Fill(104, 14, 14, 14), "", TextStyles.Number.Sized(34));
        return plate;
    }

    /// <summary>
    /// Returns the rect to which a label adds its elements.
    /// </summary>
    private static InterfaceRect AddPage(SceneObject parent, Vector3 place, float scale)
    {
        var canvas = Building.NewCanvas("Page", parent: parent.Transform);
        canvas.IsInWorld = true;
        canvas.Object.Layer = Layer;
        // Keeps labels from catching touches. This group is separate from those that the bubble
        // and the marker hand out as Fade.
        canvas.Object.Add<FadeGroup>().TakesTouches = false;
        canvas.Transform.LocalPosition = place;
        // The scale acts on what lies in the page, not on its place above, which counts in the
        // parent's units.
        canvas.Transform.LocalScale = new Vector3(scale);
        return canvas.Rect;
    }
}
