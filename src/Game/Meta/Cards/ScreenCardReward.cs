/*
 * Presents a won card and keeps the player on it until the OK button appears after two seconds;
 * from then on OK or the back action takes the card away and ends the flow.
 */
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;

namespace Quennarvolt.Game.Meta.Cards;

/// <summary>A card that the player has just won.</summary>
public sealed class ScreenCardReward : ScreenBase<ScreenCardReward>
{
    private const float SecondsUntilOk = 2;

    public CardViewer CardModelViewer = null!;

    /// <summary>The light behind the card, in its colours.</summary>
    public DrawnElement Light = null!;
    public Button OkButton = null!;

    /// <summary>
    /// Has to be set before the screen is shown, because OnShowScreen hands it to the viewer only
    /// once.
    /// </summary>
    public CardId Card { get; set; }

    protected override Action BackAction => OnOkButton;

    /// <summary>
    /// The back action ends here too, and a hidden button doesn't stop that, so the intro flag must
    /// hold it off until ShowOk clears it.
    /// </summary>
    public void OnOkButton()
    {
        if (IsInputBlocked || IsIntroSequenceRunning)
            return;
        BlockInput();
        CardModelViewer.TakeAway();
        EndFlow();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        Light.Redraw();
        CardModelViewer.Present(Card, onComing: static () => Sounds.PlayFanfare(SoundGroups.GuiFanfareCardUnlocked, hold: 4.5f));
        OkButton.Object.SetActive(false);
        IsIntroSequenceRunning = true;
        this.DoWithDelay(ShowOk, SecondsUntilOk);
    }

    private void ShowOk()
    {
        IsIntroSequenceRunning = false;
        OkButton.Object.SetActive(true);
        Focus.Offer(OkButton);
    }
}
