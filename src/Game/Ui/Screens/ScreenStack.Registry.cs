using System.Numerics;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>The screens by name and class, and their order from back to front.</summary>
public sealed partial class ScreenStack
{
    private static readonly Comparison<ScreenBase> _compareScreenDepth = CompareScreenDepth;

    private readonly List<ScreenBase> _screens = [];
    private readonly List<ScreenBase> _sortedScreens = [];
    private readonly Dictionary<Type, ScreenBase> _screenSingletons = [];
    private readonly JobCounter _screenRegistrationJobs;

    public static event Action<ScreenBase>? ScreenRegistered;

    /// <summary>Begins a batch. The screens are sorted and told of each other at its end.</summary>
    public void BeginRegisteringScreens() => _screenRegistrationJobs.BeginJob();

    public void EndRegisteringScreens() => _screenRegistrationJobs.EndJob();

    public void RegisterScreen(ScreenBase screen)
    {
        BeginRegisteringScreens();
        if (!_screens.Contains(screen))
            _screens.Add(screen);
        RegisterSingleton(screen);
        screen.RegisterScreen();
        ScreenRegistered.Raise(screen);
        EndRegisteringScreens();
        Log.Step($"Screen Registered [{screen.GetType().Name}]");
    }

    /// <summary>Copies a template, which stays as it is, and registers the new screen under its name.</summary>
    public ScreenBase CopyScreen(ScreenBase template)
    {
        var copy = template.Object.Copy(ParentFor(template), isActive: false);
        copy.Name = template.Object.Name;
        copy.Transform.LocalScale = Vector3.One;
        var screen = copy.Get<ScreenBase>()!;
        RegisterScreen(screen);
        return screen;
    }

    public ScreenBase? FindScreen(string name)
    {
        foreach (var screen in _screens)
            if (screen && screen.ScreenName == name)
                return screen;
        return null;
    }

    /// <summary>All screens that implement a type.</summary>
    public IEnumerable<ScreenBase> FindScreens<T>() => _screens.Where(static screen => screen && screen is T);

    /// <summary>The screen of exactly that class.</summary>
    public T? GetScreenInstance<T>()
        where T : ScreenBase => (T?)GetScreenInstance(typeof(T));

    /// <inheritdoc cref="GetScreenInstance{T}"/>
    public ScreenBase? GetScreenInstance(Type type) => _screenSingletons.GetValueOrDefault(type).OrNone();

    /// <summary>Registers the screens that the scene brings along.</summary>
    protected override void OnStart()
    {
        BeginRegisteringScreens();
        foreach (var screen in GetAllInChildren<ScreenBase>(includeInactive: true))
            if (!_screens.Contains(screen))
                RegisterScreen(screen);
        EndRegisteringScreens();
    }

    /// <summary>Of two screens with the same depth, the later sibling lies in front.</summary>
    private static int CompareScreenDepth(ScreenBase a, ScreenBase b)
    {
        int byDepth = a.Depth.CompareTo(b.Depth);
        return byDepth != 0 ? byDepth : a.Transform.SiblingIndex.CompareTo(b.Transform.SiblingIndex);
    }

    private Transform ParentFor(ScreenBase template)
    {
        if (template.IsUseSecondaryRootCanvas)
        {
            if (SecondaryCanvas.OrNone() is { } second)
                return second.Transform;
            Log.Error("[ScreenFacade] No secondary canvas");
        }
        return MainCanvas.OrNone()?.Transform ?? Transform;
    }

    /// <summary>Makes the first screen of a class its instance, as long as it exists.</summary>
    private void RegisterSingleton(ScreenBase screen)
    {
        var type = screen.GetType();
        if (_screenSingletons.GetValueOrDefault(type).OrNone() is { } first && first != screen)
            Log.Error($"[ScreenFacade] Different {type.Name} singleton already registered!");
        else
            _screenSingletons[type] = screen;
    }

    private void OnEndScreenRegistrationJobs()
    {
        RefreshScreenOrder();
        for (int i = 0; i < _screens.Count; i++)
            if (_screens[i])
                _screens[i].NotifyNewScreensRegistered();
    }

    private void OnScreenDepthChanged(ScreenBase screen)
    {
        if (!_screenRegistrationJobs.HasJobs)
            RefreshScreenOrder();
    }

    private void RefreshScreenOrder()
    {
        _screens.RemoveAll(static screen => !screen);
        _sortedScreens.Clear();
        _sortedScreens.AddRange(_screens);
        _sortedScreens.Sort(_compareScreenDepth);
        for (int i = 0; i < _sortedScreens.Count; i++)
            _sortedScreens[i].Transform.SiblingIndex = i;
    }
}
