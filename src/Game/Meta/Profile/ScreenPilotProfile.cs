using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Services.Accounts;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Meta.Profile;

/// <summary>The pilot's card, and below it either the pilot's statistics or the faces to choose from.</summary>
public sealed class ScreenPilotProfile : ScreenMenu<ScreenPilotProfile>
{
    private const float FlashSeconds = 0.35f;

    public DrawnElement PilotProfile = null!;

    /// <summary>Flashes over the card.</summary>
    public Graphic Flash = null!;
    public DrawnElement StatsPanel = null!;

    /// <summary>Scrolls what lies below the card.</summary>
    public ScrollView ScrollView = null!;
    public SceneObject Avatars = null!;

    /// <summary>Signs the player in and out of accounts elsewhere. Hidden if the game knows none.</summary>
    public DrawnElement Accounts = null!;

    /// <summary>One for each face of the game. None is chosen while the pilot has that of an account elsewhere.</summary>
    public DrawnElement[] AvatarTokens = [];

    /// <summary>The large button, which leads to the achievements or back from the faces.</summary>
    public DrawnElement Foot = null!;

    /// <summary>True while the player chooses a face.</summary>
    public bool IsSelectingAvatar
    {
        get;
        set
        {
            field = value;
            if (!IsShowing)
                return;
            ShowAvatars();
            ShowView();
            Foot.Redraw();
        }
    }

    protected override string Title => Localise("PROFILE.TITLE");

    public void OnEditNamePressed() => ShowPopupOverlay(ScreenPilotName.Instance);

    public void OnSelectAvatarButton() => IsSelectingAvatar = true;

    public void OnConfirmAvatarButton() => IsSelectingAvatar = false;

    public void OnAvatarTokenSelected(string avatar) => PlayersProfile.AvatarId = avatar;

    /// <summary>Signs the player in or out. The player waits here for the service's answer.</summary>
    public void OnAccountPressed(Account account)
    {
        if (IsInputBlocked)
            return;
        BlockInput();
        account.Toggle(UnblockInput);
    }

    public void OnGoalsPressed() => Features.Open(Feature.ACHIEVEMENTS);

    protected override void GoBack() => GoToTopLevelMenu();

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        PlayersProfile.Changed += ShowChange;
        Account.Changed += ShowAccounts;
        Flash.Alpha = 0;
        ShowView();
    }

    protected override void Draw()
    {
        StatsPanel.Redraw();
        ShowAvatars();
        ShowAccounts();
        Foot.Redraw();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        PlayersProfile.Changed -= ShowChange;
        Account.Changed -= ShowAccounts;
        IsSelectingAvatar = false;
    }

    private void ShowView()
    {
        StatsPanel.Object.SetActive(!IsSelectingAvatar);
        Accounts.Object.SetActive(!IsSelectingAvatar && Account.Connected.Count > 0);
        Avatars.SetActive(IsSelectingAvatar);
        ScrollView.VerticalPosition = 1;
    }

    private void ShowChange()
    {
        Log.Info($"[UIPilotProfile] UpdatePlayerInfo: name={PlayersProfile.Name},avatar={PlayersProfile.AvatarId}");
        PilotProfile.Redraw();
        ShowAvatars();
        Tweening.Tween(1, 0, FlashSeconds, alpha => Flash.Alpha = alpha, new() { Owner = Object });
    }

    private void ShowAccounts()
    {
        Accounts.Redraw();
        PilotProfile.Redraw();
    }

    /// <summary>Draws the faces, unless the player doesn't see them.</summary>
    private void ShowAvatars()
    {
        if (IsSelectingAvatar)
            Array.ForEach(AvatarTokens, static token => token.Redraw());
    }
}
