using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>
/// Finds the moment on the hub at which a lesson disturbs nobody, and tells players before it: it gets dark slowly, and the button to which
/// the lesson leads pulses.
/// </summary>
internal sealed class LessonSign
{
    /// <summary>Who has touched nothing for so long has no press on the way that a lesson on the hub would take.</summary>
    private const float NeededRest = 3;

    /// <summary>After this time on the hub, players who never rest get a sign, too. The lesson comes when they have paused for a second.</summary>
    private const float LongestWait = 12;

    /// <summary>After this time on the hub, a lesson begins that takes nothing from the player's hands.</summary>
    private const float ShortestWait = 3;

    /// <summary>Who goes on in spite of the sign for so long gets the next one after a rest, or after <see cref="SecondsOfPeace"/>.</summary>
    private const float LongestSign = 3;

    /// <summary>For so long after the player has left a lesson, none begins on the hub.</summary>
    private const float SecondsOfPeace = 60;

    /// <summary>Who leaves one after the other is left alone for twice as long each time, up to this.</summary>
    private const float LongestPeace = 240;

    private double _endOfPeace;
    private float _peace = SecondsOfPeace;

    /// <summary>The player has left a lesson since the last one began on the hub.</summary>
    private bool _wasLeft;

    /// <summary>Seconds on the hub until somebody who never rests gets the sign.</summary>
    private float _secondsToWait = LongestWait;

    private float _secondsGiven;
    private UIAnimScale? _pulse;

    /// <summary>The player has seen the sign, or the moment has come for a lesson that needs none.</summary>
    public bool IsOver => _secondsGiven >= ScreenLayerDusk.LengthOfSign;

    private static bool IsPressingOn => PlayerOnHub.SecondsOfRest <= NeededRest - ScreenLayerDusk.LengthOfSign;

    /// <summary>To be called when the player has learnt a lesson. Until the first race, the next one may follow at once.</summary>
    public void OnLearnt()
    {
        (_peace, _wasLeft) = (SecondsOfPeace, false);
        if (Lessons.HasCompleted(LessonId.FirstRace))
            KeepPeace();
    }

    /// <summary>To be called when the player has left a lesson.</summary>
    public void OnLeft()
    {
        _wasLeft = true;
        KeepPeace();
    }

    public void EndPeace() => _endOfPeace = 0;

    /// <summary>
    /// To be called when a lesson begins. Only one that begins on the hub can lengthen the peace: those that follow it on other pages are left
    /// with the same way back.
    /// </summary>
    public void BeginAnew(bool onHub)
    {
        _secondsToWait = LongestWait;
        if (onHub && _wasLeft)
            (_peace, _wasLeft) = (MathF.Min(2 * _peace, LongestPeace), false);
    }

    /// <summary>To be called in each frame.</summary>
    /// <param name="next">The lesson whose turn it is on the hub.</param>
    public void Update(FeatureLesson? next, bool isLessonOn)
    {
        if (next is not null && !MayCome())
            next = null;
        // Something else may also have come in place of the lesson.
        bool isInVain = ScreenLayerDusk.IsSignGiven && !isLessonOn && IsPressingOn && (next is null || _secondsGiven > LongestSign);
        if (isInVain)
            _secondsToWait = SecondsOfPeace;
        if (next is not null)
            _secondsToWait -= Clock.UnscaledDelta;
        bool isNear = next is not null && IsNear(next);
        _secondsGiven = isNear ? _secondsGiven + Clock.UnscaledDelta : 0;
        Show(isNear && !next!.ComesUnnoticed ? next : null);
    }

    private void KeepPeace() => _endOfPeace = Clock.RealTime + _peace;

    private bool MayCome() => ScreenStack.IsHubUncovered && Clock.RealTime >= _endOfPeace && !HubMoments.IsAnyDueBefore(HubMoment.Lesson);

    private bool IsNear(FeatureLesson next) =>
        _secondsToWait < (next.ComesUnnoticed ? LongestWait - ShortestWait : 0) || (!IsPressingOn && HubMoments.MayCome(HubMoment.Lesson));

    private void Show(FeatureLesson? announced)
    {
        if (announced is not null == ScreenLayerDusk.IsSignGiven)
            return;
        ScreenLayerDusk.GiveSign(announced is not null);
        _pulse.OrNone()?.Destroy();
        _pulse = announced?.Way.OrNone() is { } button ? UIAnimScale.Pulse(button.Object) : null;
    }
}
