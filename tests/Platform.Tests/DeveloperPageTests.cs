/*
 * Checks the buttons, toggles and scroll views of a developer page that is painted anew by a
 * callback. Paint is added to Pages and notes in the fields what the controls answered; the tests
 * send taps and drags through the headless host and then read those fields.
 */
using System.Numerics;
using Quennarvolt.Platform.Developer;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Tests;

public sealed class DeveloperPageTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });
    private readonly List<string> _pressed = [];
    private Vector2 _scrolled;
    private bool _isOn;

    public DeveloperPageTests() => Pages.Add(Paint);

    public void Dispose() => _host.Dispose();

    private void Paint(Page page)
    {
        // The view is 200 high and a row takes 100, so only rows 0 and 1 show until it is
        // scrolled. The returned offset has to be kept for the next painting.
        _scrolled = page.BeginScroll(new Rect(0, 0, 400, 200), new Vector2(400, 600), _scrolled);
        for (int i = 0; i < 6; i++)
            if (page.Button(new Rect(0, i * 100, 400, 90), $"row {i}"))
                _pressed.Add($"row {i}");
        page.EndScroll();
        page.IsEnabled = false;
        if (page.Button(new Rect(0, 300, 400, 90), "off"))
            _pressed.Add("off");
        // Without this the toggle below would be painted disabled too.
        page.IsEnabled = true;
        _isOn = page.Toggle(new Rect(0, 400, 400, 50), "toggle", _isOn);
    }

    private void Tap(string text)
    {
        // Paints first, so that the text is looked up where it stands now.
        _host.Frame();
        _host.TapAt(Pages.Page.PlaceOf(text)!.Value);
    }

    [Fact]
    public void Controls_answer_one_press_once_and_only_where_they_show()
    {
        Tap("row 1");
        Tap("off");
        Tap("toggle");
        // Row 3 would stand where "off" is, but the scroll view ends above.
        Assert.Equal(["row 1"], _pressed);
        Assert.True(_isOn);
    }

    [Fact]
    public void Dragging_scrolls_without_pressing()
    {
        // Host positions count from the bottom of the screen: the finger goes from 190 to 90 below
        // the top, which moves the content by 100.
        _host.DragFromTo(new Vector2(50, Screen.Height - 190), new Vector2(50, Screen.Height - 90));
        Assert.Equal(100, _scrolled.Y, 1f);
        Assert.Empty(_pressed);

        // Row 2 begins at 200 in the content and is in view only because of the 100 scrolled
        // before.
        Tap("row 2");
        Assert.Equal(["row 2"], _pressed);
    }
}
