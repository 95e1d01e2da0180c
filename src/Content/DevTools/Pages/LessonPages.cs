/*
 * Builds the page that starts lessons out of turn and tries out the trainer's speech and the
 * tutorial hand. A stage of the first lesson gets free merge slots before it begins. A feature
 * lesson first gets the rank and items it depends on, is then marked to be taught again, and
 * finally has its screen opened unless it begins on the hub. These steps change the player's real
 * progress and belongings.
 */
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Tutorials.FirstRun;
using Quennarvolt.Game.Tutorials.Hints;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>Any lesson, without playing up to it.</summary>
internal static class LessonPages
{
    /// <summary>
    /// The delay handed to DoWithDelay before the trainer goes on to the second line.
    /// </summary>
    private const float SecondsForLine = 3;

    public static DeveloperPage Make() =>
        new(
            "message-text",
            "Lessons",
            static () =>
                [
                    new(
                        "All in their order",
                        new ActionRow("Teach from now on", Guidance.Begin)
                        {
                            State = static () => Lessons.HasCompletedAll ? "all learnt" : $"{Lessons.CompletedCount} learnt",
                            LeavesMenu = true,
                        },
                        new ActionRow("End the running one", Lessons.EndCurrent)
                        {
                            State = static () => $"{Lessons.Current}",
                            LeavesMenu = true,
                        }
                    ),
                    new(
                        "The first one, from one of its stages on",
                        [.. Enum.GetValues<Welcome.Stage>().Where(static stage => stage != Welcome.Stage.None).Select(RowOf)]
                    ),
                    new("One, and no other", RowsOf(Lessons.CreateAll())),
                    new("Which players don't meet", RowsOf(Lessons.CreateFurther())),
                    new(
                        "On the hub",
                        new FlagRow("Hints for idle players", static () => IdleHints.IsOn, static isOn => IdleHints.IsOn = isOn),
                        new FlagRow("Remarks of the trainer", static () => TrainerRemarks.IsOn, static isOn => TrainerRemarks.IsOn = isOn)
                    ),
                    new(
                        "Still to be written",
                        new FlagRow(
                            "Say so on their screens",
                            static () => ScreenTempFtuePopup.IsWanted,
                            static isWanted => ScreenTempFtuePopup.IsWanted = isWanted
                        )
                    ),
                    new(
                        "The trainer",
                        new ActionRow("Speaks without words about a tap", static () => Speak(tapToContinue: true)) { LeavesMenu = true },
                        new ActionRow("Speaks until something is touched", SpeakUntilTouch) { LeavesMenu = true },
                        new ActionRow("Speaks on without a tap", SpeakOn) { LeavesMenu = true }
                    ),
                    new(
                        "The hand",
                        new FlagRow(
                            "Shows all tabs in turn",
                            static () => ScreenLayerTutorialHand.Instance is { IsShowing: true },
                            ShowTabs
                        )
                    ),
                ]
        )
        {
            // Only the exception is shown: the text stays empty while guidance is on.
            State = static () => Guidance.IsOn ? "" : "off",
        };

    /// <summary>
    /// The type of this class identifies the request, so showing and withdrawing must pass the same
    /// one. Switching on needs an existing navigation panel, because its tabs supply the targets.
    /// </summary>
    private static void ShowTabs(bool isWanted)
    {
        if (isWanted)
            ScreenLayerTutorialHand.DoMultiTapAnim(
                typeof(LessonPages),
                tapFrequency: 1,
                tapSpeed: 0.1f,
                [.. ScreenLayerNavigationPanel.Instance!.Tabs.Select(static tab => tab.Transform)]
            );
        else
            ScreenLayerTutorialHand.Withdraw(typeof(LessonPages));
    }

    private static void Speak(bool tapToContinue) =>
        ScreenCharacterPopup.ShowYsolt(
            tapToContinue,
            doShowTapText: false,
            new CharacterPopupData.ComicNode(ComicCharacter.YSOLT_POSE_01, "FTUE05_SPEECH03")
        );

    /// <summary>
    /// Shows a line that a tap doesn't continue by itself, then listens for the tap and closes the
    /// popup.
    /// </summary>
    private static void SpeakUntilTouch()
    {
        Speak(tapToContinue: false);
        ScreenCharacterPopup.ButtonTapped += OnTapped;

        // A named function is needed here, since it has to remove itself from the event. It does
        // so before closing, so one tap is handled once and later popups don't inherit the
        // handler.
        static void OnTapped()
        {
            ScreenCharacterPopup.ButtonTapped -= OnTapped;
            ScreenCharacterPopup.CloseScreen();
        }
    }

    private static void SpeakOn()
    {
        // Two nodes are passed, so that there is a second line to go on to when the delay ends.
        ScreenCharacterPopup.ShowYsolt(
            tapToContinue: true,
            new CharacterPopupData.ComicNode(ComicCharacter.YSOLT_POSE_01, "FTUE05_SPEECH03"),
            new CharacterPopupData.ComicNode(ComicCharacter.YSOLT_POSE_02, "FTUE05_SPEECH05")
        );
        // The delay is started on the popup's instance, which therefore must exist once ShowYsolt
        // has returned.
        ScreenCharacterPopup.Instance!.DoWithDelay(static () => ScreenCharacterPopup.SpeakOn(doShowTapText: false), SecondsForLine);
    }

