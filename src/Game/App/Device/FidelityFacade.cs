using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.App.Device;

/// <summary>Decides once how much this machine can draw. A level that the player chose stays.</summary>
public sealed class FidelityFacade : MonoSingleton<FidelityFacade>, InitialisationProxy.ITarget
{
    private const string LogTag = "[FidelityFacade] ";

    private static readonly Saved<bool> _wasWeak = Saved.Bool("FIDELITY_WAS_LOW", ofDevice: true);

    public int LowFidelityThreshold = 750;

    /// <summary>Expects the same as at the last start: some things are made before there is a window that tells of the graphics card.</summary>
    public static void Expect()
    {
        if (!Fidelity.IsChosen && _wasWeak.Value)
            Fidelity.Current = Fidelity.Low;
    }

    /// <summary>It has decided when it was created.</summary>
    InitialisationState InitialisationProxy.ITarget.StartInitialising() => InitialisationState.Finished;

    protected override void OnInitialise()
    {
        var deviceAnalyser = new DeviceAnalyser();
        deviceAnalyser.CalculateScores();
        bool isWeak = deviceAnalyser.OverallScore < LowFidelityThreshold || !Application.HasGraphicsCard;
        _wasWeak.Value = isWeak;
        if (Fidelity.IsChosen)
            return;
        if (isWeak)
            Log.Info($"{LogTag}Low fidelity: score {deviceAnalyser.OverallScore:0}, graphics card: {Application.HasGraphicsCard}");
        Fidelity.Current = isWeak ? Fidelity.Low : Fidelity.High;
    }
}
