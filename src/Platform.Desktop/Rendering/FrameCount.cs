namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Tells when it is time to forget what was not drawn for long.</summary>
internal sealed class FrameCount
{
    /// <summary>In frames. On fast displays, too, it is longer than a lap, so that a track stays loaded.</summary>
    private const int LongTime = 18_000;

    public event Action? CleaningTime;

    public int Now { get; private set; }

    public void Advance()
    {
        if (++Now % LongTime == 0)
            CleaningTime?.Invoke();
    }

    public bool IsLongAgo(int frame) => Now - frame > LongTime;
}
