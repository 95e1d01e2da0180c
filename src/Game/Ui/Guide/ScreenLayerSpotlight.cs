using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>
/// Darkens everything but one place. Only what is in its middle can be touched then. A view of the world of which somebody speaks stays
/// bright, too.
/// </summary>
public sealed class ScreenLayerSpotlight : ScreenBase<ScreenLayerSpotlight>
{
    public const float SecondsIn = 1;
    public const float SecondsOut = 0.25f;

    /// <summary>How far around the target touches still count, for fingers that miss it a little.</summary>
    public const float Margin = 20;

    /// <summary>How far the light reaches around the target. Its neighbours can be seen, but not touched.</summary>
    private const float LightMargin = 55;

    /// <summary>Seconds for which the spotlight stays where it was, so that it doesn't get bright between two steps.</summary>
    private const float SecondsToMove = 0.1f;

    /// <summary>After so long a light in vain goes out. A target that is drawn anew, or whose page is just coming, is there earlier.</summary>
    private const float SecondsInVain = 1;

    public InterfaceRect Light = null!;

    /// <summary>Where it gets dark: beside a view that reaches across the window. The light lies in it.</summary>
    public InterfaceRect Veil = null!;

    /// <summary>Lets touches through.</summary>
    public InterfaceRect Hole = null!;

    /// <summary>Keeps touches off everything around the hole.</summary>
    public SceneObject Surroundings = null!;
    public SpotlightFrame Frame = null!;

    /// <summary>Shows in the light what else would lie there.</summary>
    public DrawnElement Reminder = null!;

    private readonly OverlayRequests _requests;
    private readonly List<ScrollView> _heldLists = [];
    private Func<InterfaceRect?> _find = static () => null;
    private Func<InterfaceRect?> _findLast = static () => null;
    private InterfaceRect? _target;
    private InterfaceRect? _lastTarget;
    private float _margin;
    private Vector2 _growth;
    private float _secondsUnwanted;
    private float _secondsInVain;

    /// <summary>The feature of which the light reminds the player, because its button isn't there now.</summary>
    public Feature? Reminded { get; private set; }

    public ScreenLayerSpotlight() => _requests = new(this);

    public static bool IsOn => Instance is { IsShowing: true, IsLeaving: false, _requests.IsWanted: true };

    /// <summary>
    /// The bright place that can be touched, in the coordinates of a popup's page. Null without one, and while a whole screen is lit.
    /// </summary>
    public static Rect? BrightArea =>
        IsOn && Instance is { Hole: { Object.IsActive: true } hole }
            ? new Rect(hole.LocalPosition.X - hole.Width / 2, hole.LocalPosition.Y - hole.Height / 2, hole.Width, hole.Height)
            : null;

    /// <summary>The player has just pressed something in the dark, or has gone there by keys.</summary>
    public static bool IsTouchedAside => IsPressedAside || (BrightArea is not null && Keys.IsAnyPressed && Focus.HasLeftLight);

    /// <summary>The player has just put the pointer down in the dark.</summary>
    public static bool IsPressedAside => BrightArea is { } bright && IsPressedOutside(bright);

    /// <summary>What is lit has gone, or lies under another page that nobody could use in the dark.</summary>
    private bool IsInVain =>
        _target.OrNone() is not { Object.IsActiveInHierarchy: true } target
        || (
            Surroundings.IsActive
            && target.GetInParents<ScreenBase>() is { } page
            && !ScreenStack.Instance.IsInFront(page, besides: ScreenCharacterPopup.Instance)
        );

    /// <summary>What is lit goes with its page, and no other page comes in place of that.</summary>
    private bool IsClosing => _target.OrNone()?.GetInParents<ScreenBase>() is { IsLeaving: true, ScreenFlow.IsReplacingScreen: false };

    /// <summary>What touches in the light count for: the last target, if it is only a part of the first one.</summary>
    private InterfaceRect? Touched => _target && _lastTarget && _lastTarget.IsBelowOrSame(_target) ? _lastTarget : _target.OrNone();

    /// <summary>
    /// Lights an element, or everything from there to a last one, and follows it, also when it is drawn anew. While it can't be found, the
    /// light stays where it is. Around a whole screen nothing gets dark.
    /// </summary>
    /// <param name="growth">Makes the light wider and higher, or smaller if negative.</param>
    /// <param name="isOpen">Everything in the dark can be touched, too.</param>
    public static void ShowSpotlight(
        object requester,
        Func<InterfaceRect?> find,
        Func<InterfaceRect?>? findLast = null,
        float margin = Margin,
        Vector2 growth = default,
        bool isOpen = false
    )
    {
        if (Instance is { } layer)
            layer._requests.Add(requester, () => layer.LightUp(find, findLast ?? find, margin, growth, isOpen: isOpen));
    }

