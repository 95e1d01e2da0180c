/*
 * Lays out a circuit whose one full round to the left, in the loop, is made up for by the bends to
 * the right elsewhere. Some stretches carry a bend besides their own shape: the 90 to the left
 * after the hairpin and the 90 that opens the bottleneck together undo the hairpin's 180. Taking
 * out one of them turns all the road behind it.
 */
using static Quennarvolt.Content.Tracks.RoadFeature;

namespace Quennarvolt.Content.Tracks.Layouts;

/// <summary>From the harbour up into wet green hills and back down through the slate town.</summary>
internal static class Vexholt
{
    /// <summary>
    /// To the right, 100 + 20 + 60 + 180 = 360 degrees remain against the loop's 150 + 90 + 120 to
    /// the left. The loop's bends are equally wide and make one circle, entered at 96 and left at
    /// 46.
    /// </summary>
    public static TrackLayout Layout { get; } =
        new TrackLayout("VEXHOLT", height: 42, width: 40)
            .On(Stretch.Straight)
            .Ahead(1060, wide: 46)
            .On(Stretch.Bend)
            .Right(100, 280)
            .On(Stretch.S)
            .Left(70, 200)
            .Right(90, 200)
            .On(Stretch.Slope)
            .Ahead(400, to: 100)
            .Right(60, 200, to: 110)
            .On(Stretch.Jump)
            .Ahead(200, to: 132)
            .Ahead(110, to: 124, with: Gap)
            .Ahead(200, to: 96)
            .On(Stretch.Hairpin)
            .Right(180, 85, with: Tight)
            .Left(90, 150)
            .On(Stretch.Slalom)
            .Left(35, 150)
            .Right(70, 150, with: Tight)
            .Left(70, 150, with: Tight)
            .Right(70, 150, with: Tight)
            .Left(35, 150)
            .On(Stretch.Bottleneck)
            .Left(90, 150)
            .Ahead(460, wide: 30, with: Roof)
            .On(Stretch.Loop)
            .Left(150, 150, to: 78)
            .Left(90, 150, to: 64, with: Magnets)
            .Left(120, 150, to: 46)
            .On(Stretch.Chicane)
            .Left(40, 110, with: Tight)
            .Right(40, 110, with: Tight)
            .Right(180, 110, to: 42)
            .Beside(Stretch.Bend, "Terrace", aside: -80, swing: 240)
            .Beside(Stretch.S, "Ledge", aside: -62, swing: 240, after: 50)
            .Past(Gap, "Bridge", aside: -62, behind: 110, meets: 260);
}
