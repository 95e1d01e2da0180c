/*
 * Follows a ModelPicture from the request to draw it to its file in the cache folder and back.
 * Prepare returns something only if the picture has to be drawn; null means that it is finished or
 * still on its way. Finish hands over the pixels, after which a file appears. Files are read and
 * written in their own time, so the tests ask again and again through RealTime.WaitFor. A second
 * picture from NewPicture stands for the next start of the program.
 */
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Platform.Tests.Rendering;

public sealed class ModelPictureTests : IDisposable
{
    private const string Renderer = "renderer";
    private static readonly byte[] Drawn = [1, 2, 3, 4];

    /// <summary>
    /// Fields are set in this order, so the host exists before the picture is made.
    /// </summary>
    private readonly HeadlessHost _host = new(() => { });
    private readonly ModelPicture _picture = NewPicture();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_picture_whose_room_was_needed_comes_back_without_being_drawn_again()
    {
        RealTime.WaitFor(() => _picture.Prepare(Renderer) is not null);
        _picture.Finish(Renderer, Drawn);
        WaitForFiles(1);
        // By the time of this call, the renderer has the only copy.
        _picture.Pixels = null;

        // The function would fetch the pixels from the renderer. It throws, so the test passes
        // only if the file is used instead.
        _picture.TakeBack(static () => throw new InvalidOperationException("Nobody has to read it from the graphics card"));
        Assert.False(_picture.IsFinished);
        RealTime.WaitFor(() =>
        {
            // Checked at each try: not even for a moment may the picture ask to be drawn again.
            Assert.Null(_picture.Prepare(Renderer));
            return _picture.IsFinished;
        });
        Assert.Equal(Drawn, _picture.Pixels);
    }

    [Fact]
    public void Who_draws_on_low_fidelity_replaces_none_of_the_fine_pictures()
    {
        Draw(Drawn, files: 1);
        Fidelity.Current = Fidelity.Low;
        // The coarse picture gets a file of its own, which makes two in all.
        Draw([5, 6, 7, 8], files: 2);

        Fidelity.Current = Fidelity.High;
        var picture = NewPicture();
        RealTime.WaitFor(() => picture.Prepare(Renderer) is null && picture.IsFinished);
        Assert.Equal(Drawn, picture.Pixels);
    }

    [Fact]
    public void A_picture_for_later_waits_in_the_cache_until_somebody_shows_it()
    {
        World.IsWatched = true;
        try
        {
            _picture.MakeForLater();
            RealTime.WaitFor(() => _picture.PrepareAhead(Renderer) is not null);
            _picture.Finish(Renderer, Drawn);
            WaitForFiles(1);
            AssertIsOnlyCached(_picture);

            // The next start finds it there.
            var picture = NewPicture();
            picture.MakeForLater();
            // Null, because the file is there and nothing has to be drawn.
            Assert.Null(picture.PrepareAhead(Renderer));
            AssertIsOnlyCached(picture);
            // Only showing the picture brings its pixels into memory.
            RealTime.WaitFor(() => picture.Prepare(Renderer) is null && picture.IsFinished);
            Assert.Equal(Drawn, picture.Pixels);
        }
        finally
        {
            // This is static and would otherwise stay set for other tests.
            World.IsWatched = false;
        }

        static void AssertIsOnlyCached(ModelPicture picture)
        {
            Assert.Equal((false, null), (picture.IsFinished, picture.Pixels));
            Assert.Empty(ModelPicture.WantedAhead);
        }
    }

    private static void Draw(byte[] pixels, int files)
    {
        var picture = NewPicture();
        RealTime.WaitFor(() => picture.Prepare(Renderer) is not null);
        picture.Finish(Renderer, pixels);
        WaitForFiles(files);
    }

    private static ModelPicture NewPicture() => new("ship", 1, static () => new ModelShot());

    /// <summary>
    /// Counts all pictures in the folder, not only new ones. The folder may not exist before the
    /// first is written, and listing it would then throw.
    /// </summary>
    private static void WaitForFiles(int count) =>
        RealTime.WaitFor(() => Directory.Exists(Folders.Cache) && Directory.GetFiles(Folders.Cache, "*.bin").Length == count);
}
