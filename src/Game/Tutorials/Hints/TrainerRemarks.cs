using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Tables.CharacterPopupData;

namespace Quennarvolt.Game.Tutorials.Hints;

/// <summary>
/// Lets the trainer praise the best ship of each class, once. To players who have merged for a long time she speaks of races, and
/// to those who have raced for a long time of ships. Who has finished something for good hears a word about it.
/// </summary>
public sealed class TrainerRemarks : Component
{
    private const ItemId BestShipOfFirstClass = ItemId.SHIP_12;

    /// <summary>Number of the ship that is still to be praised; 0 for none.</summary>
    private static readonly Saved<int> _shipToPraise = Saved.Int("CMP_NEXT_SHIP");

    private readonly Deck<CharacterPopupId> _aboutRaces = new([
        CharacterPopupId.YSOLT_RACE1,
        CharacterPopupId.YSOLT_RACE2,
        CharacterPopupId.YSOLT_RACE3,
    ]);
    private readonly Deck<CharacterPopupId> _aboutShips = new([
        CharacterPopupId.YSOLT_MERGE1,
        CharacterPopupId.YSOLT_MERGE2,
        CharacterPopupId.YSOLT_MERGE3,
    ]);

    private ScreenLocation _location;
    private float _secondsThere;

    /// <summary>The trainer is making a remark. The time to the next one only begins after it.</summary>
    private bool _isRemarking;

    static TrainerRemarks() => StaticState.OnReset(static () => IsOn = true);

    /// <summary>Developers can let the trainer be silent.</summary>
    public static bool IsOn { get; set; } = true;

    private enum ScreenLocation
    {
        None,
        Merge,
        Race,
    }

    /// <summary>Where the player is, whatever popups are open. Loading belongs to the races.</summary>
    private ScreenLocation CurrentLocation =>
        ScreenStack.IfThere?.MainScreenFlow.CurrentScreen switch
        {
            ScreenMainUI or ScreenShipReveal => ScreenLocation.Merge,
            ScreenRaceMenu
            or ScreenChampionshipCupSelect
            or ScreenChampionshipRaceSelect
            or ScreenSelectShips
            or ScreenRaceResults
            or ScreenRace => ScreenLocation.Race,
            { IsPassage: true } => ScreenLocation.Race,
            // Between two screens.
            null => _location,
            _ => ScreenLocation.None,
        };

    private static bool CanRace => PilotProgress.IsFeatureUnlocked(Feature.CHAMPIONSHIP);

    /// <summary>Whether the player has merged for long, could win against the first boss, and hasn't done so yet.</summary>
    private bool IsTimeToRace =>
        IsLongAt(ScreenLocation.Merge, GameData.Instance.MergePromptWaitTime)
        && CanRace
        && KnownShips.IsUnlocked(BestShipOfFirstClass)
        && !CupProgress.HasBeatenBoss(CupId.VEXHOLT_1);

    private bool IsTimeToMerge =>
        IsLongAt(ScreenLocation.Race, GameData.Instance.RacePromptWaitTime)
        && CanRace
        && ScreenRaceMenu.Instance is { IsShowing: true, IsTweening: false } menu
        && ScreenStack.Instance.IsUncovered(menu)
        && !HubMoments.IsCalm;

    protected override void OnCreated()
    {
        KnownShips.ShipUnlocked += OnShipUnlocked;
        HubMoments.Add(HubMoment.Praise, static () => IsOn && _shipToPraise.Value > 0, Praise);
        HubMoments.Add(HubMoment.Remark, () => IsTimeToRace || (IsOn && FinishedThings.IsAnyUntold()), RemarkOnHub);
    }

    protected override void OnUpdate()
    {
        var location = CurrentLocation;
        if (location != _location)
            _secondsThere = 0;
        _location = location;
        _isRemarking &= ScreenCharacterPopup.IsAnybodyThere;
        if (_isRemarking || !IsOn)
            return;
        _secondsThere += Clock.UnscaledDelta;
        if (!IsTimeToMerge)
            return;
        Remark(_aboutShips);
        Sounds.Play(SoundGroups.VoNewTestTrackAvailable);
    }

    /// <summary>Notes a ship to praise. With lessons on, one of them follows the best ship of the first class in place of praise.</summary>
    private static void OnShipUnlocked(Ship ship)
    {
        if (ship.IsBestInClass && !(Guidance.IsOn && ship.Class == ShipClass.D) && !ToldShips.Contains(ship.Number))
            _shipToPraise.Value = ship.Number;
    }

    private static void Praise()
    {
        ScreenCharacterPopup.ShowCharacterPopup(EnumValues.Parse<CharacterPopupId>($"YSOLT_SHIP_{_shipToPraise.Value}"));
        ToldShips.Add(_shipToPraise.Value);
        _shipToPraise.Value = 0;
    }

    private void RemarkOnHub()
    {
        if (IsTimeToRace)
            Remark(_aboutRaces);
        else
            FinishedThings.Tell();
    }

    private void Remark(Deck<CharacterPopupId> remarks)
    {
        (_secondsThere, _isRemarking) = (0, true);
        ScreenCharacterPopup.ShowCharacterPopup(remarks.Deal());
    }

    /// <param name="seconds">Seconds to wait; 0 means never.</param>
    private bool IsLongAt(ScreenLocation location, float seconds) =>
        IsOn && _location == location && seconds > 0 && _secondsThere > seconds;
}
