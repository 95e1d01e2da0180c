using OrvikEngine;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.App.Device;

/// <summary>Decides once how much this machine can draw. A level that the player chose stays.</summary>
public sealed class FidelityFacade : OrvikMonoSingleton<FidelityFacade>
{
    private const string LOG_TAG = "[FidelityFacade] ";

    public int _lowFidelityThreshold = 750;
    public bool _isForceLowFidelity;

    public bool _pIsLowFidelity => Fidelity.Current == Fidelity.Low;

    protected override void OnInitialise()
    {
        var deviceAnalyser = new DeviceAnalyser();
        deviceAnalyser.CalculateScores();
        bool isWeak = deviceAnalyser._pOverallScore < _lowFidelityThreshold || !Application.HasGraphicsCard;
        if (Fidelity.IsChosen || !(isWeak || _isForceLowFidelity))
            return;
        Log.Info($"{LOG_TAG}Low fidelity: score {deviceAnalyser._pOverallScore:0}, graphics card: {Application.HasGraphicsCard}");
        Fidelity.Current = Fidelity.Low;
    }
}
