/*
 * Checks how a label reveals its text letter by letter, and how a countdown is written. The tests
 * share the setup of one label with 40 visible characters on a canvas, start the ticker, advance
 * the host and count the letters shown.
 */
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Text;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Ui;

public sealed class TextWidgetTests : IDisposable
{
    /// <summary>
    /// The colour tags do not count: 10 digits inside them and 30 after make 40.
    /// </summary>
    private const string FortyCharacters = "<#FFFA53>0123456789</color>012345678901234567890123456789";

    private readonly HeadlessHost _host = new(() => { });
    private readonly InterfaceRect _root = Building.NewCanvas("canvas").Rect;
    private readonly Label _label;

    public TextWidgetTests() =>
        _label = _root.Label("label", Place.At(0, 0, 700, 100), FortyCharacters, new TextStyle(Font.Named("Body"), 20));

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// Capped at the length of the text, so a limit beyond its end still reads as 40.
    /// </summary>
    private int Shown => Math.Min(_label.VisibleCharacters, _label.CharacterCount);

    [Theory]
    [InlineData(null, 1, 20)]
    [InlineData(null, 2.1, 40)]
    [InlineData(0.5f, 0.25, 20)]
    public void Texts_appear_letter_by_letter_also_while_the_game_stands_still(float? duration, double seconds, int shown)
    {
        // The game's time stands still, so the ticker has to run on a clock that this does not
        // scale.
        Clock.RequestTimeScale(this, 0);
        _label.TickerText(0, duration);
        _host.Advance(seconds);
        Assert.InRange(Shown, shown - 1, shown);
        Assert.Equal(FortyCharacters, _label.Text);
        Assert.Equal(shown < 40, _label.Cursor != 0);
    }

    [Fact]
    public void A_delay_hides_the_text_until_it_is_over_or_cancelled()
    {
        _label.AlignX = 0.5f;
        _label.TickerText(1);
        _host.Advance(0.9);
        Assert.Equal(0, Shown);
        _host.Advance(0.6);
        // 1.5 seconds have passed, 0.5 of them after the delay, which makes about 10 letters. The
        // centred label shows no cursor although its text is unfinished.
        Assert.InRange(Shown, 7, 10);
        Assert.Equal(0, _label.Cursor);

        _label.CancelTickerText();
        _host.Frame();
        Assert.Equal(40, Shown);

        _label.TickerText(1);
        _host.Frame();
        Assert.Equal(0, Shown);
        _label.Object.SetActive(false);
        // Switching the label off completes the text at once, without another frame.
        Assert.Equal(40, Shown);
    }

    [Fact]
    public void A_text_on_a_closed_screen_appears_when_that_opens()
    {
        _root.Object.SetActive(false);
        _label.TickerText(0);
        _root.Object.SetActive(true);
        _host.Advance(1);
        Assert.InRange(Shown, 18, 21);
    }

    [Fact]
    public void A_time_that_runs_out_is_told_without_leaving_out_a_second()
    {
        _root.Object.SetActive(false);
        // Added while the canvas is inactive, so the source of the time is set before the text
        // first needs it.
        _label.Object.Add<TimeLeftText>().TimeLeft = static () => TimeSpan.FromSeconds(300 - Clock.Time);
        _root.Object.SetActive(true);
        var told = new HashSet<string>();
        while (Clock.Time < 180)
        {
            _host.Frame();
            told.Add(_label.Text);
        }
        // The set keeps each text once, however many frames show it. Three minutes give 180 texts,
        // or 181 with both ends; a skipped second would lower the count.
        Assert.InRange(told.Count, 180, 181);
    }
}
