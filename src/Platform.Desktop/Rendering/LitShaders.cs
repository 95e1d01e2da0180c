using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>What the shader of solid things has to be able to do.</summary>
internal readonly record struct LitFeatures(
    int ShadowSoftness,
    bool HasReflections,
    bool IsWater,
    bool IsLiquid,
    bool IsGrowing,
    bool HasTexture = false,
    bool IsAltered = false
)
{
    /// <summary>
    /// Light and haze at the corners are enough. Only then it matters whether there is a texture, and whether hue, glow or brightness are
    /// altered.
    /// </summary>
    public bool IsSimple => this with { HasTexture = false, IsAltered = false } == default;

    public static LitFeatures Of(in View view)
    {
        var fidelity = Fidelity.Current;
        return new LitFeatures(
            view.IsPicture ? 0 : fidelity.ShadowSoftness,
            view.IsPicture || fidelity.HasReflections,
            IsWater: false,
            IsLiquid: false,
            IsGrowing: false
        );
    }
}

/// <summary>
/// One shader for each set of features in use: without a graphics card, what a shader could do takes time even where it
/// does nothing.
/// </summary>
internal sealed class LitShaders
{
    private readonly Dictionary<LitFeatures, ShaderProgram> _programs = [];

    public ShaderProgram Get(in LitFeatures features)
    {
        if (!_programs.TryGetValue(features, out var program))
            _programs[features] = program = Compile(features);
        return program;
    }

    private static ShaderProgram Compile(in LitFeatures features)
    {
        var defines = new List<string> { $"SHADOW_SOFTNESS {features.ShadowSoftness}" };
        if (features.HasTexture)
            defines.Add("HAS_TEXTURE");
        if (features.IsAltered)
            defines.Add("IS_ALTERED");
        if (features.IsSimple)
            return new ShaderProgram("simple.vert", ["hue.glsl", "simple.frag"], defines, shared: "air.glsl");
        if (features.HasReflections)
            defines.Add("HAS_REFLECTIONS");
        if (features.IsWater)
            defines.Add("IS_WATER");
        if (features.IsLiquid)
            defines.Add("IS_LIQUID");
        if (features.IsGrowing)
            defines.Add("IS_GROWING");
        return new ShaderProgram("lit.vert", ["air.glsl", "hue.glsl", "lit.frag"], defines);
    }
}
