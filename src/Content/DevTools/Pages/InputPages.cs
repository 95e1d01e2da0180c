/*
 * Builds two developer pages: one shows what holds input back and lets the developer press
 * buttons, vibrate or reopen screens, the other lists boolean states with the requests made on
 * them. Rows are made from the blockers, buttons, screens and requests found when a page's groups
 * are built. Their State callbacks ask the live objects again, so a row can outlast its cause and
 * then read "given back", "open" or "withdrawn". Both halves name a source through the same
 * helper.
 */
using System.Text;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>Why nothing happens when the player presses a button.</summary>
internal static class InputPages
{
    public static DeveloperPage Make() =>
        new(
            "lock",
            "Input",
            static () =>
                [
                    new("Taken away by", [.. UIInputBlocker.Blockers.Select(BlockerRow)]),
                    PressGroup(),
                    new(
                        "Vibrations",
                        [
                            .. Enum.GetValues<HapticType>()
                                .Select(static type => new ActionRow(MemberNames.ToWords($"{type}"), () => Haptics.DoHaptic(type))),
                            new ActionRow("The device's own", Haptics.DoVibrate) { State = static () => DescribeVibration() },
                        ]
                    ),
                    new(
                        "Screens that take none",
                        [
                            .. FindClosedScreens()
                                .Select(static screen => new ActionRow(screen.ScreenName, screen.UnblockInput)
                                {
                                    State = () => StateOf(screen),
                                }),
                        ]
                    ),
                ]
        )
        {
            // Adds blockers and closed screens, so two blockers and one closed screen read "3 in
            // the way". The active screens are walked again on each call.
            State = static () => $"{UIInputBlocker.Blockers.Length + FindClosedScreens().Count} in the way",
        };

    /// <summary>
    /// The setting is asked before the hardware, so a machine that cannot vibrate still reads
    /// "switched off" while haptics are inactive. Empty text means that neither stands in the way.
    /// </summary>
    private static string DescribeVibration() =>
        !Haptics.IsActive ? "switched off"
        : Vibration.IsSupported ? ""
        : "no device";

    /// <summary>The buttons of the screen below this menu.</summary>
    private static IEnumerable<Button> FindButtons() =>
        ScreenStack.Instance.MainScreenFlow.CurrentScreen.OrNone() is { } screen
            ? screen.Layers.Prepend(screen).SelectMany(static layer => layer.GetAllInChildren<Button>())
            : [];

    private static DeveloperGroup PressGroup()
    {
        // Shared by the flag row and all button rows of this group through capture. It belongs to
        // one call, so groups built anew start with it off.
        bool goesThrough = false;
        // A button's row captures the button itself, which may be gone later. That is why its
        // State tests the button before asking CanBeUsed.
        return new(
            "Press as a finger would",
            [
                new FlagRow("Through whatever covers them", () => goesThrough, isOn => goesThrough = isOn),
                .. FindButtons()
                    .Select(button => new ActionRow(button.Name, () => Press(button))
                    {
                        LeavesMenu = true,
                        State = () => button && button.CanBeUsed ? "" : "off",
                    }),
            ]
        );

        void Press(Button button)
        {
            // The row may outlive its button; a press on one that is gone does nothing.
            if (!button)
                return;
            // Pressing through goes straight to the success path and skips the reach check with
            // its log line. Otherwise the press is only an attempt at the button's place.
            if (goesThrough)
                SimulateButtonPress.SimulateButtonPressSuccess(button);
            else
                TapAsFinger(button);
        }
    }

