using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>Shows how an event went for the player, who gets the prize when it closes.</summary>
public sealed class ScreenEventResults : ScreenBaseProject<ScreenEventResults>
{
    private const float SecondsToCount = 1.2f;
    private const float FadeSeconds = 0.25f;
    private const float SecondsAtTop = 1;

    public DrawnElement Result = null!;

    /// <summary>Counts from the last place up to the player's.</summary>
    public Label TxtPlayerPosition = null!;
    public Label TxtClaim = null!;
    public SceneObject TransModeResults = null!;
    public SceneObject TransModeLeagueTable = null!;
    public LeagueTableUI Table = null!;

    /// <summary>The player has got what is in the box. The box is still to be shown.</summary>
    public static event Action<IReadOnlyList<RewardAmount>, Rarity>? PrizeTaken;

    public RaceEvent Event { get; private set; } = null!;

    public LeagueTable Standings { get; private set; } = null!;

    public bool HasWon => Standings.PlayersPlace <= Event.Info.TopPlaces;

    protected override Action BackAction => OnBtnClaim;

    /// <param name="onOver">Called when the next event has begun, so that the caller can show it.</param>
    public static void ShowFor(RaceEvent competition, Action onOver)
    {
        if (Instance is not { IsShowing: false } popup)
            return;
        popup.Prepare(competition);
        Facades<ScreenFacade>.Instance.ShowPopupOverlay(popup, onFlowEnd: onOver);
    }

    public void Prepare(RaceEvent competition) => (Event, Standings) = (competition, competition.Table);

    public void OnBtnClaim()
    {
        if (IsInputBlocked)
            return;
        BlockInput();
        var rewards = Event.TakeResult();
        EndFlow();
        if (rewards.Count == 0)
            return;
        Sounds.Play(GlobalDefines.AudioGroupGuiPvpRewardGained);
        PrizeTaken?.Invoke(rewards, Event.Info.Reward);
    }

    public void OnBtnLeagueTable() => StartRoutine(ShowLeagueTable());

    public void OnBtnLeagueTableBack() => StartRoutine(Switch(TransModeLeagueTable, TransModeResults));

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        TransModeResults.SetActive(true);
        TransModeLeagueTable.SetActive(false);
        AnimationHelper.ResetFade(TransModeResults);
        Result.Redraw();
        TxtClaim.Text = Localise(HasWon ? "BTN_CLAIM" : "BTN_OK");
        StartRoutine(CountPlaces());
    }

    private IEnumerator CountPlaces()
    {
        yield return AnimationHelper.Tween(
            Standings.Entrants.Count,
            Standings.PlayersPlace,
            SecondsToCount,
            place => TxtPlayerPosition.Text = $"{place:0}",
            Easing.EaseType.EaseOut,
            associatedObject: Object
        );
        TxtPlayerPosition.Text = Standings.PlayersPlace.ToStringOrdinal();
        AnimationHelper.PingScale(TxtPlayerPosition, 1.25f, 0.3f);
        Sounds.Play(GlobalDefines.AudioGroupGuiItemUnlocked);
    }

    private IEnumerator ShowLeagueTable()
    {
        yield return Switch(TransModeResults, TransModeLeagueTable, () => Table.Show(Standings, FadeSeconds));
        Table.MoveToPlayer(SecondsAtTop);
    }

    private IEnumerator Switch(SceneObject from, SceneObject to, Action? onSwitched = null)
    {
        BlockInput();
        yield return AnimationHelper.Fade(from, InOrOut.Out, FadeSeconds);
        from.SetActive(false);
        to.SetActive(true);
        onSwitched?.Invoke();
        yield return AnimationHelper.Fade(to, InOrOut.In, FadeSeconds);
        UnblockInput();
    }
}
