using System.Numerics;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Printers;

/// <summary>The camera in the room with the printers. It looks at one of them, from where its state shows best.</summary>
public sealed class PrinterRoom : OneInScene<PrinterRoom>
{
    private const float GlideSeconds = 0.6f;
    private const float SecondsToBox = GlideSeconds / 2;
    private const float DriftSize = 0.01f;

    private static readonly Vector2 DriftFrequency = new(0.12f, 0.123f);

    private static int _focused;

    /// <summary>The printer that the player looks at first: the one whose box was just opened, if the player comes from there.</summary>
    private static int _first;

    /// <summary>
    /// The camera's places, by printer and then by <see cref="PrinterPhase"/>. The last one of each is close to the box.
    /// </summary>
    public Camera[][] Poses = [];

    private Camera? _pose;
    private bool _isAtBox;
    private CameraBlend? _glide;
    private Vector3 _drift;
    private bool _isGliding = true;
    private AudioSource? _printingLoop;
    private float _printingVolume;

    static PrinterRoom() => StaticState.OnReset(static () => _focused = _first = 0);

    /// <summary>
    /// The printer that the player looks at. It stays within the printers that there are.
    /// </summary>
    public static int Focused
    {
        get => _focused;
        set => _focused = Math.Clamp(value, 0, PlayersPrinters.Printers.Count - 1);
    }

    public static PrinterData FocusedPrinter => PlayersPrinters.Printers[Focused];

    /// <summary>The camera is on its way to the printer, or to where its new state shows best.</summary>
    public static bool IsGliding => Instance is { } room && (room._isGliding || room._pose != room.Pose);

    /// <summary>The camera looks at a box that is about to open, or is on its way there. It stays until the scene ends.</summary>
    public static bool IsAtBox => Instance is { _isAtBox: true };

    private float WantedVolume => FocusedPrinter.Phase == PrinterPhase.Printing ? _printingVolume : 0;

    private Camera Pose => _isAtBox ? Poses[Focused][^1] : Poses[Focused][(int)FocusedPrinter.Phase];

    public void GoToBox()
    {
        _isAtBox = true;
        _first = Focused;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        GameModes.Current = GameModes.GameMode.PrinterRoom;
        (_focused, _first) = (_first, 0);
    }

    protected override void OnStart()
    {
        PrinterData.KeyInserted += OnKeyInserted;
        Sounds.PlayMusic("MUSIC_DREAM_CATCHER");
        _printingLoop = Sounds.PlayLoop(SoundGroups.PrinterPrinting);
        if (!_printingLoop)
            return;
        _printingVolume = _printingLoop.Volume;
        _printingLoop.Volume = WantedVolume;
    }

    protected override void OnLateUpdate()
    {
        if (_printingLoop)
            _printingLoop.Volume = Scalars.MoveTowards(_printingLoop.Volume, WantedVolume, _printingVolume * Clock.Delta);
        MoveCamera(Get<Camera>()!);
    }

    protected override void OnDestroyed()
    {
        PrinterData.KeyInserted -= OnKeyInserted;
        Sounds.StopLoop(_printingLoop);
        base.OnDestroyed();
    }

    private static void OnKeyInserted(PrinterData printer)
    {
        if (printer == FocusedPrinter)
            Sounds.Play(SoundGroups.PrintStart);
    }

    private void MoveCamera(Camera camera)
    {
        Transform.Position -= _drift;
        if (_pose != Pose)
        {
            float seconds =
                !_pose ? 0
                : _isAtBox ? SecondsToBox
                : GlideSeconds;
            _pose = Pose;
            _isGliding = true;
            _glide = new CameraBlend(
                camera,
                CameraState.Of(camera),
                CameraState.Of(_pose),
                seconds,
                Easing.EaseType.EaseInOutSine,
                onComplete: () => _isGliding = false
            );
        }
        _glide!.Update(Clock.Delta);
        var phase = DriftFrequency * (float)Clock.Time * MathF.Tau;
        _drift = Transform.ToWorldDirection(new Vector3(MathF.Sin(phase.X), MathF.Cos(phase.Y), 0) * DriftSize);
        Transform.Position += _drift;
    }
}
