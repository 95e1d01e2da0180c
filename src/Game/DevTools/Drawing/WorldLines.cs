using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>What players don't see in the 3D view: paths, the camera's sections, aims and reaches.</summary>
public sealed class WorldLines : Component
{
    protected override void OnEnabled() => DebugDraw.Switch(isOn: true);

    protected override void OnDisabled() => DebugDraw.Switch(isOn: false);

    protected override void OnLateUpdate()
    {
        if (RenderList.MainCamera is not { } camera)
            return;
        TrackLines.Draw(camera);
        foreach (var ship in ActorDataShip.ListShips)
            if (ship.IsActorAlive)
                ShipLines.Draw(ship);
    }
}
