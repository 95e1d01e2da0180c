using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Ships;

/// <summary>The hue that the player gave each ship, from 0 to 1; 0 leaves it in its own colours.</summary>
public static class ControllerShipCustomisation
{
    private const float AlikeHue = 0.12f;
    private const float OppositeHue = 0.5f;

    private static readonly SavedRow<float> _savedHues = new("CSC_SC", TryReadHue, 0);

    private static float[]? _shipHues;

    static ControllerShipCustomisation() => StaticState.OnReset(static () => _shipHues = null);

    public delegate void ShipHueListener(ItemId itemId, float hue, bool wasUserAction);

    public static event ShipHueListener? ShipHueChanged;

    private static float[] Hues => _shipHues ??= Array.ConvertAll(_savedHues.Load((int)ItemId.NUM_ITEM_IDS), Scalars.Clamp01);

    public static float GetShipHue0to1(ItemId ship) => Hues[(int)ship];

    /// <summary>Rivals leave their ships as they are, unless that looks like the player's.</summary>
    public static float GetRivalsHue0to1(ItemId ship, ItemId? playersShip)
    {
        float hue = GetShipHue0to1(ship);
        return ship == playersShip && MathF.Min(hue, 1 - hue) < AlikeHue ? OppositeHue : 0;
    }

    public static void SetShipHue(ItemId ship, float hue0to1, bool wasUserAction)
    {
        Hues[(int)ship] = hue0to1;
        _savedHues.Save(Hues);
        ShipHueChanged?.Invoke(ship, hue0to1, wasUserAction);
    }

    /// <summary>All ships are in their own colours again.</summary>
    public static void Reset()
    {
        Array.Clear(Hues);
        _savedHues.Save(Hues);
    }

    /// <summary>Players' numbers have a comma in some languages, saved ones never.</summary>
    private static bool TryReadHue(string text, out float hue) => float.TryParse(text, CultureInfo.InvariantCulture, out hue);
}
