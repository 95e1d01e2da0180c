using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Device;

/// <summary>Tells when the back button (or Escape) is pressed, unless somebody blocks it.</summary>
public sealed class BackButtonHandler : Component
{
    private const string LogTag = "[BackButtonHandler] ";

    private static BackButtonHandler? _instance;

    private readonly BooleanStateRequests _blocks = new("No back button");

    static BackButtonHandler() =>
        StaticState.OnReset(static () =>
        {
            _instance = null;
            DeviceBackButtonPressed = null;
        });

    /// <summary>All handlers share the flag; the one that deals with the press sets it.</summary>
    public delegate void BackButtonListener(ref bool isHandled);

    public static event BackButtonListener? DeviceBackButtonPressed;

    /// <summary>Each source blocks the button until it takes its request back.</summary>
    public static void BlockBackButton(bool wantBlocked, object source)
    {
        if (_instance)
            _instance._blocks.RequestState(wantBlocked, source);
        else
            Log.Warning(LogTag + "BlockBackButton: No handler");
    }

    protected override void OnCreated()
    {
        if (_instance)
        {
            Log.Error(LogTag + "Instance already exists", this);
            Destroy();
            return;
        }
        _instance = this;
    }

    protected override void OnUpdate()
    {
        if (_instance != this || _blocks.IsOn || !Keys.IsPressed(Key.Back))
            return;
        bool isHandled = false;
        DeviceBackButtonPressed?.Invoke(ref isHandled);
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(_instance, this))
            _instance = null;
    }
}
