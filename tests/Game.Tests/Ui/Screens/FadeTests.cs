/*
 * Checks that a fade hides the change of screens behind it and runs its callbacks in order. The
 * constructor loads a scene and gives it two seconds to settle. Fade starts a black transition
 * whose two callbacks write the state of the layer into _steps, which the tests compare after
 * moving time on.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Ui.Screens;

public sealed class FadeTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.RegisterWithGalleries);
    private readonly List<string> _steps = [];

    public FadeTests()
    {
        Scenes.Load("ScreenUpdateLog");
        _host.Advance(2);
    }

    public void Dispose() => _host.Dispose();

    private static ScreenLayerFadeTransition Layer => ScreenLayerFadeTransition.Instance!;

    private void Fade() =>
        Layer.DoTransition(
            ScreenLayerFadeTransition.Type.Black,
            0.5f,
            0.2f,
            0.5f,
            () => _steps.Add($"midway {Layer.Alpha:0}"),
            () => _steps.Add($"done {Layer.IsShowing}")
        );

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_changes_behind_a_fade_is_covered_however_many_popups_are_open(bool isFull)
    {
        // Makes screen flows until no more can be had, and only in the full case. The empty body
        // is intended, as the call in the condition does the work.
        while (isFull && ScreenStack.Instance.CreateScreenFlow(null) is not null) { }
        // The second round shows that the layer can be used again after a finished fade.
        for (int i = 0; i < 2; i++)
        {
            _steps.Clear();
            Fade();
            Assert.Equal(0, Layer.Alpha);
            // The three times add up to 1.2 seconds. At 0.6 neither callback may have run, and at
            // 1.6 both must have.
            _host.Advance(0.6);
            Assert.Empty(_steps);
            _host.Advance(1);
            Assert.Equal(["midway 1", "done False"], _steps);
        }
    }

    [Fact]
    public void The_screen_that_leaves_behind_a_fade_is_not_seen_again_nor_a_sheet_between_both()
    {
        var screens = ScreenStack.Instance;
        screens.ShowScreen<ScreenGarage>();
        _host.Advance(1);
        Layer.DoTransition(ScreenLayerFadeTransition.Type.White, 0.1f, 0, 0.5f, () => screens.ShowScreen<ScreenChampionshipCupSelect>());
        Assert.True(_host.AdvanceUntil(static () => Layer.Alpha == 1));
        // Small steps of time catch even a short gap in the cover while the old screen is still
        // there.
        while (ScreenGarage.Instance!.IsShowing)
        {
            Assert.Equal(1, Layer.Alpha);
            _host.Advance(0.01);
        }
        while (Layer.IsShowing)
        {
            Assert.Null(Elements.Find("Wipe"));
            _host.Advance(0.01);
        }
        Assert.True(ScreenChampionshipCupSelect.Instance!.IsShowing);
    }

    [Fact]
    public void A_second_fade_does_its_work_at_once()
    {
        Fade();
        Fade();
        // No time passes between the two calls, so these two steps ran inside them. The total of 4
        // is two callbacks for each fade, so none is lost when fades overlap.
        Assert.Equal(2, _steps.Count);
        _host.Advance(2);
        Assert.Equal(4, _steps.Count);
    }
}
