using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Actors;

/// <summary>Interface that floats over ships: remarks of their pilots and the plates of racers.</summary>
internal static class ShipLabels
{
    /// <summary>Units of the scene for one of the interface.</summary>
    private const float MarkerScale = 0.035f;

    private const float BubbleScale = 0.022f;

    private const float MarkerHeight = 6.5f;

    /// <summary>Beside the ship's nose, where it hides neither the ship nor the road ahead.</summary>
    private static readonly Vector3 BubblePlace = new(6, 1, 0);

    public static SceneObject SpeechBubble()
    {
        var bubble = new SceneObject("Speech bubble");
        var speech = bubble.Add<SpeechBubble>();
        var page = AddPage(bubble, BubblePlace, BubbleScale);
        var card = page.Panel("Card", Place.Centre(250, 64), Styles.Popup);
        speech.TxtMsg = card.Label("Text", Place.Fill(14, 8, 14, 8), "", TextStyles.Label with { Paint = new(Pal.Ink2) }, align: 0.5f);
        speech.Anim = card.Object.Add<ClipPlayer>();
        speech.Anim.Clips.Add(
            new AnimationClip("Pop", 0.35f).With("", Animated.Scale, new Curve(new(0, 0), new(0.2f, 1.15f), new(0.35f, 1)))
        );
        return bubble;
    }

    public static SceneObject Marker()
    {
        var plate = new SceneObject("Ship marker");
        var marker = plate.Add<ShipMarker>();
        var page = AddPage(plate, Vector3.UnitY * MarkerHeight, MarkerScale);
        marker.CGProfile = page.Object.Add<FadeGroup>();
        var card = page.Panel("Card", Place.Centre(230, 62), Styles.Plate);
        marker.ImgProfile = card.Image("Portrait", Place.Left(52, 52, 6));
        marker.TxtName = card.Label("Name", Place.Fill(66, 6, 10, 6), "", TextStyles.Label);
        return plate;
    }

    private static InterfaceRect AddPage(SceneObject parent, Vector3 place, float scale)
    {
        var canvas = Building.NewCanvas("Page", parent: parent.Transform);
        canvas.IsInWorld = true;
        canvas.Transform.LocalPosition = place;
        canvas.Transform.LocalScale = new Vector3(scale);
        return (InterfaceRect)canvas.Transform;
    }
}
