using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;

namespace Quennarvolt.Content.Races.Results;

/// <summary>Tells players what has cost them a round.</summary>
internal static class Setbacks
{
    /// <summary>Lead in seconds that is told as "by a nose", because it would be written as 0.00.</summary>
    public const float ANose = 0.005f;

    public static string Tell(this Setback setback, string rival) =>
        setback switch
        {
            UsualStart => KitTexts.Filled("UI.RACE.NO_PERFECT_START"),
            LateStart start => KitTexts.Filled("UI.RACE.STARTED_LATE", $"{start.Seconds:0.00}"),
            HitsTaken { Count: 1 } hit => KitTexts.Filled("UI.RACE.RIVAL_HIT_ONCE", hit.Weapon.ToStringPretty(), rival),
            HitsTaken hits => KitTexts.Filled("UI.RACE.RIVAL_HIT", hits.Weapon.ToStringPretty(plural: true), rival, hits.Count),
            MissedShots { Count: 1 } => KitTexts.Filled("UI.RACE.MISSED_SHOT"),
            MissedShots shots => KitTexts.Filled("UI.RACE.MISSED_SHOTS", shots.Count),
            WeakerShip ship => KitTexts.Filled(
                "UI.RACE.RIVAL_HAD_MORE",
                ScreenBase.Localise(KitShips.KeyOf(ship.Stat)),
                ship.Theirs,
                ship.Ours
            ),
            { Seconds: < ANose } => KitTexts.Filled("UI.RACE.LOST_BY_A_NOSE", rival),
            _ => KitTexts.Filled("UI.RACE.RIVAL_FASTER", rival, $"{setback.Seconds:0.00}"),
        };
}
