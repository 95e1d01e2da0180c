using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Arranges its element's layout in every frame, for content that is animated from outside.</summary>
public sealed class ForceRebuildLayout : Component
{
    protected override void OnUpdate() => Layouts.Rebuild((InterfaceRect)Transform);
}
