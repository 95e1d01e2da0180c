/*
 * Registers named factories with the asset library: two camera objects, one for races and one
 * called QTECam, and four noise profiles that differ only in strength and pace. Other code gets
 * the results by name, as TrackCameras does with the flight and handheld noise, so Register has to
 * run before such a lookup. The wind helper is not registered; the race camera and the chase
 * cameras of TrackCameras call it directly.
 */
using System.Numerics;
using Quennarvolt.Game.Races.Filming;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Content.Tracks.Cameras;

/// <summary>The cameras that are made when they are needed, and how cameras and ships tremble.</summary>
public static class CameraTemplates
{
    public static void Register()
    {
        AssetLibrary.Register("RaceCam", RaceCam);
        AssetLibrary.Register("QTECam", QteCam);
        // The arguments scale both waves of each axis. Here the height gets 1 * 0.35 = 0.35 units
        // at a pace of 1.3, and on top of it 0.4 * 0.35 = 0.14 units at 3.1 * 1.3 = 4.03.
        AssetLibrary.Register("CameraNoise_Flight", () => Noise(move: 0.35f, turn: 0.35f, pace: 1.3f));
        AssetLibrary.Register("CameraNoise_Handheld", () => Noise(move: 0.1f, turn: 0.5f, pace: 0.45f));
        AssetLibrary.Register("ShipWobbleNoise_Idle", () => Noise(move: 0.35f, turn: 2.2f, pace: 0.35f));
        AssetLibrary.Register("ShipWobbleNoise_RacingSmall", () => Noise(move: 0.12f, turn: 0.9f, pace: 1.6f));
    }

    private static SceneObject RaceCam()
    {
        var race = new SceneObject("RaceCam");
        race.Add<RaceGaze>();
        race.Add<CameraShake>();
        var camera = race.Add<GameCamera>();
        camera.FollowTarget = true;
        camera.FollowTargetOffset = new Vector3(0, 10, -24);
        camera.FollowTargetLambda = 0.015f;
        camera.DoLookAtTarget = true;
        camera.KeepAboveTrack = true;
        camera.IgnoreVanishingPointViewportY = true;
        camera.ShakeOnDriveBy = true;
        // Looked up when the factory runs, not when it is registered, so it doesn't matter that
        // Register names this camera before the noise. The name must match the one given there.
        camera.Noise = AssetLibrary.Find<NoiseProfile>("CameraNoise_Flight");
        camera.Camera.FieldOfView = 62;
        // SpeedFeeling gets hold of the particles here, while the chase cameras set a fixed rate
        // on theirs.
        camera.Object.Add<SpeedFeeling>().Wind = AddWind(camera.Object);
        return camera.Object;
    }

    /// <summary>Adds dust in the air ahead that streaks past.</summary>
    internal static ParticleSystem AddWind(SceneObject camera)
    {
        // A child of the camera, so the emitter moves and turns with it. Without drag a speck
        // flies 40 * 0.8 = 32 units of its own, and it fades in from clear so that it doesn't pop
        // up.
        var wind = new SceneObject("Wind", camera.Transform).Add(
            new ParticleSystem
            {
                Duration = 0,
                Radius = 45,
                Speed = 40,
                Spread = 0,
                Drag = 0,
                Lifetime = 0.8f,
                Size = 0.12f,
                EndSize = 0.12f,
                Stretch = 0.25f,
                StartColor = Color.White.WithAlpha(0),
                EndColor = Color.White.WithAlpha(0.6f),
            }
        );
        wind.Transform.LocalPosition = new Vector3(0, 10, 150);
        // The half turn points the emitter back towards the camera; without it the dust would fly
        // away ahead.
        wind.Transform.LocalEuler = new Vector3(0, 180, 0);
        return wind;
    }

    /// <summary>
    /// Unlike the race camera, this one sets no offset, noise or wind, so the first two stay at
    /// GameCamera's defaults unless the caller sets them.
    /// </summary>
    private static SceneObject QteCam()
    {
        var camera = new SceneObject("QTECam").Add<GameCamera>();
        camera.FollowTarget = true;
        camera.FollowTargetLambda = 0.05f;
        camera.KeepAboveTrack = true;
        camera.DoLookAtTarget = true;
        camera.Camera.FieldOfView = 55;
        camera.Object.Add<CameraShake>();
        return camera.Object;
    }

    /// <summary>Two waves on each axis, a slow wide one and a quick small one. Distances are units, turns are degrees.</summary>
    private static NoiseProfile Noise(float move, float turn, float pace) =>
        new(
            [
                new NoiseLayer(new Vector3(0.6f, 1, 0.3f) * move, new Vector3(0.71f, 1, 0.53f) * pace),
                new NoiseLayer(new Vector3(0.3f, 0.4f, 0.1f) * move, new Vector3(2.3f, 3.1f, 1.7f) * pace),
            ],
            [
                new NoiseLayer(new Vector3(0.7f, 0.5f, 1) * turn, new Vector3(0.83f, 0.61f, 0.97f) * pace),
                new NoiseLayer(new Vector3(0.25f, 0.2f, 0.3f) * turn, new Vector3(2.7f, 2.1f, 3.3f) * pace),
            ]
        );
}
