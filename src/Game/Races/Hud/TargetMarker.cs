using System.Numerics;
using Quennarvolt.Game.Actors.Words;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Hud;

/// <summary>Four corners around the ship that the player's weapon aims at. They close in on it until the weapon has locked on.</summary>
public sealed class TargetMarker : InterfacePart
{
    private const float SizeAtFirst = 170;
    private const float SizeWhenLocked = 96;
    private const float FadeSeconds = 0.15f;

    /// <summary>The bars that make up the corners of the frame. What is to be read has none of them on it.</summary>
    public Graphic[] Corners = [];
    public FadeGroup Fade = null!;
    public FloatingWords WordLocked = null!;
    public Color AimingColor;
    public Color LockedColor;

    private InterfaceRect Frame => Rect;

    /// <summary>The player's weapon; null before the launch, and while it isn't locking on to anybody.</summary>
    private static WeaponBase? Weapon =>
        RaceSession.Round is { State: Round.RoundState.Racing, PlayerLaunched: true, HasAnyRacerFinished: false } round
        && round.PlayerShip?.Weapon is WeaponBase { HasTarget: true, LockOnTimeNormalised: > 0 } weapon
            ? weapon
            : null;

    protected override void OnEnabled() => Fade.Alpha = 0;

    protected override void OnBeforeDraw()
    {
        bool isAiming = Weapon is { } weapon && Follow(weapon);
        Fade.Alpha = Scalars.MoveTowards(Fade.Alpha, isAiming ? 1 : 0, Clock.UnscaledDelta / FadeSeconds);
    }

    /// <summary>Moves the frame to the target. False when the target is out of the picture.</summary>
    private bool Follow(WeaponBase weapon)
    {
        if (SceneCameras.ActiveCamera.OrNone() is not { } camera)
            return false;
        var target = weapon.Target!.TargetTrans.Position;
        var place = camera.WorldToScreen(target);
        if (place.Z <= 0 || !Frame.ParentRect!.ScreenToLocal(new Vector2(place.X, place.Y), out var local))
            return false;
        Frame.LocalPosition = new Vector3(local, 0);
        Frame.Size = new Vector2(Scalars.Lerp(SizeAtFirst, SizeWhenLocked, weapon.LockOnTimeNormalised));
        foreach (var corner in Corners)
        {
            corner.Color = weapon.IsLockedOn ? LockedColor : AimingColor;
            corner.IsEnabled = !FloatingWords.LieAt(corner.Rect.GetScreenArea());
        }
        WordLocked.Object.SetActiveIfChanged(weapon.IsLockedOn);
        if (weapon.IsLockedOn)
            WordLocked.SettleBeside(target);
        return true;
    }
}
