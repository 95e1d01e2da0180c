namespace Quennarvolt.RandomPlay;

/// <summary>Something that must not happen to a player.</summary>
internal sealed class Fault(string message) : Exception(message);
