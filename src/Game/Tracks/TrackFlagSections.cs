using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>Holds the flag sections of a road below its object.</summary>
public sealed class TrackFlagSections : Component;
