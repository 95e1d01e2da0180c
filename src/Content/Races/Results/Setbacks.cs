using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;

namespace Quennarvolt.Content.Races.Results;

/// <summary>Tells players what has cost them a round, or won it.</summary>
internal static class Setbacks
{
    /// <summary>Lead in seconds that is told as "by a nose", because it would be written as 0.00.</summary>
    public const float ANose = 0.005f;

    /// <summary>Tells the worst setbacks, each in a line of its own. If a better ship would help most, the second line says so.</summary>
    public static string Tell(this IReadOnlyList<Setback> setbacks, string rival, int lines)
    {
        var told = setbacks.Select(setback => setback.Tell(rival)).ToList();
        if (setbacks[0] is WeakerShip or SlowerFlight)
            told.Insert(1, KitTexts.Filled("UI.RACE.UPGRADE_SHIP"));
        return string.Join('\n', told.Take(lines));
    }

    /// <summary>Tells in a line of its own what has won the round; nothing if that was no single thing.</summary>
    public static string TellAdvantage(this RoundResult won) =>
        won.RivalsSetback switch
        {
            Hits hits => "\n" + Tell(hits, "UI.RACE.HITS_WON"),
            UsualStart start => "\n" + KitTexts.Filled("UI.RACE.PERFECT_START_WON", $"{start.Seconds:0.0}"),
            WeakerShip ship => "\n" + Tell(ship, "UI.RACE.YOU_HAD_MORE"),
            _ => "",
        };

    private static string Tell(Hits hits, string key) =>
        KitTexts.Filled(key, hits.Weapon.ToStringPretty(plural: hits.Count > 1), hits.Count, $"{hits.Seconds:0.00}");

    private static string Tell(WeakerShip ship, string key) =>
        KitTexts.Filled(key, ScreenBase.Localise(KitShips.KeyOf(ship.Stat)), ship.Ours, ship.Theirs);

    private static string Tell(this Setback setback, string rival) =>
        setback switch
        {
            UsualStart => KitTexts.Filled("UI.RACE.NO_PERFECT_START"),
            LateStart start => KitTexts.Filled("UI.RACE.STARTED_LATE", $"{start.Seconds:0.00}"),
            Hits hits => Tell(hits, KitTexts.ForCount(hits.Count, "UI.RACE.HIT_COST", "UI.RACE.HITS_COST")),
            NeverFired { Mistake: FireMistake.NotLetGo } => KitTexts.Filled("UI.RACE.NEVER_LET_GO"),
            NeverFired { Mistake: FireMistake.NotCharged } => KitTexts.Filled("UI.RACE.NEVER_CHARGED"),
            NeverFired => KitTexts.Filled("UI.RACE.NEVER_FIRED"),
            UnfiredShots shots => KitTexts.Filled("UI.RACE.UNFIRED_SHOTS", shots.Count),
            MissedShots shots => KitTexts.Filled("UI.RACE.MISSED_SHOTS", shots.Missed, shots.Fired),
            WeakerShip ship => Tell(ship, "UI.RACE.RIVAL_HAD_MORE"),
            HeldBack => KitTexts.Filled("UI.RACE.RIVAL_HELD_BACK", rival),
            { Seconds: < ANose } => KitTexts.Filled("UI.RACE.LOST_BY_A_NOSE", rival),
            _ => KitTexts.Filled("UI.RACE.RIVAL_FASTER", rival, $"{setback.Seconds:0.00}"),
        };
}
