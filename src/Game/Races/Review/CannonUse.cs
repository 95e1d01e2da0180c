using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Review;

/// <summary>Follows how a player fires a cannon, which goes on firing while it is held.</summary>
internal sealed class CannonUse
{
    /// <summary>Share of the bullets that could hit with which anybody fires who holds the cannon.</summary>
    private const float UsualBullets = 2f / 3;

    /// <summary>Bullets that leave on average, at most, each time that the cannon is tapped.</summary>
    private const float BulletsOfTap = 1.5f;

    /// <summary>After so many times its rate, a cannon doesn't go on firing but begins anew.</summary>
    private const float Pause = 1.5f;

    private int _fired;
    private int _bursts;
    private float _secondsSinceShot = float.MaxValue;

    /// <summary>Number of bullets that holding the cannon would have fired in addition while it could hit.</summary>
    public float Unfired { get; private set; }

    public bool IsTapped => _fired < BulletsOfTap * _bursts;

    /// <summary>To be called in each frame.</summary>
    public void Update(float secondsPerShot, bool isReady, bool hasFired)
    {
        if (isReady)
            Unfired += UsualBullets * Clock.Delta / secondsPerShot;
        _secondsSinceShot += Clock.Delta;
        if (!hasFired)
            return;
        _fired++;
        _bursts += _secondsSinceShot > Pause * secondsPerShot ? 1 : 0;
        _secondsSinceShot = 0;
        Unfired--;
    }
}
