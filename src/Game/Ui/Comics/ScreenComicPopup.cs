using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Comics;

/// <summary>
/// Tells a part of the story as a comic strip, panel by panel. A tap shows the rest, the next one goes on with the game. A strip that
/// the player knows stands there as a whole at once. It runs on real time: a race may stand still behind it.
/// </summary>
public sealed class ScreenComicPopup : ScreenBase<ScreenComicPopup>
{
    private const string Music = "MUSIC_COMIC";
    private const float MusicFadeSeconds = 0.3f;

    /// <summary>Seconds after which the strip begins even if some pictures aren't ready. They appear later.</summary>
    private const float LongestWait = 2;

    /// <summary>Pictures that were drawn before are there sooner, and the sign would only flash.</summary>
    private const float SecondsWithoutSign = 0.3f;

    /// <summary>After a tap has shown the rest, nobody has looked at it in less time. A second one belongs to the first.</summary>
    private const double SecondsToLook = 1;

    /// <summary>The strips that the player has closed before.</summary>
    private static readonly SavedList<ComicStrip> _known = new("COMICS_KNOWN", Enum.TryParse);

    /// <summary>Lays a strip out in an empty element.</summary>
    public Action<ComicStrip, InterfaceRect> Draw = null!;

    /// <summary>A number that changes whenever the same strip would show other ships.</summary>
    public Func<int> CastOfStrips = null!;

    public InterfaceRect ComicParent = null!;
    public SceneObject Background = null!;

    /// <summary>Lies over the background while the first strip tells how the story began.</summary>
    public SceneObject IntroBackground = null!;
    public SceneObject LoadingSign = null!;

    /// <summary>Shows that a tap leads on, also while the strip still runs.</summary>
    public SceneObject TapSign = null!;

    /// <summary>Asks for the tap for which the strip waits.</summary>
    public SceneObject TapText = null!;

    /// <summary>Takes the taps.</summary>
    public Button TapButton = null!;

    private ComicStrip _comic = ComicStrip.NONE;
    private ComicStrip _drawn = ComicStrip.NONE;
    private int _castDrawn;
    private SceneObject? _strip;
    private ComicTapControl? _taps;
    private ModelPicture[] _pictures = [];
    private Func<bool>? _isNextReady;
    private bool _isQuiet;
    private string _soundOnLoaded = "";
    private bool _isRead;
    private bool _isReady;
    private int _tapIndex;

    /// <summary>When a tap showed the rest of the strip.</summary>
    private double _lastSkip = double.NegativeInfinity;
    private float _waitTime;

    /// <summary>The strip's time: it stops where the strip waits for a tap.</summary>
    private float ComicTime
    {
        get => ComicClock.Time;
        set => ComicClock.Time = value;
    }

    /// <summary>Nothing moves before the whole strip is drawn.</summary>
    protected override bool IsComicRunning => _isReady && !_isRead && IsShowing && !IsLeaving && !IsTweening;

    protected override Action BackAction => Close;

    private float? NextTapTime => _taps.OrNone() is { } taps && _tapIndex < taps.TapTimes.Length ? taps.TapTimes[_tapIndex] : null;

    /// <param name="onRead">Called when the player has read the strip, and also if nothing could be shown.</param>
    /// <param name="isQuiet">True: no music, because the player is in the middle of something.</param>
    /// <param name="isNextReady">The strip stays until this is true, while the next scene loads behind it.</param>
    /// <param name="sound">Played when the strip appears, in place of the music.</param>
    public static void PlayComic(
        ComicStrip comic,
        Action? onRead = null,
        bool isQuiet = false,
        Func<bool>? isNextReady = null,
        string sound = ""
    )
    {
        if (comic == ComicStrip.NONE || Instance is not { IsShowing: false } popup)
        {
            onRead?.Invoke();
            return;
        }
        (popup._comic, popup._isQuiet, popup._isNextReady, popup._soundOnLoaded) = (comic, isQuiet, isNextReady, sound);
        popup.ShowPopupOverlay(popup, onPopupOverlayEnd: onRead);
    }

    /// <summary>Ends when the player has read the strip, or at once if there is nothing to read.</summary>
    public static IEnumerator Tell(ComicStrip comic, Func<bool>? isNextReady = null, string sound = "")
    {
        PlayComic(comic, isNextReady: isNextReady, sound: sound);
        yield return Wait.While(static () => Instance is { IsShowing: true });
    }

    /// <summary>
    /// Draws a strip that will be shown soon, a picture now and then, so that the player doesn't have to wait for it. The pictures wait in
    /// the cache. Only the last strip that was asked for stays laid out, until another scene begins.
    /// </summary>
    public static void Prepare(ComicStrip comic)
    {
        if (comic != ComicStrip.NONE && Instance is { IsShowing: false } popup && popup.TryDrawStrip(comic))
            foreach (var picture in popup._pictures)
                picture.MakeForLater();
    }

