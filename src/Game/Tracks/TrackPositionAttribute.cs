namespace Quennarvolt.Game.Tracks;

/// <summary>Marks a number as a place on a track, so that developers see to which waypoint it belongs.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TrackPositionAttribute : Attribute;
