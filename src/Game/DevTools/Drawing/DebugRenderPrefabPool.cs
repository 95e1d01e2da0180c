using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>A pool whose copies come back when the frame has been drawn.</summary>
public abstract class DebugRenderPrefabPool<PoolType, PrefabType> : OnDemandPrefabPool<PoolType, PrefabType>
    where PoolType : DebugRenderPrefabPool<PoolType, PrefabType>, new()
    where PrefabType : Component
{
    protected override void OnUpdate() => this.DoAtEndOfFrame(ReturnAllToPool);
}
