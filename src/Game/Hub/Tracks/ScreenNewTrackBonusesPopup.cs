/*
 * Offers the bonus of a new track as a popup on the hub. HubMoments checks the condition
 * registered here and calls Welcome, which notes the track before the popup opens; OnShowScreen
 * then looks up its coins and ship, and OnClaimButton hands them over and ends the flow.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Hub.Tracks;

/// <summary>Welcomes the player to a new track with coins and a ship, which wait until the player takes them.</summary>
public sealed class ScreenNewTrackBonusesPopup : ScreenBase<ScreenNewTrackBonusesPopup>
{
    public Label CreditsText = null!;
    public MergeSlotSimple Ship = null!;
    public InterfaceRect CoinPicture = null!;

    private TrackId _track = TrackId.QUORMANT;
    private double _coins;

    /// <summary>
    /// Going back claims the bonus too, just like the button.
    /// </summary>
    protected override Action BackAction => OnClaimButton;

    public void OnClaimButton()
    {
        if (IsInputBlocked)
            return;
        BlockInput();
        // Passes on the amount read when the popup opened, so the player gets the coins that the
        // text promised.
        NewTrackBonus.Take(_track, Elements.MiddleOf(CoinPicture), _coins);
        PlayGuiSound(GuiSounds.GUI_COLLECTLOOT);
        EndFlow();
    }

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        // The bonus includes a ship, so it waits until the grid has a free slot. The check for a
        // loaded grid also lets Welcome use the board without a null check.
        HubMoments.Add(
            HubMoment.NewTrack,
            static () =>
                MergeBoard.Instance is { IsAGridLoaded: true } board
                && NewTrackBonus.IsWaitingAt(board.CurrentlyLoadedGrid)
                && board.IsThereFreeMergeSlot(),
            () => Welcome(MergeBoard.Instance!.CurrentlyLoadedGrid)
        );
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        // Requested in the name of this screen, and withdrawn with the same key in OnExitScreen.
        MergeBoard.RequestDisableCrateGifts(true, this);
        _coins = NewTrackBonus.GetCoins(_track);
        CreditsText.Text = NumberTexts.Short(_coins, NumberTexts.CoinTag);
        Ship.SetShip(NewTrackBonus.GetShip(_track));
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        MergeBoard.RequestDisableCrateGifts(false, this);
    }

    private void Welcome(TrackId track)
    {
        // Has to be set before the popup opens, because OnShowScreen reads it.
        _track = track;
        ShowPopupOverlay(this);
    }
}
