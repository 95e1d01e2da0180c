using Quennarvolt.Game.Ui.Input;

namespace Quennarvolt.Game.Tests.Ui.Screens;

public sealed class InputTests : IDisposable
{
    private readonly SmallGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Input_stays_blocked_until_the_last_one_gives_it_back()
    {
        var (one, other) = (new object(), new object());
        UIInputBlocker.RequestInputBlocked(true, one);
        UIInputBlocker.RequestInputBlocked(true, other);
        UIInputBlocker.RequestInputBlocked(false, one);
        Assert.True(UIInputBlocker.IsInputBlocked);
        UIInputBlocker.RequestInputBlocked(false, other);
        Assert.False(UIInputBlocker.IsInputBlocked);
    }
}
