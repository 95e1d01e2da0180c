using Quennarvolt.Game.Ui.Screens;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>
/// One way to look at a screen, in <c>./run --scene</c>, on the picture sheet and in tests. Each stands at the screen's line in
/// <see cref="ScreenTemplates"/>; without any, a player in the middle of the game sees the screen as it comes.
/// </summary>
/// <param name="State">Name of the state, such as "locked", when a screen has more than one.</param>
/// <param name="Player">The player who looks at the screen.</param>
/// <param name="Fill">Gives the screen, or the player, what it has to show. Runs right before the screen comes.</param>
public sealed record Sample<T>(string State = "", SamplePlayer? Player = null, Action<T>? Fill = null)
    where T : ScreenBase
{
    internal ScreenSample Of(string screen) => new(screen, State, Player ?? SamplePlayer.Racer, shown => Fill?.Invoke((T)shown));
}

/// <summary>A sample of any screen, for code that goes through all of them.</summary>
public sealed record ScreenSample(string Screen, string State, SamplePlayer Player, Action<ScreenBase> Fill)
{
    /// <summary>Name of the sample, and of the scene that shows it alone.</summary>
    public string Name => State.Length == 0 ? Screen : $"{Screen} {State}";
}
