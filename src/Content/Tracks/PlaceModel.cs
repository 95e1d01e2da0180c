using System.Numerics;
using Quennarvolt.Content.Art;
using Quennarvolt.Content.Tracks.Cameras;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Content.Tracks.Traffic;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Authoring;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Memory;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>A track with its road, land and scenery. It is made on all cores in about half a second, from any thread.</summary>
public sealed class PlaceModel
{
    private static readonly SharedModels<TrackId, PlaceModel> Shared = new(static place => place._road);

    /// <summary>Ground without grain, and as bright.</summary>
    private static readonly Material PlainSoil = new("plain ground") { Tint = new Color(0.89f, 0.89f, 0.89f) };

    private readonly ModelPart[] _parts;
    private readonly int _partsOfTrack;
    private readonly Material _road;
    private readonly Material? _soil;
    private readonly WeakReference<Obstacles?> _obstacles = new(null);
    private readonly Lazy<SkyTraffic> _traffic;

    private PlaceModel(TrackDesign design)
    {
        Design = design;
        var line = Line = TrackPlotter.Plot(design);
        var textures = new RoadTextures(design);
        _road = textures.Surface;
        var land = new Land(design, line);
        var frame = new RoadFrame(line);
        Func<IEnumerable<ModelPart>>[] roads =
        [
            .. new RoadBuilder(frame, design, textures, land).Jobs(),
            .. line.SideRoads.SelectMany(road => new RoadBuilder(new RoadFrame(line, road), design, textures, land).Jobs()),
            .. line.SideRoads.Select(road =>
                (Func<IEnumerable<ModelPart>>)(() => [new RoadFork(line, road, design).Build(textures.Boards)])
            ),
        ];
        Func<IEnumerable<ModelPart>>[] jobs =
        [
            .. roads,
            .. land.Jobs(),
            .. new StartStraight(design, line, land).Jobs(),
            .. new Surroundings(design, frame, land).Jobs(),
        ];
        // A query in parallel would wait for threads that still make ships.
        var parts = new ModelPart[jobs.Length][];
        Parallel.For(0, jobs.Length, i => parts[i] = [.. jobs[i]().Select(Packed)]);
        _parts = [.. parts.SelectMany(static made => made)];
        _soil = land.Soil;
        _traffic = new(() => new SkyTraffic(line, FindObstacles()));
        _partsOfTrack = parts.Take(roads.Length).Sum(static made => made.Length);
        // What it was built from is as large as the place itself.
        WorkingMemory.TidyBeside();
    }

    public TrackDesign Design { get; }

    public TrackLine Line { get; }

    /// <summary>What was found out for the cameras along the road.</summary>
    internal TriedSites TriedSites { get; } = [];

    /// <summary>What flies over the place. Finding its ways takes a moment when somebody first asks.</summary>
    internal SkyTraffic Traffic => _traffic.Value;

    public static PlaceModel Of(TrackId track) => Shared.Get(track, () => new(TrackDesigns.Find(track)));

    private static ModelPart Packed(ModelPart part)
    {
        part.Mesh.Pack();
        part.FarMesh?.Pack();
        return part;
    }

    /// <summary>
    /// Everything solid but the sea. The obstacles take much memory, so they are made anew when nobody has them any more.
    /// </summary>
    public Obstacles FindObstacles()
    {
        if (_obstacles.TryGetTarget(out var obstacles))
            return obstacles;
        obstacles = new Obstacles([.. _parts.Where(part => part.Material.Shading != Shading.Water).Select(part => part.Mesh)]);
        _obstacles.SetTarget(obstacles);
        return obstacles;
    }

    /// <summary>A view along the road, as a picture.</summary>
    public ModelShot ShotAt(float distance)
    {
        const float Reach = 1500;
        const float FarDistance = 500;
        var at = Line.At(distance);
        var ahead = Line.At(distance + 130);
        var eye = at.Position + at.Right * 9 + Vector3.UnitY * 17;
        var target = ahead.Position + Vector3.UnitY * 12;
        var way = Vectors.Normalise(target - eye);
        var parts = new List<(float Away, PicturePart Part)>();
        foreach (var part in _parts)
        {
            var (middle, radius) = (part.Mesh.Bounds.Centre - eye, part.Mesh.Bounds.HalfSize.Length());
            float away = middle.Length() - radius;
            var mesh = away > FarDistance && part.FarMesh is not null ? part.FarMesh : part.Mesh;
            if (away < Reach && Vector3.Dot(middle, way) > -radius)
                parts.Add((away, new PicturePart(mesh, part.Material, Matrix4x4.Identity)));
        }
        // Near parts are drawn first: whatever they hide then costs less.
        return new ModelShot([.. parts.OrderBy(part => part.Away).Select(part => part.Part)])
        {
            Eye = eye,
            Target = target,
            FieldOfView = 58,
            Light = Design.Air,
            HasSky = true,
        };
    }

    /// <summary>Puts the place into the scene that is being built, with its light.</summary>
    public SceneObject AddToScene()
    {
        Atmosphere.Current = Design.Air;
        var place = new SceneObject($"{Design.Id}");
        var track = new SceneObject(EnvironmentVisibility.Track, place.Transform) { Layer = GameLayers.Track };
        var surroundings = new SceneObject(EnvironmentVisibility.Surroundings, place.Transform);
        foreach (var part in (ReadOnlySpan<SceneObject>)[track, surroundings])
        {
            part.Add<SceneObjectReference>();
            part.Add<ShowOrHideMeshRenderers>();
        }
        for (int i = 0; i < _parts.Length; i++)
            _parts[i].AddTo(i < _partsOfTrack ? track : surroundings);
        place.Add<SwapMaterialOnLowFidelity>().AffectsChildren = true;
        if (_soil is not null)
        {
            var soil = place.Add<SwapMaterialOnLowFidelity>();
            (soil.OnlyInsteadOf, soil.Cheaper, soil.AffectsChildren) = (_soil, PlainSoil, true);
        }
        Airships.AddTo(place, Line);
        if (Design.Air.Storm > 0)
            new SceneObject("Lightning", place.Transform).Add<Lightning>();
        return place;
    }
}
