namespace Quennarvolt.Game.Ui.Comics;

public enum ComicMotionStage
{
    In,

    /// <summary>Motions that go on as long as the screen is shown.</summary>
    Loop,
    Out,

    /// <summary>Between the stages, when only loops move.</summary>
    None,

    /// <summary>A second entrance, for parts that come in later.</summary>
    In2,
}

/// <summary>The clock that moves all <see cref="ComicElement"/>s of a screen.</summary>
public sealed class ComicClock
{
    public ComicMotionStage Stage { get; private set; } = ComicMotionStage.None;

    /// <summary>Seconds since the stage began. The time may stand still.</summary>
    public float Time { get; set; }

    /// <summary>Seconds for loops, which go on from one stage to the next.</summary>
    public float LifeTime { get; private set; }

    public void Begin(ComicMotionStage stage) => (Stage, Time) = (stage, 0);

    public void Advance(float seconds)
    {
        Time += seconds;
        LifeTime += seconds;
    }
}
