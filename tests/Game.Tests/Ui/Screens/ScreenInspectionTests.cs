/*
 * Runs ScreenInspection in a headless host twice: over the screens that a ScreenTour visits with
 * the full game content, and on one screen built to misbehave, which shows that the inspection
 * reports what it should. The host comes first, the tour is built on it, and the inspection needs
 * both. The first test wants an empty list of faults, the second an exact one.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Ui.Screens;

/// <summary>Plays with every registered screen, in all its states. New screens need no line here.</summary>
public sealed class ScreenInspectionTests
{
    [Fact]
    [Trait("Category", "Slow")]
    public void Every_button_does_something_and_every_screen_can_be_left()
    {
        using var host = new HeadlessHost(GameContent.Register);
        var tour = new ScreenTour(host);
        var inspection = new ScreenInspection(host, tour);
        tour.Run(
            host.StartAnew,
            sample =>
            {
                // The splash is left out by name, so none of its buttons is pressed.
                if (sample.Screen != nameof(ScreenSplash))
                    inspection.Inspect(sample);
            }
        );
        // Faults is read after the whole tour, because a tab on a shared bar counts as silent only
        // if it has answered nowhere. The host's own errors add what went wrong outside a press.
        // An error from a press can be listed twice, with and without the screen's name, since
        // Distinct drops only equal lines.
        string[] faults = [.. inspection.Faults.Concat(host.Errors).Distinct()];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    [Fact]
    public void Dead_buttons_errors_and_dead_ends_are_found_and_quiet_answers_are_heard()
    {
        using var host = new HeadlessHost(() =>
        {
            GameContent.Register();
            ScreenTemplates.Register<DeadEnd>(ScreenDepth.Menu, DeadEnd.Build);
        });
        var tour = new ScreenTour(host);
        // The last sample belongs to DeadEnd because that is registered after the game's content.
        var sample = ScreenTemplates.Samples.Last();
        tour.Start(sample.Player);
        tour.Open(sample);
        var inspection = new ScreenInspection(host, tour);
        inspection.Inspect(sample);
        string[] faults = [.. inspection.Faults];
        // The error of a press is told at once, silent buttons after all presses, and the missing
        // way out at the end. That fixes the order of the faults.
        Assert.Matches("^DeadEnd: Screens/DeadEnd/Broken: .*InvalidOperationException: no$", faults[0]);
        Assert.Equal(
            [
                "DeadEnd: Screens/DeadEnd/Dead does nothing that a player could see or hear",
                "DeadEnd: Screens/DeadEnd/Dead 2 does nothing that a player could see or hear",
                "DeadEnd: nothing leads away from here, neither a button nor the back key",
            ],
            faults[1..]
        );
    }

    /// <summary>
    /// No button here leads away, and the back key does not either.
    /// </summary>
    private sealed class DeadEnd : ScreenBase<DeadEnd>
    {
        public Label Count = null!;
        public InterfaceRect Spinner = null!;

        private int _tab;
        private int _count;

        public static void Build(InterfaceRect page, DeadEnd screen)
        {
            page.MenuBackground();
            screen.Count = page.Label("Count", Place.At(20, 20, 400, 60), "", TextStyles.Title);
            screen.Spinner = page.Panel("Spinner", Place.At(20, 90, 60, 60), Styles.Panel);
            Add("Dead", () => { });
            Add("Dead", () => { });
            Add("Broken", () => throw new InvalidOperationException("no"));
            Add("Text", () => screen._count++);
            Add("Sound", () => PlayGuiSound(GuiSounds.GUI_DECLINE));
            Add("Motion", () => Tweening.TweenLocalScale(screen.Count.Object, new Vector3(1.2f), 0.3f));
            // Its first press changes nothing, as _tab is already 0. After "Tab 1" has answered,
            // the inspection presses the silent ones again, and now 1 turns to 0, so this tab is
            // not reported.
            Add("Tab 0", () => screen._tab = 0);
            Add("Tab 1", () => screen._tab = 1);

            void Add(string name, Action onClick) =>
                page.TextButton(name, Place.At(20, 100 + 70 * page.ChildCount, 300, 60), ButtonLook.Light, "BTN_OK", onClick);
        }

        protected override void OnUpdate()
        {
            base.OnUpdate();
            // Turns by 90 degrees a second without any press, so motion alone must not count as
            // the answer of a dead button.
            Spinner.LocalRotation = Rotations.Euler(0, 0, (float)Clock.Time * 90);
            Count.Text = $"{_count} {_tab}";
        }
    }
}
