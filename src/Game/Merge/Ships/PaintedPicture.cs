/*
 * Sets the hue of its Image to the one stored for Ship whenever Ship is assigned, the component is
 * enabled or that ship's hue changes.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Ships;

/// <summary>Keeps a ship's picture in the colour in which the player paints the ship.</summary>
public sealed class PaintedPicture : Component
{
    public ItemId Ship
    {
        get;
        set
        {
            field = value;
            Paint();
        }
    }

    protected override void OnEnabled()
    {
        ShipHues.ShipHueChanged += OnShipHueChanged;
        // Hue changes go unheard while the component is disabled, so the picture catches up here.
        Paint();
    }

    protected override void OnDisabled() => ShipHues.ShipHueChanged -= OnShipHueChanged;

    private void OnShipHueChanged(ItemId ship, float hue, bool wasUserAction)
    {
        if (ship == Ship)
            Paint();
    }

    private void Paint() => Get<Image>()!.Hue = ShipHues.GetShipHue0to1(Ship);
}
