using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;

namespace Quennarvolt.Game.App.Device;

/// <summary>Tells when the back button (or Escape) is pressed, unless somebody blocks it.</summary>
public sealed class BackButton : OneInRun<BackButton>
{
    private const string LogTag = "[BackButtonHandler] ";

    private readonly BooleanStateRequests _blocks = new("No back button");

    /// <summary>All handlers share the flag. The one that uses the press sets it.</summary>
    public delegate void BackButtonListener(ref bool isHandled);

    public static event BackButtonListener? DeviceBackButtonPressed;

    protected override string ErrorOfSecond => LogTag + "Instance already exists";

    /// <summary>Blocks the button until each source has taken its request back.</summary>
    public static void BlockBackButton(bool wantBlocked, object source)
    {
        if (Instance is not { } handler)
        {
            Log.Warning(LogTag + "BlockBackButton: No handler");
            return;
        }
        Log.Info($"{LogTag}BlockBackButton: {wantBlocked}, {source}");
        handler._blocks.RequestState(wantBlocked, source);
    }

    /// <summary>Does the same as the button, for those who only have a mouse.</summary>
    public static void Press()
    {
        if (Instance is not { _blocks.IsOn: false })
            return;
        bool isHandled = false;
        DeviceBackButtonPressed?.Invoke(ref isHandled);
    }

    protected override void OnUpdate()
    {
        if (Instance == this && Keys.IsPressed(Key.Back))
            Press();
    }
}
