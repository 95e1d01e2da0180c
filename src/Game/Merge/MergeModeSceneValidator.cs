/*
 * Checks once, on start, that the scene has an enabled component of each required type; a gap is
 * only logged as an error, and the remaining checks still run.
 */
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge;

/// <summary>Logs what the scene of a merge track lacks, for whoever builds it.</summary>
public sealed class MergeModeSceneValidator : Component
{
    protected override void OnStart()
    {
        ValidateComponent<ShipLaunches>();
        ValidateComponent<TrackRules>();
        ValidateComponent<Duel>();
        ValidateComponent<GoldenShip>();
        ValidateComponent<MergeModeMusicStarter>();
    }

    private void ValidateComponent<T>()
        where T : Component
    {
        // A component that is present but disabled counts as missing, while several enabled ones
        // pass unreported.
        if (!World.FindAll<T>().Any(static component => component.IsEnabled))
            Log.Error($"{nameof(MergeModeSceneValidator)} - There is no enabled {typeof(T).Name} in the scene!", this);
    }
}
