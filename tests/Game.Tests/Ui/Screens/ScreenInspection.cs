using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Tests.Ui.Screens;

/// <summary>Presses every button of the screens that a tour opens, and looks for a way out of each.</summary>
internal sealed class ScreenInspection(HeadlessHost host, ScreenTour tour)
{
    /// <summary>The rows of a long list are alike, so only so many are pressed.</summary>
    private const int EnoughOfAKind = 5;

    private const int MostSteps = 12;

    /// <summary>What a press sets in motion is at rest after that. The map's tracks need half a second.</summary>
    private const double SecondsOfAnswer = 0.6;

    private readonly List<string> _faults = [];
    private readonly HashSet<string> _answered = [];

    /// <summary>
    /// Tabs on shared bars that did nothing on one screen. That is right for the tab of the current screen, but each has to work
    /// elsewhere.
    /// </summary>
    private readonly HashSet<string> _silentOnBars = [];

    private ScreenSample _sample = null!;
    private bool _hasWayOut;

    public IEnumerable<string> Faults => [.. _faults, .. _silentOnBars.Except(_answered).Select(Silent)];

    private ScreenBase Screen => ScreenStack.Instance.FindScreen(_sample.Screen)!;

    private bool IsOpen => Screen is { IsShowing: true, IsLeaving: false } && ScreenStack.Instance.IsUncovered(Screen);

    /// <summary>True for screens that need no way out: the hub, and screens that leave by themselves.</summary>
    private bool MayStay => Screen.IsLayer || Screen.Depth >= ScreenDepth.Loading || Screen.IsTopLevelMenu;

    /// <summary>Inspects a screen that is open.</summary>
    public void Inspect(ScreenSample sample)
    {
        _sample = sample;
        _hasWayOut = false;
        PressAll();
        if (!_hasWayOut && !MayStay)
            TryBackKey();
    }

    private static string Silent(string button) => $"{button} does nothing that a player could see or hear";

    private static string WithoutNumbers(string name) => string.Concat(name.Where(static letter => !char.IsDigit(letter)));

    /// <summary>All buttons by their paths. Those of a list may share one.</summary>
    private static Dictionary<string, Button> Buttons() =>
        ScreenTour
            .FindInFront<Button>()
            .Where(static button => button.CanBeUsed)
            .GroupBy(static button => button.Object.Path)
            .SelectMany(static group => group.Select((button, i) => (Name: i == 0 ? group.Key : $"{group.Key} {i + 1}", button)))
            .ToDictionary(static pair => pair.Name, static pair => pair.button);

    private void PressAll()
    {
        string ownPath = Screen.Object.Path + "/";
        var silent = new List<string>();
        foreach (string button in Buttons().Keys.GroupBy(WithoutNumbers).SelectMany(static kind => kind.Take(EnoughOfAKind)).ToArray())
            if (!Press(button))
                silent.Add(button);
            else if (IsOpen)
                // The current one of several tabs does something as soon as another one was pressed.
                silent.RemoveAll(Press);
        // Of several buttons for one thing, such as a track on the endless map, each press only lets one answer.
        for (int left = int.MaxValue; silent.Exists(IsOwn) && silent.Count < left; )
        {
            left = silent.Count;
            // While a purchase is celebrated, the next button has to wait.
            tour.Wait(1);
            silent.RemoveAll(button => IsOwn(button) && Press(button));
        }
        foreach (string button in silent)
            if (IsOwn(button))
                Tell(Silent(button));
            else
                _silentOnBars.Add(button);

        bool IsOwn(string button) => button.StartsWith(ownPath, StringComparison.Ordinal);
    }

    /// <summary>False if the press had no effect. A button that an earlier press has removed counts as pressed.</summary>
    private bool Press(string name)
    {
        if (!IsOpen)
            Reopen();
        if (!Buttons().TryGetValue(name, out var button))
            return true;
        int errors = host.Errors.Count();
        bool isNoticed = Impression.IsMadeBy(button.Click, host);
        if (isNoticed)
            tour.Wait(SecondsOfAnswer);
        string[] newErrors = [.. host.Errors.Skip(errors)];
        foreach (string error in newErrors)
            Tell($"{name}: {error}");
        _hasWayOut |= !IsOpen;
        if (!isNoticed && newErrors.Length == 0)
            return false;
        _answered.Add(name);
        return true;
    }

    private void TryBackKey()
    {
        if (!IsOpen)
            Reopen();
        host.Press(Key.Back);
        tour.Wait(0.5);
        for (int i = 0; i < MostSteps && IsOpen; i++)
            PressOn();
        if (IsOpen)
            Tell("nothing leads away from here, neither a button nor the back key");
    }

    /// <summary>Opens the screen again if a button has led elsewhere.</summary>
    private void Reopen()
    {
        if (ScreenLoadingGeneric.Instance is { IsShowing: true })
        {
            host.StartAnew();
            tour.Start(_sample.Player);
        }
        tour.Open(_sample);
    }

    /// <summary>Some screens let the player go only after a choice or two, or after a while.</summary>
    private void PressOn()
    {
        Buttons().Values.LastOrDefault()?.Click();
        tour.Wait(2);
    }

    private void Tell(string fault) => _faults.Add($"{_sample.Name}: {fault}");
}
