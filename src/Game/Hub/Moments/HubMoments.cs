using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Moments;

/// <summary>
/// Whatever wants the player's attention on the hub waits here for its turn: one thing at a time, with a breath between two.
/// <see cref="HubMomentTable"/> tells the order, and what each waits for.
/// </summary>
public static class HubMoments
{
    /// <summary>What was added, by moment.</summary>
    private static readonly Entry?[] _entries = new Entry?[Enum.GetValues<HubMoment>().Length];

    private static readonly BooleanStateRequests _calmRequests = new("No hub moments");

    /// <summary>How long the hub has been in front since the last moment was shown.</summary>
    private static float _calmSeconds;

    static HubMoments() =>
        StaticState.OnReset(static () =>
        {
            Array.Clear(_entries);
            _calmSeconds = 0;
        });

    private sealed record Entry(Func<bool> IsDue, Action Show);

    /// <summary>A player who comes back has yet to get the earnings or the day's gift.</summary>
    internal static bool IsWelcomeBackDue => Array.Exists(HubMomentTable.WelcomeBack, IsDue);

    /// <param name="isDue">Asked in each frame, until it has been shown.</param>
    public static void Add(HubMoment moment, Func<bool> isDue, Action show) => _entries[(int)moment] = new(isDue, show);

    /// <summary>While anybody asks for calm, only new ships and achievements show themselves; all else waits.</summary>
    public static void RequestCalm(bool wantCalm, object requester) => _calmRequests.RequestState(wantCalm, requester);

    /// <summary>Somebody has asked for calm, because the player is being shown something.</summary>
    internal static bool IsCalm => _calmRequests.IsOn;

    /// <summary>A hint has to wait, or to end: the player couldn't answer, or something more urgent is due.</summary>
    internal static bool HasToMakeRoom(HubMoment hint) =>
        IsCalm || PlayerOnHub.AreHandsFull || AdSystems.IsShowingFullScreenAd || IsAnyDueBefore(hint);

    /// <summary>Something is about to take the hub from the player.</summary>
    internal static bool IsPageNear =>
        ScreenStack.IsHubUncovered
        && Array.Exists(HubMomentTable.InOrder, static rule => rule.IsPage && IsDue(rule.Moment) && MayCome(rule.Moment));

    /// <summary>It wants to come, and may have to wait.</summary>
    internal static bool IsDue(HubMoment moment) => _entries[(int)moment]?.IsDue() == true;

    internal static bool MayCome(HubMoment moment) =>
        !PlayerOnHub.AreHandsFull && MayCome(HubMomentTable.Of(moment), PlayerOnHub.FindBusy());

    /// <summary>Something more urgent comes first.</summary>
    internal static bool IsAnyDueBefore(HubMoment moment)
    {
        foreach (var rule in HubMomentTable.InOrder)
            if (rule.Moment == moment)
                return false;
            else if (IsDue(rule.Moment))
                return true;
        return false;
    }

    /// <summary>Players who come back to the game look at the hub first, too, as if they had just come there.</summary>
    internal static void OnPlayerLeft() => _calmSeconds = 0;

    /// <summary>Called by the hub in each frame.</summary>
    internal static void Update()
    {
        PlayerOnHub.Update();
        _calmSeconds = ScreenStack.IsHubUncovered ? _calmSeconds + Clock.UnscaledDelta : 0;
        if (!ScreenStack.IsHubUncovered || FindDue() is not { } due || PlayerOnHub.AreHandsFull)
            return;
        _calmSeconds = 0;
        _entries[(int)due.Moment]!.Show();
    }

    /// <summary>
    /// The first one that may come now. While one waits for its breath, only those that need none overtake it, and nothing that is less
    /// urgent than a lesson.
    /// </summary>
    private static HubMomentRule? FindDue()
    {
        Busy? busy = null;
        bool isOneWaiting = false;
        bool isUrgent = true;
        foreach (var rule in HubMomentTable.InOrder)
        {
            if (isOneWaiting && !isUrgent)
                return null;
            isUrgent &= rule.Moment != HubMoment.Lesson;
            if (!IsDue(rule.Moment) || !PlayerOnHub.IsReadyFor(rule) || !MayCome(rule, busy ??= PlayerOnHub.FindBusy()))
                continue;
            if (rule.Breath <= 0 || (_calmSeconds >= rule.Breath && !isOneWaiting))
                return rule;
            isOneWaiting = true;
        }
        return null;
    }

    private static bool MayCome(HubMomentRule rule, Busy busy) =>
        (rule.WaitsFor & busy) == 0
        && (rule.ComesInCalm || !IsCalm)
        && !Array.Exists(rule.After, IsDue)
        && !(rule.KeepsOrder && IsAnyDueBefore(rule.Moment));
}
