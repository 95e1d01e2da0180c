using System.Diagnostics;
using System.Globalization;
using Quennarvolt.Content;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Benchmarks;

/// <summary>The same hub in a window of 720 x 1280 pixels, drawn without a graphics card in low fidelity.</summary>
public sealed class HubFps : Figure
{
    public override string Name => "hub-fps";

    public override string Unit => "frames a second";

    public override double Measure()
    {
        string folder = Directory.CreateTempSubdirectory("quennarvolt-").FullName;
        try
        {
            using (var host = new HeadlessHost(GameContent.Register, folder))
            {
                HubFigure.Fill();
                host.Quit();
            }
            var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "quennarvolt"), ["--time", "--fidelity", "Low", "--seconds", "30"])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            };
            start.Environment["QUENNARVOLT_DATA"] = folder;
            using var program = Process.Start(start)!;
            program.BeginErrorReadLine();
            string last = program.StandardOutput.ReadToEnd().TrimEnd().Split('\n')[^1];
            return double.Parse(last["fps ".Length..], CultureInfo.InvariantCulture);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
