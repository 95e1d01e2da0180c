using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;

namespace Quennarvolt.Content.Races.Results;

/// <summary>Tells players what has decided a round.</summary>
internal static class Reasons
{
    /// <summary>Lead in seconds that is told as "by a nose", because it would be written as 0.00.</summary>
    public const float ANose = 0.005f;

    /// <summary>Where the seconds that are told differ by more from the lead, anybody wonders about the rest.</summary>
    private const float Puzzling = 0.3f;

    /// <summary>A single reason explains that rest if it isn't so many times larger or smaller.</summary>
    private const float About = 1.5f;

    private const int MostReasons = 3;

    /// <summary>Tells who was faster, and by how much.</summary>
    public static string TellLead(this RoundResult result, string rival)
    {
        string lead = Write(result.PlayerWinMarginSeconds);
        return (result.PlayerWon, MathF.Abs(result.PlayerWinMarginSeconds) < ANose, result.WasTurnedLate) switch
        {
            (true, true, _) => KitTexts.Filled("UI.RACE.WON_BY_A_NOSE"),
            (true, _, true) => KitTexts.Filled("UI.RACE.YOU_FASTER_AT_END", lead),
            (true, _, false) => KitTexts.Filled("UI.RACE.YOU_FASTER", lead),
            (false, true, _) => KitTexts.Filled("UI.RACE.LOST_BY_A_NOSE", rival),
            (false, _, true) => KitTexts.Filled("UI.RACE.RIVAL_FASTER_AT_END", rival, lead),
            (false, _, false) => KitTexts.Filled("UI.RACE.RIVAL_FASTER", rival, lead),
        };
    }

    /// <summary>
    /// Tells what has decided the round, the weightiest first and each in a line of its own. If the winner has gained much more by that than
    /// the lead, also tells how the loser has come closer again.
    /// </summary>
    public static string TellReasons(this RoundResult result, string rival, int lines)
    {
        List<Reason> told = [.. result.ReasonsOfWinner.Take(Math.Min(lines, MostReasons))];
        if (MathF.Abs(SumOf(told)) > MathF.Abs(result.PlayerWinMarginSeconds) + Puzzling)
            told = result.Balance(lines);
        var texts = told.ConvertAll(reason => Tell(reason, rival));
        if (told.FirstOrDefault() is BetterShip { Seconds: < 0 } && told.Count < lines)
            texts.Insert(1, KitTexts.Filled("UI.RACE.UPGRADE_SHIP"));
        return string.Join('\n', texts);
    }

    /// <summary>Leaves room for what the loser has gained: with the start, which nobody forgets, and with what explains the rest.</summary>
    private static List<Reason> Balance(this RoundResult result, int lines)
    {
        var ofLoser = result.Reasons.Except(result.ReasonsOfWinner).ToLookup(static reason => reason is Start);
        Reason[] start = lines > 2 ? [.. ofLoser[true]] : [];
        List<Reason> told = [.. result.ReasonsOfWinner.Take(lines - 1 - start.Length), .. start];
        float rest = result.PlayerWinMarginSeconds - SumOf(told);
        if (MathF.Abs(rest) > Puzzling)
            told.Add(ofLoser[false].FirstOrDefault(Explains) ?? new MadeUp(rest));
        return told;

        // The same hits can't be few and make up for something.
        bool Explains(Reason reason) => SumOf([reason]) / rest is > 1 / About and < About && !told.Exists(static other => other is FewHits);
    }

    /// <summary>Adds up the seconds that are told of these reasons.</summary>
    private static float SumOf(IEnumerable<Reason> told) =>
        told.Sum(static reason => reason is Start or Hits or MadeUp ? reason.Seconds : 0);

    private static string Tell(Reason reason, string rival) =>
        reason switch
        {
            Start start => KitTexts.Filled(start.Seconds > 0 ? "UI.RACE.PERFECT_START_WON" : "UI.RACE.STARTED_LATE", Write(start.Seconds)),
            MissedPerfectStart => KitTexts.Filled("UI.RACE.NO_PERFECT_START"),
            Hits hits => KitTexts.Filled(KeyOf(hits), hits.Weapon.ToStringPretty(plural: hits.Count > 1), hits.Count, Write(hits.Seconds)),
            FewHits { Count: 0 } => KitTexts.Filled("UI.RACE.NO_HIT"),
            FewHits hits => KitTexts.Filled("UI.RACE.FEW_HITS", hits.Count),
            NeverFired { Mistake: FireMistake.NotLetGo } => KitTexts.Filled("UI.RACE.NEVER_LET_GO"),
            NeverFired { Mistake: FireMistake.NotCharged } => KitTexts.Filled("UI.RACE.NEVER_CHARGED"),
            NeverFired => KitTexts.Filled("UI.RACE.NEVER_FIRED"),
            TappedCannon => KitTexts.Filled("UI.RACE.TAPPED_ONLY"),
            UnfiredShots shots => KitTexts.Filled("UI.RACE.UNFIRED_SHOTS", shots.Count),
            MissedShots shots => KitTexts.Filled("UI.RACE.MISSED_SHOTS", shots.Missed, shots.Fired),
            BetterShip ship => KitTexts.Filled(
                ship.Seconds > 0 ? "UI.RACE.YOU_HAD_MORE" : "UI.RACE.RIVAL_HAD_MORE",
                ScreenBase.Localise(KitShips.KeyOf(ship.Stat)),
                ship.Players,
                ship.Rivals
            ),
            MadeUp { Seconds: > 0 } => KitTexts.Filled("UI.RACE.YOU_MADE_UP", Write(reason.Seconds)),
            MadeUp => KitTexts.Filled("UI.RACE.RIVAL_MADE_UP", rival, Write(reason.Seconds)),
            _ => throw new ArgumentOutOfRangeException(nameof(reason)),
        };

    private static string KeyOf(Hits hits) =>
        hits.Seconds > 0 ? "UI.RACE.HITS_WON" : KitTexts.ForCount(hits.Count, "UI.RACE.HIT_COST", "UI.RACE.HITS_COST");

    private static string Write(float seconds) => $"{MathF.Abs(seconds):0.00}";

    /// <summary>What one side has gained on the way besides all that is told.</summary>
    private sealed record MadeUp(float Seconds) : Reason(Seconds);
}
