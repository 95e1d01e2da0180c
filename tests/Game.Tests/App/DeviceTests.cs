using Quennarvolt.Game.App.Device;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.App;

public sealed class DeviceTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_back_button_is_free_again_when_everybody_has_let_go()
    {
        new SceneObject("handler").Add<BackButtonHandler>();
        var heard = new List<bool>();
        BackButtonHandler.DeviceBackButtonPressed += (ref bool isHandled) => isHandled = true;
        BackButtonHandler.DeviceBackButtonPressed += (ref bool isHandled) => heard.Add(isHandled);

        BackButtonHandler.BlockBackButton(true, "advert");
        BackButtonHandler.BlockBackButton(true, "dialog");
        BackButtonHandler.BlockBackButton(false, "advert");
        _host.Press(Key.Back);
        Assert.Empty(heard);

        BackButtonHandler.BlockBackButton(false, "dialog");
        _host.Press(Key.Back);
        Assert.Equal([true], heard);
    }

    [Fact]
    public void Vibrations_follow_the_players_setting()
    {
        int played = 0;
        Vibration.Connect(_ => played++);

        HapticManager.DoHaptic(HapticType.Success);
        HapticManager.ToggleVibrate();
        HapticManager.DoHaptic(HapticType.Success);
        HapticManager.DoVibrate();

        Assert.Equal(1, played);
    }
}
