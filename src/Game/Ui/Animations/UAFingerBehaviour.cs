using System.Numerics;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>A pointing hand that follows the player's pointer, for recordings.</summary>
public sealed class UAFingerBehaviour : MonoSingleton<UAFingerBehaviour>
{
    public Sprite? UpImage;
    public Sprite? DownImage;
    public float FingerDownMovementSpeed = 20;
    public float FingerUpMovementSpeed = 3;

    /// <summary>Removed as soon as the hand is there.</summary>
    public SceneObject? ParentObject;

    private Image? _fingerImage;
    private InterfaceRect _position = null!;
    private float _currentMovementSpeed = 15;
    private bool _isMouseDown;

    public bool IsVisible { get; set; } = true;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (ParentObject)
            ParentObject.Destroy();
    }

    protected override void OnStart()
    {
        _position = (InterfaceRect)Transform;
        _fingerImage = GetInChildren<Image>(includeInactive: true);
    }

    protected override void OnUpdate()
    {
        if (!_fingerImage)
            return;
        if (Pointer.IsHeld != _isMouseDown)
        {
            _isMouseDown = Pointer.IsHeld;
            _currentMovementSpeed = _isMouseDown ? FingerDownMovementSpeed : FingerUpMovementSpeed;
            _fingerImage.Sprite = _isMouseDown ? DownImage : UpImage;
        }
        _fingerImage.Object.SetActive(IsVisible);
        float share = Math.Min(1, Clock.UnscaledDelta * _currentMovementSpeed);
        _position.Position = Vector3.Lerp(_position.Position, new Vector3(Pointer.Position, 0), share);
    }
}
