using System.Numerics;
using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Ui.Localisation;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui;

/// <summary>Slides in from the left to tell what is playing, and leaves after some seconds or a tap.</summary>
public sealed class MusicWidget : Component
{
    private const string TITLE_FORMAT = "‘{0}’";
    private const float SHOW_DURATION = 5;
    private const float SlideInSeconds = 0.3f;
    private const float SlideOutSeconds = 0.2f;

    private static readonly BooleanStateRequests _disabledRequests = new(state => _disabled = state, () => _disabled);
    private static bool _disabled;

    public InterfaceRect? _content;
    public Label? _txtTitle;
    public Label? _txtArtist;
    public TextTicker[] _tickers = [];

    /// <summary>How far to the left the panel waits.</summary>
    public float _hiddenOffset = 500;

    private Vector2 _place;
    private float _delay;
    private float _time;
    private bool _isWaiting;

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
        string title = info is null ? "" : LocalisationFacade.Instance.GetString(info._trackTitleNode);
        if (title.Length == 0)
        {
            Log.Error("MusicWidget - Can't show music info - there is no music or it has no title", this);
            return;
        }
        _txtTitle!.Text = string.Format(TITLE_FORMAT, title);
        _txtArtist!.Text = LocalisationFacade.Instance.GetString(info!._trackArtistNode);
        (_isWaiting, _delay, _time) = (true, delay, 0);
    }

    public void OnTapped() => _time = MathF.Max(_time, SlideInSeconds + SHOW_DURATION);

    protected override void OnCreated() => _place = _content!.AnchoredPosition;

    protected override void OnEnabled() => _content!.Object.SetActive(false);

    protected override void OnDisabled() => _isWaiting = false;

    protected override void OnUpdate()
    {
        if (_isWaiting)
            WaitForFreeScreen();
        else if (_content!.Object.IsActive)
            Slide();
    }

    private void WaitForFreeScreen()
    {
        _delay -= Clock.Delta;
        if (_delay > 0 || Facades<ScreenFacade>.Instance.OrNone() is { _pMoreThanOneFlowActive: true })
            return;
        _isWaiting = false;
        _content!.Object.SetActive(true);
        foreach (var ticker in _tickers)
            ticker.Play(SlideInSeconds);
        Slide();
    }

    private void Slide()
    {
        _time += Clock.UnscaledDelta;
        float leaving = (_time - SlideInSeconds - SHOW_DURATION) / SlideOutSeconds;
        float hidden = leaving > 0 ? leaving : Easing.Ease(Easing.EaseType.EaseOutCircle, MathF.Min(_time, SlideInSeconds), SlideInSeconds, 1, 0);
        _content!.AnchoredPosition = _place - new Vector2(_hiddenOffset * Scalars.Clamp01(hidden), 0);
        if (leaving >= 1)
            _content.Object.SetActive(false);
    }
}
