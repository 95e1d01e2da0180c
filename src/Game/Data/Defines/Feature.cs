/*
 * Numbers the features from 0.
 */
namespace Quennarvolt.Game.Data.Defines;

public enum Feature
{
    GARAGE,
    PREMIUM_STORE,
    RACE_AREA,
    CHAMPIONSHIP,
    CAREER,
    PRINTER_ROOM,
    WEAPON_RESEARCH_LAB,
    QUICK_RACE,
    PROFILE,
    ACHIEVEMENTS,
    SEASONS,
    SPY_SHIP,
    UPGRADES,
    EVENTS,
    HOME,
    QTE,
    CARD_COLLECTION,
    TRACK_SELECT,
    /// <summary>
    /// Equals the count of features, 18, only while it stays last.
    /// </summary>
    NUM_FEATURES,
}
