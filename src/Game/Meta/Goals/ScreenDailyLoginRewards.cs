using System.Collections;
using System.Numerics;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Meta.Goals;

/// <summary>The gifts of seven days. Today's stands out and waits to be taken.</summary>
public sealed class ScreenDailyLoginRewards : ScreenBase<ScreenDailyLoginRewards>, IRewardingPopup
{
    private const float FocusSeconds = 0.5f;
    private const float SecondsBeforeJump = 0.25f;
    private const float SecondsInFocus = 1;
    private const float JumpScale = 1.25f;

    /// <summary>Seconds up, and as many down again.</summary>
    private const float JumpSeconds = 0.25f;

    /// <summary>One for each of the seven days.</summary>
    public ScreenDailyLoginRewardsTile[] RewardTiles = null!;

    /// <summary>Dims everything but today's tile.</summary>
    public FadeGroup TileFocuser = null!;

    private int _day;
    private ScreenDailyLoginRewardsTile _todaysTile = null!;

    /// <summary>Today's tile, and those of days on which the player didn't take the gift.</summary>
    private ScreenDailyLoginRewardsTile[] WaitingTiles => [.. DailyGifts.DaysWaiting.Select(day => RewardTiles[day - 1])];

    protected override Action BackAction => OnCollectButton;

    public void OnCollectButton()
    {
        // Nobody takes a gift that can't be seen yet: the press was meant for the page before.
        if (IsInputBlocked || IsTweening)
            return;
        BlockInput();
        var tiles = WaitingTiles;
        if (DailyGifts.Collect(_day, Elements.MiddleOf(_todaysTile.Rect)))
            foreach (var tile in tiles)
                tile.Claim();
        Sounds.DipVolume(SoundSystem.Group.MusicMaster, volumeMulti: 0.2f, attack: 0.1f, hold: 1, release: 0.5f);
        Sounds.Play(SoundGroups.GuiClaimReward);
        EndFlow();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        _day = DailyGifts.Offer();
        ShowGifts();
        foreach (var group in (SoundSystem.Group[])[SoundSystem.Group.MusicMaster, SoundSystem.Group.SfxGame])
            Sounds.DipVolume(group, volumeMulti: 0, attack: 0.5f, hold: 2, release: 1);
    }

    /// <summary>The player may put the game away, and come back on another day.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsShowing && !IsInputBlocked && _todaysTile.Day != DailyGifts.CurrentStreakDayNumber)
            ShowGifts();
    }

    private void ShowGifts()
    {
        int today = DailyGifts.CurrentStreakDayNumber;
        var waiting = WaitingTiles;
        foreach (var tile in RewardTiles)
            tile.Show(isClaimed: tile.Day < today && !waiting.Contains(tile));
        _todaysTile = RewardTiles[today - 1];
        TileFocuser.Alpha = 0;
        TileFocuser.Transform.SetAsLastSibling();
        _todaysTile.Transform.SetAsLastSibling();
        StartRoutine(AnimateTodaysTile());
    }

    private IEnumerator AnimateTodaysTile()
    {
        yield return Wait.While(() => IsTweening);
        yield return Tweening.Fade(TileFocuser, InOrOut.In, FocusSeconds);
        yield return Wait.UnscaledSeconds(SecondsBeforeJump);
        if (!_todaysTile.IsClaimed)
            AnimateHighlighted();
        yield return Wait.UnscaledSeconds(SecondsInFocus);
        yield return Tweening.Fade(TileFocuser, InOrOut.Out, FocusSeconds);
    }

    private void AnimateHighlighted()
    {
        foreach (var tile in WaitingTiles)
            tile.Highlight();
        Sounds.Play(SoundGroups.GuiItemUnlocked);
        Tweening.TweenLocalScale(_todaysTile, new(JumpScale), JumpSeconds, how: new() { Ease = Easing.EaseType.EaseOutBack });
        Tweening.TweenLocalScale(
            _todaysTile,
            Vector3.One,
            JumpSeconds,
            how: new() { Ease = Easing.EaseType.EaseInOut, Delay = JumpSeconds }
        );
    }
}
