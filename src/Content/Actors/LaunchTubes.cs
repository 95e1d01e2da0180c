/*
 * Builds the launcher of a merge track from a LaunchSite: one marker for each tube and one for the
 * way onto the track, all children of the launcher, whose transforms ShipLaunches receives.
 */
using Quennarvolt.Content.Tracks;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Actors;

/// <summary>The tubes that send ships onto a merge track.</summary>
internal static class LaunchTubes
{
    public static void AddToScene(LaunchSite site)
    {
        var launcher = new SceneObject("Launch tubes");
        var launches = launcher.Add<ShipLaunches>();
        // The markers keep the order of site.Tubes; only their names count from 1.
        launches.SpawnTransforms = [.. site.Tubes.Select((pose, index) => Marker($"Tube {index + 1}", pose))];
        launches.SpawnTarget = Marker("Way onto the track", site.Target);

        Transform Marker(string name, SimpleTransform pose)
        {
            var marker = new SceneObject(name, launcher.Transform).Transform;
            marker.SetPose(pose.Position, pose.Rotation);
            return marker;
        }
    }
}
