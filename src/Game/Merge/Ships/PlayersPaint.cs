using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Ships;

/// <summary>Keeps one of the player's ships in the hue that the player has chosen for it, also when that changes while it flies.</summary>
public sealed class PlayersPaint : Component
{
    public static void AddTo(ActorLogicShip ship) => ship.Object.GetOrAdd<PlayersPaint>().Paint(ship);

    protected override void OnEnabled() => ShipHues.ShipHueChanged += OnShipHueChanged;

    protected override void OnDisabled() => ShipHues.ShipHueChanged -= OnShipHueChanged;

    private void OnShipHueChanged(ItemId itemId, float hue, bool wasUserAction)
    {
        if (Get<ActorLogicShip>() is { } ship && ship.ShipId == itemId)
            Paint(ship);
    }

    private void Paint(ActorLogicShip ship) => ship.ActorVisualShip.OrNone()?.SetHue(ShipHues.GetShipHue0to1(ship.ShipId));
}
