using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Hud;

/// <summary>Four corners around the ship that the player's weapon aims at. They close in on it until the weapon has locked on.</summary>
public sealed class TargetMarker : Component
{
    private const float SizeAtFirst = 170;
    private const float SizeWhenLocked = 96;
    private const float FadeSeconds = 0.15f;

    /// <summary>Distance from a ship's middle to its wing tips.</summary>
    private const float ShipRadius = 3.5f;

    /// <summary>The four corners of the frame.</summary>
    public Graphic[] Corners = [];
    public FadeGroup Fade = null!;
    public SceneObject WordLocked = null!;
    public Color AimingColour;
    public Color LockedColour;

    private InterfaceRect Frame => (InterfaceRect)Transform;

    /// <summary>The player's weapon; null while it isn't locking on to anybody.</summary>
    private static WeaponBase? Weapon =>
        ControllerRace.ChallengeBehaviour is { State: ChallengeBehaviour.ChallengeState.Racing } race
        && race.PlayerShip.OrNone()?.Weapon is WeaponBase { HasTarget: true, LockOnTimeNormalised: > 0 } weapon
            ? weapon
            : null;

    /// <summary>The frame together with the word above it.</summary>
    private Rect SeenArea => Rect.Combine(Frame.GetScreenArea(), ((InterfaceRect)WordLocked.Transform).GetScreenArea());

    protected override void OnEnabled() => Fade.Alpha = 0;

    protected override void OnDisabled() => SpeechBubble.Sight = null;

    protected override void OnBeforeDraw()
    {
        bool isAiming = Weapon is { } weapon && Follow(weapon);
        Fade.Alpha = Scalars.MoveTowards(Fade.Alpha, isAiming ? 1 : 0, Clock.UnscaledDelta / FadeSeconds);
        SpeechBubble.Sight = isAiming ? SeenArea : AreaOfRival();
    }

    /// <summary>Where the rival is on the screen; null when that is behind the camera.</summary>
    private static Rect? AreaOfRival()
    {
        if (ControllerRace.ChallengeBehaviour.OrNone()?.OpponentShip.OrNone() is not { } rival || GameCameraManager.ActiveCamera.OrNone() is not { } camera)
            return null;
        var place = rival.TargetTrans.Position;
        var middle = camera.WorldToScreen(place);
        float radius = camera.WorldToScreen(place + camera.Transform.Right * ShipRadius).X - middle.X;
        return middle.Z > 0 ? new Rect(middle.X, middle.Y, 0, 0).GrownBy(radius) : null;
    }

    /// <summary>Moves the frame to the target. False when the target is out of the picture.</summary>
    private bool Follow(WeaponBase weapon)
    {
        if (GameCameraManager.ActiveCamera.OrNone() is not { } camera)
            return false;
        var place = camera.WorldToScreen(weapon.Target!.TargetTrans.Position);
        if (place.Z <= 0 || !Frame.ParentRect!.ScreenToLocal(new Vector2(place.X, place.Y), out var local))
            return false;
        Frame.LocalPosition = new Vector3(local, 0);
        Frame.Size = new Vector2(Scalars.Lerp(SizeAtFirst, SizeWhenLocked, weapon.LockOnTimeNormalised));
        foreach (var corner in Corners)
            corner.Color = weapon.IsLockedOn ? LockedColour : AimingColour;
        WordLocked.SetActiveIfChanged(weapon.IsLockedOn);
        return true;
    }
}
