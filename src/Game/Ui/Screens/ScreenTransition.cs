using OrvikEngine;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>What an exiting screen tells its transition: how long it is on its way, and how long the next one has to wait.</summary>
public interface IScreenTransitionManager
{
    void BeginExitScreenJob();

    void EndExitScreenJob();

    void BeginBlockNextScreenJob();

    void EndBlockNextScreenJob();
}

/// <summary>
/// The way from one screen to the next: first the old one goes out, then the new one comes in. Layers that both have stay
/// where they are.
/// </summary>
public sealed class ScreenTransition(ScreenFlow screenFlow) : IScreenTransitionManager
{
    private const string LOG_TAG = "[ScreenTransition] ";

    private readonly List<ScreenBase> _keepLayers = [];
    private Action? _onComplete;
    private JobCounter? _currJobs;

    /// <summary>Counts the stages, so that what an abandoned one still waits for changes nothing.</summary>
    private int _stageNumber;

    public enum EStage
    {
        NULL,
        OUT,
        IN,
    }

    public EStage _pCurrentStage { get; private set; }

    public ScreenBase? _pScreenOut { get; private set; }

    public ScreenBase? _pScreenIn { get; private set; }

    /// <summary>The one that is moving.</summary>
    public ScreenBase? _pCurrentScreen =>
        _pCurrentStage switch
        {
            EStage.OUT => _pScreenOut.OrNone(),
            EStage.IN => _pScreenIn.OrNone(),
            _ => null,
        };

    /// <summary>A screen comes in where none is. Layers of a cancelled transition stay if they are the screen's, too.</summary>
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
            Log.Error(LOG_TAG + "Null screenOut");
            return;
        }
        _pScreenOut = screenOut;
        _pScreenIn = screenIn;
        _onComplete = onComplete;
        FindPersistantLayers();
        BeginStageOut();
    }

    /// <summary>While the old screen goes out: another one shall follow it.</summary>
    public void Modify(ScreenBase? screenIn, Action? onComplete)
    {
        if (_pCurrentStage != EStage.OUT)
        {
            Log.Error(LOG_TAG + "Can only modify transition in OUT stage!");
            return;
        }
        _onComplete = onComplete;
        ModifyScreenIn(screenIn, isGoingOut: true);
    }

    /// <summary>While the new screen comes in: it vanishes, and nobody is told.</summary>
    public void Cancel()
    {
        if (_pCurrentStage != EStage.IN)
        {
            Log.Error(LOG_TAG + "Can only cancel transition in IN stage!");
            return;
        }
        _pScreenIn.OrNone()?.ForEachLayer(includeSelf: true, CancelShow, IsNotKept);
        EndStage();
    }

    public void Reset()
    {
        EndStage();
        _keepLayers.Clear();
    }

    /// <summary>Only what blocks the next screen counts here.</summary>
    public void BeginExitScreenJob() { }

    public void EndExitScreenJob() { }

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
        if (_pCurrentStage != EStage.OUT)
            Log.Error($"{LOG_TAG}Unexpected stage: {_pCurrentStage}");
        return _pCurrentStage == EStage.OUT;
    }

    private void FindPersistantLayers()
    {
        if (!_pScreenIn)
            return;
        foreach (var layer in _pScreenOut!._pLayers)
            if (layer && _pScreenIn!._pLayers.Contains(layer))
                _keepLayers.Add(layer);
    }

    /// <summary>
    /// Layers that were to stay but aren't the new screen's leave. Those that are leaving already come in again with it.
    /// </summary>
    private void ModifyScreenIn(ScreenBase? screenIn, bool isGoingOut)
    {
        _pScreenIn = screenIn;
        foreach (var layer in _keepLayers.ToArray())
        {
            if (screenIn && screenIn!._pLayers.Contains(layer))
                continue;
            _keepLayers.Remove(layer);
            layer.OrNone()?.ExitScreen(isScreenTransition: isGoingOut);
        }
    }

    private void BeginStageOut()
    {
        _pCurrentStage = EStage.OUT;
        _currJobs = new JobCounter(BeginStageIn);
        _currJobs.BeginJob();
        _pScreenOut!.ForEachLayer(includeSelf: true, Exit, IsNotKept);
        _currJobs?.EndJob();
    }

    private void BeginStageIn()
    {
        _pCurrentStage = EStage.IN;
        _currJobs = null;
        int stage = ++_stageNumber;
        if (_pScreenIn)
            _pScreenIn!.ForEachLayerAsync(includeSelf: true, Show, EndStageIn, IsNotKept);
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
        _pCurrentStage = EStage.NULL;
        _pScreenOut = _pScreenIn = null;
        _onComplete = null;
        _currJobs = null;
    }

    private void Exit(ScreenBase screen)
    {
        if (IsOurs(screen) && !screen._pIsLeaving)
            screen.ExitScreen(isScreenTransition: true);
    }

    private void CancelShow(ScreenBase screen)
    {
        if (IsOurs(screen))
            screen.CancelShowScreen();
    }

    private bool IsNotKept(ScreenBase layer) => !_keepLayers.Contains(layer);

    /// <summary>A layer that another flow shows is left to it.</summary>
    private bool IsOurs(ScreenBase screen) => ReferenceEquals(screen._pScreenFlow, screenFlow);
}
