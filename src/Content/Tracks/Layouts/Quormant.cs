/*
 * Lays out a circuit that starts at 60, reaches its top of 164 right before the gap and then comes
 * down through bottleneck and loop. A stretch holds all pieces up to the next On, so the two bends
 * after the landing still count as the jump. The S likewise runs to the closing bend, and pieces
 * added there lengthen the stretch that Ledge refers to.
 */
using static Quennarvolt.Content.Tracks.RoadFeature;

namespace Quennarvolt.Content.Tracks.Layouts;

/// <summary>Square streets between towers: up to the roofs, over a balcony and down a lift shaft.</summary>
internal static class Quormant
{
    /// <summary>
    /// Right turns outweigh left ones by 720 degrees: 180 - 180 + 180 + 450 + 90. The slalom adds
    /// nothing, as 35 - 70 + 70 - 70 + 35 = 0, so its first and last bends are half as large.
    /// </summary>
    public static TrackLayout Layout { get; } =
        new TrackLayout("QUORMANT", height: 60, width: 38)
            .On(Stretch.Straight)
            .Ahead(950, wide: 48)
            .On(Stretch.Chicane)
            .Right(90, 110, with: Tight)
            .Left(90, 110, with: Tight)
            .On(Stretch.Bend)
            .Right(180, 250, to: 70)
            .On(Stretch.Slope)
            .Ahead(450, to: 140)
            .On(Stretch.Hairpin)
            .Left(180, 90, with: Tight)
            .On(Stretch.Jump)
            .Ahead(200, to: 164)
            .Ahead(120, to: 152, with: Gap)
            .Ahead(150, to: 130)
            .Right(90, 120)
            .Right(90, 120)
            .On(Stretch.Slalom)
            .Left(35, 150)
            .Right(70, 150, with: Tight)
            .Left(70, 150, with: Tight)
            .Right(70, 150, with: Tight)
            .Left(35, 150)
            .On(Stretch.Bottleneck)
            .Ahead(350, to: 112, wide: 30, with: Roof)
            .On(Stretch.Loop)
            .Right(180, 150, to: 90)
            .Right(90, 150, to: 78, with: Magnets)
            .Right(180, 150, to: 54)
            .On(Stretch.S)
            .Ahead(150)
            .Left(60, 160)
            .Right(120, 160)
            .Left(60, 160)
            .Ahead(150)
            .Right(90, 130, to: 60)
            .Beside(Stretch.Bend, "Terrace", aside: 80, swing: 300)
            .Past(Gap, "Bridge", aside: -62, behind: 120, meets: 330)
            .Beside(Stretch.S, "Ledge", aside: -62, swing: 300, after: 60, before: 240);
}
