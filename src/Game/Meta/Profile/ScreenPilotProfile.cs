using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Meta.Profile;

/// <summary>The pilot's card, and below it either what the pilot has done or the faces to choose from.</summary>
public sealed class ScreenPilotProfile : ScreenMenu<ScreenPilotProfile>
{
    private const float FlashSeconds = 0.35f;

    public DrawnElement PilotProfile = null!;

    /// <summary>Lies over the card.</summary>
    public Graphic Flash = null!;
    public DrawnElement StatsPanel = null!;
    public SceneObject Avatars = null!;
    public DrawnElement[] AvatarTokens = [];

    /// <summary>The one large button: to the achievements, or back from the faces.</summary>
    public DrawnElement Foot = null!;

    /// <summary>Until the player leaves.</summary>
    public bool IsSelectingAvatar
    {
        get;
        set
        {
            field = value;
            if (IsShowing)
                ShowView();
        }
    }

    protected override string Title => Localise("PROFILE.TITLE");

    public void OnEditNamePressed() => ShowPopupOverlay(ScreenPilotName.Instance);

    public void OnBtnSelectAvatar() => IsSelectingAvatar = !IsSelectingAvatar;

    public void OnAvatarTokenSelected(string avatar)
    {
        if (avatar != ControllerUser.AvatarId)
            ControllerUser.AvatarId = avatar;
    }

    public void OnGoalsPressed() => Features.Open(Feature.ACHIEVEMENTS);

    protected override void GoBack() => GoToTopLevelMenu();

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        ControllerUser.Changed += ShowChange;
        Flash.Alpha = 0;
        PilotProfile.Redraw();
        StatsPanel.Redraw();
        ShowAvatars();
        ShowView();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        ControllerUser.Changed -= ShowChange;
        IsSelectingAvatar = false;
    }

    private void ShowView()
    {
        StatsPanel.Object.SetActive(!IsSelectingAvatar);
        Avatars.SetActive(IsSelectingAvatar);
        Foot.Redraw();
    }

    private void ShowChange()
    {
        PlayGuiSound(GuiSounds.GUI_CONFIRM);
        PilotProfile.Redraw();
        ShowAvatars();
        AnimationHelper.Tween(1, 0, FlashSeconds, alpha => Flash.Alpha = alpha, associatedObject: Object);
    }

    private void ShowAvatars()
    {
        foreach (var token in AvatarTokens)
            token.Redraw();
    }
}
