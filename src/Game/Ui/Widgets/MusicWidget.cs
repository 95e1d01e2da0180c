using System.Collections;
using System.Numerics;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>
/// Slides in from the left edge of the screen to name the music, and leaves after some seconds or a tap. If the music changes
/// meanwhile, it stays and names the new one.
/// </summary>
public sealed class MusicWidget : InterfacePart
{
    private const float ShowDuration = 5;
    private const float PositionHiddenX = -1500;
    private const float SlideInSeconds = 0.3f;
    private const float SlideOutSeconds = 0.2f;

    private static readonly BooleanStateRequests _disabled = new("No music widget");

    public SceneObject Content = null!;
    public Label NowPlayingText = null!;
    public Label TitleText = null!;
    public Label ArtistText = null!;
    public IconMark IconPicture = null!;
    public bool IsAnchoredToLeftOfScreen = true;

    private readonly Tweening.CancellationToken _slide = new();
    private Vector3? _initContentLocalPosition;
    private Routine? _waiting;
    private Routine? _display;
    private bool _didTap;

    public bool IsShown => Content.IsActive;

    public bool IsComingOrShown => _waiting is { IsOver: false } || IsShown;

    /// <summary>Keeps the widget away while anybody asks for that.</summary>
    public static void RequestDisable(bool wantDisabled, object requester, int priority = 0) =>
        _disabled.RequestState(wantDisabled, requester, priority);

    /// <summary>Names a piece of music: the current one if none is given. The widget waits until no popup is open.</summary>
    public void Show(PieceOfMusic? info = null, float delay = 0)
    {
        if (_disabled.IsOn)
            return;
        info ??= Sounds.Music;
        if (info is null)
        {
            Log.Error("MusicWidget - Can't show music info - info is null", this);
            return;
        }
        string title = LocalisedTexts.Instance.GetString(info.TrackTitleNode);
        if (title.Length == 0)
        {
            Log.Error("MusicWidget - Can't show music info - title is null or empty", this);
            return;
        }
        _waiting?.Stop();
        _waiting = StartRoutine(
            ShowWhenFree(LocalisedTexts.Instance.Quote(title), LocalisedTexts.Instance.GetString(info.TrackArtistNode), delay)
        );
    }

    /// <summary>A tap counts in its own frame only, so one on a panel that leaves doesn't send the next away.</summary>
    public void OnTapped()
    {
        _didTap = true;
        this.DoAtEndOfFrame(() => _didTap = false);
    }

    protected override void OnEnabled()
    {
        if (IsAnchoredToLeftOfScreen)
            AnchorToLeftOfScreen();
        Content.SetActive(false);
        _didTap = false;
    }

    private void AnchorToLeftOfScreen()
    {
        if (Rect.ParentRect!.ScreenToLocal(Screen.SafeArea.Min, out var edge))
            Transform.LocalPosition = Transform.LocalPosition with { X = edge.X };
    }

    private IEnumerator ShowWhenFree(string title, string artist, float delay)
    {
        yield return Wait.Seconds(delay);
        yield return Wait.While(static () => ScreenStack.IfThere is { MoreThanOneFlowActive: true });
        TitleText.Text = title;
        ArtistText.Text = artist;
        _display?.Stop();
        _display = StartRoutine(Display());
    }

    private IEnumerator Display()
    {
        var place = _initContentLocalPosition ??= Content.Transform.LocalPosition;
        var hidden = place + new Vector3(PositionHiddenX, 0, 0);
        if (Content.SetActiveIfChanged(true))
        {
            Content.Transform.LocalPosition = hidden;
            IconPicture.FlickerIn(delay: 0.3f);
            NowPlayingText.TickerText(delay: 0.4f);
        }
        TitleText.TickerText(delay: 0.5f);
        ArtistText.TickerText(delay: 0.6f);
        _ = Slide(place, SlideInSeconds, Easing.EaseType.EaseOutCircle);
        for (float time = 0; time < ShowDuration && !_didTap; time += Clock.UnscaledDelta)
            yield return null;
        yield return Slide(hidden, SlideOutSeconds, Easing.EaseType.Linear);
        Content.SetActive(false);
    }

    /// <summary>Moves the panel from where it is.</summary>
    private Routine Slide(Vector3 to, float seconds, Easing.EaseType easing)
    {
        _slide.Cancel();
        return Tweening.TweenPosition(Content, to, seconds, how: new() { Ease = easing, Cancellation = _slide });
    }
}
