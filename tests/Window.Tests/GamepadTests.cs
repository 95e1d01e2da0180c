/*
 * Drives Gamepad through SDL's virtual joystick, so that no hardware is needed. Buttons and axes
 * are set on the virtual device, SDL turns them into events, and KeysOf feeds those to the gamepad
 * and reads the keys. Vibrations go the other way: SDL calls Shake, which leaves the speed in a
 * static field for the test to see. The steps build on each other, from no device to one plugged
 * in and then detached.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Quennarvolt.Platform.Desktop.Input;
using Quennarvolt.Platform.Input;
using SDL;
using static SDL.SDL3;

namespace Quennarvolt.Window.Tests;

/// <summary>A gamepad that exists only in the memory, but reaches the game as a real one does.</summary>
public sealed unsafe class GamepadTests
{
    /// <summary>
    /// The hint lets only this pair of numbers through, and PlugIn gives the same pair to the
    /// virtual device.
    /// </summary>
    private const ushort Maker = 0x1234;
    private const ushort Product = 0x5678;

    /// <summary>
    /// Static because SDL calls Shake through a plain function pointer, which carries no test
    /// instance.
    /// </summary>
    private static ushort _motorSpeed;

    [Fact]
    public void A_gamepad_that_is_plugged_in_late_presses_keys_and_shakes_until_it_is_unplugged()
    {
        // Real ones may lie beside the machine.
        SDL_SetHint(SDL_HINT_GAMECONTROLLER_IGNORE_DEVICES_EXCEPT, $"0x{Maker:x4}/0x{Product:x4}");
        var gamepad = new Gamepad();
        Assert.Empty(KeysOf(gamepad));
        Assert.False(Vibration.IsSupported);

        var number = PlugIn();
        // Delivers the event of plugging in. SDL_GetJoystickFromID finds only a joystick that has
        // been opened, so this has to come first.
        KeysOf(gamepad);
        var device = SDL_GetJoystickFromID(number);
        SDL_SetJoystickVirtualButton(device, (int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH, true);
        // Makes SDL notice the press. Without it the release would overwrite the button's state
        // and no event would tell of the tap.
        SDL_UpdateJoysticks();
        SDL_SetJoystickVirtualButton(device, (int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH, false);
        // The tap was over before the game looked.
        Assert.Equal([Key.Confirm], KeysOf(gamepad));
        SDL_SetJoystickVirtualAxis(device, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX, short.MinValue);
        Assert.Equal([Key.Left], KeysOf(gamepad));
        Vibration.Play(new VibrationPulse(0, 1, 1));
        Assert.True(SpinWait.SpinUntil(() => _motorSpeed == ushort.MaxValue, TimeSpan.FromSeconds(10)));

        // The stick is still fully to the left here, so the empty set below shows that unplugging
        // releases held keys.
        SDL_DetachVirtualJoystick(number);
        Assert.Empty(KeysOf(gamepad));
        Assert.False(Vibration.IsSupported);
    }

    private static SDL_JoystickID PlugIn()
    {
        // SDL takes the size of this struct as its version.
        var description = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            vendor_id = Maker,
            product_id = Product,
            naxes = (ushort)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_COUNT,
            nbuttons = (ushort)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_COUNT,
            Rumble = &Shake,
        };
        return SDL_AttachVirtualJoystick(&description);
    }

    /// <summary>The keys that were down since the last call.</summary>
    private static HashSet<Key> KeysOf(Gamepad gamepad)
    {
        // Polling also updates the joysticks, so changes made just before the call are among the
        // events.
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
            gamepad.Take(happened);
        var down = new List<Key>();
        gamepad.AddDown(down);
        return [.. down];
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Shake(nint state, ushort heavy, ushort light)
    {
        // Keeps the highest speed, as the pulse is short and its stop could set 0 before the test
        // looks.
        _motorSpeed = Math.Max(_motorSpeed, heavy);
        return true;
    }
}
