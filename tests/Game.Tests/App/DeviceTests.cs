/*
 * Tests how the game shares two functions of the device: the back button, which several callers
 * can block at once, and vibration, which the player can switch off.
 */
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
        new SceneObject("handler").Add<BackButton>();
        var heard = new List<bool>();
        // The handlers run in the order in which they were added and share one flag, so the second
        // one hears that the first has dealt with the press.
        BackButton.DeviceBackButtonPressed += (ref bool isHandled) => isHandled = true;
        BackButton.DeviceBackButtonPressed += (ref bool isHandled) => heard.Add(isHandled);

        BackButton.BlockBackButton(true, "advert");
        BackButton.BlockBackButton(true, "dialog");
        // Blocks are kept by reason. Lifting the one for the advert leaves that of the dialog, so
        // the next press reaches nobody.
        BackButton.BlockBackButton(false, "advert");
        _host.Press(Key.Back);
        Assert.Empty(heard);

        BackButton.BlockBackButton(false, "dialog");
        _host.Press(Key.Back);
        Assert.Equal([true], heard);
    }

    [Fact]
    public void Vibrations_follow_the_players_setting()
    {
        int played = 0;
        Vibration.Connect(_ => played++);

        Haptics.DoHaptic(HapticType.Success);
        // Vibration starts switched on, so one toggle silences both kinds of call below, and only
        // the first haptic is played.
        Haptics.ToggleVibrate();
        Haptics.DoHaptic(HapticType.Success);
        Haptics.DoVibrate();

        Assert.Equal(1, played);
    }
}
