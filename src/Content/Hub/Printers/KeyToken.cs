/*
 * Draws a printer key as layers inside one panel, with ground, glow and name all tinted from the
 * colour of its rarity.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Hub.Printers;

/// <summary>A printer key in the colour of its rarity, with the time that its box takes.</summary>
internal static class KeyToken
{
    /// <summary>
    /// Draw does not read this width but fills the room it gets, so callers have to apply it. The
    /// key picture of 126 then leaves 12 on either side.
    /// </summary>
    public const float Width = 150;

    public static void Draw(InterfaceRect room, Rarity rarity, bool isFaint)
    {
        var color = rarity.GetColor();
        var ground = ShapeStyle.Gradient(color.Darker(0.45f), Palette.Ink, 16, 4, color.Lighter(0.25f)).WithShadow(8, 0.5f, 5);
        var key = room.Panel($"{rarity}", Place.Fill(), ground);
        key.SetAlpha(isFaint ? 0.3f : 1);
        key.Light(Place.TopCentre(34, 76, 76), color.WithAlpha(0.55f), 34);
        Prize.Key(rarity).Thing(key.Element("Key", Place.TopCentre(4, 126, 126)));
        // The hours are read from the rarity's data at drawing time, so a value of 4 reads "4h".
        string hours = $"{GameData.Instance.GetPrinterRarityData(rarity).TimeToPrintHours}h";
        key.Decoration("Time", Place.TopRight(6, 8, 58, 30), Styles.Plate)
            .Label("Text", Place.Fill(), hours, TextStyles.Number.Sized(21), align: 0.5f);
        var name = key.Decoration("Name", Place.Bottom(34, 8, 8, 8), Styles.Plate)
            .Label("Text", Place.Fill(4, 0, 4, 0), rarity.ToStringPretty(), TextStyles.Tag.Sized(19), align: 0.5f);
        name.Color = color.Lighter(0.45f);
    }
}
