namespace Quennarvolt.Game.Ui.Screens;

/// <summary>A component below a screen that moves something when the screen comes and goes.</summary>
public interface IScreenTweener
{
    bool IsAutoTweenIn { get; }

    bool IsAutoTweenOut { get; }

    /// <summary>The next screen waits until this one has moved out.</summary>
    bool IsAutoTweenOutBlocking { get; }

    bool IsTweeningIn { get; }

    bool IsTweeningOut { get; }

    void BeginAutoTweenIn();

    void BeginAutoTweenOut();

    void ForceEndTween();
}
