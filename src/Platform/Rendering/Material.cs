using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Rendering;

/// <summary>How a surface is drawn. Shared between renderers; compare by identity.</summary>
public class Material(string name, string shader = "Lit")
{
    private readonly Dictionary<int, float> _floats = [];
    private readonly Dictionary<int, Color> _colors = [];

    public string Name { get; } = name;

    public string Shader { get; } = shader;

    public Texture? Texture { get; set; }

    public Color Tint { get; set; } = Color.White;

    public float GetFloat(int property, float fallback = 0) => _floats.GetValueOrDefault(property, fallback);

    public void SetFloat(int property, float value) => _floats[property] = value;

    public Color GetColor(int property) => _colors.GetValueOrDefault(property, Color.White);

    public void SetColor(int property, Color value) => _colors[property] = value;

    public Material Copy()
    {
        var copy = new Material(Name, Shader) { Texture = Texture, Tint = Tint };
        foreach (var (property, value) in _floats)
            copy._floats[property] = value;
        foreach (var (property, value) in _colors)
            copy._colors[property] = value;
        return copy;
    }
}

/// <summary>Numbers for property names, the same for the whole run.</summary>
public static class ShaderProperty
{
    private static readonly Dictionary<string, int> Ids = [];

    public static int Id(string name)
    {
        lock (Ids)
        {
            if (!Ids.TryGetValue(name, out int id))
                Ids[name] = id = Ids.Count;
            return id;
        }
    }
}
