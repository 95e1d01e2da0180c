using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Printers;

/// <summary>Shows one after the other what was in a box. The player has all of it already.</summary>
public sealed class ScreenPrinterBoxReward : ScreenBase<ScreenPrinterBoxReward>
{
    private const float FadeSeconds = 0.25f;
    private const float LeaveSeconds = 0.2f;
    private const float FlipSeconds = 0.2f;
    private const float GrowSeconds = 0.3f;
    private const float SmallCard = Shares.Half;

    /// <summary>Nobody who presses on and on takes a card away before seeing it.</summary>
    private const float SecondsToSee = 0.4f;

    /// <summary>How far to the right a card flies to be out of the window.</summary>
    private const float WayOut = 900;

    public DrawnElement Card = null!;

    /// <summary>Grows when a card comes.</summary>
    [RuntimeState]
    public InterfaceRect CardItself = null!;

    /// <summary>Holds both sides of the card. The back is seen first.</summary>
    [RuntimeState]
    public InterfaceRect Sides = null!;

    [RuntimeState]
    public SceneObject Back = null!;

    /// <summary>What is hidden until the card has turned.</summary>
    [RuntimeState]
    public SceneObject[] Surprise = [];

    /// <summary>The words about the card, and the button that takes it.</summary>
    public SceneObject CardInfoPanel = null!;
    public SceneObject Description = null!;
    public Label CardInfoPanelDescriptionText = null!;
    public Label RewardNumberText = null!;

    /// <summary>Names a reward in the player's language. Empty for one whose card says all.</summary>
    public Func<RewardAmount, string> Describe = static reward => reward.Kind.Name;

    /// <summary>What is shown next. The box before may still be on the screen.</summary>
    private IReadOnlyList<RewardAmount>? _rewards;
    private Action? _leave;

    private IReadOnlyList<RewardAmount> _shown = [];
    private int _current;

    /// <summary>True before a card can be looked at, and after the player has taken it.</summary>
    private bool _isTaken = true;

    public override bool IsOnWayBack => false;

    public RewardAmount Reward => _shown[_current];

    /// <summary>A box waits to be shown.</summary>
    public bool HasNewBox => _rewards is not null;

    protected override Action BackAction => OnClaimButton;

    /// <param name="leave">Goes back to where the box comes from. Without it the way leads to the printers.</param>
    public void Prepare(IReadOnlyList<RewardAmount> rewards, Action? leave = null) => (_rewards, _leave) = (rewards, leave);

    public void OnClaimButton() => _isTaken = true;

    /// <summary>Tells more about a weapon.</summary>
    public void OnCardTapped()
    {
        if (_isTaken)
            return;
        Haptics.DoHaptic(HapticType.Selection);
        PlayGuiSound(GuiSounds.GUI_FORWARD);
        if (WeaponRewards.WeaponOf(Reward.Kind) is { } weapon)
            ScreenWeaponPopup.Show(weapon);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        Card.Object.SetActive(false);
        CardInfoPanel.SetActive(false);
        if (_rewards is null)
            Log.Error(
                $"{nameof(ScreenPrinterBoxReward)} - {nameof(_rewards)} is null. Call {nameof(Prepare)} before showing this screen.",
                this
            );
        _shown = _rewards ?? [];
        StartRoutine(ShowRewards(_leave));
        (_rewards, _leave) = (null, null);
    }

    private IEnumerator ShowRewards(Action? leave)
    {
        while (BoxOpeningScene.Instance is { IsOpen: false })
            yield return null;
        for (_current = 0; _current < _shown.Count; _current++)
        {
            if (_current == _shown.Count - 1)
                BoxOpeningScene.Instance?.Card.SetActive(false);
            yield return ShowReward();
        }
        if (leave is not null)
            leave();
        else
            Travel.ToPrinters();
    }

    private IEnumerator ShowReward()
    {
        Card.Rect.LocalPosition = default;
        Card.Object.SetActive(true);
        Card.Redraw();
        ShowSide(isFront: false);
        RewardNumberText.Text = string.Format(Localise("PRINTER_BOX_REWARD_COUNT"), _current + 1, _shown.Count);
        CardInfoPanelDescriptionText.Text = Describe(Reward);
        Description.SetActive(CardInfoPanelDescriptionText.Text.Length > 0);
        Tweening.TweenLocalScale(CardItself, new(1), GrowSeconds, new(SmallCard), new() { Ease = Easing.EaseType.EaseOut });
        Tweening.Flip(Sides, FlipSeconds, () => ShowSide(isFront: true));
        yield return Tweening.Fade(CardInfoPanel, InOrOut.In, FadeSeconds);
        yield return Wait.UnscaledSeconds(SecondsToSee);
        _isTaken = false;
        while (!_isTaken)
            yield return null;
        Haptics.DoHaptic(HapticType.Selection);
        Sounds.Play(SoundGroups.GuiItemUnlocked);
        Tweening.Tween(0, WayOut, LeaveSeconds, x => Card.Rect.LocalPosition = new(x, 0, 0), new() { Owner = Card.Object });
        yield return Tweening.Fade(CardInfoPanel, InOrOut.Out, FadeSeconds);
        Card.Object.SetActive(false);
    }

    private void ShowSide(bool isFront)
    {
        Back.SetActive(!isFront);
        foreach (var part in Surprise)
            part.SetActive(isFront);
    }
}
