/*
 * Holds floats and colours in separate tables, so one number can have a value in each without
 * conflict. A getter returns the caller's fallback for a number that was not set.
 */
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Rendering;

/// <summary>Numbers and colours that a shader reads by the number of their name, see <see cref="ShaderProperty"/>.</summary>
public class ShaderValues
{
    private readonly Dictionary<int, float> _floats = [];
    private readonly Dictionary<int, Color> _colors = [];

    public float GetFloat(int property, float fallback = 0) => _floats.GetValueOrDefault(property, fallback);

    public void SetFloat(int property, float value) => _floats[property] = value;

    public Color GetColor(int property, Color fallback) => _colors.GetValueOrDefault(property, fallback);

    public void SetColor(int property, Color value) => _colors[property] = value;

    /// <summary>
    /// Overlays these values on the other's: shared numbers are overwritten, and those set only
    /// there stay.
    /// </summary>
    public void CopyTo(ShaderValues other)
    {
        foreach (var (property, value) in _floats)
            other._floats[property] = value;
        foreach (var (property, value) in _colors)
            other._colors[property] = value;
    }
}
