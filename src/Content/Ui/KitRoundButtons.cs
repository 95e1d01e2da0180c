using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Ui;

public enum RoundButtonLook
{
    /// <summary>A press does nothing yet.</summary>
    Waiting,

    Ready,

    /// <summary>Pressed, or still at work.</summary>
    Active,
}

/// <summary>Round buttons over a race. Around those that want the right moment a marker runs towards a golden part.</summary>
public static class KitRoundButtons
{
    /// <summary>Ink while it waits, red when it may be pressed, green when it was.</summary>
    public static InterfaceRect RoundFace(this InterfaceRect button, float margin, RoundButtonLook look)
    {
        float radius = button.Width / 2 - margin;
        var (top, bottom, edge, line) = look switch
        {
            RoundButtonLook.Ready => (Pal.HotTop, Pal.Hot, Pal.HotEdge, Color.White),
            RoundButtonLook.Active => (Pal.GoodTop, Pal.Good, Pal.GoodEdge, Color.White),
            _ => (Color.Hex(0x4B5C92), Pal.Ink3, Pal.Ink, Color.White.WithAlpha(0.6f)),
        };
        float border = MathF.Round(3 + radius * 0.03f);
        var style = ShapeStyle.Gradient(top, bottom, radius, border, line).WithGloss(0.1f).WithPlate(edge, look == RoundButtonLook.Active ? 4 : 8);
        return button.Panel("Face", Place.Fill(margin), style);
    }

    /// <summary>A part of the ring around the face; from and to are turns, clockwise from the top.</summary>
    public static Ring Arc(this InterfaceRect button, string name, float margin, float from, float to, float thickness, Color colour)
    {
        var ring = button.Element<Ring>(name, Place.Fill(margin));
        (ring.Start, ring.Amount, ring.Thickness, ring.Color) = (from, to - from, thickness, colour);
        return ring;
    }

    /// <summary>Runs around the face with the time.</summary>
    public static InterfaceRect Marker(this InterfaceRect button, float turn)
    {
        var hand = button.Element("Hand", Place.Fill());
        hand.LocalRotation = Rotations.Euler(0, 0, -turn * 360);
        hand.Panel("Marker", Place.TopCentre(-12, 18, 60), ShapeStyle.Plain(Color.White, 9).WithShadow(6, 0.7f, 0));
        return hand;
    }
}
