namespace Quennarvolt.Game.Tutorials.FeatureLessons;

public sealed partial class Lessons
{
    /// <summary>All lessons in their order. Each waits for those before it, except for the ones that stand apart.</summary>
    public static FeatureLesson[] CreateAll() =>
        [
            new NewTrackLesson(),
            new PilotRankLesson(),
            new PilotProfileLesson(),
            new GarageLesson(),
            new GoldenShipLesson(),
            new DuelLesson(),
            new StoreLesson(),
            new TrackSelectionLesson(),
            new ShipUpgradesLesson(),
            new AchievementsLesson(),
            new CardCollectionLesson(),
            new RaceMenuLesson(),
            new ShipSelectionLesson(),
            new FirstRaceLesson(),
            new FirstWeaponLesson(),
            new PrinterLesson(),
            new CareerLesson(),
            new ChampionshipLesson(),
            new WeaponLabLesson(),
        ];

    /// <summary>Lessons that only come when a developer asks for them.</summary>
    public static FeatureLesson[] CreateFurther() => [new QuickRaceLesson(), new DailyGoalsLesson()];
}
