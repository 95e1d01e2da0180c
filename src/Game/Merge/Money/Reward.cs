using System.Numerics;
using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Merge.Money;

/// <summary>How far the icons of a reward spread before they are pulled to their counter.</summary>
public enum InitialImpulse
{
    None,
    Small,
    Explode,
}

/// <summary>An amount on its way to the player. Each icon that flies to the counter brings a part of it.</summary>
public sealed class Reward
{
    private readonly double _amount;
    private readonly RewardSource _source;
    private int _landed;
    private double _paid;

    internal Reward(RewardKind kind, double amount, RewardSource source, int icons)
    {
        (Kind, _amount, _source, Icons) = (kind, amount, source, icons);
        kind.SendOff(amount);
    }

    public RewardKind Kind { get; }

    public int Icons { get; }

    /// <summary>Where the reward was earned, in window pixels.</summary>
    public Vector2 Point { get; internal set; }

    public InitialImpulse Impulse { get; internal init; } = InitialImpulse.Explode;

    /// <summary>Whether the icon that has just landed makes a sound.</summary>
    public bool IsHeard => _landed <= IconsHeard;

    /// <summary>Number of icons that make a sound. These are the first ones to land.</summary>
    internal int IconsHeard { get; init; } = int.MaxValue;

    /// <summary>To be called when an icon has reached the counter.</summary>
    public void Land()
    {
        _landed++;
        double due = _amount * _landed / Icons;
        Pay(
            _landed >= Icons ? _amount
            : Kind.IsWhole ? Math.Floor(due)
            : due
        );
    }

    /// <summary>Pays everything at once, but part by part as icons would: of a part that brings a new rank, the rest is lost.</summary>
    internal void LandAll()
    {
        while (_landed < Icons)
            Land();
    }

    private void Pay(double due)
    {
        double value = due - _paid;
        if (value <= 0)
            return;
        _paid = due;
        Kind.Land(value, _source);
    }
}
