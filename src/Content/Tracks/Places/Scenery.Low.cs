/*
 * Draws small props, such as a palm, bushes and a parked ship, into the mesh builder that the
 * whole class shares, around the spot that At has set as its transform. Each method sets the
 * finish before its first shape, because the finish is state on the builder and may be left over
 * from the thing before. Sizes, tones and places come from the shared random stream, so adding or
 * reordering a draw changes whatever is drawn from it afterwards.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks.Places;

/// <summary>Things so low that they may stand close to the road.</summary>
public sealed partial class Scenery
{
    public void Palm()
    {
        const int Leaves = 7;
        float height = Between(4, 6.5f);
        var leaf = Color.Lerp(Color.Hex(0x3F7A4A), Color.Hex(0x7A8A3A), Between(0, 1));
        builder.Surface = Finish.Earth;
        // Rings count from the column's foot at -0.5, so the added 0.5 ends the trunk exactly at
        // the height where the leaves begin.
        Column(-0.5f, 4, new(0, 0.3f, Bark), new(height + 0.5f, 0.16f, Bark.Lighter(0.2f)));
        if (IsSimple)
        {
            // Height and tone were drawn before this branch, so the far crown, a single cone,
            // agrees with them.
            Column(height, 4, new(-0.9f, 2.4f, leaf), new(0.3f, 0, leaf));
            return;
        }
        for (int i = 0; i < Leaves; i++)
        {
            var rim = Vectors.OnCircle(i + Between(-0.2f, 0.2f), Leaves);
            var outward = new Vector3(rim.X, 0, rim.Y);
            var aside = new Vector3(-rim.Y, 0, rim.X) * 0.5f;
            var foot = new Vector3(0, height, 0);
            var bend = foot + outward * 1.6f + Vector3.UnitY * 0.5f;
            var tip = foot + outward * 3.1f - Vector3.UnitY * Between(0.5f, 1.3f);
            builder.Quad(foot, bend + aside, tip, bend - aside, leaf.Darker(0.12f * (i % 3)));
            // The same corners in reverse order give the leaf a darker underside, visible from
            // below.
            builder.Quad(bend - aside, tip, bend + aside, foot, leaf.Darker(0.4f));
        }
    }

    /// <summary>Somebody's ship, waiting on its skids.</summary>
    public void ParkedShip()
    {
        var paint = TeamShips.All[Roll(TeamShips.All.Count)].Paint;
        builder.Surface = Finish.Lacquer;
        Box(0, 0.8f, 0, new Vector3(0.9f, 0.5f, 3), paint.Main, taper: 0.7f);
        Box(0, 0.7f, -1.2f, new Vector3(2.6f, 0.12f, 0.8f), paint.Second);
        if (!IsSimple)
            Box(0, 1.4f, 0.6f, new Vector3(0.45f, 0.25f, 0.8f), Slate, taper: 0.6f);
    }

    public void StreetLamp(Color light)
    {
        builder.Surface = Finish.Matte;
        // Boxes take half sizes: centred at 2.4, the post reaches from 0 to 4.8, where the lamp
        // sits.
        Box(0, 2.4f, 0, new Vector3(0.09f, 2.4f, 0.09f), Slate);
        Box(0, 4.8f, 0, new Vector3(0.7f, 0.14f, 0.3f), MeshBuilder.Glowing(light, 1));
    }

    /// <summary>A few dry bushes together.</summary>
    public void Bushes(Color leaves)
    {
        builder.Surface = Finish.Earth;
        // Roll(3) gives 0 to 2, hence two to four bushes.
        int count = 2 + Roll(3);
        for (int i = 0; i < count; i++)
        {
            float size = Between(0.7f, 1.7f);
            var tone = leaves.Darker(Between(0, 0.35f));
            var place = new Vector3(Between(-3, 3), -0.2f, Between(-3, 3));
            builder.Lathe(
                place,
                Vector3.UnitY,
                5,
                new(0, size * 0.5f, tone.Darker(0.3f)),
                new(size * 0.6f, size, tone),
                new(size * 1.2f, 0, tone.Lighter(0.15f))
            );
        }
    }
}
