/*
 * Hands out copies of the template that the asset library finds by name, for
 * DebugFloatingText.Draw to fill with words.
 */
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Drawing;

public sealed class DebugFloatingTextPool : DebugRenderTemplatePool<DebugFloatingTextPool, DebugFloatingText>
{
    public const string TemplateName = nameof(DebugFloatingText);

    protected override SceneObject? Template => AssetLibrary.Find<SceneObject>(TemplateName);
}
