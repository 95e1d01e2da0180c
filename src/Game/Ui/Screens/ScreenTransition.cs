using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>
/// The change from one screen to the next. First the old one goes out, then the new one comes in. Layers that both have stay
/// where they are.
/// </summary>
public sealed class ScreenTransition(ScreenFlow screenFlow)
{
    private const string LogTag = "[ScreenTransition] ";

    private readonly List<ScreenBase> _keepLayers = [];
    private Action? _onComplete;
    private JobCounter? _currJobs;

    /// <summary>Counts the stages, so that the callbacks of an abandoned one have no effect.</summary>
    private int _stageNumber;

    public enum Stage
    {
        Null,
        Out,
        In,
    }

    public Stage CurrentStage { get; private set; }

    public ScreenBase? ScreenOut { get; private set; }

    public ScreenBase? ScreenIn { get; private set; }

    /// <summary>The screen that is moving.</summary>
    public ScreenBase? CurrentScreen =>
        CurrentStage switch
        {
            Stage.Out => ScreenOut.OrNone(),
            Stage.In => ScreenIn.OrNone(),
            Stage.Null => null,
        };

    /// <summary>Begins with a screen that comes in. Layers of a cancelled transition stay if the new screen has them, too.</summary>
    public void Init(ScreenBase? screenIn, Action? onComplete)
    {
        _onComplete = onComplete;
        ModifyScreenIn(screenIn, isGoingOut: false);
        BeginStageIn();
    }

    public void Init(ScreenBase? screenOut, ScreenBase? screenIn, Action? onComplete)
    {
        Reset();
        if (!screenOut)
        {
            Log.Error(LogTag + "Null screenOut");
            return;
        }
        ScreenOut = screenOut;
        ScreenIn = screenIn;
        _onComplete = onComplete;
        FindPersistentLayers();
        BeginStageOut();
    }

    /// <summary>Changes which screen follows, while the old one still goes out, and what runs when it has come in.</summary>
    public void Modify(ScreenBase? screenIn, Action? onComplete)
    {
        if (CurrentStage == Stage.Out)
            ModifyOnComplete(onComplete);
        Modify(screenIn);
    }

    /// <summary>Changes only which screen follows.</summary>
    public void Modify(ScreenBase? screenIn)
    {
        if (CurrentStage == Stage.Out)
            ModifyScreenIn(screenIn, isGoingOut: true);
        else
            Log.Error(LogTag + "Can only modify transition in OUT stage!");
    }

    /// <summary>Replaces what runs at the end, in any stage.</summary>
    public void ModifyOnComplete(Action? onComplete) => _onComplete = onComplete;

    /// <summary>Takes the new screen away while it comes in. Its callback doesn't run.</summary>
    public void Cancel()
    {
        if (CurrentStage != Stage.In)
        {
            Log.Error(LogTag + "Can only cancel transition in IN stage!");
            return;
        }
        ScreenIn.OrNone()?.ForEachLayer(includeSelf: true, CancelShow, IsNotKept);
        EndStage();
    }

    public void Reset()
    {
        EndStage();
        _keepLayers.Clear();
    }

    /// <summary>Called by a screen that goes out, for something that the next one has to wait for.</summary>
    public void BeginBlockNextScreenJob()
    {
        if (IsGoingOut())
            _currJobs!.BeginJob();
    }

    public void EndBlockNextScreenJob()
    {
        if (IsGoingOut())
            _currJobs!.EndJob();
    }

    private bool IsGoingOut()
    {
        if (CurrentStage != Stage.Out)
            Log.Error($"{LogTag}Unexpected stage: {CurrentStage}");
        return CurrentStage == Stage.Out;
    }

    private void FindPersistentLayers()
    {
        if (!ScreenIn)
            return;
        foreach (var layer in ScreenOut!.Layers)
            if (layer && ScreenIn!.Layers.Contains(layer))
                _keepLayers.Add(layer);
    }

    /// <summary>
    /// Takes away the layers that were to stay but don't belong to the new screen. Its layers that are leaving already come in
    /// again with it.
    /// </summary>
    private void ModifyScreenIn(ScreenBase? screenIn, bool isGoingOut)
    {
        ScreenIn = screenIn;
        foreach (var layer in _keepLayers.ToArray())
        {
            if (screenIn && screenIn.Layers.Contains(layer))
                continue;
            _keepLayers.Remove(layer);
            layer.OrNone()?.ExitScreen(isScreenTransition: isGoingOut);
        }
    }

    private void BeginStageOut()
    {
        _currJobs = new JobCounter(onBegin: () => CurrentStage = Stage.Out, onEnd: BeginStageIn);
        _currJobs.BeginJob();
        ScreenOut!.ForEachLayer(includeSelf: true, Exit, IsNotKept);
        _currJobs?.EndJob();
    }

    private void BeginStageIn()
    {
        CurrentStage = Stage.In;
        _currJobs = null;
        int stage = ++_stageNumber;
        if (ScreenIn)
            ScreenIn.ForEachLayerAsync(includeSelf: true, Show, EndStageIn, IsNotKept);
        else
            EndStageIn();

        // A screen may lead on to another one while it is being shown.
        void Show(ScreenBase screen, Action onShown)
        {
            if (stage != _stageNumber || !screen.ShowScreen(screenFlow, onShown))
                onShown();
        }

        void EndStageIn()
        {
            if (stage != _stageNumber)
                return;
            var onComplete = _onComplete;
            Reset();
            onComplete?.Invoke();
        }
    }

    private void EndStage()
    {
        _stageNumber++;
        CurrentStage = Stage.Null;
        ScreenOut = ScreenIn = null;
        _onComplete = null;
        _currJobs = null;
    }

    private void Exit(ScreenBase screen)
    {
        if (IsOurs(screen) && !screen.IsLeaving)
            screen.ExitScreen(isScreenTransition: true);
    }

    private void CancelShow(ScreenBase screen)
    {
        if (IsOurs(screen))
            screen.CancelShowScreen();
    }

    private bool IsNotKept(ScreenBase layer) => !_keepLayers.Contains(layer);

    /// <summary>False for a layer that another flow shows, which is left to it.</summary>
    private bool IsOurs(ScreenBase screen) => ReferenceEquals(screen.ScreenFlow, screenFlow);
}
