/*
 * Opens the long texts from the settings and checks that they replace the settings, and that a
 * long text moves down by itself. The host starts on the settings screen, and every test must end
 * without logged errors. Scroll positions run from 1 at the top downwards.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Ui.Screens;

/// <summary>The long texts that the settings lead to.</summary>
public sealed class ReadingTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.RegisterWithGalleries);

    public ReadingTests()
    {
        Scenes.Load("ScreenSettings");
        _host.Advance(2);
    }

    private static ScreenWallOfTextPopup Reader => ScreenWallOfTextPopup.Instance!;

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Theory]
    [InlineData("Terms", "TERMS OF USE")]
    [InlineData("Credits", "CREDITS")]
    public void A_text_takes_the_place_of_the_settings_until_it_is_closed(string button, string title)
    {
        _host.Tap(button);
        _host.Advance(1);
        Assert.False(ScreenSettings.Instance!.IsShowing);
        Assert.Equal(title, Reader.TitleText.Text);
        _host.Tap("ScreenWallOfTextPopup/Popup/Close");
        _host.Advance(1);
        Assert.False(Reader.IsShowing);
    }

    [Fact]
    public void A_long_text_scrolls_to_its_end_but_waits_for_a_finger()
    {
        // Sixty lines are more than the view holds, so there is something to scroll.
        Reader.SetText("", string.Concat(Enumerable.Repeat("A line of many.\n", 60)));
        ScreenSettings.Instance!.ShowPopupOverlay(Reader);
        _host.Advance(1.3);
        // After 1.3 seconds the text still rests at its top. One second later it must have moved,
        // but not yet past the middle.
        Assert.Equal(1, Reader.ScrollView.VerticalPosition, 1e-3);
        _host.Advance(1);
        float reached = Reader.ScrollView.VerticalPosition;
        Assert.InRange(reached, 0.5f, 0.95f);
        // Start and end are the same point, so this is a finger held still for 2 seconds, and the
        // text must stay where it was.
        _host.DragFromTo(new Vector2(5, 5), new Vector2(5, 5), seconds: 2);
        Assert.Equal(reached, Reader.ScrollView.VerticalPosition, 0.05);
        _host.Advance(10);
        Assert.False(Reader.ScrollView.HasMoreBelow);
    }
}
