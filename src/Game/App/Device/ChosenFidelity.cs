using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App.Device;

/// <summary>
/// Decides at each start how much this machine can draw, and later reduces it if that is too much. The player's own choice comes
/// first.
/// </summary>
public sealed class ChosenFidelity : OneOnDemand<ChosenFidelity>, InitialisationProxy.ITarget
{
    private const string LogTag = "[FidelityFacade] ";

    private static readonly Saved<bool> _wasWeak = Saved.Bool("FIDELITY_WAS_LOW", ofDevice: true);
    private static readonly Saved<string> _playersChoice = Saved.Text("FIDELITY_CHOICE", ofDevice: true);

    public int LowFidelityThreshold = 750;

    private readonly FrameRateWatch _rate = new();
    private double _lastFrame = Clock.RealTime;

    /// <summary>Saved for later starts. Null leaves the decision to the game.</summary>
    public static Fidelity? PlayersChoice
    {
        get => Fidelity.Levels.FirstOrDefault(static level => level.Name == _playersChoice.Value);
        set
        {
            _playersChoice.Value = value?.Name ?? "";
            Fidelity.Current = Decision;
        }
    }

    private static Fidelity Decision => PlayersChoice ?? (_wasWeak.Value ? Fidelity.Plain : Fidelity.High);

    /// <summary>
    /// Assumes the result of the last start, because some things are made before there is a window that tells of the graphics
    /// card.
    /// </summary>
    public static void Expect()
    {
        if (!Fidelity.IsChosen)
            Fidelity.Current = Decision;
    }

    InitialisationState InitialisationProxy.ITarget.StartInitialising()
    {
        if (!IsInitialised)
            Initialise();
        return InitialisationState.Finished;
    }

    protected override void OnInitialise()
    {
        var deviceAnalyser = new DeviceAnalyser();
        deviceAnalyser.CalculateScores();
        bool isWeak = deviceAnalyser.OverallScore < LowFidelityThreshold || !Application.HasGraphicsCard;
        _wasWeak.Value = isWeak;
        if (Fidelity.IsChosen)
            return;
        if (isWeak && Decision != Fidelity.Current)
            Log.Warning($"{LogTag}Changing quality to '{Decision.Name}', including expensive changes");
        Fidelity.Current = Decision;
    }

    protected override void OnUpdate()
    {
        double seconds = Clock.RealTime - _lastFrame;
        _lastFrame = Clock.RealTime;
        int advice = _rate.Advise(seconds);
        if (advice == 0 || Fidelity.IsChosen || PlayersChoice is not null)
            return;
        var level = Fidelity.Levels[Math.Clamp(LevelOf(Fidelity.Current) + advice, 0, LevelOf(Decision))];
        if (level == Fidelity.Current)
            return;
        Fidelity.Current = level;
        Log.Info($"{LogTag}The frame rate suggests {level.Name}");
    }

    private static int LevelOf(Fidelity fidelity) => Fidelity.Levels.ToList().IndexOf(fidelity);
}
