using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks.Places;

/// <summary>Everything that tells one track from another: its plan, its air, its colours, its land and what stands there.</summary>
public sealed record TrackDesign(TrackId Id, Color Accent, Atmosphere Air)
{
    public required TrackPlan Plan { get; init; }

    public int Seed { get; init; } = 1;

    /// <summary>
    /// Where it lies on the map of the world, in pixels from the map's upper left corner: up to 1440 and 1080. Tracks follow each other from
    /// left to right.
    /// </summary>
    public Vector2 OnMap { get; init; }

    /// <summary>Colour of the land around it on the map.</summary>
    public Color LandOnMap { get; init; } = Color.White;

    /// <summary>Colour of the lamps along the road.</summary>
    public Color Lamp { get; } = MeshBuilder.Glowing(Accent, 1);

    public Color Road { get; init; } = Color.Hex(0x2A3040);
    public Color Wall { get; init; } = Color.Hex(0xE9EEF6);
    public Color Frame { get; init; } = Color.Hex(0x2B3346);
    public Color Underside { get; init; } = Color.Hex(0x59647A);

    /// <summary>Height of the ground at x and z, before it makes room for the road.</summary>
    public Func<float, float, float> Ground { get; init; } = (_, _) => 0;

    /// <summary>Colours of the ground: usually, on slopes, and above the height of peaks.</summary>
    public Color Low { get; init; } = Color.Hex(0x6E8F45);
    public Color Steep { get; init; } = Color.Hex(0x8C8577);
    public Color Peak { get; init; } = Color.White;
    public float PeakHeight { get; init; } = float.PositiveInfinity;

    /// <summary>How much the ground's colours are broken up.</summary>
    public float Grain { get; init; } = 1;

    /// <summary>Height of the sea, if there is one.</summary>
    public float? Water { get; init; }
    public Color WaterColor { get; init; } = Color.Hex(0x1C5E86);
    public Color Shore { get; init; } = Color.Hex(0xD8C99A);

    /// <summary>Share of the windows with light, and the width of a window in its frame.</summary>
    public float LitWindows { get; init; } = 0.1f;
    public float WindowWidth { get; init; } = 0.82f;

    /// <summary>What stands around in the place, how much of it, and how far from the road it begins and goes on.</summary>
    public IReadOnlyList<SceneryKind> Scenery { get; init; } = [];
    public int Things { get; init; } = 800;
    public float NearestThing { get; init; } = 45;
    public float FarthestThing { get; init; } = 750;

    /// <summary>Low things right beside the road, where ships look down in banked bends.</summary>
    public IReadOnlyList<SceneryKind> Verge { get; init; } = [];

    /// <summary>A city has streets, lit by this.</summary>
    public Color? StreetLight { get; init; }

    /// <summary>The one thing that everybody remembers, in view of the start.</summary>
    public Action<Scenery> Landmark { get; init; } = _ => { };

    /// <summary>Light of a colour that is written as 0xRRGGBB.</summary>
    internal static Vector3 Light(uint rgb)
    {
        var color = Color.Hex(rgb);
        return new Vector3(color.R, color.G, color.B);
    }
}

/// <summary>Something that stands around in a place. Where it has no room, the next kind of the place takes over.</summary>
/// <param name="Share">Share of all things in the place, in hundredths.</param>
/// <param name="Room">Distance from the thing's middle that roads and cameras have to keep, in metres.</param>
public sealed record SceneryKind(int Share, Action<Scenery> Build, float Room = float.MinValue);
