using System.Numerics;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>A hand that follows the pointer, so that films of the game show what the player does.</summary>
public sealed class FilmedHand : OneOnDemand<FilmedHand>
{
    public Sprite? UpImage;
    public Sprite? DownImage;
    public float FingerDownMovementSpeed = 20;
    public float FingerUpMovementSpeed = 3;

    /// <summary>A canvas for the hand alone, which then has the same size in every window.</summary>
    public Canvas? CanvasScaler;

    /// <summary>Window pixels for each unit of that canvas.</summary>
    public int ScaleFactor = 4;

    /// <summary>Removed as soon as the hand exists.</summary>
    public SceneObject? ParentObject;

    private Image? _fingerImage;

    /// <summary>Share of the way to the pointer that the hand covers in a second. The first press changes it.</summary>
    private float _speed = 15;

    public FilmedHand() => (DontDestroyOnLoad, AllowBeingDestroyed) = (false, true);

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
        if (Pointer.IsPressed)
            (_speed, finger.Sprite) = (FingerDownMovementSpeed, DownImage);
        else if (Pointer.IsReleased)
            (_speed, finger.Sprite) = (FingerUpMovementSpeed, UpImage);
        finger.Object.SetActive(IsVisible);
        if (CanvasScaler)
            CanvasScaler.ScaleFactor = ScaleFactor;
        Transform.Position = Vector3.Lerp(Transform.Position, new Vector3(Pointer.Position, 0), MathF.Min(1, _speed * Clock.UnscaledDelta));
    }
}
