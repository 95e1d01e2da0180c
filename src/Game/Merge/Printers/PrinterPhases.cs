using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Printers;

/// <summary>Looks in each frame for printers that are in another phase, because a print may also run out by itself.</summary>
internal sealed class PrinterPhases : OneInRun<PrinterPhases>
{
    private readonly PrinterPhase[] _known = [.. PlayersPrinters.Printers.Select(static printer => printer.Phase)];

    public static event Action<PrinterData>? Changed;

    public static void EnsureInstance()
    {
        if (Instance is null)
            new SceneObject(nameof(PrinterPhases)).Add<PrinterPhases>();
    }

    protected override void OnUpdate()
    {
        for (int i = 0; i < _known.Length; i++)
        {
            var printer = PlayersPrinters.Printers[i];
            if (_known[i] == printer.Phase)
                continue;
            _known[i] = printer.Phase;
            Changed.Raise(printer);
        }
    }
}
