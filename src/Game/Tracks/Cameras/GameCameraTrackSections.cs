using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>Tells waypoints to which camera section they belong, from the markers below its object.</summary>
public sealed class GameCameraTrackSections : Component
{
    /// <summary>Each section reaches to the next marker on the same path; on a loop the last one reaches to the first.</summary>
    public void PaintTrackPathSectionIds()
    {
        foreach (var markers in GetAllInChildren<GameCameraTrackSection>().GroupBy(marker => marker.TrackPath))
        {
            if (markers.Key.OrNone() is not { } path)
                continue;
            var sections = markers.OrderBy(marker => marker.WaypointIndex).ToArray();
            for (int i = 0; i < sections.Length; i++)
            {
                bool isLast = i + 1 == sections.Length;
                int start = (int)sections[i].WaypointIndex;
                int end = (int)(
                    !isLast ? sections[i + 1].WaypointIndex
                    : path.Looped ? sections[0].WaypointIndex
                    : path.WayPoints.Count
                );
                // Of several markers on one waypoint, only the last counts.
                if (start == end && !isLast)
                    continue;
                int id = sections[i].CameraTrackSectionId;
                path.ForEachWaypoint((wayPoint, _) => wayPoint.CameraTrackSectionId = id, start, end);
            }
        }
    }
}
