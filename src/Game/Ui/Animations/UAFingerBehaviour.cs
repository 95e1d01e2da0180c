using System.Numerics;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>A hand that follows the pointer, so that films of the game show what the player does.</summary>
public sealed class UAFingerBehaviour : MonoSingleton<UAFingerBehaviour>
{
    /// <summary>Shows even a short tap for so long, in seconds.</summary>
    private const float ShortestPress = 0.25f;

    public Sprite? UpImage;
    public Sprite? DownImage;
    public float FingerDownMovementSpeed = 20;
    public float FingerUpMovementSpeed = 3;

    /// <summary>Removed as soon as the hand exists.</summary>
    public SceneObject? ParentObject;

    private Image? _fingerImage;
    private float _pressLeft;

    public UAFingerBehaviour() => (DontDestroyOnLoad, AllowBeingDestroyed) = (false, true);

    public bool IsVisible { get; set; } = true;

    protected override void OnCreated()
    {
        base.OnCreated();
        ParentObject.OrNone()?.Destroy();
    }

    protected override void OnStart() => _fingerImage = GetInChildren<Image>(includeInactive: true);

    protected override void OnUpdate()
    {
        if (_fingerImage.OrNone() is not { } finger)
            return;
        _pressLeft = Pointer.IsHeld ? ShortestPress : _pressLeft - Clock.UnscaledDelta;
        bool isDown = _pressLeft > 0;
        finger.Sprite = isDown ? DownImage : UpImage;
        finger.Object.SetActive(IsVisible);
        float speed = isDown ? FingerDownMovementSpeed : FingerUpMovementSpeed;
        Transform.Position = Vector3.Lerp(Transform.Position, new Vector3(Pointer.Position, 0), MathF.Min(1, speed * Clock.UnscaledDelta));
    }
}
