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

    /// <summary>Where the seconds that are told differ by more from the lead, anybody wonders about the rest.</summary>
    private const float Puzzling = 0.3f;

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
    /// the lead, also tells what the loser has done for it. What the lead then still differs by is how the rival has flown, and comes last.
    /// </summary>
    public static string TellReasons(this RoundResult result, string rival, int lines)
    {
        List<Reason> told = [.. result.ReasonsOfWinner.Take(Math.Min(lines, MostReasons))];
        foreach (var reason in result.Reasons.Except(result.ReasonsOfWinner).Where(static reason => reason is Start or Hits or BetterShip))
            if (told.Count < lines && MathF.Abs(SumOf(told)) > MathF.Abs(result.PlayerWinMarginSeconds) + Puzzling && !HasToldHits(reason))
                told.Add(reason);
        // What is missing needs a line of its own, unless just one other reason accounts for it.
        if (told.Count == lines && FindSecondsInAir() != 0)
        {
            told.Remove(told.MinBy(static reason => MathF.Abs(reason.Seconds))!);
            if (
                FindSecondsInAir() is not 0 and var rest
                && result.Reasons.FirstOrDefault(reason => Explains(reason, rest)) is { } explanation
            )
                told.Add(explanation);
        }
        var texts = told.ConvertAll(Tell);
        if (told.Count < lines && FindSecondsInAir() is not 0 and var seconds)
            texts.Add(KitTexts.Filled(seconds > 0 ? "UI.RACE.RIVAL_LOST_IN_AIR" : "UI.RACE.RIVAL_GAINED_IN_AIR", rival, Write(seconds)));
        if (told.FirstOrDefault() is BetterShip { Seconds: < 0 } && texts.Count < lines)
            texts.Insert(1, KitTexts.Filled("UI.RACE.UPGRADE_SHIP"));
        return string.Join('\n', texts);

        bool Explains(Reason reason, float seconds) =>
            !told.Contains(reason) && !HasToldHits(reason) && MathF.Abs(seconds - SecondsToldOf(reason)) < Puzzling;

        bool HasToldHits(Reason reason) => reason is Hits && told.Exists(static other => other is FewHits);

        float FindSecondsInAir()
        {
            float sum = SumOf(told);
            float missing = MathF.Round(result.PlayerWinMarginSeconds, 2) - sum;
            return sum != 0 && MathF.Abs(missing) >= Puzzling ? missing : 0;
        }
    }

    private static float SumOf(IEnumerable<Reason> told) => told.Sum(SecondsToldOf);

    /// <summary>The seconds that are told of a reason, as they are written; 0 where it is told without.</summary>
    private static float SecondsToldOf(Reason reason) =>
        reason switch
        {
            Start or Hits => MathF.Round(reason.Seconds, 2),
            FewHits hits => MathF.Round(hits.Gained, 2),
            _ => 0,
        };

    private static string Tell(Reason reason) =>
        reason switch
        {
            Start start => KitTexts.Filled(start.Seconds > 0 ? "UI.RACE.PERFECT_START_WON" : "UI.RACE.STARTED_LATE", Write(start.Seconds)),
            MissedPerfectStart => KitTexts.Filled("UI.RACE.NO_PERFECT_START"),
            Hits hits => KitTexts.Filled(KeyOf(hits), hits.Weapon.ToStringPretty(plural: hits.Count > 1), hits.Count, Write(hits.Seconds)),
            FewHits { Gained: 0 } => KitTexts.Filled("UI.RACE.NO_HIT"),
            FewHits hits => KitTexts.Filled(
                "UI.RACE.FEW_HITS",
                hits.Weapon.ToStringPretty(plural: true),
                Write(hits.Gained),
                Write(hits.Usual)
            ),
            NeverFired { Mistake: FireMistake.NotLetGo } => KitTexts.Filled("UI.RACE.NEVER_LET_GO"),
            NeverFired { Mistake: FireMistake.NotCharged } => KitTexts.Filled("UI.RACE.NEVER_CHARGED"),
            NeverFired => KitTexts.Filled("UI.RACE.NEVER_FIRED"),
            TappedCannon => KitTexts.Filled("UI.RACE.TAPPED_ONLY"),
            UnfiredShots shots => KitTexts.Filled("UI.RACE.UNFIRED_SHOTS", shots.Count),
            MissedShots shots => KitTexts.Filled("UI.RACE.MISSED_SHOTS", shots.Missed, shots.Fired),
            BetterShip ship => KitTexts.Filled(
                ship.Seconds > 0 ? "UI.RACE.YOU_HAD_MORE" : "UI.RACE.RIVAL_HAD_MORE",
                LocalisedTexts.Of(KitShips.KeyOf(ship.Stat)),
                ship.Players,
                ship.Rivals
            ),
            _ => throw new ArgumentOutOfRangeException(nameof(reason)),
        };

    private static string KeyOf(Hits hits) =>
        hits.Seconds > 0 ? "UI.RACE.HITS_WON" : KitTexts.ForCount(hits.Count, "UI.RACE.HIT_COST", "UI.RACE.HITS_COST");

    private static string Write(float seconds) => $"{MathF.Abs(seconds):0.00}";
}
