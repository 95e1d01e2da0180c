/*
 * Checks when the panel with the name of the music comes, stays and leaves, and how it treats
 * taps, bans and key focus. The constructor loads a scene whose builder stores the widget in
 * _widget, so each test starts with a built but unshown panel. The tests then call Show, move the
 * host's time on and read Content and X.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Ui;

public sealed class MusicWidgetTests : IDisposable
{
    /// <summary>
    /// The two differ only in their title, which is how a test tells which one is shown.
    /// </summary>
    private static readonly PieceOfMusic First = new() { TrackTitleNode = "UI.YES", TrackArtistNode = "UI.NO" };
    private static readonly PieceOfMusic Second = new() { TrackTitleNode = "UI.LATER", TrackArtistNode = "UI.NO" };

    private readonly HeadlessHost _host = new(GameContent.Register);
    private MusicWidget _widget = null!;

    public MusicWidgetTests()
    {
        Scenes.Register("Music", () => _widget = Building.NewCanvas("Screen").Rect.MusicWidget(y: 100));
        Scenes.Load("Music");
        _host.Frame();
    }

    private float X => _widget.Content.Transform.LocalPosition.X;

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Fact]
    public void The_name_of_the_music_comes_after_its_delay_and_leaves_by_itself()
    {
        _widget.Show(First, delay: 1);
        _host.Advance(0.9);
        Assert.False(_widget.Content.IsActive);
        _host.Advance(0.5);
        Assert.True(_widget.Content.IsActive);
        Assert.Equal("‘YES’", _widget.TitleText.Text);
        // This makes 5.9 seconds since Show, and the next step 6.5. With the delay of 1 taken off,
        // the panel must therefore leave between 4.9 and 5.5 seconds after it was due.
        _host.Advance(4.5);
        Assert.True(_widget.Content.IsActive);
        _host.Advance(0.6);
        Assert.False(_widget.Content.IsActive);
    }

    [Fact]
    public void New_music_changes_the_text_of_a_panel_that_stays_where_it_is()
    {
        _widget.Show(First);
        _host.Advance(3);
        float place = X;
        _widget.Show(Second, delay: 1);
        // X is compared after each frame, because a panel that slid out and back in would pass a
        // single check at the end.
        for (int i = 0; i < 240; i++)
        {
            _host.Frame();
            Assert.Equal(place, X, 1e-3);
        }
        Assert.Equal("‘LATER’", _widget.TitleText.Text);
        _host.Advance(3.6);
        Assert.False(_widget.Content.IsActive);
    }

    [Fact]
    public void A_tap_while_it_slides_in_never_makes_it_jump()
    {
        _widget.Show(First);
        _host.Advance(0.15);
        _widget.OnTapped();
        float fastest = 0;
        // The last position is read before each frame, so the difference is the step of that one
        // frame. The loop ends when the panel has left.
        for (float last = X; _widget.Content.IsActive; last = X)
        {
            _host.Frame();
            fastest = MathF.Max(fastest, MathF.Abs(X - last));
        }
        // The lower bound proves that the panel moved at all, the upper one that no single frame
        // carried it too far.
        Assert.InRange(fastest, 1, 130);
    }

    [Fact]
    public void Nothing_shows_while_anybody_forbids_it()
    {
        MusicWidget.RequestDisable(true, this);
        _widget.Show(First);
        _host.Advance(1);
        Assert.False(_widget.Content.IsActive);
        // The ban is lifted by the same requester that set it, and Show is then called again.
        MusicWidget.RequestDisable(false, this);
        _widget.Show(First);
        _host.Advance(1);
        Assert.True(_widget.Content.IsActive);
    }

    [Fact]
    public void Keys_begin_with_a_button_that_stays_however_small_it_is()
    {
        var button = _widget.Rect.ParentRect!.Button("Small", Place.BottomRight(10, 10, 60, 60), Styles.Plate);
        _widget.Show(First);
        _host.Advance(1);
        _host.Press(Key.Down);
        Assert.Equal(button, Focus.Current);
    }
}
