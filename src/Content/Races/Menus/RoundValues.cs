/*
 * Draws the stats of the player's ship and the rival's in two forms: Values as a narrow table,
 * Comparison as a wider one with names and bars. Both walk through the stats, give more height to
 * the one of the slot's challenge, and put a plate behind it: across the whole row if the player's
 * stat is marked, otherwise behind the rival's value only. Both end the player's side with
 * ShowBoost, which needs a label that already has its final text and colour.
 */
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Races.Menus;

/// <summary>Both ships' values face to face. The one that counts in the round stands out.</summary>
internal static class RoundValues
{
    /// <summary>
    /// With four stats the rows of Comparison take 12 + 68 + 3 * 47 = 221 of this, which leaves a
    /// margin at the bottom. Change it together with the row heights there.
    /// </summary>
    public const float ComparisonHeight = 236;

    private const float ArrowSize = 24;
    private const float SecondsToRise = 0.25f;

    /// <summary>Marks the rival's value alone, while boosts raise all of the player's alike. White would make it look like the winner.</summary>
    private static readonly ShapeStyle RivalsStat = ShapeStyle.Plain(Palette.OpponentTop.Lighter(0.35f), 8).Leaning(Styles.Lean);

    /// <summary>The four values of both ships in the middle; the one that counts in this round stands out.</summary>
    public static void Values(this InterfaceRect room, ScreenSelectShipsSlot slot, ShipOnSide theirs)
    {
        var table = room.Panel("Values", Place.BottomCentre(6, 178, room.Height - 30), ShapeStyle.Gradient(Palette.Ink2, Palette.Ink, 14))
            .StaysInSight();
        // Three plain rows and one of 1.4 make 4.4. In a table 240 high a row gets 220 / 4.4 = 50
        // and the one that counts 70; together they fill 220 after the 14 at the top.
        float row = (table.Height - 20) / 4.4f;
        float y = 14;
        for (var stat = ShipStat.SPEED; stat < ShipStat.NUM_STATS; stat++)
        {
            bool counts = stat == slot.Challenge.Stat;
            float height = counts ? row * 1.4f : row;
            bool oursCounts = counts && slot.IsPlayersStatMarked;
            // Negative insets let the row that counts stick out of the table on both sides.
            var line = table.Element($"{stat}", counts ? Place.Top(height - 2, y, -14, -14) : Place.Top(height, y, 0, 0));
            float icon = counts ? 30 : 20;
            float middle = line.Width / 2 + icon / 2 + 6;
            if (oursCounts)
                line.CountingPlate("Counts", Place.Fill(), slot.IsStatPulsing);
            else if (counts)
                line.Panel("Counts", Place.Fill(middle, 5, 14, 5), RivalsStat);
            y += height;
            line.Icon("Icon", Place.Centre(icon, icon), KitShips.IconOf(stat), oursCounts ? Palette.Hot : Palette.Cyan);
            string value = slot.Ship is { } ship ? $"{ShipOnSide.Of(ship)[stat] * slot.Boost:0}" : "?";
            // Aligned to the right, towards the icon. A boost widens the left inset to the arrow's
            // size, so ShowBoost needn't move this label.
            var ours = line.Label("Ours", Place.Fill(slot.Boost > 1 ? ArrowSize : 6, 0, middle, 0), value, StyleOf(counts), align: 1);
            ours.Color =
                oursCounts ? Palette.Ink
                : slot.Boost > 1 ? KitRaces.Boosted
                : Color.White;
            line.ShowBoost(ours, slot, stat);
            // Where the plate covers the rival's half only, it begins exactly at the middle inset,
            // so the number moves in from its edge.
            float inset = counts && !oursCounts ? 8 : 0;
            line.Label("Theirs", Place.Fill(middle + inset, 0, 6, 0), $"{theirs[stat]}", StyleOf(counts)).Color = counts
                ? Palette.Ink
                : Color.White;
        }

        static TextStyle StyleOf(bool counts) => TextStyles.Number.Sized(counts ? 30 : 19);
    }

