/*
 * Registers the shooting range as a scene, together with the dummy that the range loads as an
 * asset. Building goes step by step: first the track, whose progress is passed on, then in one go
 * the services, the range, the camera and the controls. The order matters, because the range gets
 * its road and start from the track, and the slow stretch, the camera and the controls in turn
 * need the range. The loading cover is made last and handed to the range.
 */
using System.Numerics;
using Quennarvolt.Content.Sound;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Content.Tracks.Traffic;
using Quennarvolt.Content.Ui.Loading;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Logs;
using Quennarvolt.Game.DevTools.Shooting;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.DevTools.Shooting;

/// <summary>Tries weapons on a track of its own; the flask in the settings leads there, too.</summary>
internal static class ShootingScene
{
    /// <summary>
    /// Distance along the track's line from the range's start to the slow stretch.
    /// </summary>
    private const float SlowStretchAfterStart = 400;

    /// <summary>Height of the camera's fixed point above the middle of the track: buildings seldom come between it and the ship.</summary>
    private const float AnchorHeight = 600;

    /// <summary>A jerk of the picture that dies away.</summary>
    private static readonly AnimationClip Hit = new AnimationClip("Hit", 0.4f)
        .With("", Animated.TurnX, new Curve(new(0, 0), new(0.05f, 0.8f), new(0.15f, -0.5f), new(0.27f, 0.25f), new(0.4f, 0)))
        .With("", Animated.TurnZ, new Curve(new(0, 0), new(0.08f, -0.6f), new(0.2f, 0.4f), new(0.4f, 0)));

    /// <summary>
    /// The trigger starts the jerk, and its end leads back to "Still". Both curves of the clip
    /// finish at 0 after 0.4 seconds, so that change makes no jump.
    /// </summary>
    private static readonly StateMachine Shaking = new StateMachine("Range camera")
        .State("Still")
        .State(Hit.Name, Hit)
        .OnTrigger(CameraShakeProjectile.Trigger, null, Hit.Name)
        .AfterEnd(Hit.Name, "Still");

    /// <summary>
    /// Builds nothing yet. Both entries hold delegates, and the log is captured for the time when
    /// the scene is opened.
    /// </summary>
    public static void Register(LogData log)
    {
        Scenes.Register(SceneNames.ShootingRange, () => Build(log));
        AssetLibrary.Register(ShootingRange.Dummy, RangeDummy.Build);
    }

    /// <summary>
    /// An iterator: it advances only as the caller asks for the next progress, and what follows the
    /// loop runs only after the track's last step.
    /// </summary>
    private static IEnumerable<float> Build(LogData log)
    {
        var track = new TrackBuilding(TrackDesigns.Find(TrackId.VEXHOLT));
        foreach (float progress in track.Steps(hasCameras: false))
            yield return progress;
        Log.Info("WeaponDevInterface - Initialising.");
        // The scene can be entered with or without the rest of the game running, so the start-up
        // queue and, below, the sound are made only if they do not exist. A second one would stand
        // beside the first.
        if (!StartUpQueue.Exists)
            new SceneObject("Start-up").Add<StartUpQueue>();
        if (!SoundSystem.Exists)
        {
            Log.Info("WeaponDevInterface - no sound facade found, instantiating now.");
            SoundSystemContent.Build("Sound");
        }
        var rules = new SceneObject("Rules").Add<RangeRules>();
        var range = new SceneObject("Shooting range").Add<ShootingRange>();
        (range.Road, range.Start) = (track.Road, track.Line[Stretch.Straight].From);
        // Comes after the range's start is set, because the place is counted from it.
        var slowStretch = BuildSlowStretch(track.Line.At(range.Start + SlowStretchAfterStart));
        var camera = new SceneObject("Range camera").Add<RangeCamera>();
        camera.Range = range;
        // The lens hangs below the camera's object, and the range keeps the part that shakes it.
        range.Shake = AddLens(camera.Transform);
        var road = track.Road.WayPoints;
        // The average of the way points, lifted by AnchorHeight. Each place is divided before it
        // is added: 0, 90 and 180 among three points give 0 + 30 + 60 = 90.
        camera.Anchor = road.Aggregate(Vector3.UnitY * AnchorHeight, (sum, place) => sum + place.Position / road.Count);
        var controls = Building.NewCanvas("Controls");
        controls.FillsWideWindow = true;
        // Keeps the controls one design width wide at the left, so a wider window has free space
        // beside them for the view and the log.
        var besideShip = controls.Rect.Element("Column", Place.Left(Canvas.DesignSize.X));
        ShootingControls.Build(besideShip, range, rules, camera, slowStretch, log);
        range.Cover = BuildCover();
    }

    /// <summary>
    /// Gives the loading picture a canvas of its own with order 1, and returns its object so that
    /// the range can hold it.
    /// </summary>
    private static SceneObject BuildCover()
    {
        var cover = Building.NewCanvas("Loading", order: 1);
        cover.FillsWideWindow = true;
        LoadingLayout.Build(cover.Rect.Element("Column", Place.Column(Canvas.DesignSize.X)), new ScreenLoadingGeneric());
        cover.Object.Add<RangeLoading>();
        return cover.Object;
    }

    /// <summary>Adds the lens, which shakes in its holder wherever that goes.</summary>
    private static CameraShakeProjectile AddLens(Transform holder)
    {
        // As a child of the holder, the lens can be turned by the clip while RangeCamera moves the
        // holder; on one object the two would overwrite each other's rotation.
        var lens = new SceneObject("Lens", holder);
        // Balloons and airships would hide the ship.
        lens.Add<Camera>().LayerMask = ~(1u << SkyTraffic.Layer);
        var shake = lens.Add<CameraShakeProjectile>();
        shake.CameraShakeAnimator = lens.Add<StateAnimator>();
        // The animator needs this machine, which knows the trigger that the shake uses.
        shake.CameraShakeAnimator.Machine = Shaking;
        return shake;
    }

    /// <summary>A stretch on which shots can be watched in slow motion. It is switched off at first.</summary>
    private static SceneObject BuildSlowStretch(TrackSection road)
    {
        // The volume is as wide as the road, twice its half width, and 30 high and 200 long. It
        // takes the road's pose, so it follows slopes and bends at that point.
        var stretch = new SceneObject("Slow stretch");
        stretch.Transform.SetPose(road.Position, road.Rotation);
        stretch.Add<Collider>().Size = new Vector3(2 * road.HalfWidth, 30, 200);
        stretch.Add<BulletTimeVolume>();
        stretch.SetActive(false);
        return stretch;
    }
}
