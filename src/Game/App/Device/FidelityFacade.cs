using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.App.Device;

/// <summary>Decides once how much this machine can draw. A level that the player chose stays.</summary>
public sealed class FidelityFacade : MonoSingleton<FidelityFacade>
{
    private const string LogTag = "[FidelityFacade] ";

    public int LowFidelityThreshold = 750;

    protected override void OnInitialise()
    {
        var deviceAnalyser = new DeviceAnalyser();
        deviceAnalyser.CalculateScores();
        bool isWeak = deviceAnalyser.OverallScore < LowFidelityThreshold || !Application.HasGraphicsCard;
        if (Fidelity.IsChosen || !isWeak)
            return;
        Log.Info($"{LogTag}Low fidelity: score {deviceAnalyser.OverallScore:0}, graphics card: {Application.HasGraphicsCard}");
        Fidelity.Current = Fidelity.Low;
    }
}
