using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Drawing;

public sealed class DebugFloatingTextPool : DebugRenderPrefabPool<DebugFloatingTextPool, DebugFloatingText>
{
    public const string PrefabName = nameof(DebugFloatingText);

    protected override SceneObject? Prefab => AssetLibrary.Find<SceneObject>(PrefabName);
}
