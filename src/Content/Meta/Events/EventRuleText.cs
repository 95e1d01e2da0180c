/*
 * Turns a race criterion into a sentence in the player's language, with rich text tags around the
 * words that matter. Describe picks the texts by the criterion's type, and Strong marks a part
 * with the colour given to the constructor. A type it doesn't know is logged as an error and shown
 * as the rule's own text, so the panel still says something.
 */
using System.Globalization;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using CriterionType = Quennarvolt.Game.Races.Championship.RaceCriterion.CriterionType;

namespace Quennarvolt.Content.Meta.Events;

/// <summary>Tells which pilots and ships an event admits. The words that matter have a colour of their own.</summary>
internal sealed class EventRuleText(Color color)
{
    private readonly string _color = color.ToRGBHash();

    /// <summary>
    /// The first text and the marked part are joined without a space, so the localised text has to
    /// bring its own. A team rule needs Teams to be set; each team is marked by itself and the word
    /// between them stays plain.
    /// </summary>
    public string Describe(RaceCriterion rule) =>
        rule.Type switch
        {
            CriterionType.Team =>
                $"{Text("RACE_CRITERIA_PERMITTED")}{string.Join($" {Text("TEXT_AND")} ", rule.Teams!.Select(static team => team.ToStringPretty()).Select(Strong))} {Text("TEXT_SHIPS")}",
            CriterionType.NoWeapons => Text("RACE_CRITERIA_NOT_ALLOWED") + Strong(Text("RACE_CRITERIA_WEAPONS")),
            CriterionType.WeaponType => Text("RACE_CRITERIA_PERMITTED") + Strong(rule.WeaponType.ToStringPretty(plural: true)),
            CriterionType.MaxShipNumber => Text("RACE_CRITERIA_MAX_SHIP_LVL") + Strong($"{rule.ShipNumber}"),
            CriterionType.MinShipNumber => Text("RACE_CRITERIA_MIN_SHIP_LVL") + Strong($"{rule.ShipNumber}"),
            CriterionType.MaxPlayerLevel => DescribeRanks(rule, "RACE_CRITERIA_UNDER"),
            CriterionType.MinPlayerLevel => DescribeRanks(rule, "RACE_CRITERIA_OVER"),
            CriterionType.Open => rule.ClassLimit is { } limit
                ? Text("RACE_CRITERIA_MAX_SHIP_CLASS") + Strong($"{limit}")
                : Text("RACE_CRITERIA_OPEN"),
            _ => TellUnsupported(rule),
        };

    private static string Text(string key) => LocalisedTexts.Of(key);

    private static string TellUnsupported(RaceCriterion rule)
    {
        Log.Error($"Unsupported case: {rule.Type}");
        return $"{rule}";
    }

    /// <summary>
    /// The level, the side and the closing words are all inside one mark, so the whole condition is
    /// coloured.
    /// </summary>
    private string DescribeRanks(RaceCriterion rule, string side) =>
        Text("RACE_CRITERIA_PLAYER_LVL") + Strong($"{rule.PlayerLevel} {Text(side)} {Text("RACE_CRITERIA_MAY_ENTER_EVENT")}");

    /// <summary>
    /// Only the words are put in capitals, before the tags are added, by the rules of the current
    /// culture.
    /// </summary>
    private string Strong(string point) => $"<b><color={_color}>{point.ToUpper(CultureInfo.CurrentCulture)}</color></b>";
}
