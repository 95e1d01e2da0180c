namespace Quennarvolt.Platform.Rendering;

/// <summary>All enabled renderers and cameras.</summary>
public static class RenderList
{
    private static readonly List<MeshRenderer> AllMeshes = [];
    private static readonly List<Camera> AllCameras = [];

    public static IReadOnlyList<MeshRenderer> Meshes => AllMeshes;

    public static IReadOnlyList<Camera> Cameras => AllCameras;

    internal static void Add(MeshRenderer renderer) => AllMeshes.Add(renderer);

    internal static void Remove(MeshRenderer renderer) => AllMeshes.Remove(renderer);

    internal static void Add(Camera camera) => AllCameras.Add(camera);

    internal static void Remove(Camera camera) => AllCameras.Remove(camera);
}
