using Quennarvolt.Content.Merge.Printers;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Printers;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Hub.Printers;

/// <summary>Lets a printer in the room do what the player's printer does.</summary>
internal sealed class PrinterWatch : Component
{
    public PrinterData Printer = null!;
    public PrinterLook Look = null!;

    private PrinterPhase _phase;

    protected override void OnStart()
    {
        _phase = Printer.Phase;
        Look.Cover.Show(_phase == PrinterPhase.Locked);
        Look.Show(Printer.Key, Printer.Progress);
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
            Look.Key.Play(key);
        _phase = phase;
        Look.Show(Printer.Key, Printer.Progress);
    }
}