    /// <summary>Both ships' values with room for names, and for bars that grow from the middle.</summary>
    public static void Comparison(this InterfaceRect room, ScreenSelectShipsSlot slot, ShipOnSide theirs)
    {
        const float Middle = 174;
        const float Longest = 150;
        var table = room.Panel("Values", Place.Bottom(ComparisonHeight, 14, 14, 14), ShapeStyle.Gradient(Palette.Ink2, Palette.Ink, 14));
        float y = 12;
        for (var stat = ShipStat.SPEED; stat < ShipStat.NUM_STATS; stat++)
        {
            bool counts = stat == slot.Challenge.Stat;
            float height = counts ? 68 : 47;
            bool oursCounts = counts && slot.IsPlayersStatMarked;
            // The row is 6 lower than its share of the height, which leaves the gap to the next
            // one.
            var line = table.Element($"{stat}", Place.Top(height - 6, y, 6, 6));
            if (oursCounts)
                line.CountingPlate("Counts", Place.Fill(), slot.IsStatPulsing);
            else if (counts)
                line.Panel("Counts", Place.Right(78, 0, 8, 8), RivalsStat);
            y += height;
            float icon = counts ? 32 : 24;
            line.Icon("Icon", Place.Centre(icon, icon, counts ? -68 : -62), KitShips.IconOf(stat), oursCounts ? Palette.Hot : Palette.Cyan);
            var title = line.Text(
                "Name",
                Place.Centre(114, height, 24),
                KitShips.KeyOf(stat),
                TextStyles.Label.Sized(counts ? 21 : 18),
                align: 0.5f
            );
            title.Color =
                oursCounts ? Palette.Ink
                : counts ? Color.White
                : Palette.Body;
            if (counts)
                title.Rect.StaysInSight();
            float theirValue = theirs[stat];
            // Zero stands for no chosen ship: Racer then draws no bar and writes a question mark.
            float ourValue = slot.Ship is { } ship ? ShipOnSide.Of(ship)[stat] * slot.Boost : 0;
            float best = MathF.Max(ourValue, theirValue);
            Racer("Ours", ourValue, isPlayer: true);
            Racer("Theirs", theirValue, isPlayer: false);

            void Racer(string name, float value, bool isPlayer)
            {
                // The third power makes small differences visible: 90 against 100 gives 0.729 *
                // 150, about 109, where a plain ratio would give 135. The better value gets the
                // full 150.
                float length = Longest * MathF.Pow(value / best, 3);
                // The bar's centre, measured from the middle of the line. Half the length is part
                // of it, so the inner end stays at 87 for any length: a bar of 150 has its centre
                // at 162, and 162 - 75 = 87.
                float x = (Middle + length) / 2;
                if (value > 0)
                    line.Panel(
                        $"{name} bar",
                        Place.Centre(length, counts ? 22 : 13, isPlayer ? -x : x),
                        Styles.BarFill(KitRaces.LightOf(isPlayer), KitRaces.ColorOf(isPlayer)).Leaning(Styles.Lean)
                    );
                var place = Place.Left(68, 6).On(isPlayer);
                // The rival's number stands on a plate whenever the stat counts, the player's only
                // when the plate spans the row. Ink is for numbers on a plate.
                bool standsOut = isPlayer ? oursCounts : counts;
                var label = line.Label(
                    name,
                    place,
                    value > 0 ? $"{value:0}" : "?",
                    TextStyles.Number.Sized(counts ? 36 : 24),
                    align: isPlayer ? 0 : 1
                );
                label.Color =
                    standsOut ? Palette.Ink
                    : isPlayer && slot.Boost > 1 ? KitRaces.Boosted
                    : Color.White;
                if (standsOut && value > 0)
                    label.Rect.StaysInSight();
                if (isPlayer)
                    line.ShowBoost(label, slot, stat);
            }
        }
    }

    /// <summary>Puts an arrow before the value, which counts up when the player has just chosen the boost.</summary>
    private static void ShowBoost(this InterfaceRect line, Label value, ScreenSelectShipsSlot slot, ShipStat stat)
    {
        // Without a ship there is nothing to raise, and a boost of 1 changes nothing.
        if (slot is not { Boost: > 1, Ship: { } ship })
            return;
        line.Icon($"{stat} boost", Place.Left(ArrowSize, 4), "chevron-up", value.Color);
        // A label aligned to the left, as in Comparison, begins where the arrow goes and has to
        // make way for it.
        if (value.AlignX == 0)
            value.Rect.AnchoredPosition += new Vector2(ArrowSize, 0);
        if (!slot.Screen.IsBoostNew)
            return;
        float unboosted = ShipOnSide.Of(ship)[stat];
        string boosted = value.Text;
        var rise = Curve.Linear(0, unboosted, SecondsToRise, unboosted * slot.Boost);
        // The steps are cut to whole numbers, while the final text is rounded. 93 with a boost of
        // 1.2 gives 111.6: the cast would end at 111, so the last step puts back the text the
        // label had, 112.
        value.Object.PlaysWhenShown(
            new AnimationClip("Boost", SecondsToRise).With(
                "",
                (_, shown) => value.Text = shown < rise.At(SecondsToRise) ? $"{(int)shown}" : boosted,
                rise
            )
        );
    }
}
