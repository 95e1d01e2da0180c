using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Ships;

/// <summary>The hue that the player gave each ship, from 0 to 1; 0 leaves it in its own colours.</summary>
public static class ControllerShipCustomisation
{
    private static readonly Saved<string> _savedHues = Saved.Text("CSC_SC");

    private static float[]? _shipHues;

    static ControllerShipCustomisation() =>
        StaticState.OnReset(() =>
        {
            _shipHues = null;
            ShipHueChanged = null;
        });

    public delegate void ShipHueListener(ItemId itemId, float hue, bool wasUserAction);

    public static event ShipHueListener? ShipHueChanged;

    private static float[] Hues => _shipHues ??= Load();

    public static float GetShipHue0to1(ItemId ship) => Hues[(int)ship];

    public static void SetShipHue(ItemId ship, float hue0to1, bool wasUserAction)
    {
        Hues[(int)ship] = hue0to1;
        _savedHues.Value = string.Join(',', Hues.Select(static hue => hue.ToString(CultureInfo.InvariantCulture)));
        ShipHueChanged?.Invoke(ship, hue0to1, wasUserAction);
    }

    /// <summary>A ship whose hue can't be read keeps its own colours.</summary>
    private static float[] Load()
    {
        var hues = new float[(int)ItemId.NUM_ITEM_IDS];
        string[] saved = _savedHues.Value.Split(',', StringSplitOptions.RemoveEmptyEntries);
        for (int i = 0; i < Math.Min(saved.Length, hues.Length); i++)
            if (float.TryParse(saved[i], NumberStyles.Float, CultureInfo.InvariantCulture, out float hue))
                hues[i] = Scalars.Clamp01(hue);
            else
                Log.Error($"The saved hue \"{saved[i]}\" of {(ItemId)i} can't be read");
        return hues;
    }
}
