namespace Quennarvolt.Game.Services.Analytics;

/// <summary>Sent by a developer to see whether events arrive.</summary>
public sealed record TestEvent : GameEvent;
