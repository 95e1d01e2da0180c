using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Objects;

/// <summary>
/// Base of everything that can be destroyed while somebody still holds a reference to it.
/// A destroyed object equals null and is false. Only <c>==</c>, <c>!=</c> and truth know that:
/// <c>is null</c>, <c>?.</c> and <c>??</c> see the bare reference, so write <c>x.OrNone()?.Do()</c>.
/// </summary>
public abstract class PlatformObject
{
    [NeedsNoReset]
    private static int _lastInstanceId;

    /// <summary>A number that no other object of this run has.</summary>
    public int InstanceId { get; } = Interlocked.Increment(ref _lastInstanceId);

    public bool IsAlive { get; private protected set; } = true;

    /// <summary>The object will be destroyed when the frame's callbacks are done.</summary>
    internal bool IsDoomed { get; set; }

    public static bool operator ==(PlatformObject? left, PlatformObject? right) =>
        ReferenceEquals(left, right) || (IsNone(left) && IsNone(right));

    public static bool operator !=(PlatformObject? left, PlatformObject? right) => !(left == right);

    public static implicit operator bool([NotNullWhen(true)] PlatformObject? value) => !IsNone(value);

    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);

    public sealed override int GetHashCode() => InstanceId;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static bool IsNone([NotNullWhen(false)] PlatformObject? value) => value is null || !value.IsAlive;
}

public static class PlatformObjectExtensions
{
    /// <summary>The reference itself, or null when it stands for a destroyed object. Works through interfaces, too.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static T? OrNone<T>(this T? value)
        where T : class => value is PlatformObject { IsAlive: false } ? null : value;

    public static bool Exists<T>([NotNullWhen(true)] this T? value)
        where T : class => value.OrNone() is not null;
}
