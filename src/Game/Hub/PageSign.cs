using System.Collections;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// It gets dark for a moment before something takes the hub from the player. A hand that is on its way to a ship gets there in time and keeps it,
/// and what was about to come waits.
/// </summary>
internal sealed class PageSign
{
    /// <summary>Nobody who has seen it for so long reaches for a ship any more.</summary>
    public const float Length = 0.75f;

    private float _seconds;

    public bool IsGiven => _seconds > 0;

    /// <summary>Waits until something may take the hub from the player, who has seen the sign.</summary>
    /// <param name="isNear">Whether the player is to see the sign.</param>
    /// <param name="isWelcome">Whether it could come now.</param>
    /// <param name="isOff">Ends the wait earlier.</param>
    public static IEnumerator Await(Func<bool> isNear, Func<bool> isWelcome, Func<bool>? isOff = null)
    {
        var sign = new PageSign();
        try
        {
            while (isOff?.Invoke() != true && !(isNear() ? sign.Give(Length) && isWelcome() : sign.End()))
                yield return null;
        }
        finally
        {
            sign.End();
        }
    }

    /// <summary>Called in each frame in which something could come, until the player has seen the sign.</summary>
    /// <returns>Whether that is so.</returns>
    public bool Give(float length)
    {
        if (length > 0)
            ScreenLayerDusk.Announce(this, length);
        _seconds += Clock.UnscaledDelta;
        return _seconds >= length;
    }

    /// <summary>Called when nothing could come any more, or when it has come.</summary>
    /// <returns>False: the player sees no sign.</returns>
    public bool End()
    {
        if (IsGiven)
            ScreenLayerDusk.Withdraw(this);
        _seconds = 0;
        return false;
    }
}
