using System.Globalization;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Ui;

/// <summary>
/// Texts of the text table. All parts of the kit that take a <c>key</c> show its text in the player's language; labels
/// without one are filled by the game.
/// </summary>
public static class KitTexts
{
    public static Label Text(this InterfaceRect parent, string name, Place place, string key, TextStyle style, float align = 0)
    {
        var label = parent.Label(name, place, "", style, align);
        if (key.Length > 0)
            label.Object.Add<LocalisedText>().Key = key;
        return label;
    }

    /// <summary>Where a tap anywhere leads on.</summary>
    public static Label ContinueHint(this InterfaceRect parent, string name, Place place, TextStyle style)
    {
        var label = parent.Text(name, place, "UI.TAP_TO_CONTINUE", style, align: 0.5f);
        label.Object.Add<ContinueHint>().Text = label.Get<LocalisedText>()!;
        return label;
    }

    /// <summary>For what shall catch the eye: the same text once more lies a little lower in another colour.</summary>
    public static void TwoColouredText(this InterfaceRect parent, string name, Place place, string key, TextStyle style, Color below)
    {
        const float shift = 3.5f;
        var layers = parent.Element(name, place);
        layers.Text("Below", Place.Fill(shift, shift, -shift, -shift), key, style).Color = below;
        layers.Text("Text", Place.Fill(), key, style);
    }

    /// <summary>A text of the table with its placeholders filled.</summary>
    public static string Filled(string key, params object[] values) => string.Format(CultureInfo.CurrentCulture, ScreenBase.Localise(key), values);

    public static string Percent(float share) => Filled("UI.PERCENT", MathF.Round(share * 100));
}
