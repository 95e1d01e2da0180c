using Quennarvolt.Content.Merge.Printers;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Printers;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Hub.Printers;

/// <summary>Lets a printer in the room do what the player's printer does.</summary>
internal sealed class PrinterWatch : Component
{
    /// <summary>Seconds in which the print catches up when the player has skipped a part of it.</summary>
    private const float SkipSeconds = 0.6f;

    public PrinterData Printer = null!;
    public PrinterLook Look = null!;

    private PrinterPhase _phase;
    private float _progress;
    private float _keySeconds;

    protected override void OnStart()
    {
        (_phase, _progress) = (Printer.Phase, Printer.Progress);
        Look.Cover.Show(_phase == PrinterPhase.Locked);
        Look.Show(Printer.Key, _progress);
    }

    protected override void OnUpdate()
    {
        // The printed box stays in sight while it opens on the table.
        if (PrinterRoom.IsAtBox)
            return;
        var phase = Printer.Phase;
        if (_phase == PrinterPhase.Locked && phase != PrinterPhase.Locked)
            Look.Cover.Pull();
        if (_phase == PrinterPhase.AwaitingKey && Printer.Key is { } key)
        {
            Look.Key.Play(key);
            (_keySeconds, _progress) = (KeyDrop.Seconds, 0);
        }
        _phase = phase;
        _keySeconds -= Clock.Delta;
        // The print begins when the key has sunk in.
        if (_keySeconds > 0)
            return;
        _progress = Scalars.MoveTowards(_progress, Printer.Progress, Clock.Delta / SkipSeconds);
        Look.Show(Printer.Key, _progress);
    }
}
