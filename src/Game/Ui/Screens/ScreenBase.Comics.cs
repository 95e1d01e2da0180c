using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Platform.Animation;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>The time of everything that moves by itself on a screen.</summary>
public abstract partial class ScreenBase : IClipEventListener
{
    /// <summary>See <see cref="ComicElement"/>.</summary>
    public ComicClock ComicClock { get; } = new();

    /// <summary>The screen plays an introduction before the player can use it.</summary>
    public bool IsIntroSequenceRunning { get; protected set; }

    /// <summary>False stops <see cref="ComicClock"/>.</summary>
    protected virtual bool IsComicRunning => true;

    /// <summary>Lets clips on the screen begin a stage of <see cref="ComicClock"/>.</summary>
    void IClipEventListener.OnClipEvent(string name)
    {
        if (Enum.TryParse<ComicMotionStage>(name, out var stage))
            ComicClock.Begin(stage);
    }
}
