using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Meta.Career;

/// <summary>Brings the player what was left on the road of a season that is over.</summary>
public sealed class ScreenSeasonParcel : ScreenBase<ScreenSeasonParcel>, IRewardingPopup
{
    private const int MostIcons = 10;

    public Label TitleText = null!;

    public DrawnElement Content = null!;

    /// <summary>The rewards in the parcel with their tiles, from which they fly to their counters.</summary>
    [RuntimeState]
    public (RewardAmount Reward, InterfaceRect Tile)[] Things = [];

    public SeasonParcel Parcel { get; private set; } = null!;

    protected override Action BackAction => OnCollectButton;

    /// <summary>Shows the next parcel. One that can't be read is thrown away.</summary>
    public static void ShowNext()
    {
        if (SeasonParcel.FindNext() is null)
            SeasonParcel.Clear();
        else
            ScreenStack.Instance.ShowPopupOverlay(Instance);
    }

    public void OnCollectButton()
    {
        if (IsInputBlocked)
            return;
        BlockInput();
        Parcel.Open();
        foreach (var (reward, tile) in Things)
            Rewards.Show(reward.Kind, Math.Min(reward.Amount, MostIcons), Elements.MiddleOf(tile), InitialImpulse.Small);
        Sounds.DipVolume(SoundSystem.Group.MusicMaster, volumeMulti: 0.2f, attack: 0.1f, hold: 1, release: 0.5f);
        Sounds.Play(SoundGroups.GuiClaimReward);
        EndFlow();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        Parcel = SeasonParcel.FindNext()!;
        TitleText.Text = string.Format(Localise("UI.PARCEL.TITLE"), Parcel.Season + 1);
        Content.Redraw();
    }
}
