using System.Collections;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>A pool whose copies come back when the frame has been drawn.</summary>
public abstract class DebugRenderTemplatePool<PoolType, CopyType> : OnDemandTemplatePool<PoolType, CopyType>
    where PoolType : DebugRenderTemplatePool<PoolType, CopyType>, new()
    where CopyType : Component
{
    /// <summary>The first copies may be drawn in the frame that makes the pool, after all updates.</summary>
    protected override void OnEnabled() => StartRoutine(ReturnAfterEachFrame());

    private IEnumerator ReturnAfterEachFrame()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            ReturnAllToPool();
        }
    }
}
