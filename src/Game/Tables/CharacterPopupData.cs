/*
 * Holds the conversations that can pop up, each under an id. A race carries a list of
 * CharacterPopupTrigger values, which pair a moment with such an id, and GetPopup turns the id
 * into the CharacterPopup that has the speaker's name key, background and lines. Races store ids
 * alone, so a popup's lines can change without touching any race.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables;

/// <summary>What people say at certain moments, line by line.</summary>
public sealed class CharacterPopupData : DataAsset
{
    /// <summary>
    /// Members get their numbers from their order, starting at 0, so one put in the middle
    /// renumbers those after it; YSOLT_SHIP_12, for example, stands behind YSOLT_SHIP_60.
    /// </summary>
    public enum CharacterPopupId
    {
        CHAMP01_Race10_PRERACE,
        CHAMP01_RACE10_LOSE,
        CHAMP02_RACE05_WIN,
        CHAMP02_Race10_PRERACE,
        CHAMP02_RACE10_LOSE,
        CHAMP03_RACE05_WIN,
        CHAMP03_Race10_PRERACE,
        CHAMP03_RACE10_LOSE,
        CHAMP04_RACE05_WIN,
        CHAMP04_Race10_PRERACE,
        CHAMP04_RACE10_LOSE,
        CHAMP05_RACE05_WIN,
        CHAMP05_Race10_PRERACE,
        CHAMP05_RACE10_LOSE,
        CHAMP06_RACE05_WIN,
        CHAMP06_Race10_PRERACE,
        CHAMP06_RACE10_LOSE,
        CHAMP07_RACE05_WIN,
        CHAMP07_Race10_PRERACE,
        CHAMP07_RACE10_LOSE,
        CHAMP08_RACE05_WIN,
        CHAMP08_Race10_PRERACE,
        CHAMP08_RACE10_LOSE,
        CHAMP09_RACE05_WIN,
        CHAMP09_Race10_PRERACE,
        CHAMP09_RACE10_LOSE,
        CHAMP10_RACE05_WIN,
        CHAMP10_Race10_PRERACE,
        CHAMP10_RACE10_LOSE,
        CHAMP11_RACE05_WIN,
        CHAMP11_Race10_PRERACE,
        CHAMP11_RACE10_LOSE,
        CHAMP12_RACE05_WIN,
        CHAMP12_Race10_PRERACE,
        CHAMP12_RACE10_LOSE,
        YSOLT_MERGE1,
        YSOLT_MERGE2,
        YSOLT_MERGE3,
        YSOLT_RACE1,
        YSOLT_RACE2,
        YSOLT_RACE3,
        CHAMP02_RACE01_PRERACE,
        YSOLT_SHIP_24,
        YSOLT_SHIP_36,
        YSOLT_SHIP_48,
        YSOLT_SHIP_60,
        YSOLT_SHIP_12,
    }

    public CharacterPopup[] CharacterPopups { get; init; } = [];

    /// <summary>
    /// Searches from the front, so the first of two popups with the same id wins. An id without a
    /// popup gives null, which callers have to handle.
    /// </summary>
    public CharacterPopup? GetPopup(CharacterPopupId id) => Array.Find(CharacterPopups, popup => popup.Id == id);

    /// <summary>The moment of a race at which a popup is shown.</summary>
    public readonly record struct CharacterPopupTrigger(ComicCharacterPopupTrigger Trigger, CharacterPopupId PopupId);

    public readonly record struct ComicNode(ComicCharacter Character, string Node);

    public sealed class CharacterPopup
    {
        /// <summary>
        /// If it isn't set, this is 0, which is CHAMP01_Race10_PRERACE, and GetPopup would find the
        /// popup under that id.
        /// </summary>
        public CharacterPopupId Id { get; init; }

        /// <summary>Key of the speaker's name.</summary>
        public string NameNode { get; init; } = "";

        public ComicCharacterBackground Background { get; init; }

        public ComicNode[] Nodes { get; init; } = [];

        /// <summary>What is said to somebody who has won that race before; if nothing, it is the same as the first time.</summary>
        public ComicNode[] NodesAgain { get; init; } = [];
    }
}
