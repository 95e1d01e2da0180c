namespace Quennarvolt.Game.Ui.Comics;

public enum ComicMotionStage
{
    In,

    /// <summary>As long as the screen is there.</summary>
    Loop,
    Out,

    /// <summary>Nothing but loops.</summary>
    None,

    /// <summary>Something else comes in.</summary>
    In2,
}

/// <summary>What all <see cref="ComicElement"/>s of a screen follow.</summary>
public sealed class ComicClock
{
    public ComicMotionStage Stage { get; private set; } = ComicMotionStage.None;

    /// <summary>Of the stage, in seconds. It may stand still.</summary>
    public float Time { get; set; }

    /// <summary>What hovers goes on hovering meanwhile.</summary>
    public float LifeTime { get; private set; }

    public void Begin(ComicMotionStage stage) => (Stage, Time) = (stage, 0);

    public void Advance(float seconds)
    {
        Time += seconds;
        LifeTime += seconds;
    }
}
