using System.Numerics;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors;

/// <summary>Effects from the scene's pool; a scene without a pool, or with an empty one, goes without.</summary>
internal static class PooledEffects
{
    public static SceneObject? Show(PooledObjectType type, Vector3 place, Quaternion rotation)
    {
        var effect = PoolHubLocal.Instance.OrNone()?.RequestPooledGameObject(type, initialise: true);
        if (effect == null)
            return null;
        effect.Transform.SetPose(place, rotation);
        effect.SetActive(true);
        return effect;
    }
}
