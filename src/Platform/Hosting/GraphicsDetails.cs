namespace Quennarvolt.Platform.Hosting;

/// <summary>What the graphics driver says of itself.</summary>
/// <param name="ShaderLevel">The version of its shader language.</param>
/// <param name="MaxTextureSize">Pixels along one side.</param>
/// <param name="RenderTargets">Pictures that can be drawn at the same time.</param>
/// <param name="HasComputeShaders">The game does without them.</param>
/// <param name="HasSparseTextures">The game does without them.</param>
public sealed record GraphicsDetails(
    string Vendor,
    string Version,
    string ShaderLevel,
    int MaxTextureSize,
    int RenderTargets,
    bool HasComputeShaders,
    bool HasSparseTextures
);