    private static ActionRow RowOf(Welcome.Stage stage) =>
        new(
            ScreenBase.FormatCamelCaseForDebug($"{stage}"),
            () =>
            {
                // Slots are emptied before the stage begins, so that the lesson finds room from
                // its first step.
                MakeRoom();
                Welcome.Begin(stage);
            }
        )
        {
            // Stages are compared by their enum order: one counts as learnt once the highest
            // completed stage is the same or a later one.
            State = () => Welcome.HighestCompletedStage >= stage ? "learnt" : "",
            LeavesMenu = true,
        };

    /// <summary>Empties slots of a full grid, the worst ships first, because the player buys two ships in the lesson.</summary>
    private static void MakeRoom()
    {
        const int slotsNeeded = 2;
        // Without a loaded grid there are no slots to empty, and the lesson begins as it is.
        if (MergeBoard.Instance is not { IsAGridLoaded: true } board)
            return;
        // With one free slot, Take(2 - 1) empties one ship; with three free, Take(-1) yields
        // nothing and the grid stays untouched.
        int free = board.MergeSlots.Count(static slot => slot.State == MergeSlotState.Empty);
        // The lowest number goes first, and an occupied slot without an object sorts ahead of all
        // numbers, as null does. ToArray fixes the choice before the first slot is emptied, so
        // resetting slots can't disturb the query over them.
        foreach (
            var slot in board
                .MergeSlots.Where(static slot => slot.IsOccupied)
                .OrderBy(static slot => slot.MergeableObject?.Number)
                .Take(slotsNeeded - free)
                .ToArray()
        )
            slot.ResetToEmpty();
    }

    private static DeveloperRow[] RowsOf(FeatureLesson[] lessons) => [.. lessons.Select(RowOf)];

    private static ActionRow RowOf(FeatureLesson lesson) =>
        new(ScreenBase.FormatCamelCaseForDebug($"{lesson.Id}"), () => Teach(lesson))
        {
            State = () => Lessons.HasCompleted(lesson.Id) ? "learnt" : "",
            LeavesMenu = true,
        };

    /// <summary>
    /// Begins a lesson, and gives the player what it needs: the rank, a ship for each round of a race, a weapon, the ship that opens the
    /// second track, or the celebration of a new rank.
    /// </summary>
    private static void Teach(FeatureLesson lesson)
    {
        // The rank is only ever raised here: a player who is already at or above the feature's
        // minimum keeps the present one.
        int rank = GameData.Instance.LevelData.GetMinPlayerLevelForFeature(lesson.Feature);
        if (PilotProgress.PlayerLevel < rank)
            PlayerPages.GoToRank(rank);
        // SHIP_01 itself counts as the first, hence one less than the number of rounds: three
        // rounds would give SHIP_01 + 2.
        KnownShips.Unlock(ItemId.SHIP_01 + Race.UsualRoundCount - 1);
        // Comes before the rank step for PilotRank below, so that the new rank is reached with the
        // lesson already open to be taught.
        Lessons.TeachAgain(lesson.Id);
        // Relies on the ship data having at least one ship of class D.
        if (lesson.Id == LessonId.NewTrack)
            KnownShips.Unlock(GameData.Instance.ShipData.GetLastShipInClass(ShipClass.D)!.ItemId);
        // Given only to a player without weapons, so repeating the lesson doesn't pile them up.
        if (lesson.Id == LessonId.FirstWeapon && !OwnedWeapon.All().Any())
            OwnedWeapons.AddOwnedWeapons(WeaponType.MISSILE, level: 1, count: 1);
        // The celebration needs a rank above the lowest. With a minimum of 1, a player at 1 goes
        // to 2, while one at 7 is sent to 7 again.
        if (lesson.Id == LessonId.PilotRank)
            PlayerPages.GoToRank(Math.Max(PilotProgress.PlayerLevel, GameData.Instance.LevelData.MinLevel + 1));
        if (!lesson.BeginsOnHub)
            LeadTo(lesson);
    }

    /// <summary>Opens the screen on which a lesson begins. To those that nobody can open at any time, its feature leads.</summary>
    private static void LeadTo(FeatureLesson lesson)
    {
        var place = ScreenStack.Instance.GetScreenInstance(lesson.BeginsOn)!;
        // The feature that owns the screen wins; the lesson's own feature is used when the screen
        // belongs to none.
        var feature = Features.Of(place) ?? lesson.Feature;
        // A feature whose screen is showing isn't opened a second time. One without a screen
        // counts as not showing and is opened.
        if (Features.ScreenOf(feature) is not { IsShowing: true })
            Features.Open(feature);
    }
}
