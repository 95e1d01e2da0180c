/*
 * Shows an ended event in a popup with two pages, the player's result and the full table, and
 * hands out the prize on closing. Show refuses an event without the player, and Prepare keeps the
 * event and its standings before the popup opens. Switch fades between the pages with input
 * blocked. OnClaimButton takes the result, which lets the next event begin, then ends the flow and
 * raises PrizeTaken if there are rewards.
 */
using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>Shows how an event went for the player, who gets the prize when it closes.</summary>
public sealed class ScreenEventResults : ScreenBase<ScreenEventResults>
{
    private const float FadeSeconds = 0.25f;
    private const float SecondsAtTop = 1;

    public DrawnElement Result = null!;

    public Label PlayerPositionText = null!;
    public Label ClaimText = null!;
    public SceneObject ResultPage = null!;
    public SceneObject TablePage = null!;
    public LeagueTableUI Table = null!;

    /// <summary>The player has got what is in the box. The box is still to be shown.</summary>
    public static event Action<IReadOnlyList<RewardAmount>, Rarity>? PrizeTaken;

    public RaceEvent Event { get; private set; } = null!;

    /// <summary>
    /// Kept from Prepare on, because taking the result removes the player's entry and draws new
    /// rivals for the next event.
    /// </summary>
    public LeagueTable Standings { get; private set; } = null!;

    /// <summary>
    /// Presumes an entered player, whose place counts from 1: with three top places, place 3 wins
    /// and place 4 doesn't.
    /// </summary>
    public bool HasWon => Standings.PlayersPlace <= Event.Info.TopPlaces;

    protected override Action BackAction => TablePage.IsActive ? OnLeagueTableBackButton : OnClaimButton;

    /// <param name="onOver">Called when the next event has begun, so that the caller can show it.</param>
    public static void Show(RaceEvent competition, Action onOver)
    {
        // The standings screen calls this on each update while a result waits, so a popup that is
        // already showing has to be left alone.
        if (Instance is not { IsShowing: false } popup)
            return;
        if (!competition.IsEntered)
        {
            Log.Error($"ScreenEventResults.SetEvent() - player is not entered into the provided event: id = {competition.Info.Id}");
            return;
        }
        popup.Prepare(competition);
        ScreenStack.Instance.ShowPopupOverlay(popup, onFlowEnd: onOver);
    }

    public void Prepare(RaceEvent competition) => (Event, Standings) = (competition, competition.Table);

    public void OnClaimButton()
    {
        if (IsInputBlocked)
            return;
        BlockInput();
        // Read before TakeResult, which may begin the next event and so replace Info with another
        // reward.
        var box = Event.Info.Reward;
        var rewards = Event.TakeResult();
        EndFlow();
        if (rewards.Count == 0)
            return;
        Sounds.Play(SoundGroups.GuiPvpRewardGained);
        PrizeTaken.Raise(rewards, box);
    }

    public void OnLeagueTableButton()
    {
        if (!IsInputBlocked)
            StartRoutine(ShowLeagueTable());
    }

    public void OnLeagueTableBackButton()
    {
        if (!IsInputBlocked)
            StartRoutine(Switch(TablePage, ResultPage));
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        ResultPage.SetActive(true);
        TablePage.SetActive(false);
        // Switch leaves the page it comes from faded out and inactive, so the result page is set
        // back for each showing.
        Tweening.ResetFade(ResultPage);
        Result.Redraw();
        ClaimText.Text = Localise(HasWon ? "BTN_CLAIM" : "BTN_OK");
        PlayerPositionText.Text = Standings.PlayersPlace.ToStringOrdinal();
        Sounds.Play(SoundGroups.GuiItemUnlocked);
    }

    private IEnumerator ShowLeagueTable()
    {
        // The table is filled once its page is active, and its first row waits for as long as the
        // page fades in. The glide is ordered only after that fade.
        yield return Switch(ResultPage, TablePage, () => Table.Show(Standings, FadeSeconds));
        Table.MoveToPlayer(SecondsAtTop);
    }

    private IEnumerator Switch(SceneObject from, SceneObject to, Action? onSwitched = null)
    {
        BlockInput();
        yield return Tweening.Fade(from, InOrOut.Out, FadeSeconds);
        from.SetActive(false);
        to.SetActive(true);
        onSwitched?.Invoke();
        yield return Tweening.Fade(to, InOrOut.In, FadeSeconds);
        UnblockInput();
    }
}
