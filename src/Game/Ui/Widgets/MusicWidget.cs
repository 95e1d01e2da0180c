using System.Collections;
using System.Numerics;
using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Ui.Localisation;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui;

/// <summary>
/// Slides in from the left edge of the screen to tell what is playing, and leaves after some seconds or a tap. If the
/// music changes meanwhile, it stays and tells the new one.
/// </summary>
public sealed class MusicWidget : Component
{
    private const string TITLE_FORMAT = "‘{0}’";
    private const float SHOW_DURATION = 5;
    private const float POSITION_HIDDEN_X = -500;
    private const float SlideInSeconds = 0.3f;
    private const float SlideOutSeconds = 0.2f;

    private static readonly BooleanStateRequests _disabledRequests = new(state => _disabled = state, () => _disabled);
    private static bool _disabled;

    public SceneObject _content = null!;
    public Label _txtNowPlaying = null!;
    public Label _txtTitle = null!;
    public Label _txtArtist = null!;
    public IconMark _imgIcon = null!;
    public bool _anchorToLeftOfScreen = true;

    private readonly AnimationHelper.CancellationToken _slide = new();
    private Vector3? _initContentLocalPosition;
    private Routine? _waiting;
    private Routine? _display;
    private bool _didTap;

    static MusicWidget() => StaticState.OnReset(_disabledRequests.Clear);

    /// <summary>Nothing is shown while anybody asks for that.</summary>
    public static void RequestDisable(bool wantDisabled, object requester, int priority = BooleanStateRequests.DEFAULT_PRIORITY) =>
        _disabledRequests.RequestState(wantDisabled, requester, priority);

    /// <summary>The current music if none is given. It waits for open popups.</summary>
    public void Show(SoundFacadeMusicInfo? info = null, float delay = 0)
    {
        if (_disabled)
            return;
        info ??= SoundFacade._pExists ? SoundFacade._pInstance._pMusicInfo : null;
        if (info is null)
        {
            Log.Error("MusicWidget - Can't show music info - info is null", this);
            return;
        }
        string title = LocalisationFacade.Instance.GetString(info._trackTitleNode);
        if (title.Length == 0)
        {
            Log.Error("MusicWidget - Can't show music info - title is null or empty", this);
            return;
        }
        _waiting?.Stop();
        _waiting = StartRoutine(ShowWhenFree(string.Format(TITLE_FORMAT, title), LocalisationFacade.Instance.GetString(info._trackArtistNode), delay));
    }

    public void OnTapped() => _didTap = true;

    protected override void OnEnabled()
    {
        if (_anchorToLeftOfScreen)
            AnchorToLeftOfScreen();
        _content.SetActive(false);
    }

    private void AnchorToLeftOfScreen()
    {
        if (((InterfaceRect)Transform).ParentRect!.ScreenToLocal(Screen.SafeArea.Min, out var edge))
            Transform.LocalPosition = Transform.LocalPosition with { X = edge.X };
    }

    private IEnumerator ShowWhenFree(string title, string artist, float delay)
    {
        yield return Wait.Seconds(delay);
        yield return Wait.While(static () => Facades<ScreenFacade>.Instance.OrNone() is { _pMoreThanOneFlowActive: true });
        _txtTitle.Text = title;
        _txtArtist.Text = artist;
        _display?.Stop();
        _display = StartRoutine(Display());
    }

    private IEnumerator Display()
    {
        var place = _initContentLocalPosition ??= _content.Transform.LocalPosition;
        var hidden = place + new Vector3(POSITION_HIDDEN_X, 0, 0);
        if (_content.SetActiveIfChanged(true))
        {
            _content.Transform.LocalPosition = hidden;
            _imgIcon.FlickerIn(delay: 0.3f);
            _txtNowPlaying.TickerText(delay: 0.4f);
        }
        _txtTitle.TickerText(delay: 0.5f);
        _txtArtist.TickerText(delay: 0.6f);
        _didTap = false;
        yield return Slide(place, SlideInSeconds, Easing.EaseType.EaseOutCircle);
        for (float time = 0; time < SHOW_DURATION && !_didTap; time += Clock.UnscaledDelta)
            yield return null;
        yield return Slide(hidden, SlideOutSeconds, Easing.EaseType.Linear);
        _content.SetActive(false);
    }

    /// <summary>From where the panel is now.</summary>
    private Routine Slide(Vector3 to, float seconds, Easing.EaseType easing)
    {
        _slide.Cancel();
        return AnimationHelper.TweenPosition(_content, to, seconds, easeType: easing, cancellationToken: _slide);
    }
}
