using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Encounters;

/// <summary>Fires the laser at the golden ship. Its bar empties while the ship flies its lap.</summary>
public sealed class OrbitalLaserFireButton : Component, IArrival
{
    public ThumbButton FireButton = null!;
    public ProgressBar Bar = null!;

    /// <summary>Shown while the ship is under a roof, while it can be shot, and when it has been shot at.</summary>
    public SceneObject AcquiringFace = null!;
    public SceneObject FireFace = null!;
    public SceneObject LaunchedFace = null!;

    /// <summary>Has the clips "In" and "Out".</summary>
    public ClipPlayer Movement = null!;

    public bool IsShown { get; private set; }

    public bool IsArriving => IsShown && Movement.IsPlaying;

    public void Pose(bool isAtRest) => Movement.Sample(atEnd: isAtRest);

    public void OnFireButton()
    {
        if (GoldenShip.Instance?.Shoot() != true)
            return;
        ShowLaunched();
        // It would hide the shot.
        ScreenMainUI.Instance?.DailyGoalsDrawer.Shut();
    }

    protected override void OnEnabled()
    {
        IsShown = false;
        FireButton.Object.SetActive(false);
    }

    protected override void OnUpdate()
    {
        var golden = GoldenShip.Instance;
        bool isLaunched = golden is { Laser.IsFiring: true };
        bool isShown = isLaunched || golden?.Progress is not null;
        if (isShown != IsShown)
            Move(isShown);
        // A button that has left would still take the touches for what lies behind it.
        else if (!isShown && !Movement.IsPlaying)
            FireButton.Object.SetActiveIfChanged(false);
        if (isLaunched)
            ShowLaunched();
        else if (golden?.Progress is { } flown)
            ShowWay(flown, golden.IsUnderCover);
    }

    private void ShowLaunched()
    {
        Bar.Value = 1;
        Show(LaunchedFace);
    }

    private void ShowWay(float flown, bool isUnderCover)
    {
        Bar.Value = 1 - flown;
        Show(isUnderCover ? AcquiringFace : FireFace);
    }

    private void Move(bool isShown)
    {
        IsShown = isShown;
        if (isShown)
            Show(null);
        FireButton.Object.SetActive(true);
        Movement.Play(isShown ? "In" : "Out");
    }

    private void Show(SceneObject? look)
    {
        if (look == FireFace && !FireFace.IsActive)
            Sounds.Play(SoundGroups.GuiLaserTargetAcquired);
        foreach (var each in (ReadOnlySpan<SceneObject>)[AcquiringFace, FireFace, LaunchedFace])
            each.SetActiveIfChanged(each == look);
    }
}
