/*
 * Checks what a fade does to the button it runs on: its activity, its opacity and the count of
 * running fades. The nested component only stores the count that the fades keep on it, so a test
 * can see whether each beginning is matched by an end.
 */
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class FadeTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });
    private readonly SceneObject _button = SceneObject.With(new InterfaceRect(), "button");
    private readonly PressFeedback _feedback;

    /// <summary>
    /// A field initializer cannot read another instance field, so the component is added here.
    /// </summary>
    public FadeTests() => _feedback = _button.Add<PressFeedback>();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Fading_in_activates_at_once_and_fading_out_leaves_active()
    {
        _button.SetActive(false);
        Tweening.Fade(_button, InOrOut.In, 0.2f, new() { Delay = 0.1f });
        Assert.True(_button.IsActive);
        // The opacity drops to 0 at once, while the delay of 0.1 is still running.
        Assert.Equal(0, _button.Get<FadeGroup>()!.Alpha);
        _host.Advance(0.5);
        Assert.Equal(1, _button.Get<FadeGroup>()!.Alpha);

        Tweening.Fade(_button, InOrOut.Out, 0.2f);
        _host.Advance(0.5);
        Assert.Equal(0, _button.Get<FadeGroup>()!.Alpha);
        Assert.True(_button.IsActive);
    }

    [Fact]
    public void The_buttons_own_opacity_rests_until_the_last_fade_has_ended_however_it_ends()
    {
        var token = new Tweening.CancellationToken();
        Tweening.Fade(_button, InOrOut.In, 1, new() { Cancellation = token });
        _host.Advance(0.1);
        token.Cancel();
        // The cancelled token is used again, and the new fade runs nevertheless: a cancellation
        // stops the fades of that moment, not later ones.
        Tweening.Fade(_button, InOrOut.Out, 0.3f, new() { Cancellation = token });
        _host.Advance(0.1);
        Assert.Equal(1, _feedback.RunningFades);

        _button.SetActive(false);
        _host.Advance(0.1);
        // Only 0.2 of the fade's 0.3 seconds have passed, so it is the switching off that ends it
        // and lowers the count.
        Assert.Equal(0, _feedback.RunningFades);
    }

    private sealed class PressFeedback : Component, IYieldsToFades
    {
        public int RunningFades { get; set; }
    }
}
