using System.Runtime.CompilerServices;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.DevTools.Assets;

/// <summary>What the scenes hold at a moment. It describes the assets and keeps none of them alive.</summary>
public sealed class AssetSnapshot
{
    private const int BytesInPixel = 4;

    private readonly Dictionary<(AssetKind Kind, string Name), AssetInfo> _assets = [];

    public DateTime Time { get; } = DateTime.Now;

    /// <summary>Managed memory in use, without what can be collected.</summary>
    public long Memory { get; } = GC.GetTotalMemory(forceFullCollection: true);

    public IEnumerable<AssetInfo> Assets => _assets.Values.OrderByDescending(static asset => asset.Size).ThenByDescending(static asset => asset.Count);

    public static AssetSnapshot Take()
    {
        var snapshot = new AssetSnapshot();
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        foreach (var component in World.FindAll<Component>(includeInactive: true))
        {
            snapshot.Add(AssetKind.Object, component.GetType().Name, size: 0);
            if (component is MeshRenderer renderer)
            {
                if (renderer.Mesh is { } mesh && seen.Add(mesh))
                    snapshot.Add(AssetKind.Mesh, mesh.Name, mesh.Vertices.Length * (long)Unsafe.SizeOf<Vertex>() + mesh.Indices.Length * (long)sizeof(ushort));
                foreach (var material in renderer.Materials)
                    if (seen.Add(material))
                    {
                        snapshot.Add(AssetKind.Material, material.Name, size: 0);
                        AddTexture(material.Texture);
                    }
            }
            if (component is Image image)
                AddTexture(image.Sprite?.Texture);
            if (component is AudioSource { Clip: { } clip })
                AddSound(clip);
        }
        if (SoundFacade.Instance.OrNone() is { } sounds)
            foreach (var clip in sounds.AllClips)
                AddSound(clip);
        return snapshot;

        void AddSound(AudioClip clip)
        {
            if (clip.IsReady && seen.Add(clip))
                snapshot.Add(AssetKind.Sound, clip.Name, clip.Bytes);
        }

        void AddTexture(Texture? texture)
        {
            if (texture is not null && seen.Add(texture))
                snapshot.Add(AssetKind.Texture, $"{texture.Name} {texture.Width} x {texture.Height}", (long)texture.Width * texture.Height * BytesInPixel);
        }
    }

    /// <summary>As a table that spreadsheets read.</summary>
    public void Save(string file) =>
        File.WriteAllLines(file, Assets.Select(static asset => $"{asset.Kind}\t{asset.Name}\t{asset.Count}\t{asset.Size}").Prepend("Kind\tName\tCount\tBytes"));

    /// <summary>What there is more of now, and with negative numbers what there is less of; the largest growth first.</summary>
    public IEnumerable<AssetInfo> ChangesTo(AssetSnapshot now) =>
        _assets
            .Keys.Union(now._assets.Keys)
            .Select(key => new AssetInfo(key.Kind, key.Name, now.Find(key).Count - Find(key).Count, now.Find(key).Size - Find(key).Size))
            .Where(static change => change.Count != 0 || change.Size != 0)
            .OrderByDescending(static change => change.Size)
            .ThenByDescending(static change => change.Count);

    private AssetInfo Find((AssetKind Kind, string Name) key) => _assets.GetValueOrDefault(key, new AssetInfo(key.Kind, key.Name, 0, 0));

    private void Add(AssetKind kind, string name, long size)
    {
        var known = Find((kind, name));
        _assets[(kind, name)] = known with { Count = known.Count + 1, Size = known.Size + size };
    }
}
