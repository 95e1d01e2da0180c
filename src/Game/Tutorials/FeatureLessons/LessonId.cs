namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>The lessons about single features. Players' files know them by their numbers.</summary>
public enum LessonId
{
    PilotRank = 1,
    Garage,
    Store,
    Duel,
    RaceMenu,
    QuickRace,
    ShipSelection,
    FirstRace,
    Printer,
    PilotProfile,
    Championship,
    Career,
    TrackSelection,
    WeaponLab,
    GoldenShip,
    DailyGoals,
    CardCollection,
    ShipUpgrades,
    NewTrack = 20,
    Achievements,
    FirstWeapon = 23,
}
