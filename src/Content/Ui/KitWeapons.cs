/*
 * Shows weapons as a bare picture, a token or a card. A level counts from 1, and level minus one
 * is the index into the rarity colours and the grounds made from them, as well as the value of the
 * Rarity. Token and card each make a ground and pass it to AddInfo, which puts a WeaponInfo on it
 * and connects picture and level tag. Weapon and level are set on that info last, when its parts
 * and its handler are in place.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Ui;

/// <summary>
/// Weapons as all screens show them: their picture on the colour of their rarity, which follows from their level.
/// </summary>
public static class KitWeapons
{
    /// <summary>
    /// Level 1 gives the value 0 and level 5 the value 4. Nothing is clamped here as it is in
    /// ColorOf, so the level has to be one that exists.
    /// </summary>
    public static Rarity RarityOf(int level) => (Rarity)(level - 1);

    /// <summary>
    /// Built once and shared by the tokens, in the order of Palette.Rarity, so that level minus one
    /// finds the ground.
    /// </summary>
    private static readonly ShapeStyle[] TokenGrounds = Array.ConvertAll(Palette.Rarity, static color => Styles.Card(color, 12));

    private static readonly ShapeStyle[] CardGrounds = Array.ConvertAll(Palette.Rarity, static color => Styles.Card(color));

    private static readonly TextStyle Kind = TextStyles.Tag.InCapitals().Sized(17).Shadowed(2).Wrapping();

    /// <summary>Levels that no weapon has look like the nearest one that exists.</summary>
    public static Color ColorOf(int level) => Palette.Rarity[Math.Clamp(level, 1, Palette.Rarity.Length) - 1];

    /// <summary>Only the weapon's picture, for grounds that say something else than the rarity.</summary>
    public static StandingPicture Weapon(this InterfaceRect parent, Place place, WeaponType weapon) =>
        parent.Standing("Weapon", place, WeaponBase.GetPicture(weapon));

    /// <summary>
    /// ColorOf clamps the level for the colour, while the text gets it as it is.
    /// </summary>
    public static Sign WeaponLevel(this InterfaceRect parent, Place place, int level) =>
        parent.NumberTag(place, ColorOf(level), WeaponInfo.TextOf(level));

    /// <summary>A weapon with its picture and level.</summary>
    public static WeaponInfo WeaponToken(this InterfaceRect parent, string name, Place place, WeaponType weapon, int level)
    {
        var token = parent.Panel(name, place, TokenGrounds[0]);
        // The shorter side sets the measure, so the picture stays square in an oblong token. A
        // token of 120 by 100 gets a picture of 88 and a tag of 56 by 29; in large ones the tag
        // stops growing at 58 by 32.
        float size = MathF.Min(token.Width, token.Height);
        var info = token.AddInfo(
            TokenGrounds,
            Place.TopCentre(size * 0.04f, size * 0.88f, size * 0.88f),
            Place.BottomLeft(4, 4, MathF.Min(58, size * 0.56f), MathF.Min(32, size * 0.29f))
        );
        (info.Weapon, info.Level) = (weapon, level);
        return info;
    }

    /// <summary>
    /// The ground must already have a Shape, as panels and cards do. Picture and tag stay empty
    /// until the caller sets weapon and level.
    /// </summary>
    private static WeaponInfo AddInfo(this InterfaceRect ground, ShapeStyle[] grounds, Place picture, Place level)
    {
        var info = ground.Object.Add<WeaponInfo>();
        (info.BackgroundPicture, info.BackgroundsForLevels) = (ground.Get<Shape>()!, grounds);
        var standing = ground.Standing("Weapon", picture, null);
        // The shadow is listed with the picture, so that both get the weapon's shape.
        info.WeaponPicture = [standing.Shadow, standing.Picture];
        var badge = ground.NumberTag(level, Palette.Rarity[0], "");
        (info.WeaponLevelText, info.WeaponLevelTag) = (badge.Label, badge.Ground.Object);
        // Added before the callers set the level. The info comes in as the argument, so the
        // handler captures nothing and one serves all weapons.
        info.LevelChanged += static info => info.WeaponLevelTag!.Get<Shape>()!.Style = Styles.NumberTag(ColorOf(info.Level));
        return info;
    }

    /// <summary>A weapon to choose, with its kind, name and both values.</summary>
    public static InterfaceRect WeaponCard(this InterfaceRect parent, string name, Place place, WeaponType weapon, int level)
    {
        var card = parent.Card(name, place, ColorOf(level));
        // Keeps 156 units for the rows below, so a card of 300 has a picture of 144. Counted from
        // the bottom, the values reach from 6 to 96, the type from 98 to 138 and the name from 138
        // to 162.
        float size = card.Height - 156;
        var info = card.AddInfo(CardGrounds, Place.TopCentre(4, size, size), Place.At(8, 25, 56, 27));
        // Type, name colour and values are written once from the arguments. The info doesn't know
        // the type and the values, so a later change of its level leaves them as they are.
        card.Decoration("Type", Place.Bottom(40, 98, 6, 6), ShapeStyle.Plain(ColorOf(level), 5))
            .Label("Text", Place.Fill(3, 0, 3, 0), $"{weapon.ToStringPretty()} - {RarityOf(level).ToStringPretty()}", Kind, align: 0.5f);
        info.WeaponNameText = card.Label("Name", Place.Bottom(24, 138, 6, 6), "", TextStyles.Tag.Sized(20).Outlined(), align: 0.5f);
        (info.Weapon, info.Level, info.WeaponNameColor) = (weapon, level, ColorOf(level).Lighter(0.9f));
        var values = card.Panel("Values", Place.Bottom(90, 6, 6, 6), Styles.ValuePlate);
        var (first, second) = WeaponBase.GetFigures(weapon, level, getShortName: true);
        Value(values, 8, first);
        Value(values, 46, second);
        return card;

        // Each row is 36 high: from 8 to 44 and from 46 to 82, on a plate of 90.
        static void Value(InterfaceRect values, float y, (string Name, string Value) value)
        {
            var row = values.Element(value.Name, Place.Top(36, y, 11, 11));
            var line = row.Line(Axis.Horizontal, 7);
            line.GivesWidth = line.FillsWidth = line.FillsHeight = true;
            row.Label("Name", Place.Sized(10, 10), value.Name, TextStyles.Label.Sized(18)).Color = Palette.Body;
            row.Label("Value", Place.Sized(10, 10), value.Value, TextStyles.Number.Sized(28), align: 1);
        }
    }
}
