using System.Numerics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>
/// Shows a model in the interface: a camera that circles it draws it into a picture. The drawer only reads the model's meshes, so
/// the model may be a template. Whoever has made the drawer destroys it.
/// </summary>
public sealed class ModelDrawer : Component
{
    /// <summary>A layer with nothing else on it, so that the camera sees only the model.</summary>
    private static readonly int Layer = Layers.Named(nameof(ModelDrawer));

    private readonly List<Part> _parts = [];
    private Matrix4x4 _pose;
    private Action? _onReady;

    /// <summary>Angles from which the camera looks at the middle, in degrees.</summary>
    public float CameraAngleX { get; set; }

    public float CameraAngleY { get; set; }

    public float CameraDistance { get; set; } = 11;

    /// <summary>Moves the camera without turning it.</summary>
    public Vector3 CameraOffset { get; set; }

    /// <summary>In degrees.</summary>
    public Vector3 ModelAngles { get; set; }

    /// <summary>Turns with the model.</summary>
    public Vector3 ModelPosition { get; set; }

    /// <summary>Shader values for this drawer alone. They override those of the model's materials.</summary>
    public ShaderValues Values { get; } = new();

    /// <summary>Height of the model after it was brought to the length that was asked for.</summary>
    public float ModelHeight { get; private set; }

    private Camera Camera { get; set; } = null!;

    private readonly record struct Part(Mesh Mesh, Material Material, Matrix4x4 Model);

    /// <summary>Makes a drawer. The middle of the model is placed at the origin.</summary>
    /// <param name="length">Null: the model keeps its length.</param>
    /// <param name="onReady">Called when all pictures on the model are ready.</param>
    /// <param name="thrusters">Drawn with the model, including parts that are switched off there. They don't count for its size.</param>
    public static ModelDrawer Create(
        SceneObject model,
        RenderTexture picture,
        float? length,
        ModelView view,
        Action? onReady = null,
        SceneObject? thrusters = null
    )
    {
        var drawer = new SceneObject($"Drawer of {model.Name}").Add<ModelDrawer>();
        drawer.Object.KeepAcrossScenes();
        drawer.Read(model, length, thrusters);
        drawer.Camera = drawer.Object.Add<Camera>();
        drawer.Camera.LayerMask = 1u << Layer;
        drawer.Camera.Target = picture;
        drawer.Camera.Background = view.Background;
        drawer.Camera.Atmosphere = view.Light;
        drawer.Camera.Ink = view.Ink;
        drawer.Camera.FieldOfView = view.FieldOfView;
        (drawer._pose, drawer._onReady) = (view.Pose, onReady);
        return drawer;
    }

    protected override void OnLateUpdate()
    {
        Transform.LocalEuler = new Vector3(CameraAngleX, CameraAngleY, 0);
        Transform.LocalPosition = Transform.LocalTransformDirection(new Vector3(0, 0, -CameraDistance)) + CameraOffset;
        if (_onReady is { } onReady && _parts.TrueForAll(HasPicture))
        {
            _onReady = null;
            onReady();
        }
        var pose = _pose * Matrix4x4.CreateTranslation(ModelPosition) * Matrix4x4.CreateFromQuaternion(Rotations.Euler(ModelAngles));
        foreach (var part in _parts)
            for (int i = 0; i < part.Mesh.SubMeshes.Length; i++)
                RenderList.OneFrameMeshes.Add(new OneFrameMesh(part.Mesh, i, part.Material, part.Model * pose, Camera, Layer, Values));
    }

    /// <summary>Always true where nobody watches, because no picture is made then.</summary>
    private static bool HasPicture(Part part) => !World.IsWatched || part.Material.Texture is not ModelPicture { IsFinished: false };

    private void Read(SceneObject model, float? length, SceneObject? thrusters)
    {
        Add(model.Transform, includeInactive: false);
        if (_parts.Count == 0)
        {
            Log.Error($"{nameof(ModelDrawer)}: there is nothing to draw in {model.Name}");
            return;
        }
        var min = new Vector3(float.MaxValue);
        var max = new Vector3(float.MinValue);
        foreach (var part in _parts)
        foreach (ref readonly var vertex in part.Mesh.Vertices.AsSpan())
        {
            var point = Vector3.Transform(vertex.Position, part.Model);
            min = Vector3.Min(min, point);
            max = Vector3.Max(max, point);
        }
        // A flat model keeps its size.
        float scale = length is { } wanted && max.Z > min.Z ? wanted / (max.Z - min.Z) : 1;
        var toMiddle = Matrix4x4.CreateTranslation((min + max) / -2) * Matrix4x4.CreateScale(scale);
        ModelHeight = (max.Y - min.Y) * scale;
        if (thrusters)
            Add(thrusters.Transform, includeInactive: true);
        for (int i = 0; i < _parts.Count; i++)
            _parts[i] = _parts[i] with { Model = _parts[i].Model * toMiddle };
    }

    /// <summary>Adds the meshes of an object and of everything below it.</summary>
    private void Add(Transform at, bool includeInactive)
    {
        if (at.Get<MeshRenderer>() is { } renderer)
        {
            if (renderer.Mesh is not { } mesh)
                Log.Error($"sharedMesh on {at.Object.Name} is null!");
            else if (renderer.Material is not { } material)
                Log.Error($"sharedMaterial on {at.Object.Name} is null!");
            else
                _parts.Add(new Part(mesh, material, at.LocalToWorld));
        }
        for (int i = 0; i < at.ChildCount; i++)
            if (includeInactive || at[i].Object.IsActive)
                Add(at[i], includeInactive);
    }
}
