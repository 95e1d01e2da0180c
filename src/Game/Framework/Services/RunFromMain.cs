using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Framework.Services;

/// <summary>Marks the first scene, so that code knows whether the program began there. Developers can begin with another scene.</summary>
public sealed class RunFromMain : Component
{
    private static bool _didRunFromMain;

    static RunFromMain() => StaticState.OnReset(static () => _didRunFromMain = false);

    public static bool DidRunFromMain
    {
        get
        {
            if (!_didRunFromMain)
                Log.Warning("[RunFromMain] Did not run from Main");
            return _didRunFromMain;
        }
    }

    protected override void OnCreated() => _didRunFromMain = true;
}
