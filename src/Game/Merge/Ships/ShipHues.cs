using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Merge.Ships;

/// <summary>The hue that the player has given each ship, from 0 to 1. With 0 it keeps its own colours.</summary>
public static class ShipHues
{
    private static readonly SavedRow<float> _savedHues = new("CSC_SC", TryReadHue, 0);

    private static float[]? _shipHues;

    static ShipHues() => StaticState.OnReset(static () => _shipHues = null);

    public delegate void ShipHueListener(ItemId itemId, float hue, bool wasUserAction);

    public static event ShipHueListener? ShipHueChanged;

    private static float[] Hues => _shipHues ??= Array.ConvertAll(_savedHues.Load((int)ItemId.NUM_ITEM_IDS), Scalars.Clamp01);

    public static float GetShipHue0to1(ItemId ship) => Hues[(int)ship];

    public static void SetShipHue(ItemId ship, float hue0to1, bool wasUserAction)
    {
        Hues[(int)ship] = hue0to1;
        _savedHues.Save(Hues);
        ShipHueChanged?.Invoke(ship, hue0to1, wasUserAction);
    }

    /// <summary>Gives all ships their own colours again.</summary>
    public static void Reset()
    {
        Array.Clear(Hues);
        _savedHues.Save(Hues);
    }

    /// <summary>Reads a saved number, which has a point in every language.</summary>
    private static bool TryReadHue(string text, out float hue) => float.TryParse(text, CultureInfo.InvariantCulture, out hue);
}
