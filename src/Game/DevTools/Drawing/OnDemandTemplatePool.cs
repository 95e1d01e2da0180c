using System.Numerics;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>A pool for one template. It is made on first use, stays when the scene changes, and doubles when it runs out.</summary>
public abstract class OnDemandTemplatePool<PoolType, CopyType> : TemplatePool
    where PoolType : OnDemandTemplatePool<PoolType, CopyType>, new()
    where CopyType : Component
{
    private const int InitPoolSize = 16;

    public static PoolType Instance
    {
        get
        {
            if (!Service<PoolType>.Instance.Exists())
            {
                var host = new SceneObject(typeof(PoolType).Name);
                host.KeepAcrossScenes();
                Service<PoolType>.Register(host.Add<PoolType>());
            }
            return Service<PoolType>.Required;
        }
    }

    /// <summary>The template. Null: the pool has no copies.</summary>
    protected abstract SceneObject? Template { get; }

    public CopyType? InstantiateTyped(Vector3? position = null, Quaternion? rotation = null) =>
        AllocateFromPool(position, rotation).OrNone()?.Get<CopyType>();

    public void ReturnToPool(CopyType instance) => ReturnToPool(instance.Object);

    protected override void OnCreated()
    {
        if (Template.OrNone() is not { } template)
            return;
        Templates = [new TemplateInfo(template, InitPoolSize)];
        InstanceName = $"{template.Name} {SceneObject.CopySuffix}";
        (Shortage, IsGrowOk) = (PoolShortage.TwiceAsMany, true);
        Initialize();
    }
}
