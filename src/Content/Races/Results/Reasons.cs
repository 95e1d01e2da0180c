using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Content.Races.Results;

/// <summary>Tells players what has decided a round.</summary>
internal static class Reasons
{
    /// <summary>Lead in seconds that is told as "by a nose", because it would be written as 0.00.</summary>
    public const float ANose = 0.005f;

    private const int MostReasons = 3;

    /// <summary>Tells who was first, and by how much.</summary>
    public static string TellLead(this RoundResult result, string rival)
    {
        string lead = $"{MathF.Abs(result.PlayerWinMarginSeconds):0.00}";
        return (result.PlayerWon, MathF.Abs(result.PlayerWinMarginSeconds) < ANose, result.WasTurnedLate) switch
        {
            (true, true, _) => KitTexts.Filled("UI.RACE.WON_BY_A_NOSE"),
            (true, _, true) => KitTexts.Filled("UI.RACE.YOU_AHEAD_AT_END", lead),
            (true, _, false) => KitTexts.Filled("UI.RACE.YOU_AHEAD", lead),
            (false, true, _) => KitTexts.Filled("UI.RACE.LOST_BY_A_NOSE", rival),
            (false, _, true) => KitTexts.Filled("UI.RACE.RIVAL_AHEAD_AT_END", rival, lead),
            (false, _, false) => KitTexts.Filled("UI.RACE.RIVAL_AHEAD", rival, lead),
        };
    }

    /// <summary>
    /// Tells what has decided the round, the weightiest first and each in a line of its own. What each has gained isn't told: nobody could add
    /// that up to the lead, because the rival's pace follows the fight.
    /// </summary>
    public static string TellReasons(this RoundResult result, int lines)
    {
        List<string> texts = [.. result.ReasonsOfWinner.Take(Math.Min(lines, MostReasons)).Select(Tell)];
        if (texts.Count < lines && result.ReasonsOfWinner.FirstOrDefault() is BetterShip { Seconds: < 0 })
            texts.Insert(1, KitTexts.Filled("UI.RACE.UPGRADE_SHIP"));
        if (texts.Count < lines && result.PlayerWon && result.Reasons.OfType<Start>().Any(static start => start.Seconds < 0))
            texts.Add(KitTexts.Filled("UI.RACE.WON_DESPITE_START"));
        return string.Join('\n', texts);
    }

    private static string Tell(Reason reason) =>
        reason switch
        {
            Start start => KitTexts.Filled(start.Seconds > 0 ? "UI.RACE.PERFECT_START_WON" : "UI.RACE.STARTED_LATE"),
            MissedPerfectStart => KitTexts.Filled("UI.RACE.NO_PERFECT_START"),
            Hits hits => KitTexts.Filled(KeyOf(hits), hits.Weapon.ToStringPretty(plural: hits.Count > 1), hits.Count),
            WeakHits => KitTexts.Filled("UI.RACE.WEAK_HITS"),
            NeverFired { Mistake: FireMistake.NotLetGo } => KitTexts.Filled("UI.RACE.NEVER_LET_GO"),
            NeverFired { Mistake: FireMistake.NotCharged } => KitTexts.Filled("UI.RACE.NEVER_CHARGED"),
            NeverFired => KitTexts.Filled("UI.RACE.NEVER_FIRED"),
            TappedCannon => KitTexts.Filled("UI.RACE.TAPPED_ONLY"),
            UnfiredShots shots => KitTexts.Filled("UI.RACE.UNFIRED_SHOTS", shots.Count),
            MissedShots shots => KitTexts.Filled("UI.RACE.MISSED_SHOTS", shots.Missed, shots.Fired),
            NeverHit => KitTexts.Filled("UI.RACE.NO_HIT"),
            BetterShip ship => KitTexts.Filled(
                ship.Seconds > 0 ? "UI.RACE.YOU_HAD_MORE" : "UI.RACE.RIVAL_HAD_MORE",
                LocalisedTexts.Of(KitShips.KeyOf(ship.Stat)),
                ship.Players,
                ship.Rivals
            ),
            _ => throw new ArgumentOutOfRangeException(nameof(reason)),
        };

    private static string KeyOf(Hits hits) =>
        hits.Seconds > 0
            ? KitTexts.ForCount(hits.Count, "UI.RACE.HIT_WON", "UI.RACE.HITS_WON")
            : KitTexts.ForCount(hits.Count, "UI.RACE.HIT_COST", "UI.RACE.HITS_COST");
}
