/*
 * Turns finished prints, new daily goals and full earnings into device notifications. While the
 * app lacks focus, PhaseChanged and NewGoalsSet lead to a notice about a second later; when the
 * app closes, Schedule collects from Find what lies ahead. Both ways end in Send, which drops the
 * reminder if AreOn is false and moves it out of the night. BeginWithPrint can switch the saved
 * flag on and has to run before Send reads it.
 */
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// Reminds a player who has put the game away, or works in another program, when there is something to come back for.
/// </summary>
public sealed class Reminders : OneInRun<Reminders>
{
    /// <summary>
    /// Each is the ending of text keys: "2" leads to PRINT_BODY_2, DAILY_BODY_2, CLOSED_TITLE_2 and
    /// CLOSED_BODY_2. A new wording needs all four texts.
    /// </summary>
    private static readonly string[] Wordings = ["1", "2", "3"];

    /// <summary>Whoever is just coming back needs no word.</summary>
    private static readonly TimeSpan Moment = TimeSpan.FromSeconds(1);

    private static readonly Saved<bool> _isOn = Saved.Bool("LPNF_ACNE", ofDevice: true);

    /// <summary>Reminders begin with the first print: with its lesson, or when the player turns away meanwhile.</summary>
    public static bool AreOn
    {
        get => _isOn.Value;
        set => _isOn.Value = value;
    }

    /// <summary>All reminders in all their wordings.</summary>
    public static IEnumerable<Reminder> All =>
        Wordings.SelectMany(static wording => (Reminder[])[OfPrint(wording), OfGoals(wording), OfEarnings(wording)]);

    /// <summary>Reminds the player after so long, but only when reminders are on, and not at night.</summary>
    public static void Send(TimeSpan delay, Reminder reminder)
    {
        if (!AreOn)
            return;
        var now = DeviceClock.UtcNow;
        // The moment is shifted as a point in time and turned back into a delay with the same now,
        // so a daytime reminder keeps exactly its delay. The texts are looked up here, when the
        // notice is added.
        Notices.Add(WhenPlayerIsUp(now + delay) - now, reminder.Title, reminder.Body);
    }

    protected override string ErrorOfSecond => "[LocalPushNotificationsFacade] Singleton instance already exists";

    protected override void OnInitialise()
    {
        AppOpenCloseEvents.AppClosed += Schedule;
        PrinterData.PhaseChanged += TellOfPrint;
        DailyGoals.NewGoalsSet += TellOfGoals;
    }

    /// <summary>
    /// The handlers are static and would go on running after the end; a later instance would then
    /// add them a second time and double the notices. Keep this in step with OnInitialise.
    /// </summary>
    protected override void OnEnd()
    {
        AppOpenCloseEvents.AppClosed -= Schedule;
        PrinterData.PhaseChanged -= TellOfPrint;
        DailyGoals.NewGoalsSet -= TellOfGoals;
    }

    private static void TellOfPrint(PrinterData printer)
    {
        if (Application.HasFocus || printer.Phase != PrinterPhase.PrintComplete)
            return;
        BeginWithPrint();
        Send(Moment, OfPrint(AnyWording()));
    }

    private static void TellOfGoals()
    {
        if (!Application.HasFocus)
            Send(Moment, OfGoals(AnyWording()));
    }

    private static void BeginWithPrint()
    {
        // A stored value, also false, is the player's choice and stays. Only a flag that was never
        // stored is switched on.
        if (!_isOn.IsStored)
            _isOn.Value = true;
    }

    private static void Schedule()
    {
        // The array fixes the running prints once, both for switching reminders on and for Find.
        var prints = PlayersPrinters.Printers.Where(static printer => printer.Phase == PrinterPhase.Printing).ToArray();
        if (prints.Length > 0)
            BeginWithPrint();
        if (!AreOn)
            return;
        foreach (var (delay, reminder) in Find(prints))
            Send(delay, reminder);
    }

    /// <summary>
    /// Gives one reminder for each running print, one for the goals if their time is above zero,
    /// and one for the earnings: two prints and pending goals make four. Each draws its own
    /// wording.
    /// </summary>
    private static IEnumerable<(TimeSpan Delay, Reminder Reminder)> Find(PrinterData[] prints)
    {
        foreach (var print in prints)
            yield return (print.TimeRemaining, OfPrint(AnyWording()));
        if (DailyGoals.TimeUntilNewDailyGoals is { Ticks: > 0 } untilGoals)
            yield return (untilGoals, OfGoals(AnyWording()));
        yield return (TimeSpan.FromHours(GridIncome.Instance.EarningsCapHours), OfEarnings(AnyWording()));
    }

    private static string AnyWording() => Wordings.GetRandom()!;

    private static Reminder OfPrint(string wording) => new("PRINT_TITLE", $"PRINT_BODY_{wording}");

    private static Reminder OfGoals(string wording) => new("DAILY_TITLE", $"DAILY_BODY_{wording}");

    private static Reminder OfEarnings(string wording) => new($"CLOSED_TITLE_{wording}", $"CLOSED_BODY_{wording}");

    private static DateTime WhenPlayerIsUp(DateTime moment)
    {
        var (from, until) = (GameData.Instance.RemindersFrom, GameData.Instance.RemindersUntil);
        // A negative hour at either end switches the night rule off.
        if (from < 0 || until < 0)
            return moment;
        var hour = moment.ToLocalTime().TimeOfDay;
        var morning = TimeSpan.FromHours(from);
        // Compares local hours, both ends included. With 8 and 21, a notice for 06:30 moves by
        // 1:30 to 08:00, one for 22:15 moves by 9:45 to 08:00 the next day, and one for 21:00
        // stays.
        return hour < morning ? moment + morning - hour
            : hour > TimeSpan.FromHours(until) ? moment + morning - hour + TimeSpan.FromDays(1)
            : moment;
    }
}

/// <summary>The keys of a reminder's texts.</summary>
public sealed record Reminder(string TitleKey, string BodyKey)
{
    /// <summary>
    /// The record holds only the keys; each read looks the text up anew, PRINT_TITLE as
    /// NOTIFICATIONS.PRINT_TITLE.
    /// </summary>
    public string Title => LocalisedTexts.Of($"NOTIFICATIONS.{TitleKey}");

    public string Body => LocalisedTexts.Of($"NOTIFICATIONS.{BodyKey}");
}
