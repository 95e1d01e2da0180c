using System.Numerics;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>
/// Shows a model in the interface: a camera that circles it draws it into a picture. It only reads the meshes of the model,
/// which may be a template. Whoever has made the drawer destroys it.
/// </summary>
public sealed class ModelDrawer : Component
{
    /// <summary>Nothing else is there, so the camera sees only what it is told.</summary>
    private static readonly int Layer = Layers.Named(nameof(ModelDrawer));

    private readonly List<Part> _parts = [];
    private Matrix4x4 _pose;
    private Action? _onReady;

    /// <summary>Degrees around the middle, from which it looks there.</summary>
    public float CameraAngleX { get; set; }

    public float CameraAngleY { get; set; }

    public float CameraDistance { get; set; } = 11;

    /// <summary>Moves the camera without turning it.</summary>
    public Vector3 CameraOffset { get; set; }

    /// <summary>Degrees.</summary>
    public Vector3 ModelAngles { get; set; }

    /// <summary>Turns with the model.</summary>
    public Vector3 ModelPosition { get; set; }

    /// <summary>For this drawer alone; they win over the model's materials.</summary>
    public ShaderValues Values { get; } = new();

    /// <summary>As it is drawn, when its length is that which was asked for.</summary>
    public float ModelHeight { get; private set; }

    private Camera Camera { get; set; } = null!;

    private readonly record struct Part(Mesh Mesh, Material Material, Matrix4x4 Place);

    /// <summary>The model stands with its middle at the origin.</summary>
    /// <param name="length">None leaves it as long as it is.</param>
    /// <param name="onReady">All that is on the model has its picture.</param>
    /// <param name="thrusters">Drawn as well, also what is switched off there. It doesn't count for the size.</param>
    public static ModelDrawer Create(SceneObject model, RenderTexture picture, float? length, ModelView view, Action? onReady = null, SceneObject? thrusters = null)
    {
        var drawer = new SceneObject($"Drawer of {model.Name}").Add<ModelDrawer>();
        drawer.Object.KeepAcrossScenes();
        drawer.Read(model, length, thrusters);
        drawer.Camera = drawer.Object.Add<Camera>();
        drawer.Camera.LayerMask = 1u << Layer;
        drawer.Camera.Target = picture;
        drawer.Camera.Background = view.Background;
        drawer.Camera.Air = view.Light;
        drawer.Camera.Ink = view.Ink;
        drawer.Camera.FieldOfView = view.FieldOfView;
        (drawer._pose, drawer._onReady) = (view.Pose, onReady);
        return drawer;
    }

    protected override void OnLateUpdate()
    {
        Transform.LocalEuler = new Vector3(CameraAngleX, CameraAngleY, 0);
        Transform.LocalPosition = Transform.Forward * -CameraDistance + CameraOffset;
        if (_onReady is { } onReady && _parts.TrueForAll(HasPicture))
        {
            _onReady = null;
            onReady();
        }
        var pose = _pose * Matrix4x4.CreateTranslation(ModelPosition) * Matrix4x4.CreateFromQuaternion(Rotations.Euler(ModelAngles));
        foreach (var part in _parts)
            for (int i = 0; i < part.Mesh.SubMeshes.Length; i++)
                RenderList.OneFrameMeshes.Add(new OneFrameMesh(part.Mesh, i, part.Material, part.Place * pose, Camera, Values));
    }

    /// <summary>Where nobody watches none is ever made.</summary>
    private static bool HasPicture(Part part) => !Screen.IsWatched || part.Material.Texture is not ModelPicture { IsFinished: false };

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
                var point = Vector3.Transform(vertex.Position, part.Place);
                min = Vector3.Min(min, point);
                max = Vector3.Max(max, point);
            }
        // A flat model stays as it is.
        float scale = length is { } wanted && max.Z > min.Z ? wanted / (max.Z - min.Z) : 1;
        var toMiddle = Matrix4x4.CreateTranslation((min + max) / -2) * Matrix4x4.CreateScale(scale);
        ModelHeight = (max.Y - min.Y) * scale;
        if (thrusters)
            Add(thrusters.Transform, includeInactive: true);
        for (int i = 0; i < _parts.Count; i++)
            _parts[i] = _parts[i] with { Place = _parts[i].Place * toMiddle };
    }

    /// <summary>With everything below it.</summary>
    private void Add(Transform at, bool includeInactive)
    {
        if (at.Get<MeshRenderer>().OrNone() is { } renderer)
        {
            if (renderer.Mesh is not { } mesh)
                Log.Error($"The mesh on {at.Object.Name} is null!");
            else if (renderer.Material is not { } material)
                Log.Error($"The material on {at.Object.Name} is null!");
            else
                _parts.Add(new Part(mesh, material, at.LocalToWorld));
        }
        for (int i = 0; i < at.ChildCount; i++)
            if (includeInactive || at[i].Object.IsActive)
                Add(at[i], includeInactive);
    }
}
