/*
 * Shows a message popup that has a lesson title and follows the lesson's own popup: it appears
 * only if IsWanted is set, ignores a tap that comes too early and does not return with the next
 * message. Dispose first checks that the host has met no errors.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Ui;

public sealed class TempFtuePopupTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.RegisterWithGalleries);

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_screen_says_once_what_its_lesson_will_teach_to_developers_alone(bool isWanted)
    {
        Scenes.Load("ScreenSettings");
        _host.Advance(1);
        ScreenTempFtuePopup.IsWanted = isWanted;
        ScreenMessagePopup.Instance!.TempFtueTitle = "Messages";
        ScreenMessagePopup.ShowPopup("Hello");
        _host.Advance(0.7);
        Assert.Equal(isWanted, ScreenTempFtuePopup.Instance!.IsShowing);
        // Comes too soon to close the popup; the same tap a second later does. Where no popup is
        // wanted, both have to leave it hidden.
        _host.TapAt(Screen.SafeArea.Centre);
        Assert.Equal(isWanted, ScreenTempFtuePopup.Instance.IsShowing);
        _host.Advance(1);
        _host.TapAt(Screen.SafeArea.Centre);
        _host.Advance(1);
        Assert.False(ScreenTempFtuePopup.Instance.IsShowing);
        ScreenMessagePopup.ShowPopup("Hello again");
        _host.Press(Key.Back);
        _host.Advance(2);
        Assert.False(ScreenTempFtuePopup.Instance.IsShowing);
    }
}
