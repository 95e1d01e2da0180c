/*
 * Compares the current fidelity with a remembered flag at each update and acts only when they
 * differ. The change to fewer lines writes a block of log entries through Describe, while the
 * change back only resets the flag. Nothing here alters the resolution.
 */
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.App.Device;

/// <summary>Logs when a weak machine begins to draw the 3D view with fewer lines than the window has, and how many.</summary>
public sealed class FidelityLog : Component
{
    private const string LogTag = "[GraphicsLimiter] ";

    private bool _isLimiting;

    protected override void OnUpdate()
    {
        if (_isLimiting == Fidelity.Current.HasFewLines)
            return;
        _isLimiting = !_isLimiting;
        if (_isLimiting)
            Describe(Screen.Width, Screen.Height);
    }

    private static void Describe(int width, int height)
    {
        Log.Info(LogTag + "SettingNew Res...");
        // The longer side is divided by the shorter, so a window of 1080 by 1920 gives about 1.78,
        // as 1920 by 1080 does, and counts as flipped.
        float aspect = (float)Math.Max(width, height) / Math.Min(width, height);
        Log.Info($"{LogTag}Found aspect: {aspect}, is flipped: {height > width}");
        foreach (var display in Screen.Displays)
        {
            Log.Info($"Supported resolution - width: {display.Width}, height: {display.Height}");
            // The comparison is exact: 1280 by 720 matches a window of 1920 by 1080, but 1366 by
            // 768 doesn't.
            Log.Info((float)display.Width / display.Height == aspect ? "Matching aspect" : "Non matching aspect, ignore");
        }
        if (Fidelity.Limit(width, height) is not { } limit)
            return;
        var view = Fidelity.Current.SizeOfView(width, height);
        Log.Info($"{LogTag}attempt to set: ({limit.Width}.0, {limit.Height}.0), res set to: {{{view.Width}, {view.Height}}}");
    }
}
