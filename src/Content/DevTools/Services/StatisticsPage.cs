/*
 * Builds a developer page over the static state of the analytics classes; the page itself keeps
 * none. The sections come from a delegate, and the lists in it (connected systems, shared values,
 * counts, log lines) are read when that delegate runs. Most rows hold small delegates of their own
 * that read or write the live state when called. The log and the counter are ordinary analytics
 * systems: a switch connects them, and the lower sections look them up again by type. So both
 * sections stay empty until their system is connected.
 */
using Quennarvolt.Game.App;
using Quennarvolt.Game.DevTools.Logs;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Services.Analytics;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>Who is told of what happens in the game, and what they are told.</summary>
internal static class StatisticsPage
{
    /// <summary>
    /// The values under "With all events" and "Counted" are captured as pairs when the sections are
    /// made, so those rows keep their number until the sections are built again. The rows about the
    /// player read the state each time they are asked. Consent is tested in order: given, then
    /// denied, and what is left is "not asked yet".
    /// </summary>
    public static DeveloperPage Make() =>
        new(
            "chart-bar",
            "Statistics",
            static () =>
                [
                    new(
                        "Who hears of it",
                        [
                            new FlagRow(
                                "Nobody",
                                static () => AnalyticsSystems.IsDisabled,
                                static isOn => AnalyticsSystems.IsDisabled = isOn
                            ),
                            SystemRow("A log on this page", static () => new StatisticsLog()),
                            SystemRow("A counter of names", static () => new NameCounter()),
                            .. AnalyticsSystems.Systems.SelectMany(RowsOf),
                        ]
                    ),
                    new("Missed at the start", new FactRow("Events still to be told", static () => $"{AnalyticsSystems.QueuedEventCount}")),
                    new(
                        "With all events",
                        [.. AnalyticsSystems.GlobalData.Select(static value => new FactRow(value.Key, () => $"{value.Value}"))]
                    ),
                    new(
                        "The player",
                        new FactRow(
                            "Agrees",
                            static () =>
                                DataConsent.HasGivenConsent ? "yes"
                                : TrackingPermission.IsUserConsentDenied ? "no"
                                : "not asked yet"
                        ),
                        new FactRow(
                            "Session",
                            static () =>
                                AppSessionEvents.HasAlreadyBegunNewSession ? "new"
                                : AppSessionEvents.HasAlreadyResumedOldSession ? "resumed"
                                : "none"
                        ),
                        new TextFieldRow("Id", static () => TrackingPermission.UserId, TrackingPermission.SetAppSpecificUserId),
                        new FactRow("Id made by", static () => $"{TrackingPermission.UserIdType}"),
                        new TextFieldRow(
                            "Came by, as a service would say",
                            static () => GameEvents.UserType,
                            static type => GameEvents.UserType = type
                        )
                    ),
                    new(
                        "Counted",
                        [
                            .. (Find<NameCounter>()?.Counts ?? new Dictionary<string, int>()).Select(static name => new FactRow(
                                name.Key,
                                () => $"{name.Value}"
                            )),
                        ]
                    ),
                    new("What has happened", [.. (Find<StatisticsLog>()?.Lines ?? []).Select(static line => new TextRow(line))]),
                ]
        )
        {
            // Looks at the list of systems alone, so the text stays empty while a system is
            // connected, even if "Nobody" is switched on.
            State = static () => AnalyticsSystems.Systems.Any() ? "" : "nobody listens",
            HasRefresh = true,
        };

    /// <summary>
    /// Gives the first connected system of the type, or null if there is none. The sections turn
    /// that null into an empty list.
    /// </summary>
    private static T? Find<T>() => AnalyticsSystems.Systems.OfType<T>().FirstOrDefault();

    /// <summary>
    /// Makes a switch for a system that this page can create itself. The type is what identifies
    /// the system, so one connected elsewhere shows as on, too.
    /// </summary>
    private static FlagRow SystemRow<T>(string name, Func<T> make)
        where T : class, IAnalyticsSystem
    {
        return new(name, static () => AnalyticsSystems.Systems.OfType<T>().Any(), Switch);

        // Calls the factory at each switching on, so a log or counter that was switched off comes
        // back as a new object without its earlier lines or counts.
        void Switch(bool isOn)
        {
            if (isOn)
                AnalyticsSystems.Connect(make());
            else
                AnalyticsSystems.Disconnect(Find<T>()!);
        }
    }

    /// <summary>
    /// Gives two rows for one connected system: whether it is among the main event systems, and a
    /// button that records a test event with this system passed as the target. Both hold on to the
    /// instance they were made for.
    /// </summary>
    private static DeveloperRow[] RowsOf(IAnalyticsSystem system) =>
        [
            new FlagRow(
                $"{system.Name}: all events",
                () => AnalyticsSystems.MainEventSystems.Contains(system),
                isOn => Include(system, isOn)
            ),
            new ActionRow($"Tell only {system.Name}", () => GameEvents.Record(new TestEvent(), system))
            {
                State = () => $"{system.GlobalDataHandling}",
            },
        ];

    /// <summary>
    /// Receives the wanted state rather than a toggle. The row reads the result back through
    /// Contains, so it needs no flag of its own.
    /// </summary>
    private static void Include(IAnalyticsSystem system, bool isOn)
    {
        if (isOn)
            AnalyticsSystems.MainEventSystems.Add(system);
        else
            AnalyticsSystems.MainEventSystems.Remove(system);
    }
}
