/*
 * Frames an element with four particle systems, one for each edge, whose reach and rate come from
 * the element's size when it is shown. The text is set separately from showing, and parts that
 * aren't assigned are skipped.
 */
using System.Globalization;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Sparks around an element, and the size of the bonus, while idle earnings are boosted.</summary>
public sealed class IdleBoostFX : InterfacePart
{
    public const string BonusTextNode = "SCREEN_STATS.IDLE_BOOST";
    public const float ParticlesEmissionPerUnitEdgeLength = 0.25f;

    public Label? BonusText;
    public ParticleSystem? ParticlesTop;
    public ParticleSystem? ParticlesBottom;
    public ParticleSystem? ParticlesLeft;
    public ParticleSystem? ParticlesRight;

    public void Show()
    {
        Object.SetActive(true);
        // Read only here, so after a change of size the sparks fit again only once this is called
        // anew.
        var size = Rect.Size;
        SetEmissionEdgeLength(ParticlesTop, size.X);
        SetEmissionEdgeLength(ParticlesBottom, size.X);
        SetEmissionEdgeLength(ParticlesLeft, size.Y);
        SetEmissionEdgeLength(ParticlesRight, size.Y);
    }

    public void Hide() => Object.SetActive(false);

    public void SetText(string bonusAmount)
    {
        // The localised text is a format with a place for the amount, which is inserted as the
        // caller wrote it.
        if (BonusText)
            BonusText.Text = string.Format(CultureInfo.InvariantCulture, LocalisedTexts.Instance.GetString(BonusTextNode), bonusAmount);
    }

    /// <summary>Lets longer edges send out more sparks.</summary>
    public static void SetEmissionEdgeLength(ParticleSystem? ps, float length)
    {
        if (!ps)
            return;
        // The radius reaches from the middle to both ends, so it is half the edge. An edge of 400
        // gives a radius of 200 and a rate of 200 * 0.25 = 50.
        ps.Radius = length * 0.5f;
        ps.Rate = ps.Radius * ParticlesEmissionPerUnitEdgeLength;
    }
}
