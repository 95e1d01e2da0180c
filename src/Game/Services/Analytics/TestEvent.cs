namespace Quennarvolt.Game.Services.Analytics;

/// <summary>A developer tries whether events arrive.</summary>
public sealed record TestEvent : GameEvent;
