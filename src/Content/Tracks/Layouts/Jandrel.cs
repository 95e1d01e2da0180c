/*
 * Lays out a circuit whose turns cancel out: the loop's one and a half rounds to the right undo
 * what the other stretches turn to the left. The pieces follow each other from top to bottom, so
 * the height that one reaches is where the next begins. Moving a piece thus changes the climb of
 * its neighbours too.
 */
using static Quennarvolt.Content.Tracks.RoadFeature;

namespace Quennarvolt.Content.Tracks.Layouts;

/// <summary>The wide one: over a canyon, up red stairs and round the eye of a storm.</summary>
internal static class Jandrel
{
    /// <summary>
    /// Outside the loop 120 + 60 + 180 + 180 = 540 degrees to the left remain, and the loop turns
    /// 220 + 100 + 220 = 540 to the right. The gap starts at 100 and lands at 88.
    /// </summary>
    public static TrackLayout Layout { get; } =
        new TrackLayout("JANDREL", height: 70, width: 42)
            .On(Stretch.Straight)
            .Ahead(1000, wide: 50)
            .On(Stretch.Bend)
            .Left(120, 320)
            .On(Stretch.Jump)
            .Ahead(230, to: 100)
            .Ahead(170, to: 88, with: Gap)
            .Ahead(200, to: 60)
            .On(Stretch.Slope)
            .Left(60, 200)
            .Ahead(450, to: 132)
            .On(Stretch.S)
            .Left(90, 180)
            .Right(90, 180)
            .On(Stretch.Hairpin)
            .Left(180, 90, with: Tight)
            .On(Stretch.Slalom)
            .Right(32, 160)
            .Left(64, 160, with: Tight)
            .Right(64, 160, with: Tight)
            .Left(64, 160, with: Tight)
            .Right(32, 160)
            .On(Stretch.Loop)
            .Right(220, 150, to: 100)
            .Right(100, 150, to: 86, with: Magnets)
            .Right(220, 150, to: 52)
            .On(Stretch.Bottleneck)
            .Ahead(400, wide: 31, with: Roof)
            .On(Stretch.Chicane)
            .Left(40, 120, with: Tight)
            .Right(40, 120, with: Tight)
            .Ahead(150)
            .Left(180, 110, to: 70)
            .Beside(Stretch.Bend, "Terrace", aside: -80, swing: 300)
            .Past(Gap, "Bridge", aside: 62)
            .Beside(Stretch.S, "Ledge", aside: -62, swing: 280);
}
