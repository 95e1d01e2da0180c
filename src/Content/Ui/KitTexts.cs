using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Mathematics;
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

    /// <summary>Chooses the key that the player's language needs for so many.</summary>
    public static string ForCount(int count, string singular, string plural) =>
        LocalisedTexts.Instance.IsSingular(count) ? singular : plural;

    /// <summary>A hint that a tap anywhere leads on.</summary>
    public static Label ContinueHint(this InterfaceRect parent, string name, Place place, TextStyle style, float align = 0.5f)
    {
        var label = parent.Text(name, place, "UI.CLICK_TO_CONTINUE", style, align);
        label.Object.Add<ContinueHint>().Text = label.Get<LocalisedText>()!;
        return label;
    }

    /// <summary>A text that catches the eye: it lies over a copy of itself, a little lower and in another colour.</summary>
    public static UIChromaticText ChromaticText(
        this InterfaceRect parent,
        string name,
        Place place,
        string text,
        TextStyle style,
        Color below,
        float align = 0
    )
    {
        const float shift = 3.5f;
        var layers = parent.Element<UIChromaticText>(name, place);
        var room = layers.Rect;
        layers.BottomLayerText = room.Label("Below", Place.Fill(shift, shift, -shift, -shift), "", style, align);
        layers.BottomLayerText.Color = below;
        layers.TopLayerText = room.Label("Text", Place.Fill(), "", style, align);
        layers.SetText(text);
        return layers;
    }

    /// <summary>Lets a text scroll where it is too long for its place. An arrow tells that it goes on.</summary>
    public static DescriptionTextHolder Description(this ScrollView view, Label text)
    {
        var holder = view.Object.Add<DescriptionTextHolder>();
        (holder.ScrollView, holder.ContentText) = (view, text);
        holder.ArrowPicture = view.Rect.Icon("More", Place.BottomCentre(-6, 52, 52), "chevron-down", Palette.Hot, shadow: 2);
        return holder;
    }

    /// <summary>Tells the pilot rank that something needs.</summary>
    /// <param name="form">See <see cref="PilotRankText.Form"/>.</param>
    public static PilotRankText TellsRank(this Label label, string form = NumberTexts.RankForm)
    {
        var rank = label.Object.Add<PilotRankText>();
        (rank.Label, rank.Form) = (label, form);
        return rank;
    }

    /// <summary>Lets the element cover what isn't the player's yet. The label tells the rank for it.</summary>
    public static UILockOverlay LocksUntil(this InterfaceRect cover, Label label)
    {
        var overlay = cover.Object.Add<UILockOverlay>();
        overlay.Text = label.TellsRank();
        return overlay;
    }

    /// <summary>A text of the table with its placeholders filled.</summary>
    public static string Filled(string key, params object[] values) =>
        string.Format(CultureInfo.CurrentCulture, LocalisedTexts.Of(key), values);

    public static string Percent(float share) => Filled("PREMIUM_STORE.PERCENTAGE", MathF.Round(share * 100));

    /// <summary>A percentage with its decimals. A binary fraction would show 0.03 as 2.999997%.</summary>
    public static string ExactPercent(decimal share) => Filled("PREMIUM_STORE.PERCENTAGE", (float)(share * 100));

    /// <summary>Share of a collection in percent: only a complete one has 100.</summary>
    public static string WholePercent(float share) => Filled("PREMIUM_STORE.PERCENTAGE", Maths.WholePercent(share));
}
