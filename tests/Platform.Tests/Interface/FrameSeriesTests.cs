/*
 * Plays three named sprites through a `FrameSeries` and records which one the image shows after
 * each frame, at a forward, a zero and a negative rate.
 */
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Tests.Interface;

public sealed class FrameSeriesTests : InterfaceTest
{
    /// <summary>
    /// At 10 pictures a second and 60 frames, each picture lasts six frames. The first shows only
    /// five times because the clock moves before each reading.
    /// </summary>
    [Theory]
    [InlineData(10, "0000011111122222200000")]
    [InlineData(0, "0000000000000000000000")]
    [InlineData(-3, "0000000000000000000000")]
    public void A_series_shows_its_pictures_in_turn(float framesPerSecond, string expected)
    {
        var image = Root.Image("image", Place.At(0, 0, 10, 10), null);
        var series = image.Object.Add<FrameSeries>();
        series.FramesPerSecond = framesPerSecond;
        series.Frames = [.. "012".Select(name => new Sprite($"{name}", new Texture("", 1, 1, new byte[4])))];
        for (int run = 0; run < 2; run++)
        {
            string seen = "";
            for (int i = 0; i < expected.Length; i++)
            {
                Host.Advance(1 / 60.0);
                seen += image.Sprite!.Name;
            }
            Assert.Equal(expected, seen);
            // Switching the object off and on must start the series again from its first picture.
            image.Object.SetActive(false);
            image.Object.SetActive(true);
        }
        // `Progress` 1 must show the last picture, not wrap round to the first.
        foreach (var (progress, frame) in new[] { (0f, "0"), (0.5f, "1"), (1, "2") })
        {
            series.Progress = progress;
            Host.Advance(0.3);
            Assert.Equal(frame, image.Sprite!.Name);
        }
    }
}
