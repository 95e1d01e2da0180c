/*
 * Turns each press of the pointer into bursts of sparks on the ground. OnCreated builds a pool
 * with a template for each colour and a spawner that draws from it; OnPointerDown finds the place
 * on the ground and has the spawner put bursts there. Each Burst plays its particles, waits until
 * they have died and then gives itself back, so the same copies serve again.
 */
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.DevTools.Shooting;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Content.Galleries;

/// <summary>Sparks of many colours fly from the ground wherever it is pressed, however often.</summary>
internal sealed class TapSparks : Component, IPointerDown
{
    /// <summary>
    /// Four colours with six copies each make 24 bursts, enough for eight presses of three before
    /// the first has to be used again.
    /// </summary>
    private const int BurstsOfColor = 6;
    private const int BurstsAtOnce = 3;

    private static readonly Color[] Colors = [Palette.Amber, Palette.Cyan, Palette.Hot, Palette.Gem];

    private ObjectSpawner _spawner = null!;

    protected override void OnCreated()
    {
        var sparks = new SceneObject("Tap sparks");
        var pool = sparks.Add<TemplatePool>();
        pool.Templates = [.. Colors.Select(color => new TemplatePool.TemplateInfo(MakeTemplate(color, sparks.Transform), BurstsOfColor))];
        (pool.InitType, pool.IsShuffleInstances, pool.Shortage) = (InitializeType.Start, true, PoolShortage.Oldest);
        // Size is multiplied in place, which is right only because this happens once for each
        // copy. It keeps its size, between 0.3 and 0.7, for all its flights.
        pool.InstanceCreated += static copy => copy.Get<ParticleSystem>()!.Size *= SharedRandom.Range(0.6f, 1.4f);
        _spawner = sparks.Add<ObjectSpawner>();
        (_spawner.ObjectInstantiator, _spawner.ObjectContainer) = (pool, sparks.Transform);
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        var ground = new Plane(Vector3.UnitY, 0);
        // A press whose line of sight doesn't meet the ground gives no place, and nothing is
        // spawned. The division turns pixels into shares of the screen.
        if (
            RenderList.MainCamera.ViewToWorldPositionOnPlane(
                pointer.Position / new Vector2(Screen.Width, Screen.Height),
                ground,
                out var place
            )
        )
            _spawner.SpawnObjects(BurstsAtOnce, place);
    }

    private static SceneObject MakeTemplate(Color color, Transform parent)
    {
        var template = new SceneObject("Sparks", parent);
        // The template only serves to be copied and must not play itself.
        template.SetActive(false);
        template.Add(
            new ParticleSystem
            {
                Burst = 12,
                Duration = 0.1f,
                Lifetime = 1,
                PlaysWhenEnabled = false,
                StartColor = color,
                EndColor = color.WithAlpha(0),
                Speed = 30,
                Gravity = 40,
                Size = 0.5f,
                EndSize = 0.1f,
                Stretch = 0.035f,
            }
        );
        template.Add<Burst>();
        return template;
    }

    /// <summary>No two bursts fly alike, although their sparks are used again and again.</summary>
    private sealed class Burst : Component, IPooledCopy, ObjectSpawner.ISpawnObject
    {
        private ParticleSystem _sparks = null!;
        private float _speed;

        public ObjectSpawner? Spawner { get; set; }

        public void OnSpawned()
        {
            _sparks.Restart();
            // The last spark may leave at the end of the burst and then lives its full time: 0.1 +
            // 1 = 1.1 seconds.
            this.Invoke(Leave, _sparks.Duration + _sparks.Lifetime);
        }

        public void OnDespawn()
        {
            // A copy may be taken back before its time is up. Without this, the old timer would
            // end its next flight too early.
            this.CancelInvoke(Leave);
            _sparks.Stop(doClear: true);
        }

        void IPooledCopy.OnInstantiated(TemplatePool pool)
        {
            _sparks = Get<ParticleSystem>()!;
            _speed = _sparks.Speed;
        }

        /// <summary>
        /// Starts from the speed kept at creation, not from the last one, or the factors would pile
        /// up with each use. A speed of 30 becomes 18 to 42.
        /// </summary>
        void IPooledCopy.OnAllocated() => _sparks.Speed = _speed * SharedRandom.Range(0.6f, 1.4f);

        private void Leave() => ((ObjectSpawner.ISpawnObject)this).Despawn();
    }
}
