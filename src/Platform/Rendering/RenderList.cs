using System.Numerics;
using System.Runtime.InteropServices;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Rendering;

/// <summary>Everything that is switched on and can be seen, and the cameras that see it.</summary>
public static class RenderList
{
    private static readonly List<MeshRenderer> AllMeshes = [];
    private static readonly List<WorldEffect> AllEffects = [];
    private static readonly List<DirectionalLight> AllLights = [];
    private static readonly List<Camera> AllCameras = [];

    static RenderList() =>
        StaticState.OnReset(() =>
        {
            OneFrameMeshes.Clear();
            ExpectedTextures.Clear();
            ExpectedAir.Clear();
        });

    public static ReadOnlySpan<MeshRenderer> Meshes => CollectionsMarshal.AsSpan(AllMeshes);

    public static ReadOnlySpan<WorldEffect> Effects => CollectionsMarshal.AsSpan(AllEffects);

    public static ReadOnlySpan<DirectionalLight> Lights => CollectionsMarshal.AsSpan(AllLights);

    /// <summary>Cameras in the order in which they draw.</summary>
    public static IReadOnlyList<Camera> Cameras => AllCameras;

    /// <summary>Meshes without objects, drawn in this frame only.</summary>
    public static List<OneFrameMesh> OneFrameMeshes { get; } = [];

    internal static List<Texture> ExpectedTextures { get; } = [];

    internal static List<Atmosphere> ExpectedAir { get; } = [];

    /// <summary>The last camera that draws into the window.</summary>
    public static Camera? MainCamera
    {
        get
        {
            for (int i = AllCameras.Count - 1; i >= 0; i--)
                if (AllCameras[i].Target is null)
                    return AllCameras[i];
            return null;
        }
    }

    /// <summary>Whether a camera is near enough for something small at this position to be seen.</summary>
    public static bool IsNearCamera(Vector3 position, float distance)
    {
        foreach (var camera in CollectionsMarshal.AsSpan(AllCameras))
            if (Vector3.DistanceSquared(camera.Transform.Position, position) < distance * distance)
                return true;
        return false;
    }

    /// <summary>
    /// Announces a texture that will soon be seen. The renderer loads it now, maybe behind a loading screen, and not when it would stop the
    /// game.
    /// </summary>
    public static void Expect(Texture texture)
    {
        if (Screen.IsWatched)
            ExpectedTextures.Add(texture);
    }

    /// <summary>Announces the air of a place that will soon be seen. The renderer computes its sky now.</summary>
    public static void Expect(Atmosphere air)
    {
        if (Screen.IsWatched)
            ExpectedAir.Add(air);
    }

    internal static void Add(MeshRenderer renderer) => AllMeshes.Add(renderer);

    internal static void Remove(MeshRenderer renderer) => AllMeshes.Remove(renderer);

    internal static void Add(WorldEffect effect) => AllEffects.Add(effect);

    internal static void Remove(WorldEffect effect) => AllEffects.Remove(effect);

    internal static void Add(DirectionalLight light) => AllLights.Add(light);

    internal static void Remove(DirectionalLight light) => AllLights.Remove(light);

    internal static void Add(Camera camera)
    {
        int index = AllCameras.FindIndex(other => other.Depth > camera.Depth);
        AllCameras.Insert(index < 0 ? AllCameras.Count : index, camera);
    }

    internal static void Remove(Camera camera) => AllCameras.Remove(camera);
}
