using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>Tells a player who has put the game away when there is something to come back for; from the first print on.</summary>
public sealed class Reminders : Component
{
    private static readonly Saved<bool> _isOn = Saved.Bool("LPNF_ACNE", ofDevice: true);

    /// <summary>From the first print on.</summary>
    public static bool AreOn
    {
        get => _isOn.Value;
        set => _isOn.Value = value;
    }

    protected override void OnCreated() => AppOpenCloseEvents.AppClosed += Schedule;

    private static void Schedule()
    {
        var prints = ControllerPrinterData.Printers.Where(static printer => printer.Phase == PrinterPhase.Printing).ToArray();
        _isOn.Value |= prints.Length > 0;
        if (!_isOn.Value)
            return;
        foreach (var print in prints)
            Remind(print.TimeRemaining, "PRINT_TITLE", "PRINT_BODY_1", "PRINT_BODY_2", "PRINT_BODY_3");
        if (ControllerDailyGoals.TimeUntilNewDailyGoals is { Ticks: > 0 } untilGoals)
            Remind(untilGoals, "DAILY_TITLE", "DAILY_BODY_1", "DAILY_BODY_2", "DAILY_BODY_3");
        string wording = new[] { "1", "2", "3" }.GetRandom()!;
        Remind(TimeSpan.FromHours(ControllerOfflineEarnings.Instance.EarningsCapHours), $"CLOSED_TITLE_{wording}", $"CLOSED_BODY_{wording}");
    }

    private static TimeSpan UntilPlayerIsUp(TimeSpan delay)
    {
        var hour = (InternetTime.FallbackNow + delay).ToLocalTime().TimeOfDay;
        var morning = TimeSpan.FromHours(GameData.Instance.RemindersFrom);
        return hour < morning ? morning - hour
            : hour > TimeSpan.FromHours(GameData.Instance.RemindersUntil) ? morning - hour + TimeSpan.FromDays(1)
            : TimeSpan.Zero;
    }

    private static void Remind(TimeSpan delay, string title, params string[] bodies) =>
        Notices.Add(delay + UntilPlayerIsUp(delay), ScreenBase.Localise($"NOTIFICATIONS.{title}"), ScreenBase.Localise($"NOTIFICATIONS.{bodies.GetRandom()}"));
}
