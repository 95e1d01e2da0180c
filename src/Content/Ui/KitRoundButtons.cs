using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Ui;

public enum RoundButtonLook
{
    /// <summary>A press does nothing yet, or would be wasted.</summary>
    Waiting,

    /// <summary>The button may be pressed, and the right moment is about to come.</summary>
    Soon,

    /// <summary>The button wants to be pressed, though this isn't the right moment.</summary>
    Ready,

    /// <summary>This is the moment to press.</summary>
    Now,

    /// <summary>The button was pressed, or is still at work.</summary>
    Active,
}

/// <summary>Round buttons over a race. Around those that want the right moment a marker runs towards a golden part.</summary>
public static class KitRoundButtons
{
    private static readonly ShapeStyle KeyCap = ShapeStyle
        .Gradient(Palette.Paper, Palette.Paper2, 8)
        .WithPlate(Palette.Paper3.Darker(0.3f), 4)
        .WithShadow(6, 0.4f, 4);

    /// <summary>The button's face: dark while it waits, red when it wants to be pressed, golden in the right moment, blue when it was pressed.</summary>
    public static InterfaceRect RoundFace(this InterfaceRect button, float margin, RoundButtonLook look)
    {
        float radius = button.Width / 2 - margin;
        var (top, bottom, edge, line) = look switch
        {
            RoundButtonLook.Ready => (Palette.HotTop, Palette.Hot, Palette.HotEdge, Color.White),
            RoundButtonLook.Now => (Palette.Amber, Palette.Amber.Darker(0.18f), Palette.Amber.Darker(0.45f), Color.White),
            RoundButtonLook.Active => (Palette.PlayerTop, Palette.Player, Palette.Player.Darker(0.45f), Color.White),
            RoundButtonLook.Soon => (Color.Hex(0x8297DC), Color.Hex(0x4B5C92), Palette.Ink3, Color.White),
            RoundButtonLook.Waiting => (Color.Hex(0x4B5C92), Palette.Ink3, Palette.Ink, Color.White.WithAlpha(0.6f)),
        };
        float border = MathF.Round(3 + radius * 0.03f);
        var style = ShapeStyle
            .Gradient(top, bottom, radius, border, line)
            .WithGloss(0.1f)
            .WithPlate(edge, look == RoundButtonLook.Active ? 4 : 8);
        return button.Panel("Face", Place.Fill(margin), style);
    }

    /// <summary>A part of the ring around the face; from and to are turns, clockwise from the top.</summary>
    public static Ring Arc(this InterfaceRect button, string name, float margin, float from, float to, float thickness, Color color)
    {
        var ring = button.Element<Ring>(name, Place.Fill(margin));
        (ring.Start, ring.Amount, ring.Thickness, ring.Color) = (from, to - from, thickness, color);
        return ring;
    }

    /// <summary>A marker that runs around the face with the time.</summary>
    public static (InterfaceRect Hand, Shape Pointer) Marker(this InterfaceRect button, float turn)
    {
        var hand = button.Element("Hand", Place.Fill());
        hand.LocalRotation = Rotations.Euler(0, 0, -turn * 360);
        var pointer = hand.Panel("Marker", Place.TopCentre(-12, 18, 60), ShapeStyle.Plain(Color.White, 9).WithShadow(6, 0.7f, 0));
        return (hand, pointer.Get<Shape>()!);
    }

    public static SceneObject SpaceKey(this InterfaceRect button, Place place) => button.KeyHint(place, "UI.KEY_SPACE");

    /// <summary>The name of the key that presses the button, as long as the player uses the keyboard.</summary>
    public static SceneObject KeyHint(this InterfaceRect button, Place place, string nameKey)
    {
        var hint = button.Element<KeyHint>("Key", place);
        hint.Button = (button.GetInParents<ThumbButton>() ?? (Component?)button.GetInParents<Button>())!.Rect;
        hint.Cap = hint.Rect.Key(Place.Fill(), nameKey).Object;
        hint.Cap.SetActive(false);
        return hint.Object;
    }

    /// <summary>A key of the keyboard with its name.</summary>
    public static InterfaceRect Key(this InterfaceRect parent, Place place, string nameKey)
    {
        var cap = parent.Decoration("Cap", place, KeyCap);
        cap.Text(
            "Name",
            Place.Fill(10, 0, 10, cap.Height * 0.12f),
            nameKey,
            TextStyles.Tag.Sized(MathF.Round(cap.Height * 0.52f)),
            align: 0.5f
        ).Color = Palette.Ink;
        return cap;
    }
}
