namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Tells when it is time to forget what was not drawn for long.</summary>
internal sealed class FrameCount
{
    /// <summary>Counts as the last use of what was never in use.</summary>
    public const int LongAgo = -LongTime;

    /// <summary>
    /// Number of frames after which unused things are forgotten. Also on fast displays it is longer than a lap, so that a track stays
    /// loaded.
    /// </summary>
    private const int LongTime = 18_000;
    private const int ShortTime = 300;
    private const int FramesBetweenCleaning = 10;

    /// <summary>Raised now and then: the moment to give back a little.</summary>
    public event Action? CleaningTime;

    public int Now { get; private set; }

    /// <summary>What is drawn at the moment, such as the models of a still picture, is not needed again soon.</summary>
    public bool AreUsesSingle { get; set; }

    public void Advance()
    {
        if (++Now % FramesBetweenCleaning == 0)
            CleaningTime?.Invoke();
    }

    /// <summary>The frame that counts as the last use of what is drawn now.</summary>
    /// <param name="framesAfterSingleUse">How many frames it stays if its use is single.</param>
    public int UseNow(int framesAfterSingleUse) => AreUsesSingle ? Now - LongTime + framesAfterSingleUse : Now;

    public bool IsLongAgo(int frame) => Now - frame > LongTime;

    /// <summary>Whether it has been out of use for longer than the moment in which something else covers it.</summary>
    public bool IsOutOfUse(int frame) => Now - frame > ShortTime;
}
