using System.Globalization;
using Quennarvolt.Game.Ui.Localisation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Game.Ui;

/// <summary>Sparks around an element, and the size of the bonus, while idle earnings are boosted.</summary>
public sealed class UI_IdleBoostFX : Component
{
    public const string BONUS_TEXT_NODE = "SCREEN_STATS.IDLE_BOOST";
    public const float PARTICLES_EMISSION_PER_UNIT_EDGE_LENGTH = 0.25f;

    public Label? _txtBonus;
    public ParticleSystem? _particlesTop;
    public ParticleSystem? _particlesBottom;
    public ParticleSystem? _particlesLeft;
    public ParticleSystem? _particlesRight;

    public void Show()
    {
        Object.SetActive(true);
        var size = ((InterfaceRect)Transform).Size;
        SetEmissionEdgeLength(_particlesTop, size.X);
        SetEmissionEdgeLength(_particlesBottom, size.X);
        SetEmissionEdgeLength(_particlesLeft, size.Y);
        SetEmissionEdgeLength(_particlesRight, size.Y);
    }

    public void Hide() => Object.SetActive(false);

    public void SetText(string bonusAmount)
    {
        if (_txtBonus)
            _txtBonus.Text = string.Format(CultureInfo.InvariantCulture, LocalisationFacade.Instance.GetString(BONUS_TEXT_NODE), bonusAmount);
    }

    /// <summary>Longer edges send out more.</summary>
    public static void SetEmissionEdgeLength(ParticleSystem? ps, float length)
    {
        if (!ps)
            return;
        ps.Radius = length * 0.5f;
        ps.Rate = ps.Radius * PARTICLES_EMISSION_PER_UNIT_EDGE_LENGTH;
    }
}