    /// <summary>Lights only a spot in the middle of a feature's button, with a picture of it, on a screen that hides the button.</summary>
    public static void ShowSpot(object requester, InterfaceRect button, Feature feature)
    {
        if (Instance is { } layer)
            layer._requests.Add(
                requester,
                () => layer.LightUp(() => button, () => button, margin: 0, -button.AreaOn(layer.Light.ParentRect!).Size, reminded: feature)
            );
    }

    /// <summary>Puts the spotlight out, unless somebody else asks for one. It moves to what is lit right after that.</summary>
    public static void Withdraw(object requester) => Instance?._requests.Withdraw(requester, isPatient: true);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        _secondsUnwanted = _requests.IsWanted ? 0 : _secondsUnwanted + Clock.UnscaledDelta;
        if (_secondsUnwanted > SecondsToMove)
            _requests.Settle();
        if (_requests.IsWanted)
            Seek();
        _secondsInVain = BrightArea is not null && IsInVain ? _secondsInVain + Clock.UnscaledDelta : 0;
        if (_secondsInVain > SecondsInVain || (BrightArea is not null && IsClosing))
            _requests.WithdrawLatest();
        Follow();
        // The spotlight's way out may just have ended.
        if (IsShowing && _heldLists.Count == 0 && _target)
            Hold(_target!);
    }

    /// <summary>What comes next can be touched while the light is still going out.</summary>
    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        Surroundings.SetActive(false);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        LetGo();
    }

    private void LightUp(
        Func<InterfaceRect?> find,
        Func<InterfaceRect?> findLast,
        float margin,
        Vector2 growth,
        bool isOpen = false,
        Feature? reminded = null
    )
    {
        LetGo();
        if (margin != _margin)
            Frame.Begin(margin);
        (_find, _findLast, _margin, _growth) = (find, findLast, margin, growth);
        Seek();
        if (Reminded != reminded)
        {
            Reminded = reminded;
            Reminder.Redraw();
        }
        bool isPart = _target.OrNone()?.Get<ScreenBase>() is null;
        bool isTouchable = reminded is null;
        Light.Object.SetActive(isPart);
        Hole.Object.SetActive(isPart && isTouchable);
        Surroundings.SetActive(!isOpen);
        Frame.Object.SetActive(isPart && isTouchable);
        Follow();
        DrawFocus();
    }

    private static bool IsPressedOutside(Rect bright) =>
        InterfaceEvents.IsWindowPressed
        && Instance!.Hole.ParentRect!.ScreenToLocal(Pointer.Position, out var finger)
        && !bright.Contains(finger);

    /// <summary>Lets the confirm key press what is lit.</summary>
    private void DrawFocus() => Focus.DrawTo(Hole.Object.IsActive ? Hole : null, _lastTarget);

    /// <summary>Finds what is to be lit, which may have been drawn anew.</summary>
    private void Seek()
    {
        if (_find().OrNone() is not { } target || _findLast().OrNone() is not { } last || (target == _target && last == _lastTarget))
            return;
        LetGo();
        (_target, _lastTarget) = (target, last);
        Frame.Begin(_margin);
        DrawFocus();
    }

    /// <summary>Stops the lists around the target: clumsy hands would pull it away, and another row into the light.</summary>
    private void Hold(InterfaceRect target)
    {
        // A touch anywhere in the light counts for the target, and none outside it, however far the margin reaches.
        Touched!.TouchMargin = Touched == target ? _margin : _margin + MathF.Max(target.Width, target.Height);
        for (var list = target.GetInParents<ScrollView>(); list is not null; list = list.ViewAround)
            if (list.IsEnabled)
            {
                list.IsEnabled = false;
                _heldLists.Add(list);
            }
    }

    private void LetGo()
    {
        Focus.DrawTo(null);
        if (Touched is { } touched)
            touched.TouchMargin = 0;
        foreach (var list in _heldLists)
            if (list)
                list.IsEnabled = true;
        _heldLists.Clear();
    }

    private void Follow()
    {
        if (!_target || !_lastTarget)
            return;
        var page = Hole.ParentRect!;
        var lit = Rect.Combine(_target.RestingAreaOn(page), _lastTarget.RestingAreaOn(page));
        Hole.Cover(lit.GrownBy(_margin).InWindowOf(page));
        Frame.Surround(lit);
        // Going out, it leaves bright what nobody speaks of any more.
        if (!_requests.IsWanted)
            return;
        var bright = Rect.FromCorners(lit.Min - _growth / 2, lit.Max + _growth / 2);
        var veil = page.WindowArea();
        foreach (var view in Ledge.ViewsOn(page))
            if (Ledge.FindBeside(view, veil) is { } beside)
                veil = beside;
            else
                bright = Rect.Combine(bright, view);
        Veil.Cover(veil);
        bright = bright.GrownBy(LightMargin);
        Light.Cover(bright with { X = bright.X - veil.Centre.X, Y = bright.Y - veil.Centre.Y });
    }
}
