/*
 * Takes the types in PooledObjects.Effects from the pool hub in a repeating cycle, with one
 * instance on show at a time. OnStart makes the hub and schedules ShowNext, which gives the last
 * instance back before it requests the next. HoldOrGoOn cancels and restarts that same schedule,
 * and pauses or plays the particles of the instance in _shown.
 */
using System.Numerics;
using Quennarvolt.Content.Actors;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Content.Galleries;

/// <summary>
/// Shows the visible effects of a track's pools one after the other, each with its name. A press on the name holds the one that is there.
/// </summary>
internal sealed class EffectsInTurn : Component
{
    private const float SecondsOfEach = 1.5f;
    private const int FramesOfPool = 30;
    private static readonly Vector3 Place = new(0, 16, -25);

    private readonly PooledObjectType[] _types = [.. PooledObjects.Effects];
    private SceneObject? _shown;
    private bool _isHeld;
    private int _next;

    public Label Title { get; set; } = null!;

    public void HoldOrGoOn()
    {
        _isHeld = !_isHeld;
        var particles = _shown.OrNone()?.Get<ParticleSystem>();
        if (_isHeld)
        {
            this.CancelInvoke(ShowNext);
            particles?.Pause();
        }
        else
        {
            this.InvokeRepeating(ShowNext, SecondsOfEach);
            particles?.Play();
        }
    }

    protected override void OnStart()
    {
        var hub = PooledObjects.MakeHub();
        hub.Object.Add<InitialisationProxy>().TargetScript = hub;
        // The first request comes 30 frames after the start, and the later ones follow at 1.5
        // seconds each.
        this.InvokeAfterFrames(() => this.InvokeRepeating(ShowNext, 0, SecondsOfEach), FramesOfPool);
    }

    private void ShowNext()
    {
        if (PoolHubLocal.Instance.OrNone() is not { } hub)
            return;
        if (_shown)
            hub.ReturnInstance(_shown.InstanceId);
        // The remainder wraps the counter: with three types the indices run 0, 1, 2, 0.
        var type = _types[_next++ % _types.Length];
        Title.Text = $"{type}";
        // Taken without initialisation, so placing, switching on and playing are done here.
        _shown = hub.RequestPooledGameObject(type, initialise: false);
        if (!_shown)
            return;
        _shown.Transform.Position = Place;
        _shown.SetActive(true);
        _shown.Get<ParticleSystem>()?.Play();
    }
}