    public void OnTapButton()
    {
        if (IsInputBlocked)
            return;
        PlayGuiSound(GuiSounds.GUI_FORWARD);
        if (NextTapTime is { } stop && ComicTime < stop && _taps!.CanTapToSkip)
        {
            (ComicTime, _lastSkip) = (stop, Clock.RealTime);
            return;
        }
        if (Clock.RealTime - _lastSkip < SecondsToLook)
            return;
        _tapIndex++;
        if (NextTapTime is null)
            Close();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        Background.SetActive(!_isQuiet);
        IntroBackground.SetActive(_comic == ComicStrip.FTUE_01);
        TapButton.Object.SetActive(!_isQuiet);
        ShowTap(isExpected: false, isPossible: false);
        TryDrawStrip(_comic);
        foreach (var picture in _pictures)
            picture.MakeAhead();
        (_tapIndex, _waitTime, _isReady, _isRead) = (0, 0, false, false);
        _lastSkip = double.NegativeInfinity;
        if (_taps is { CanTapToSkip: true } && _known.Contains(_comic))
            ComicTime = NextTapTime ?? 0;
        IsIntroSequenceRunning = true;
        _strip!.SetActive(true);
        WaitForPictures();
        if (!_isQuiet)
            InterruptingMusic.PlayTempMusic(_soundOnLoaded.Length == 0 ? Music : null, MusicFadeSeconds);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsShowing || IsLeaving)
            return;
        if (!_isRead)
        {
            WaitForPictures();
            TellOn();
        }
        else if (!IsTweening)
        {
            LeadOn();
        }
    }

    private void TellOn()
    {
        ComicTime = Math.Min(ComicTime, NextTapTime ?? float.MaxValue);
        bool isWaiting = ComicTime >= (NextTapTime ?? 0);
        bool isBurst = _taps is { AutoDismiss: true, TapTimes.Length: > 0 };
        IsIntroSequenceRunning = !_isReady || (!isWaiting && !isBurst);
        if (isWaiting && isBurst)
            Close();
        else
            ShowTap(isWaiting, isWaiting || _taps is { CanTapToSkip: true });
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        PicturesFirst.RequestInFront(false, this);
        if (!_isQuiet)
            InterruptingMusic.StopTempMusic(MusicFadeSeconds);
    }

    protected override void OnScreenExitComplete()
    {
        DropStrip();
        base.OnScreenExitComplete();
    }

    private void Close()
    {
        _isRead = true;
        _known.Add(_comic);
        PicturesFirst.RequestInFront(true, this);
        if (!IsTweening)
            LeadOn();
    }

    private void LeadOn()
    {
        bool isWaiting = _isNextReady?.Invoke() is false;
        ShowTap(isExpected: false, isPossible: false);
        LoadingSign.SetActive(isWaiting);
        if (!isWaiting)
            EndFlow();
    }

    private void ShowTap(bool isExpected, bool isPossible)
    {
        TapText.SetActive(isExpected);
        TapSign.SetActive(isPossible);
    }

    /// <summary>Begins the strip when its pictures are drawn. Until then nothing moves, so that long frames do no harm.</summary>
    private void WaitForPictures()
    {
        if (_isReady)
            return;
        _waitTime += Clock.UnscaledDelta;
        _isReady = !World.IsWatched || _waitTime > LongestWait || Array.TrueForAll(_pictures, static picture => picture.IsFinished);
        PicturesFirst.RequestInFront(true, this, wantPictures: !_isReady && !_isQuiet);
        LoadingSign.SetActive(!_isReady && !_isQuiet && _waitTime > SecondsWithoutSign);
        if (!_isReady)
            return;
        Log.Info("ScreenComicPopup Comic Loaded...");
        if (_soundOnLoaded.Length > 0)
            Sounds.Play(_soundOnLoaded);
    }

    /// <summary>Lays the strip out. False if it is there already.</summary>
    private bool TryDrawStrip(ComicStrip comic)
    {
        int cast = CastOfStrips();
        if ((_drawn, _castDrawn) == (comic, cast))
            return false;
        DropStrip();
        Scenes.ActiveChanged += OnSceneChanged;
        (_drawn, _castDrawn) = (comic, cast);
        var room = ComicParent.Element(comic.ToString(), Place.Fill());
        _strip = room.Object;
        // The parts start to move together when all of them are there.
        _strip.SetActive(false);
        Draw(comic, room);
        _taps = room.GetInChildren<ComicTapControl>(includeInactive: true);
        _pictures = [.. PicturesOf(room).Distinct()];
        return true;
    }

    /// <summary>The player has gone on without the strip.</summary>
    private void OnSceneChanged(Scene before, Scene now)
    {
        if (!IsShowing)
            DropStrip();
    }

    private void DropStrip()
    {
        Scenes.ActiveChanged -= OnSceneChanged;
        _strip.OrNone()?.Destroy();
        (_drawn, _strip, _taps, _pictures) = (ComicStrip.NONE, null, null, []);
    }

    private static IEnumerable<ModelPicture> PicturesOf(InterfaceRect room)
    {
        var stills = room.GetAllInChildren<Image>(includeInactive: true).Select(static image => image.Sprite);
        var series = room.GetAllInChildren<FrameSeries>(includeInactive: true).SelectMany(static series => series.Frames);
        return stills.Concat(series).Select(static sprite => sprite?.Texture).OfType<ModelPicture>();
    }
}
