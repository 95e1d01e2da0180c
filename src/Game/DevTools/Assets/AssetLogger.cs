/*
 * Gathers the loaded textures, shaders, sounds, meshes and materials into a snapshot, from the
 * scene's components as well as from the list of loaded assets. The Describe overloads turn each
 * asset into a row whose identity decides what is counted together. Snapshots stay in numbered
 * slots until the static state is reset. A comparison takes a fresh snapshot and sets the one in
 * the slot against it.
 */
using System.Runtime.CompilerServices;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.DevTools.Assets;

/// <summary>
/// Lists what is loaded, and keeps lists in slots to compare them later. Assets that grow in number with each visit of a screen
/// are a leak.
/// </summary>
public static class AssetLogger
{
    private const int BytesInPixel = 4;

    private static readonly Dictionary<int, AssetSnapshot> SavedSnapshots = [];

    /// <summary>
    /// Runs before the first use of the class, so the clearing is registered before a slot can be
    /// filled.
    /// </summary>
    static AssetLogger() => StaticState.OnReset(SavedSnapshots.Clear);

    public static AssetSnapshot CreateSnapshot()
    {
        object[] loaded = LoadedAssets.Find();
        // Inactive components count too, since hidden objects also hold on to their assets.
        var components = World.FindAll<Component>(includeInactive: true);
        var renderers = components.OfType<MeshRenderer>().ToArray();
        // Union drops repeats, so a material that several renderers share, or that is also in the
        // loaded list, is one entry. The array is kept because the materials are read twice below.
        var materials = renderers.SelectMany(static renderer => renderer.Materials).Union(loaded.OfType<Material>()).ToArray();
        var textures = materials
            .Select(static material => material.Texture)
            .Concat(components.OfType<Image>().Select(static image => image.Sprite?.Texture))
            .OfType<Texture>();
        var meshes = renderers.Select(static renderer => renderer.Mesh).OfType<Mesh>();
        // Without a sound system only the clips of the audio sources are listed. Clips that aren't
        // ready are left out below.
        var sounds = components
            .OfType<AudioSource>()
            .Select(static source => source.Clip)
            .OfType<AudioClip>()
            .Concat(SoundSystem.Instance?.AllClips ?? []);
        AssetInfo[] all =
        [
            .. textures.Union(loaded.OfType<Texture>()).Select(Describe),
            .. LoadedShaders.Names.Select(static name => new AssetInfo(new(AssetKind.Shader, name), Size: 0, Weight: 0)),
            .. sounds.Where(static clip => clip.IsReady).Distinct().Select(Describe),
            .. meshes.Union(loaded.OfType<Mesh>()).Select(Describe),
            .. materials.Select(Describe),
        ];
        int sceneObjects = components.Select(static component => component.Object).Distinct().Count();
        // Rows are merged by identity, but the total counts assets before merging: three textures
        // with equal identities give one row with a count of 3, and add 3 to allObjects. Size and
        // weight come from the first of a group.
        return new(
            all.GroupBy(static asset => asset.Identity).Select(static alike => alike.First() with { Count = alike.Count() }),
            sceneObjects,
            allObjects: components.Length + sceneObjects + all.Length
        );
    }

    public static void SaveSnapshot(int index) => SavedSnapshots[index] = CreateSnapshot();

    public static AssetSnapshot? GetSavedSnapshot(int index) => SavedSnapshots.GetValueOrDefault(index);

    /// <summary>Null for an empty slot.</summary>
    public static AssetSnapshot? GetDiffWithSavedSnapshot(int index) => GetSavedSnapshot(index)?.DifferenceTo(CreateSnapshot());

    private static AssetInfo Describe(Texture texture)
    {
        // Grey means one array element per pixel. A lazy texture is ruled out before its pixels
        // are touched, and one without pixels counts as RGBA32.
        bool isGrey = texture is not LazyTexture && texture.Pixels?.Length == texture.Width * texture.Height;
        string details =
            $"{texture.GetType().Name, -14} {texture.Width, 4}*{texture.Height, -4} format: {(isGrey ? "R8" : "RGBA32"), -14} ";
        // A 256*256 texture counts as 65536 bytes if grey, otherwise as 262144. The cast comes
        // first so that the product can't overflow an int.
        return Weighed(new(AssetKind.Texture, texture.Name, details), (long)texture.Width * texture.Height * (isGrey ? 1 : BytesInPixel));
    }

    /// <summary>Weighs clips by their length, which tells best which of them should be loaded only when needed.</summary>
    private static AssetInfo Describe(AudioClip clip) =>
        new(
            new(
                AssetKind.AudioClip,
                clip.Name,
                $"length: {clip.Seconds, -6:0.##} channels: {clip.Channels} loadType: {"WhenPlayed", -18} "
            ),
            clip.Bytes,
            clip.Seconds
        );

    private static AssetInfo Describe(Mesh mesh) =>
        Weighed(
            new(AssetKind.Mesh, mesh.Name, $"vertexCount: {mesh.VertexCount, -5} subMeshCount: {mesh.SubMeshes.Length, -4} "),
            mesh.VertexCount * (long)Unsafe.SizeOf<Vertex>() + mesh.IndexCount * (long)sizeof(ushort)
        );

    /// <summary>
    /// The shading is part of the identity, so materials with the same name but different shading
    /// stay separate rows.
    /// </summary>
    private static AssetInfo Describe(Material material) =>
        Weighed(new(AssetKind.Material, material.Name, $"passCount: {1, -2} ", More: $"shader: {material.Shading}"), size: 0);

    private static AssetInfo Weighed(AssetIdentity identity, long size) => new(identity, size, size);
}
