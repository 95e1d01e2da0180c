using Quennarvolt.Game.App;
using Quennarvolt.Game.DevTools.Logs;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Services.Analytics;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>Who is told of what happens in the game, and what they are told.</summary>
internal static class StatisticsPage
{
    public static DeveloperPage Make() =>
        new(
            "chart-bar",
            "Statistics",
            static () =>
                [
                    new(
                        "Who hears of it",
                        [
                            new FlagRow("Nobody", static () => AnalyticsFacade.IsDisabled, static isOn => AnalyticsFacade.IsDisabled = isOn),
                            SystemRow("A log on this page", static () => new StatisticsLog()),
                            SystemRow("A counter of names", static () => new NameCounter()),
                            .. AnalyticsFacade.Systems.SelectMany(RowsOf),
                        ]
                    ),
                    new("Missed at the start", new FactRow("Events still to be told", static () => $"{AnalyticsFacade.QueuedEventCount}")),
                    new("With all events", [.. AnalyticsFacade.GlobalData.Select(static value => new FactRow(value.Key, () => $"{value.Value}"))]),
                    new(
                        "The player",
                        new FactRow("Agrees", static () => ProjectGDPRFacade.HasGivenConsent ? "yes" : UserTrackingFacade.IsUserConsentDenied ? "no" : "not asked yet"),
                        new FactRow("Session", static () => AppSessionEvents.HasAlreadyBegunNewSession ? "new" : AppSessionEvents.HasAlreadyResumedOldSession ? "resumed" : "none"),
                        new TextFieldRow("Id", static () => UserTrackingFacade.UserId, UserTrackingFacade.SetAppSpecificUserId),
                        new FactRow("Id made by", static () => $"{UserTrackingFacade.UserIdType}"),
                        new TextFieldRow("Came by, as a service would say", static () => ProjectAnalyticsFacade.UserType, static type => ProjectAnalyticsFacade.UserType = type)
                    ),
                    new("Counted", [.. (Find<NameCounter>()?.Counts ?? new Dictionary<string, int>()).Select(static name => new FactRow(name.Key, () => $"{name.Value}"))]),
                    new("What has happened", [.. (Find<StatisticsLog>()?.Lines ?? []).Select(static line => new TextRow(line))]),
                ]
        )
        {
            State = static () => AnalyticsFacade.Systems.Any() ? "" : "nobody listens",
            HasRefresh = true,
        };

    private static T? Find<T>() => AnalyticsFacade.Systems.OfType<T>().FirstOrDefault();

    private static FlagRow SystemRow<T>(string name, Func<T> make)
        where T : class, IAnalyticsSystem
    {
        return new(name, static () => AnalyticsFacade.Systems.OfType<T>().Any(), Switch);

        void Switch(bool isOn)
        {
            if (isOn)
                AnalyticsFacade.Connect(make());
            else
                AnalyticsFacade.Disconnect(Find<T>()!);
        }
    }

    private static DeveloperRow[] RowsOf(IAnalyticsSystem system) =>
        [
            new FlagRow($"{system.Name}: all events", () => AnalyticsFacade.MainEventSystems.Contains(system), isOn => Include(system, isOn)),
            new ActionRow($"Tell only {system.Name}", () => ProjectAnalyticsFacade.Record(new TestEvent(), system)) { State = () => $"{system.GlobalDataHandling}" },
        ];

    private static void Include(IAnalyticsSystem system, bool isOn)
    {
        if (isOn)
            AnalyticsFacade.MainEventSystems.Add(system);
        else
            AnalyticsFacade.MainEventSystems.Remove(system);
    }
}
