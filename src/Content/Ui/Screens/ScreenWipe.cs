using System.Numerics;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>
/// Wipes a white sheet from the right over a menu that leaves, and on to the left when another one has taken its place. Where
/// the view behind or beside both goes on, they only fade. A change behind a fade of the whole window needs neither.
/// </summary>
internal sealed class ScreenWipe : Component, IScreenTweener
{
    /// <summary>How far the sheet reaches above and below the window, so that its edge line shows only at its sides.</summary>
    private const float Overlap = 20;

    private static readonly ShapeStyle Look = ShapeStyle.Gradient(Palette.Paper, Palette.Paper2, 0, 12, Palette.Hot).Leaning(Styles.Lean);

    public InterfaceRect Sheet = null!;

    private ScreenBase _screen = null!;

    /// <summary>Progress of the whole change: one half belongs to the old screen, the other to the new one.</summary>
    private float _progress;
    private float _end;
    private bool _isFading;

    public bool IsAutoTweenIn =>
        _screen.ScreenFlow is { IsReplacingScreen: true } && ScreenLayerFadeTransition.Instance.OrNone() is not { IsShowing: true };

    public bool IsAutoTweenOut => IsAutoTweenIn;

    public bool IsAutoTweenOutBlocking => true;

    public bool IsTweeningIn => _progress < 1 && _end == 1;

    public bool IsTweeningOut => _progress < 0.5f && _end == 0.5f;

    public static void AddTo(ScreenBase screen)
    {
        var sheet = NewSheet(screen.Rect);
        var canvas = sheet.Object.Add<Canvas>();
        canvas.OverridesSorting = true;
        canvas.SortingOrder = screen.Depth;
        screen.Object.Add<ScreenWipe>().Sheet = sheet;
    }

    public static InterfaceRect NewSheet(InterfaceRect page)
    {
        var sheet = page.Panel("Wipe", Place.Fill(0, -Overlap, 0, -Overlap), Look);
        sheet.Object.SetActive(false);
        return sheet;
    }

    /// <param name="progress">Progress of the sheet: out of sight at 0 and 1, over the whole window in the middle.</param>
    public static void Move(SceneObject sheet, float progress)
    {
        var rect = sheet.Rect;
        float width = rect.Width = Screen.Width / Canvas.WindowScale + rect.Height * Styles.Lean;
        rect.AnchoredPosition = new Vector2(width * (1 - 2 * Scalars.SmoothStep(progress)), 0);
        sheet.SetActive(progress is > 0 and < 1);
    }

    public void BeginAutoTweenIn()
    {
        // The old menu may still be moving below this one. Its sheet would be seen through a page that shows the track.
        if (_screen.ScreenFlow?.Transition.ScreenOut.OrNone() is { IsActiveAndEnabled: true } old && old.Get<ScreenWipe>() is not null)
            old.Alpha = 0;
        Begin(0.5f, 1);
    }

    public void BeginAutoTweenOut() => Begin(0, 0.5f);

    public void ForceEndTween() => Move(_end, _end);

    protected override void OnCreated() => _screen = Get<ScreenBase>()!;

    protected override void OnUpdate()
    {
        if (_progress < _end)
            Move(_progress + Clock.UnscaledDelta / Motion.ScreenChange, _end);
    }

    protected override void OnDisabled() => Move(1, 1);

    private void Begin(float progress, float end)
    {
        _isFading = _screen.ScreenFlow is { IsContinuingView: true } || SideColumn.Width > 0;
        Move(progress, end);
    }

    private void Move(float progress, float end)
    {
        (_progress, _end) = (Math.Min(progress, end), end);
        _screen.Alpha = _isFading ? MathF.Abs(1 - 2 * _progress) : 1;
        Move(Sheet.Object, _isFading ? 1 : _progress);
    }
}
