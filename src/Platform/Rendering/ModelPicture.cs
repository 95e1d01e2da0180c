using System.Numerics;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Platform.Rendering;

public readonly record struct PicturePart(Mesh Mesh, Material Material, Matrix4x4 Model);

/// <summary>What a picture of models shows, and from where.</summary>
public sealed record ModelShot(params PicturePart[] Parts)
{
    public Vector3 Eye { get; init; } = new(0, 3, -8);

    public Vector3 Target { get; init; }

    /// <summary>Vertical field of view, in degrees.</summary>
    public float FieldOfView { get; init; } = 30;

    public Atmosphere Light { get; init; } = new();

    /// <summary>The picture is a landscape: it shows the sky instead of a transparent background, and things may be far away.</summary>
    public bool HasSky { get; init; }

    /// <summary>If set, the picture is drawn like a comic, with ink and flat colours, and without sky and reflections.</summary>
    public InkStyle? Ink { get; init; }
}

/// <summary>
/// A still picture of 3D models on a transparent background. When it is first shown, its models are made on another thread,
/// and the renderer draws it as soon as they are there. The next start finds it in the cache, and so does whoever shows it again
/// after the renderer needed its room.
/// </summary>
public sealed class ModelPicture(string name, int width, int height, Func<ModelShot> takeShot) : Texture(name, width, height, null)
{
    public ModelPicture(string name, int size, Func<ModelShot> takeShot)
        : this(name, size, size, takeShot) { }

    /// <summary>Runs only a few preparations at a time, because each of them uses several threads itself.</summary>
    private static readonly TaskScheduler Workshop = new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, 4).ConcurrentScheduler;

    private static readonly List<ModelPicture> Wanted = [];

    private Task<ModelShot?>? _preparation;
    private volatile bool _isFinished;

    /// <summary>Nobody will show it for a while, so it only has to be in the cache.</summary>
    private bool _isForLater;

    static ModelPicture() => StaticState.OnReset(Wanted.Clear);

    public bool IsFinished => _isFinished;

    /// <summary>A smaller picture of the same. If that is finished already, it shows as long as this one is made.</summary>
    public Sprite? Preview { get; init; }

    /// <summary>Registers a sprite that shows the models, made when it is first asked for.</summary>
    public static void Register(string name, int width, int height, Func<ModelShot> takeShot) =>
        AssetLibrary.Register(name, () => new Sprite(name, new ModelPicture(name, width, height, takeShot)));

    public static void Register(string name, int size, Func<ModelShot> takeShot) => Register(name, size, size, takeShot);

    /// <summary>Pictures that nobody shows yet but will, in the order in which they were asked for.</summary>
    internal static IReadOnlyList<ModelPicture> WantedAhead
    {
        get
        {
            Wanted.RemoveAll(static picture => picture.IsFinished);
            return Wanted;
        }
    }

    /// <summary>Name in the cache. Pictures of the lowest fidelity look different, so they don't replace the others.</summary>
    private string CacheName => $"{Name} {Width}{(Width == Height ? "" : $"x{Height}")}{(Fidelity.IsSimple ? " low" : "")}";

    /// <summary>Has the picture drawn while the renderer has nothing else to do, because it will be shown soon.</summary>
    public void MakeAhead() => Want(isForLater: false);

    /// <summary>The same for a picture that may be shown much later. Until then it is in the cache, and takes no memory.</summary>
    public void MakeForLater() => Want(isForLater: true);

    /// <summary>Returns the models that have to be drawn, once they are ready; null before, and for a picture that the cache has.</summary>
    /// <param name="renderer">Identifies how models are drawn: another renderer makes other pictures.</param>
    internal ModelShot? Prepare(string renderer)
    {
        _isForLater = false;
        return TakeShot(renderer);
    }

    /// <summary>The same for a picture that is wanted ahead.</summary>
    internal ModelShot? PrepareAhead(string renderer)
    {
        if (!_isForLater || _preparation is not null || !Cache.Has(CacheName, SourceWith(renderer)))
            return TakeShot(renderer);
        Wanted.Remove(this);
        return null;
    }

    private void Want(bool isForLater)
    {
        _isForLater = isForLater;
        if (World.IsWatched && !Wanted.Contains(this))
            Wanted.Add(this);
    }

    private ModelShot? TakeShot(string renderer)
    {
        _preparation ??= StartPreparation(CacheName, renderer);
        if (!_preparation.IsFaulted)
            return _preparation.IsCompleted ? _preparation.Result : null;
        Log.Exception(_preparation.Exception!.InnerException!, this);
        Finish(new byte[Width * Height * 4]);
        return null;
    }

    private Task<ModelShot?> StartPreparation(string cacheName, string renderer) =>
        Task.Factory.StartNew(() => ReadOrTake(cacheName, renderer), CancellationToken.None, TaskCreationOptions.HideScheduler, Workshop);

    private ModelShot? ReadOrTake(string cacheName, string renderer)
    {
        if (Cache.Read(cacheName, SourceWith(renderer)) is not { } pixels)
            return takeShot();
        Finish(pixels);
        return null;
    }

    internal void Finish(string renderer, byte[] pixels)
    {
        if (_isForLater)
            Wanted.Remove(this);
        else
            Finish(pixels);
        _preparation = null;
        string cacheName = CacheName;
        Task.Run(() => Cache.Write(cacheName, SourceWith(renderer), pixels));
    }

    internal override void TakeBack(Func<byte[]> readPixels)
    {
        _isFinished = false;
        _preparation = null;
    }

    private void Finish(byte[] pixels)
    {
        Pixels = pixels;
        _isFinished = true;
    }

    /// <summary>What the picture was made from, for the cache. Any change to the program may change its pictures.</summary>
    private string SourceWith(string renderer) =>
        $"{takeShot.Method.Module.ModuleVersionId} {typeof(ModelPicture).Module.ModuleVersionId} {CodeChange.Count} {renderer}";
}
