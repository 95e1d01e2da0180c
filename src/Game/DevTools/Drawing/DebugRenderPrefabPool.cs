using System.Collections;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>Whatever it gives comes back when the frame has been drawn.</summary>
public abstract class DebugRenderPrefabPool<PoolType, PrefabType> : OnDemandPrefabPool<PoolType, PrefabType>
    where PoolType : DebugRenderPrefabPool<PoolType, PrefabType>, new()
    where PrefabType : Component
{
    protected override void OnEnabled() => StartRoutine(ReturnAfterEachFrame());

    private IEnumerator ReturnAfterEachFrame()
    {
        while (IsEnabled)
        {
            yield return Wait.EndOfFrame;
            ReturnAllToPool();
        }
    }
}
