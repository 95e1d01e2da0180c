using Quennarvolt.Game.App;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.App;

/// <summary>Takes tests and tools to the hub.</summary>
public static class HubStart
{
    /// <summary>Starts the game and goes on to the hub, for a player who has answered the first question.</summary>
    /// <exception cref="InvalidOperationException">The game doesn't get there.</exception>
    public static void StartOnHub(this HeadlessHost host)
    {
        DataConsent.GiveConsent();
        Scenes.Load(StartUpScenes.First);
        if (host.AdvanceUntil(static () => ScreenMainUI.Instance is { IsShowing: true, IsTweening: false }))
            return;
        const string trouble = "The game doesn't get to the hub";
        host.AssertNoErrors(trouble);
        throw new InvalidOperationException(
            $"{trouble}, but stays on {ScreenStack.IfThere.OrNone()?.CurrentScreen.OrNone()?.Name ?? "no screen"}"
        );
    }
}
