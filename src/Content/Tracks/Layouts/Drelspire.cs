/*
 * Builds this circuit's layout as one chain of calls, run once when the class is first used; later
 * readers get the same object. The order of the calls is the order of the road: a piece begins
 * where the one before it ended, and On names the stretch for the pieces after it. Beside and Past
 * come last and refer back to stretches and to the Gap.
 */
using static Quennarvolt.Content.Tracks.RoadFeature;

namespace Quennarvolt.Content.Tracks.Layouts;

/// <summary>The fast one: wide bends round a glacier and one long slide down its side.</summary>
internal static class Drelspire
{
    /// <summary>
    /// Left turns outweigh right ones by 720 degrees (150 + 100 + 360 + 180 - 70), two whole
    /// rounds, and the last height equals the first, 120. A changed angle therefore needs its
    /// counterpart elsewhere.
    /// </summary>
    public static TrackLayout Layout { get; } =
        new TrackLayout("DRELSPIRE", height: 120, width: 44)
            .On(Stretch.Straight)
            .Ahead(800, wide: 50)
            .On(Stretch.Bend)
            .Left(150, 380, to: 150)
            .On(Stretch.Slope)
            .Ahead(600, to: 60)
            .On(Stretch.S)
            .Right(80, 220)
            .Left(80, 220)
            .On(Stretch.Jump)
            .Left(100, 200)
            .Ahead(200, to: 84)
            .Ahead(130, to: 74, with: Gap)
            .Ahead(150, to: 50)
            .On(Stretch.Loop)
            .Left(150, 170, to: 80)
            .Left(90, 170, to: 100, with: Magnets)
            .Left(120, 170, to: 124)
            .On(Stretch.Slalom)
            .Left(28, 200)
            .Right(56, 200, with: Tight)
            .Left(56, 200, with: Tight)
            .Right(56, 200, with: Tight)
            .Left(28, 200)
            .On(Stretch.Bottleneck)
            .Ahead(350, wide: 31, with: Roof)
            .On(Stretch.Hairpin)
            .Left(180, 100, with: Tight)
            .On(Stretch.Chicane)
            .Right(70, 170)
            .Right(35, 130, with: Tight)
            .Left(35, 130, to: 120, with: Tight)
            .Beside(Stretch.Bend, "Terrace", aside: -80, swing: 320)
            .Beside(Stretch.S, "Ledge", aside: 62, swing: 300)
            .Past(Gap, "Bridge", aside: 62, behind: 130, meets: 250);
}
