/*
 * Guards the screens as a whole: one test compares the screen types with the registered lists, the
 * other tours the screens in several languages and window sizes. For each visit the tour hands
 * over to checks for covered, faint, cut-off, unreachable and displaced elements. Their messages
 * are gathered in one list together with the host's problems, so a single run reports them all.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.Hub;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Hub.Goals;
using Quennarvolt.Game.Tests.DevTools;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Ui.Screens;

/// <summary>Opens every registered screen. New screens need no line here.</summary>
public sealed class EveryScreenTests
{
    /// <summary>
    /// The share of a button's width or height that must not be lost at the window's edge. A button
    /// 100 wide passes with 20 outside (0.2) and fails with 25, as the limit itself doesn't pass.
    /// </summary>
    private const float MostCut = 0.25f;

    /// <summary>The tour claims what the statistics have no name for.</summary>
    private const string Expected = "[ProjectAnalyticsFacade]";

    /// <summary>The splash screen has a scene of its own, and the scroller is no screen by itself.</summary>
    [Fact]
    public void Every_screen_stands_in_a_list()
    {
        // Everything is registered first, because the samples read below come from that
        // registration.
        using var host = new HeadlessHost(DeveloperTest.RegisterAll);
        HashSet<string> listed =
        [
            .. ScreenTemplates.Samples.Select(static sample => sample.Screen),
            nameof(ScreenSplash),
            nameof(ScrollUpgrades),
        ];
        // Reflection finds the concrete screens, so a new class is checked without being named
        // here. Abstract bases are left out, as they can't be opened.
        var screens = typeof(ScreenBase)
            .Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(ScreenBase)) && !type.IsAbstract);
        Assert.All(
            screens,
            screen =>
                Assert.True(
                    listed.Contains(screen.Name),
                    $"{screen.Name} is registered in no list of screens, such as {nameof(HubScreens)}"
                )
        );
    }

    [Theory]
    [InlineData("EN", 720, 1280)]
    [InlineData("FR", 720, 1280)]
    [InlineData("DE", 720, 1280)]
    [InlineData("EN", 1080, 2400)]
    [InlineData("FR", 1080, 2400)]
    [InlineData("DE", 1080, 2400)]
    [InlineData("EN", 1300, 960)]
    [InlineData("FR", 1280, 800)]
    [InlineData("DE", 2560, 1080)]
    public void Every_text_fits_and_every_button_can_be_reached(string language, int width, int height)
    {
        using var host = new HeadlessHost(GameContent.Register);
        SetUp();
        var faults = new List<string>();
        new ScreenTour(host).Run(
            startAnew: () =>
            {
                // Starting anew is followed by the same set-up as at the beginning, so that the
                // rest of the tour keeps the size and language of this case.
                host.StartAnew();
                SetUp();
            },
            visit: _ =>
            {
                // The order from back to front matters: both finders take later elements to be
                // drawn over earlier ones.
                var elements = ScreenTour.FindInFront<Graphic>();
                faults.AddRange(CoveredText.Find(elements));
                faults.AddRange(FaintText.Find(elements));
                // FaultOf may scroll lists to reach an element, so it runs after the two finders
                // have measured the places. It gives null for a sound element, and OfType drops
                // those.
                faults.AddRange(elements.Select(FaultOf).OfType<string>());
                // Elements in a scroll view are left out, since their place depends on how far the
                // list is scrolled.
                faults.AddRange(FindMoved([.. elements.Where(element => element.GetInParents<ScrollView>() is null)]));
            }
        );
        faults.AddRange(
            host.Problems.Select(problem => problem.Message)
                .Where(static message => !message.StartsWith(Expected, StringComparison.Ordinal))
        );
        // Elements that stay on show over several visits repeat their messages, so each is printed
        // once.
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));

        void SetUp()
        {
            host.Resize(width, height);
            LocalisedTexts.Instance.ForceLanguage(language);
        }

        // When the window has changed and changed back again, everything has to be in its place.
        IEnumerable<string> FindMoved(Graphic[] elements)
        {
            // Frames of zero seconds let the layout settle without moving time on, so that an
            // animation isn't taken for a displacement.
            host.Frame(realSeconds: 0);
            var areas = Array.ConvertAll(elements, element => element.Rect.GetScreenArea());
            // The tested size comes last, which brings the window back to where the areas were
            // measured.
            foreach (var (otherWidth, otherHeight) in ((int, int)[])[(1600, 900), (720, 1280), (width, height)])
            {
                host.Resize(otherWidth, otherHeight);
                // Some elements follow others that have moved.
                host.Frame(realSeconds: 0);
                host.Frame(realSeconds: 0);
            }
            // Elements that are gone by now are skipped. Only the centres are compared, and a
            // distance of up to 1 is let through as rounding.
            return elements
                .Where((element, i) => element && Vector2.Distance(element.Rect.GetScreenArea().Centre, areas[i].Centre) > 1)
                .Select(element => $"{element.Object.Path} isn't where it was before the window changed");
        }
    }

    private static string? FaultOf(Graphic element)
    {
        // Elements further down in a list are reached by scrolling.
        ScrollView.RevealInAll(element.Rect);
        // The middle is taken after the scrolling above, or elements further down a list would
        // count as outside.
        bool isInWindow = new Rect(0, 0, Screen.Width, Screen.Height).Contains(Elements.MiddleOf(element.Rect));
        // A label with text is judged as text only and returns here, with the first fault that
        // applies. Other elements, empty labels included, go on to the button check.
        if (element is Label { Text.Length: > 0 } label)
            return !label.FitsIn ? $"{label.Object.Path}: \"{label.Text}\" is too long"
                : !isInWindow ? $"{label.Object.Path}: \"{label.Text}\" lies outside the window"
                : label.Get<ContinueHint>() && !LeadsOnFromAnywhere()
                    ? $"{label.Object.Path}: a tap near the edge of the window doesn't count"
                : null;
        // Elements without a button and buttons that are switched off pass. An active one needs
        // its middle in the window, enough of itself in sight, and nothing in front except the
        // open drawer.
        return
            element.Get<Button>() is { IsInteractable: true }
            && !(isInWindow && IsWhole(element.Rect) && (Elements.CanReach(element.Rect) || IsUnderDrawer(element.Rect)))
            ? $"{element.Object.Path} can't be tapped"
            : null;
    }

    /// <summary>True for buttons under the open drawer, which a touch shuts.</summary>
    private static bool IsUnderDrawer(InterfaceRect button) =>
        HitTest.Foremost(Elements.MiddleOf(button)) is { } hit && hit.GetInParents<DailyGoalsDrawer>() is not null;

    private static bool LeadsOnFromAnywhere() =>
        Array.TrueForAll(
            [new(20, 20), new(Screen.Width - 20, 20), new(20, Screen.Height - 20), new(Screen.Width - 20, Screen.Height - 20)],
            static (Vector2 corner) => HitTest.Foremost(corner) is { } hit && (hit.Get<LeadingTap>() || hit.Get<ThumbButton>())
        );

    /// <summary>A button may stand out over an edge, or be larger than the window, but nothing may cut it in half.</summary>
    private static bool IsWhole(InterfaceRect button)
    {
        var (area, window) = (button.GetScreenArea(), new Vector2(Screen.Width, Screen.Height));
        var seen = Vector2.Min(area.Max, window) - Vector2.Max(area.Min, Vector2.Zero);
        // The size is first limited to the window: a button 1000 wide that fills a window of 720
        // has 720 in sight and nothing cut.
        return Vector2.Min(area.Size, window) - seen is var cut && Math.Max(cut.X / area.Width, cut.Y / area.Height) < MostCut;
    }
}
