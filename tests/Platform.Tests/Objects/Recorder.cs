/*
 * Writes one note per lifecycle callback into a static list shared by all recorders, so the list
 * shows their order across objects; a test reads and empties it with Take.
 */
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Tests.Objects;

/// <summary>Notes each of its callbacks as "name.Callback" and can do something in one of them.</summary>
public sealed class Recorder : Component
{
    public static readonly List<string> Notes = [];

    public readonly Dictionary<string, Action<Recorder>> On = [];

    public static string Take()
    {
        string notes = string.Join(" ", Notes);
        Notes.Clear();
        return notes;
    }

    protected override void OnCreated() => Note("Created");

    protected override void OnEnabled() => Note("Enabled");

    protected override void OnStart() => Note("Start");

    protected override void OnPhysicsStep() => Note("PhysicsStep");

    protected override void OnUpdate() => Note("Update");

    protected override void OnLateUpdate() => Note("LateUpdate");

    protected override void OnDisabled() => Note("Disabled");

    protected override void OnDestroyed() => Note("Destroyed");

    private void Note(string callback)
    {
        // The note is added before the action runs, so what the action causes is noted after it,
        // and an action that throws still leaves its note.
        Notes.Add($"{Name}.{callback}");
        if (On.TryGetValue(callback, out var action))
            action(this);
    }
}
