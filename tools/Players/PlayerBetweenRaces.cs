using Quennarvolt.Content.App;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Players;

/// <summary>Finds the way from the hub into a race, and back with its rewards.</summary>
public sealed class PlayerBetweenRaces(HeadlessHost host)
{
    private static Loadout Loadout => ScreenSelectShips.Instance!.Loadout;

    /// <summary>Goes from the start of the program to the races.</summary>
    public void GoToRaces()
    {
        host.StartOnHub();
        WaitFor(static () => ScreenStack.IsHubUncovered);
        Tap("Tab RACE_AREA");
    }

    /// <summary>Taps an element after a moment, because things take a while to come and go.</summary>
    public void Tap(string element)
    {
        host.Tap(element);
        host.Advance(2);
    }

    /// <exception cref="InvalidOperationException">That doesn't come.</exception>
    public void WaitFor(Func<bool> condition)
    {
        if (!host.AdvanceUntil(condition, maxSeconds: 120))
            throw new InvalidOperationException(
                $"Waited in vain on {ScreenStack.Instance.CurrentLocation}. {string.Join('\n', host.Errors)}"
            );
    }

    /// <summary>Chooses the best ship for the first round and the next best for the second, and goes on to the boosts.</summary>
    public void Equip()
    {
        HearOut();
        WaitFor(static () => ScreenSelectShips.Instance is { IsShowing: true, IsTweening: false });
        host.Advance(1);
        HearOut();
        while (Loadout.Phase != SelectionPhase.Boosts)
        {
            while (Loadout.NextRound is not null)
                ChooseForNextRound();
            Tap("Confirm");
        }
    }

    /// <summary>Drags the best ship or weapon in sight that is left onto the next round.</summary>
    public void ChooseForNextRound()
    {
        int[] left = [.. Enumerable.Range(0, Loadout.Choice!.Count).Where(static option => !Loadout.Choice.IsTaken(option))];
        int best = left.FirstOrDefault(static option => Elements.Find(NameOf(option)) is { } token && Elements.CanReach(token), left[0]);
        host.Drag(NameOf(best), onto: $"Round {Loadout.NextRound + 1}");
        host.Advance(1);

        static string NameOf(int option) => $"Token {option + 1}";
    }

    /// <summary>Goes from the results to the menu that led to the race.</summary>
    /// <returns>The number of cards that could be picked on the way.</returns>
    public int CollectAll()
    {
        int cards = 0;
        WaitFor(static () => !ScreenRaceResults.Instance!.IsIntroSequenceRunning);
        Tap("Continue");
        while (!IsBackInMenu)
        {
            HearOut();
            cards += PickCards();
            host.Advance(0.5);
        }
        return cards;
    }

    /// <summary>Picks the cards of a reward board, if there is one, and takes more if they are offered.</summary>
    public int PickCards()
    {
        if (ScreenRewardBoard.Instance is not { IsShowing: true, IsIntroSequenceRunning: false } board)
            return 0;
        int cards = 0;
        while (RewardPicks.AreWaiting)
        {
            Tap($"Card {++cards}");
            Tap("Collect");
        }
        if (board.RewardVideoPanel.IsActive)
            Tap("Yes");
        return cards;
    }

    /// <summary>
    /// Listens to bosses, who like to talk and have a story, and to the trainer, who asks after a victory how the player likes
    /// the game. Also closes the page of a ship that is still open.
    /// </summary>
    public void HearOut()
    {
        while (
            ScreenCharacterPopup.Instance is { IsShowing: true }
            || ScreenComicPopup.Instance is { IsShowing: true }
            || ScreenTrainerPopup.Instance is { IsShowing: true }
            || ScreenShipPopup.Instance is { IsShowing: true }
        )
        {
            host.Press(Key.Back);
            host.Advance(1);
        }
    }

    private static bool IsBackInMenu =>
        !UIInputBlocker.IsInputBlocked
        && ScreenAchievementEarned.Instance is { IsShowing: false }
        && ScreenStack.Instance.CurrentScreen
            is ScreenRaceMenu { IsTweening: false }
                or ScreenChampionshipRaceSelect { IsTweening: false }
                or ScreenChampionshipCupSelect { IsTweening: false };
}
