/*
 * Keeps a static list of listener components and, of the AudioListeners they control, leaves at
 * most one enabled. An instance joins the list when it is created, provided its object has an
 * AudioListener, and leaves it when it is destroyed. Each enabling or disabling of an instance
 * runs the choice again over the whole list.
 */
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>
/// Chooses among all listeners with this component. The one with the highest priority hears, or the first of several equal ones.
/// </summary>
public sealed class AudioListenerPriority : Component
{
    private const string LogTag = "[AudioListenerPriority] ";

    private static readonly List<AudioListenerPriority> _instances = [];

    /// <summary>Higher wins.</summary>
    public int Priority;

    private AudioListener? _listener;

    public static void RegisterInstance(AudioListenerPriority listener)
    {
        if (!_instances.Contains(listener))
            _instances.Add(listener);
    }

    public static void UnregisterInstance(AudioListenerPriority listener) => _instances.Remove(listener);

    public static void RefreshEnabledInstance()
    {
        // Stays null if no instance is active and enabled; the second loop then turns every listed
        // listener off.
        AudioListenerPriority? chosen = null;
        // Only a strictly higher priority replaces the choice, so with 1, 5, 5 in the list the
        // first 5 stays.
        foreach (var instance in _instances)
            if (instance.IsActiveAndEnabled && (chosen is null || instance.Priority > chosen.Priority))
                chosen = instance;
        foreach (var instance in _instances)
            instance.SetListenerEnabled(ReferenceEquals(instance, chosen));
    }

    public void SetListenerEnabled(bool enabled)
    {
        if (_listener)
            _listener!.IsEnabled = enabled;
    }

    protected override void OnCreated()
    {
        _listener = Get<AudioListener>();
        if (_listener)
        {
            RegisterInstance(this);
            return;
        }
        // Without an AudioListener it hasn't joined the list, so it can't be chosen and destroys
        // itself.
        Log.Error(LogTag + "There is no AudioListener attached to this object", this);
        Destroy();
    }

    protected override void OnEnabled() => RefreshEnabledInstance();

    protected override void OnDisabled() => RefreshEnabledInstance();

    protected override void OnDestroyed() => UnregisterInstance(this);
}
