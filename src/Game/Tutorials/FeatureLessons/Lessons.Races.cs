using Quennarvolt.Game.App;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Nobody is shown a way into races who has already flown there.</summary>
public sealed partial class Lessons
{
    /// <summary>Whether the player knows how to choose ships and how to launch.</summary>
    internal static bool HasLearntToRace => HasCompleted(LessonId.ShipSelection) && HasCompleted(LessonId.FirstRace);

    /// <summary>Whether the player has learnt all that comes before this lesson.</summary>
    internal static bool IsTurnOf(LessonId id) =>
        CreateAll().TakeWhile(lesson => lesson.Id != id).All(static lesson => lesson.StandsApart || HasCompleted(lesson.Id));

    private static void WatchRaces()
    {
        // Who leaves the first race before the launch is still led back to it.
        RaceSession.RaceStarted += static () =>
        {
            if (HasCompleted(LessonId.FirstRace))
                SkipWayIntoThisRace();
        };
        // Earlier versions let players fly for long before the lessons about it came.
        if (Guidance.IsOn && PlayerRecord.MetresRaced > 0)
        {
            SkipWayInto(isCup: CupProgress.GetTotalRacesWon() > 0);
            MarkAsCompleted(LessonId.FirstRace);
        }
    }

    internal static void SkipWayIntoThisRace() => SkipWayInto(isCup: RaceSession.Current!.Mode == GameModes.GameMode.Championship);

    private static void SkipWayInto(bool isCup)
    {
        if (!Guidance.IsOn)
            return;
        MarkAsCompleted(LessonId.RaceMenu);
        MarkAsCompleted(LessonId.ShipSelection);
        if (isCup)
            MarkAsCompleted(LessonId.Championship);
    }
}
