namespace Quennarvolt.Platform.Rendering;

/// <summary>How a surface shines.</summary>
/// <param name="Gloss">0 for none, 1 for a mirror.</param>
/// <param name="Metal">How much its own colour tints what it reflects, 0 to 1.</param>
public readonly record struct Finish(float Gloss, float Metal = 0)
{
    /// <summary>Ground, stone and leaves.</summary>
    public static Finish Earth => new(0.06f);

    /// <summary>What things are made of where nothing else is said.</summary>
    public static Finish Matte => new(0.2f);

    public static Finish Cloth => new(0.28f);

    /// <summary>Plain paint, as on buildings and roads.</summary>
    public static Finish Satin => new(0.5f);

    /// <summary>The paint of ships and machines.</summary>
    public static Finish Lacquer => new(0.72f, 0.1f);

    /// <summary>Pots, cups and helmets.</summary>
    public static Finish Enamel => new(0.85f);

    /// <summary>Gold, brass and foil.</summary>
    public static Finish Polished => new(0.8f, 0.3f);

    public static Finish Steel => new(0.72f, 0.8f);
    public static Finish Glass => new(1);

    /// <summary>Cut gems and mirrors.</summary>
    public static Finish Crystal => new(1, 0.3f);
}
