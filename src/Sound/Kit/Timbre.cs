namespace Quennarvolt.Sound.Kit;

/// <summary>How things ring: (times the pitch, strength, seconds to silence).</summary>
public sealed record Timbre(params (float Ratio, float Strength, float Decay)[] Modes)
{
    /// <summary>The interface: a fingernail on thick lacquer. Dry, round, no ring.</summary>
    public static readonly Timbre Lacquer = new((1, 1, 0.055f), (2.3f, 0.5f, 0.03f), (4.1f, 0.35f, 0.014f), (7.7f, 0.2f, 0.006f));

    /// <summary>Rewards: a clear glass bar.</summary>
    public static readonly Timbre Glass = new((1, 1, 0.9f), (2.01f, 0.25f, 0.5f), (3.93f, 0.3f, 0.28f), (9.2f, 0.12f, 0.08f));

    /// <summary>Coins: small, hard and bright.</summary>
    public static readonly Timbre Coin = new(
        (1, 0.8f, 0.38f),
        (1.51f, 0.6f, 0.3f),
        (2.67f, 0.35f, 0.2f),
        (4.19f, 0.25f, 0.1f),
        (6.1f, 0.2f, 0.05f)
    );

    /// <summary>Ships: hollow composite plates.</summary>
    public static readonly Timbre Hull = new(
        (1, 1, 0.3f),
        (1.58f, 0.7f, 0.24f),
        (2.24f, 0.6f, 0.2f),
        (2.92f, 0.4f, 0.15f),
        (4.15f, 0.35f, 0.1f),
        (6.7f, 0.2f, 0.06f)
    );

    /// <summary>Machines: steel.</summary>
    public static readonly Timbre Steel = new(
        (1, 0.7f, 0.8f),
        (1.47f, 0.6f, 0.7f),
        (2.09f, 0.6f, 0.5f),
        (2.56f, 0.5f, 0.45f),
        (3.89f, 0.4f, 0.3f),
        (5.43f, 0.3f, 0.18f),
        (8.1f, 0.2f, 0.08f)
    );

    /// <summary>Mallets in the music.</summary>
    public static readonly Timbre Marimba = new((1, 1, 0.7f), (3.98f, 0.22f, 0.12f), (9.9f, 0.1f, 0.03f));
}
