using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Rendering;

/// <summary>What a machine can afford to draw.</summary>
/// <param name="Resolution">
/// Pixels of the 3D view for each pixel of the window, or for each of those that <see cref="Limit"/> leaves of it.
/// </param>
/// <param name="HasFewLines">Large windows are drawn with <see cref="LowLines"/> or <see cref="MediumLines"/> along their shorter side.</param>
/// <param name="ShadowSoftness">0 draws blobs instead of a shadow map, 1 soft shadows, 2 the softest.</param>
/// <param name="Detail">Factor for the distances at which simpler models take over.</param>
public sealed record Fidelity(
    string Name,
    float Resolution,
    bool HasFewLines,
    int ShadowSoftness,
    bool HasReflections,
    bool HasBloom,
    bool SmoothsEdges,
    bool HasSpeedBlur,
    float DrawDistance,
    float Detail,
    bool HasSharpTextures
)
{
    public static readonly Fidelity High = new(
        "High",
        Resolution: 1,
        HasFewLines: false,
        ShadowSoftness: 1,
        HasReflections: true,
        HasBloom: true,
        SmoothsEdges: true,
        HasSpeedBlur: true,
        DrawDistance: 2600,
        Detail: 1,
        HasSharpTextures: true
    );

    public static readonly Fidelity Medium = High with
    {
        Name = "Medium",
        Resolution = 0.75f,
        HasSpeedBlur = false,
        DrawDistance = 1800,
        Detail = 0.7f,
        HasSharpTextures = false,
    };

    public static readonly Fidelity Low = new(
        "Low",
        Resolution: 0.75f,
        HasFewLines: true,
        ShadowSoftness: 0,
        HasReflections: false,
        HasBloom: false,
        SmoothsEdges: false,
        HasSpeedBlur: false,
        DrawDistance: 1000,
        Detail: 0.35f,
        HasSharpTextures: false
    );

    /// <summary>As simple as Low, but with sharper edges. Machines without a graphics card begin with it.</summary>
    public static readonly Fidelity Plain = Low with { Name = "Plain", Resolution = 1 };

    /// <summary>The level for still pictures, which may take their time.</summary>
    public static readonly Fidelity Still = High with
    {
        Name = "Still",
        Resolution = 2,
        ShadowSoftness = 2,
        SmoothsEdges = false,
        Detail = 2,
    };

    private const int LowLines = 720;
    private const int MediumLines = 1080;

    static Fidelity() =>
        StaticState.OnReset(() =>
        {
            Current = High;
            IsChosen = false;
        });

    /// <summary>The levels that a player may get, lowest first.</summary>
    public static IReadOnlyList<Fidelity> Levels { get; } = [Low, Plain, Medium, High];

    public static Fidelity Current { get; set; } = High;

    /// <summary>Textures, pictures and the sky are as simple as possible.</summary>
    public static bool IsSimple => Current == Low || Current == Plain;

    /// <summary>Somebody asked for this level, so the game doesn't change it by itself.</summary>
    public static bool IsChosen { get; private set; }

    /// <summary>The size of a large picture with fewer lines and the same shape. Null: the picture is small enough.</summary>
    public static (int Width, int Height)? Limit(int width, int height)
    {
        int shorter = Math.Min(width, height);
        if (shorter < LowLines)
            return null;
        int lines = shorter > MediumLines ? MediumLines : LowLines;
        int longer = (int)Math.Round((double)Math.Max(width, height) / shorter * lines);
        return width < height ? (lines, longer) : (longer, lines);
    }

    /// <summary>Pixels of the 3D view in a window of that size.</summary>
    public (int Width, int Height) SizeOfView(int windowWidth, int windowHeight)
    {
        var (width, height) = (HasFewLines ? Limit(windowWidth, windowHeight) : null) ?? (windowWidth, windowHeight);
        return (Math.Max(1, (int)(width * Resolution)), Math.Max(1, (int)(height * Resolution)));
    }

    public static void Choose(Fidelity level)
    {
        Current = level;
        IsChosen = true;
    }
}
