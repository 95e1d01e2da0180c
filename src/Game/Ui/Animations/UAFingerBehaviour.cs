using System.Numerics;
using OrvikEngine;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui;

/// <summary>A pointing hand that follows the player's pointer, for recordings.</summary>
public sealed class UAFingerBehaviour : OrvikMonoSingleton<UAFingerBehaviour>
{
    public Sprite? upImage;
    public Sprite? downImage;
    public float FingerDownMovementSpeed = 20;
    public float FingerUpMovementSpeed = 3;

    /// <summary>Removed as soon as the hand is there.</summary>
    public SceneObject? parentObject;

    private Image? FingerImage;
    private InterfaceRect position = null!;
    private float currentMovementSpeed = 15;
    private bool isMouseDown;

    public bool _pIsVisible { get; set; } = true;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (parentObject)
            parentObject.Destroy();
    }

    protected override void OnStart()
    {
        position = (InterfaceRect)Transform;
        FingerImage = GetInChildren<Image>(includeInactive: true);
    }

    protected override void OnUpdate()
    {
        if (!FingerImage)
            return;
        if (Pointer.IsHeld != isMouseDown)
        {
            isMouseDown = Pointer.IsHeld;
            currentMovementSpeed = isMouseDown ? FingerDownMovementSpeed : FingerUpMovementSpeed;
            FingerImage.Sprite = isMouseDown ? downImage : upImage;
        }
        FingerImage.Object.SetActive(_pIsVisible);
        float share = Math.Min(1, Clock.UnscaledDelta * currentMovementSpeed);
        position.Position = Vector3.Lerp(position.Position, new Vector3(Pointer.Position, 0), share);
    }
}