    /// <summary>Taps where the button is. If something lies over it, the log names that.</summary>
    private static void TapAsFinger(Button button)
    {
        // This check only informs: the tap below is attempted either way. The log comes first, so
        // that it names what lay on top before the tap could change the screens. No hit at the
        // button's middle is reported as the window's edge.
        if (!Elements.CanReach(button.Rect))
            Log.Info($"{button.Object.Path} lies under {HitTest.Foremost(Elements.MiddleOf(button.Rect))?.Path ?? "the window's edge"}");
        SimulateButtonPress.SimulateButtonPressAttempt(button);
    }

    /// <summary>Everything that is switched on or held back, and by whom.</summary>
    public static DeveloperPage Requests() =>
        new(
            "tune-variant",
            "Requests",
            static () =>
                [
                    new(
                        "States",
                        [
                            .. BooleanStateRequests
                                .All.OrderByDescending(static state => state.Requests.Count)
                                .Select(static state => new PageRow(PageOf(state))),
                        ]
                    ),
                ]
        )
        {
            // Counts requests, not states: three states with 2, 0 and 1 requests give "3".
            State = static () => $"{BooleanStateRequests.All.Sum(static state => state.Requests.Count)}",
        };

    /// <summary>
    /// Groups are built inside the callback, so listing all states doesn't yet create the withdraw
    /// rows of each. The description is live text, while the withdraw rows reflect the requests
    /// present when the groups were built.
    /// </summary>
    private static DeveloperPage PageOf(BooleanStateRequests state) =>
        new(
            "tune-variant",
            state.Name,
            () =>
                [
                    new(
                        "State",
                        TextRow.Live(() => Describe(state)),
                        new FlagRow("Default State", () => state.DefaultState, state.SetDefaultState),
                        new ActionRow("Reset State", state.Clear)
                    ),
                    new("Withdraw", RowsOf(state)),
                ]
        )
        {
            // An active state with two requests reads "on, requests: 2"; without requests only
            // "on" or "off" remains.
            State = () => $"{(state.IsOn ? "on" : "off")}{(state.Requests.Count > 0 ? $", requests: {state.Requests.Count}" : "")}",
            HasRefresh = true,
        };

    private static string Describe(BooleanStateRequests state)
    {
        // The text is returned right after the walk, so ForEachStateRequest has to call back for
        // each request before it returns.
        var text = new StringBuilder($"Current State: {state.IsOn}\nDesired State: {state.DesiredState}\nRequests:\n");
        state.ForEachStateRequest((source, priority, wantState) => text.Append($"{source}: {wantState} ({priority})\n"));
        return $"{text}";
    }

    /// <summary>
    /// Makes one row per request, keeping its source, priority and wanted value, because
    /// withdrawing passes the same three back with false.
    /// </summary>
    private static List<DeveloperRow> RowsOf(BooleanStateRequests state)
    {
        var rows = new List<DeveloperRow>();
        // Rows are only created here; RequestState runs later, on a press, and so doesn't alter
        // the requests during this walk. The State lookup builds a new request from the same
        // values and therefore relies on requests comparing by value.
        state.ForEachStateRequest(
            (source, priority, wantState) =>
                rows.Add(
                    new ActionRow(NameOf(source), () => state.RequestState(false, source, priority, wantState))
                    {
                        State = () => state.Requests.Contains(new(source, priority, wantState)) ? $"{wantState} ({priority})" : "withdrawn",
                    }
                )
        );
        return rows;
    }

    /// <summary>
    /// Components are named by their runtime type, other sources by their own text. A null source
    /// gives an empty name.
    /// </summary>
    private static string NameOf(object source) => source is Component component ? component.GetType().Name : $"{source}";

    /// <summary>A row for whoever blocks the input; a press gives it back.</summary>
    private static ActionRow BlockerRow(object blocker) =>
        new(NameOf(blocker), () => UIInputBlocker.RequestInputBlocked(false, blocker))
        {
            State = () => UIInputBlocker.Blockers.Contains(blocker) ? $"{(blocker as Component)?.Object.Name}" : "given back",
        };

    private static string StateOf(ScreenBase screen) => screen.IsInputBlocked ? "blocked" : "open";

    /// <summary>
    /// Takes a snapshot in a new list on each call. A screen unblocked afterwards stays in the rows
    /// already built from it, and its state changes to "open".
    /// </summary>
    private static List<ScreenBase> FindClosedScreens()
    {
        var closed = new List<ScreenBase>();
        ScreenStack.Instance.ForEachActiveScreen(screen =>
        {
            if (screen.IsInputBlocked)
                closed.Add(screen);
        });
        return closed;
    }
}
