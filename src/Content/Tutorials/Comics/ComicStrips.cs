using Quennarvolt.Content.Tutorials.Comics.Strips;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Tutorials.Comics;

/// <summary>All comic strips by their names.</summary>
internal static class ComicStrips
{
    public static void Draw(ComicStrip strip, InterfaceRect paper)
    {
        var taps = paper.Object.Add<ComicTapControl>();
        LayOut(strip, paper);
        taps.TapTimes = [ComicMotion.SecondsFor(paper.ChildCount)];
    }

    private static void LayOut(ComicStrip strip, InterfaceRect paper)
    {
        Action<InterfaceRect> layOut = strip switch
        {
            ComicStrip.CUP01_RACE01 => PhotoStrip.Build,
            ComicStrip.CUP01_RACE10_LOSE => HairStrip.Build,
            ComicStrip.CUP02_RACE05 => ScrewsStrip.Build,
            ComicStrip.CUP07_RACE01 => MirrorStrip.Build,
            ComicStrip.FTUE_01 => IntroStrip.Build,
            ComicStrip.FTUE_03 => BinocularsStrip.Build,
            _ => throw new ArgumentOutOfRangeException(nameof(strip), strip, "This strip isn't drawn"),
        };
        layOut(paper);
    }
}
