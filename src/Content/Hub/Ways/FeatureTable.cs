/*
 * Lists the features in one static array, which both methods read: Register hands its entries to
 * Features, and Of finds one entry by its feature. Entries with a tab or a tile come first. Those
 * with HubButton.None name in Within the feature that leads to them, and leave word and colours at
 * their defaults. Screens repeat, as ScreenRaceMenu does for RACE_AREA, QUICK_RACE and EVENTS, so
 * a screen does not identify an entry; the Feature does. Travel and TimeLeft are delegates, so
 * their values are read at each call and not when the table is built.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Hub.Lab;
using Quennarvolt.Game.Hub.Printers;
using Quennarvolt.Game.Hub.Tracks;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Ui.Screens;

namespace Quennarvolt.Content.Hub.Ways;

/// <summary>
/// Every feature in one line: its screen, its button on the hub and their looks. All else follows. The button stays locked
/// or hidden until the pilot has the rank for it; then the new rank shows the feature, and the hand points at it.
/// </summary>
public static class FeatureTable
{
    /// <summary>The tabs stand from left to right, the tiles from top to bottom.</summary>
    public static readonly FeatureEntry[] All =
    [
        new(Feature.PROFILE, typeof(ScreenPilotProfile), HubButton.Tab, "racing-helmet", "UI.NAV.PILOT"),
        new(Feature.GARAGE, typeof(ScreenGarage), HubButton.Tab, "garage-variant", "UI.NAV.GARAGE"),
        new(Feature.HOME, typeof(ScreenMainUI), HubButton.Tab, "home", "UI.NAV.HOME"),
        new(Feature.RACE_AREA, typeof(ScreenRaceMenu), HubButton.Tab, "flag-checkered", "UI.NAV.RACE"),
        new(Feature.PREMIUM_STORE, typeof(ScreenPremiumStore), HubButton.Tab, "cart", "UI.NAV.SHOP"),
        new(Feature.PRINTER_ROOM, typeof(ScreenPrinterRoom), HubButton.LeftTile, "printer-3d-nozzle", "UI.HUB.PRINTER", 0x4F6BFF, 0x2B36C8)
        {
            Travel = static () => Travel.ToPrinters(),
            TimeLeft = static () => PlayersPrinters.TimeToNextBox,
        },
        new(Feature.WEAPON_RESEARCH_LAB, typeof(ScreenWeaponLab), HubButton.LeftTile, "flask", "UI.HUB.LAB", 0xB65CFF, 0x6E22C9)
        {
            IsAnywhere = true,
        },
        new(Feature.CAREER, typeof(ScreenCareer), HubButton.LeftTile, "trophy", "UI.HUB.CAREER", 0xFFB83A, 0xF0801A),
        new(
            Feature.TRACK_SELECT,
            typeof(ScreenMergeTrackSelect),
            HubButton.RightTile,
            "map-marker-path",
            "UI.HUB.TRACKS",
            0x2FC0F0,
            0x0C84C4
        ),
        new(Feature.CARD_COLLECTION, typeof(ScreenCardCollection), HubButton.RightTile, "cards", "UI.HUB.CARDS", 0xFF6AA8, 0xD8246E),
        new(Feature.UPGRADES, typeof(ScreenGarage), HubButton.None, "chevron-double-up") { Within = Feature.GARAGE },
        new(Feature.ACHIEVEMENTS, typeof(ScreenAchievements), HubButton.None, "medal") { Within = Feature.PROFILE, IsBesideTabs = true },
        new(Feature.SPY_SHIP, typeof(ScreenMainUI), HubButton.None, "spaceship") { Within = Feature.HOME },
        new(Feature.QTE, typeof(ScreenMainUI), HubButton.None, "sword-cross") { Within = Feature.HOME },
        new(Feature.QUICK_RACE, typeof(ScreenRaceMenu), HubButton.None, "lightning-bolt") { Within = Feature.RACE_AREA },
        new(Feature.EVENTS, typeof(ScreenRaceMenu), HubButton.None, "ticket") { Within = Feature.RACE_AREA },
        new(Feature.CHAMPIONSHIP, typeof(ScreenChampionshipCupSelect), HubButton.None, "podium-gold") { Within = Feature.RACE_AREA },
        new(Feature.SEASONS, typeof(ScreenCareer), HubButton.None, "calendar-star") { Within = Feature.CAREER },
    ];

    /// <summary>
    /// Searches the table from the top and returns the first match, so a second entry for the same
    /// feature would not be found. The feature must have an entry: Array.Find returns null for one
    /// without, and the exclamation mark merely quiets the compiler. Of(Feature.UPGRADES), for
    /// example, gives the entry with ScreenGarage, no button and Within = GARAGE.
    /// </summary>
    public static FeatureEntry Of(Feature feature) => Array.Find(All, entry => entry.Feature == feature)!;

    /// <summary>
    /// Goes through the table in its order, from PROFILE to SEASONS. A feature named in Within
    /// stands above the entries that name it, as GARAGE does above UPGRADES, and so is registered
    /// before them; keep this when you move lines.
    /// </summary>
    public static void Register() => Array.ForEach(All, Features.Register);
}
