using Quennarvolt.Content;
using Quennarvolt.Content.DevTools;
using Quennarvolt.Content.DevTools.Menu;
using Quennarvolt.Content.Galleries;
using Quennarvolt.Game.DevTools.Logs;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Developer;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Desktop;

/// <summary>The game as the switches want it, at the start of the program and whenever it starts anew for a made-up player.</summary>
internal sealed class ProgramHost : GameHost
{
    private readonly Options _options;
    private readonly PlayerData _data;
    private Fidelity? _fidelity;

    public ProgramHost(Options options, PlayerData data)
        : base(data.CacheFolder)
    {
        (_options, _data, _fidelity) = (options, data, options.Fidelity);
        Open(data.Folder);
    }

    /// <summary>The log has an error.</summary>
    public bool HasFailed { get; private set; }

    public override void Register()
    {
        // It comes first, to write down what the others have to say.
        if (_options.IsDeveloper)
            Application.Starting += static () => new SceneObject("Log file").Add<DebugLogSerializer>();
        GameContent.Register();
        if (_options.IsDeveloper)
            DeveloperTools.Register();
        else if (_options.Scene is not null)
            SceneGalleries.Register();
        Application.Starting += AddExtras;
    }

    public static void AddTestAds() => AdsStart.Systems.Add(new AdNetwork(new TestAds(prepareSeconds: 1)));

    /// <summary>Starts the game for the next made-up player.</summary>
    public void StartAnew()
    {
        _fidelity = Fidelity.IsChosen ? Fidelity.Current : null;
        Restart(_data.NameNextFolder());
    }

    protected override void Prepare()
    {
        Log.Written += Tell;
        if (_fidelity is not null)
            Fidelity.Choose(_fidelity);
    }

    private void AddExtras()
    {
        if (_options.HasTestAds)
            AddTestAds();
        if (_options.Scene is not null)
            AdSystems.Connect(AdsStart.Systems);
        if (_options.ShowsFlows)
            Pages.Add(static page => ScreenStack.IfThere.OrNone()?.DebugRender(page));
        if (_options is { IsDeveloper: true, Scene: not null })
            new SceneObject("Developers' menu").Add<MenuInScene>();
    }

    private void Tell(LogEntry entry)
    {
        HasFailed |= entry.Level >= LogLevel.Error;
        // Who plays can't do anything about warnings, and some come with every start.
        if (!_options.IsDeveloper && entry.Level < (_options.IsPlayed ? LogLevel.Error : LogLevel.Warning))
            return;
        Console.Error.WriteLine($"{entry.Level}: {entry.Message}{(entry.StackTrace.Length > 0 ? "\n" : "")}{entry.StackTrace}");
    }
}
