/*
 * Builds the developer page for notifications, with a row to ask for permission, a switch for
 * reminders and a row for each reminder. Settings are read from and written to the static
 * Reminders, so the page keeps none itself.
 */
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Hub;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>What players are told while the game is minimised. Here each notice comes at once.</summary>
internal static class NotificationsPage
{
    public static DeveloperPage Make() =>
        new(
            "bell",
            "NOTIFICATIONS",
            static () =>
                [
                    new(
                        "",
                        [
                            new ActionRow("REQ AUTH", static () => Notices.RequestAuthorization()),
                            ActionRow.Switch("ENABLED", static () => Reminders.AreOn, static () => Reminders.AreOn = !Reminders.AreOn),
                            .. Reminders.All.Select(RowOf),
                        ]
                    ),
                ]
        )
        {
            State = static () => Reminders.AreOn ? "on" : "off",
            IsSingleColumn = true,
        };

    /// <summary>
    /// Shows the notice directly when pressed, without asking Reminders.AreOn here. The body serves
    /// as the row's state, so the wording can be read without sending it.
    /// </summary>
    private static ActionRow RowOf(Reminder reminder) =>
        new(reminder.Title, () => Notices.Show(reminder.Title, reminder.Body)) { State = () => reminder.Body };
}
