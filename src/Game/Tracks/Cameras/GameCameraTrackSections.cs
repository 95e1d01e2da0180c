using OrvikEngine;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>Tells the waypoints which camera section they belong to, from the markers below its object.</summary>
public sealed class GameCameraTrackSections : Component
{
    /// <summary>Each section reaches to the next marker on the same path; on a loop the last one reaches to the first.</summary>
    public void PaintTrackPathSectionIDs()
    {
        foreach (var markers in GetAllInChildren<GameCameraTrackSection>().GroupBy(marker => marker._pTrackPath))
        {
            if (markers.Key.OrNone() is not { } path)
                continue;
            var sections = markers.OrderBy(marker => marker._pWaypointIndex).ToArray();
            for (int i = 0; i < sections.Length; i++)
            {
                float end =
                    i + 1 < sections.Length ? sections[i + 1]._pWaypointIndex
                    : path._pLooped ? sections[0]._pWaypointIndex
                    : path._wayPoints.Count;
                int id = sections[i]._cameraTrackSectionId;
                path.ForEachWaypoint(
                    (wayPoint, _) => wayPoint._cameraTrackSectionId = id,
                    (int)sections[i]._pWaypointIndex,
                    (int)end
                );
            }
        }
    }
}
