/*
 * Passes touches on to the listeners among a collider's fellow components. Both public methods
 * tell side a first, then side b, through the shared Tell, which picks the listeners by interface
 * and logs what they throw.
 */
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Platform.Physics;

/// <summary>Tells the components beside a collider what it touches. One that fails keeps nobody else from hearing it.</summary>
internal static class TouchMessages
{
    public static void TellTriggers(Collider a, Collider b, Action<ITriggerListener, Collider> message)
    {
        // One trigger is enough for both sides to be told; two solid colliders get no trigger
        // messages.
        if (!a.IsTrigger && !b.IsTrigger)
            return;
        Tell(a, b, message);
        Tell(b, a, message);
    }

    public static void TellContact(Collider a, Collider b, in Contact contactOfA)
    {
        Tell<IContactListener, Contact>(a, contactOfA, static (listener, contact) => listener.OnContactStarted(contact));
        // Same point, seen from the other side: a normal of (0, 1, 0) for a becomes (0, -1, 0) for
        // b.
        var contactOfB = new Contact(a, contactOfA.Point, -contactOfA.Normal);
        Tell<IContactListener, Contact>(b, contactOfB, static (listener, contact) => listener.OnContactStarted(contact));
    }

    private static void Tell<TListener, TMessage>(Collider told, TMessage message, Action<TListener, TMessage> tell)
        where TListener : class
    {
        // Checked anew for each side, since a listener on the first may have destroyed the second.
        if (!told.IsAlive)
            return;
        var components = told.Object.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is TListener listener)
                try
                {
                    tell(listener, message);
                }
                catch (Exception exception)
                {
                    Log.Exception(exception, components[i]);
                }
    }
}
