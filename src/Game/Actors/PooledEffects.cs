using System.Numerics;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors;

/// <summary>Shows effects from the scene's pool. Where there is no pool, or it is empty, nothing is shown.</summary>
internal static class PooledEffects
{
    public static SceneObject? Show(PooledObjectType type, Vector3 place, Quaternion rotation)
    {
        var effect = PoolHubLocal.Instance?.RequestPooledGameObject(type, initialise: true);
        if (effect == null)
            return null;
        effect.Transform.SetPose(place, rotation);
        effect.SetActive(true);
        return effect;
    }
}
