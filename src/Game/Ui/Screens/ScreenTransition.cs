using OrvikEngine;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>What an exiting screen tells its transition.</summary>
public interface IScreenTransitionManager
{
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
    private ScreenBase? _screenOut;
    private ScreenBase? _screenIn;
    private Action? _onComplete;
    private JobCounter? _currJobs;

    public enum EStage
    {
        NULL,
        OUT,
        IN,
    }

    public EStage _pCurrentStage { get; private set; }

    /// <summary>The one that is moving.</summary>
    public ScreenBase? _pCurrentScreen =>
        _pCurrentStage switch
        {
            EStage.OUT => _screenOut.OrNone(),
            EStage.IN => _screenIn.OrNone(),
            _ => null,
        };

    public void Begin(ScreenBase? screenOut, ScreenBase? screenIn, Action onComplete)
    {
        Reset();
        _screenOut = screenOut;
        _screenIn = screenIn;
        _onComplete = onComplete;
        FindPersistantLayers();
        if (screenOut)
            BeginStageOut();
        else
            BeginStageIn();
    }

    /// <summary>
    /// While the old screen goes out: another one shall follow it. Layers that have begun to leave come in again with it.
    /// </summary>
    public void Modify(ScreenBase? screenIn, Action onComplete)
    {
        if (_pCurrentStage != EStage.OUT)
        {
            Log.Error(LOG_TAG + "Can only modify transition in OUT stage!");
            return;
        }
        _screenIn = screenIn;
        _onComplete = onComplete;
        for (int i = _keepLayers.Count - 1; i >= 0; i--)
        {
            var layer = _keepLayers[i];
            if (screenIn && screenIn!._pLayers.Contains(layer))
                continue;
            _keepLayers.RemoveAt(i);
            layer.OrNone()?.ExitScreen(isScreenTransition: true);
        }
    }

    /// <summary>While the new screen comes in: it vanishes, and nobody is told.</summary>
    public void Cancel()
    {
        if (_pCurrentStage != EStage.IN)
        {
            Log.Error(LOG_TAG + "Can only cancel transition in IN stage!");
            return;
        }
        _screenIn.OrNone()?.ForEachLayer(includeSelf: true, CancelUnlessKept);
        Reset();
    }

    public void Reset()
    {
        _screenOut = _screenIn = null;
        _onComplete = null;
        _currJobs = null;
        _keepLayers.Clear();
        _pCurrentStage = EStage.NULL;
    }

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
        _keepLayers.Clear();
        if (!_screenIn || !_screenOut)
            return;
        foreach (var layer in _screenOut!._pLayers)
            if (layer && _screenIn!._pLayers.Contains(layer))
                _keepLayers.Add(layer);
    }

    private void BeginStageOut()
    {
        _pCurrentStage = EStage.OUT;
        _currJobs = new JobCounter(BeginStageIn);
        _currJobs.BeginJob();
        _screenOut!.ForEachLayer(includeSelf: true, ExitUnlessKept);
        _currJobs?.EndJob();
    }

    private void BeginStageIn()
    {
        _pCurrentStage = EStage.IN;
        _currJobs = null;
        if (!_screenIn)
        {
            Finish();
            return;
        }
        var jobs = _currJobs = new JobCounter(Finish);
        jobs.BeginJob();
        _screenIn!.ForEachLayer(includeSelf: true, screen => ShowUnlessKept(screen, jobs));
        jobs.EndJob();
    }

    private void Finish()
    {
        var onComplete = _onComplete;
        _onComplete = null;
        _currJobs = null;
        _pCurrentStage = EStage.NULL;
        onComplete?.Invoke();
    }

    private void ExitUnlessKept(ScreenBase screen)
    {
        if (!_keepLayers.Contains(screen))
            screen.ExitScreen(isScreenTransition: true);
    }

    /// <summary>A layer that another flow shows is left to it.</summary>
    private void ShowUnlessKept(ScreenBase screen, JobCounter jobs)
    {
        if (_keepLayers.Contains(screen))
            return;
        jobs.BeginJob();
        if (!screen.ShowScreen(screenFlow, EndJob))
            jobs.EndJob();

        void EndJob()
        {
            if (ReferenceEquals(jobs, _currJobs))
                jobs.EndJob();
        }
    }

    private void CancelUnlessKept(ScreenBase screen)
    {
        if (!_keepLayers.Contains(screen))
            screen.CancelShowScreen();
    }
}
