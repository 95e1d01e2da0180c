using System.Numerics;

namespace Quennarvolt.Platform.Physics;

/// <summary>A component that wants to know what enters and leaves the trigger on its object. Two triggers tell each other.</summary>
public interface ITriggerListener
{
    void OnTriggerEntered(Collider other);

    /// <summary>In every physics step after the first in which the other one is still inside, also when both rest.</summary>
    void OnTriggerStayed(Collider other) { }

    /// <summary>It flew out, was switched off or destroyed.</summary>
    void OnTriggerLeft(Collider other) { }
}

/// <summary>Where two solid colliders met. The normal points from the other one to the one that is told.</summary>
public readonly record struct Contact(Collider Other, Vector3 Point, Vector3 Normal);

/// <summary>A component that wants to know when something solid starts to touch its object's collider.</summary>
public interface IContactListener
{
    void OnContactStarted(Contact contact);
}
