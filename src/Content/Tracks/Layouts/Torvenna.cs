/*
 * Lays out a circuit that climbs in three steps, from 34 to 86 on the slope, to 160 in the loop
 * and to 172 before the gap. Landing and S bring it back down to 34, where it began. Pieces
 * without a height of their own lie between these steps, so a new height in one shifts the climb
 * of those after it.
 */
using static Quennarvolt.Content.Tracks.RoadFeature;

namespace Quennarvolt.Content.Tracks.Layouts;

/// <summary>A long road across the lagoon, then narrow lanes, stairs and a bell tower.</summary>
internal static class Torvenna
{
    /// <summary>
    /// LaunchSite puts its tower 270 into the straight and the ships' target 240 further, so the
    /// straight has to be longer than 510. Turns come to 180 - 180 + 540 + 180 = 720 degrees to the
    /// right.
    /// </summary>
    public static TrackLayout Layout { get; } =
        new TrackLayout("TORVENNA", height: 34, width: 38)
            .On(Stretch.Straight)
            .Ahead(1100, wide: 46)
            .On(Stretch.Bend)
            .Right(180, 220)
            .On(Stretch.Slope)
            .Ahead(380, to: 86)
            .On(Stretch.Chicane)
            .Left(45, 110, with: Tight)
            .Right(45, 110, with: Tight)
            .On(Stretch.Bottleneck)
            .Ahead(300, wide: 30, with: Roof)
            .On(Stretch.Hairpin)
            .Left(180, 85, with: Tight)
            .On(Stretch.Slalom)
            .Right(32, 150)
            .Left(64, 150, with: Tight)
            .Right(64, 150, with: Tight)
            .Left(64, 150, with: Tight)
            .Right(32, 150)
            .On(Stretch.Loop)
            .Right(220, 150, to: 116)
            .Right(100, 150, to: 130, with: Magnets)
            .Right(220, 150, to: 160)
            .On(Stretch.Jump)
            .Ahead(200, to: 172)
            .Ahead(120, to: 156, with: Gap)
            .Ahead(230, to: 122)
            .On(Stretch.S)
            .Right(80, 180, to: 84)
            .Left(80, 180, to: 50)
            .Right(90, 160, to: 34)
            .Ahead(200)
            .Right(90, 200)
            .Beside(Stretch.Bend, "Terrace", aside: -80, swing: 280)
            .Past(Gap, "Bridge", aside: -62, before: 140, behind: 210, meets: 250)
            .Beside(Stretch.S, "Ledge", aside: -62, swing: 300, after: 260, before: 480);
}
