/*
 * Keeps one focused element among those of the shown screens and moves it in a given direction. A
 * screen goes through OnShowScreen, OnShowScreenComplete, OnExitScreen and OnExitScreenComplete:
 * it counts for blocking from the first call to the last, while its elements join the candidates
 * with the second and leave them with the third. Each of these calls, like a layout change, ends
 * by checking the focus and replaces it if its element can't be reached any more. Changes of focus
 * go through one setter, which tells the elements, their screens and the listeners.
 */
using System.Numerics;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>Moves a focus between the elements of the screens that show, by directions.</summary>
public sealed class DpadUI(string instanceId)
{
    /// <summary>
    /// In degrees to either side of the wanted direction. ChangeFocus converts both limits to
    /// radians.
    /// </summary>
    public const float CloseAngleMaxDefault = 10;
    public const float AllowAngleMaxDefault = 60;

    private readonly List<IScreen> _activeScreens = [];
    /// <summary>
    /// Without duplicates, in order of activation. That order decides which element gets the focus
    /// when no other choice is valid, and which of two equally distant ones wins.
    /// </summary>
    private readonly List<IElement> _activeElements = [];
    private IElement? _focusElem;
    /// <summary>
    /// Elements of screens with a lower depth can't be reached. Null while nothing blocks.
    /// </summary>
    private int? _blockingScreenDepth;
    /// <summary>
    /// Limits only screens whose depth equals the blocking one. Null means that their elements have
    /// no limit.
    /// </summary>
    private int? _blockingElementDepth;

    /// <summary>Gets the element that had the focus and the one that has it.</summary>
    public event Action<IElement?, IElement?>? FocusElementChanged;

    public interface IScreen
    {
        int ElementCount { get; }

        IElement GetElement(int i);

        IElement? InitialFocusElement { get; }
        int Depth { get; }

        /// <summary>Elements of screens below this one can't be reached.</summary>
        bool IsBlocking { get; }

        /// <summary>Elements that have scrolled out of the display can be reached.</summary>
        bool IsScrollingHorizontal { get; }
        bool IsScrollingVertical { get; }

        /// <summary>True if the screen blocks its own elements below a depth.</summary>
        bool GetBlockingElementDepth(out int depth);

        void OnElementGainedFocus(IElement element);

        void OnElementLostFocus(IElement element);
    }

    public interface IElement
    {
        IScreen? Screen { get; }

        /// <summary>In screen pixels.</summary>
        Rect Rect { get; }
        int Depth { get; }
        bool IsVisible { get; }

        void RefreshRect();

        void OnGainedFocus();

        void OnLostFocus();
    }

    public IElement? FocusElement
    {
        get => _focusElem;
        // The value isn't tested for being active or reachable, so the next screen event may
        // replace it.
        set => SetFocusElementInt(value);
    }

    public int ActiveScreenCount => _activeScreens.Count;

    private string LogTag => $"[DpadUI:{instanceId}] ";

    public void ChangeFocus(Vector2 dir)
    {
        if (_focusElem is null)
        {
            Log.Warning(LogTag + "Cannot change focus because no current focus");
            return;
        }
        if (
            GetBestLinkedElement(
                _focusElem,
                dir,
                float.DegreesToRadians(CloseAngleMaxDefault),
                float.DegreesToRadians(AllowAngleMaxDefault)
            ) is
            { } next
        )
            SetFocusElementInt(next);
    }

    public void OnShowScreen(IScreen screen)
    {
        if (!_activeScreens.Contains(screen))
            _activeScreens.Add(screen);
        // The screen blocks those below it already here, before its own elements can be chosen, so
        // the focus may be null until it has been shown completely.
        RefreshBlockingDepth();
        EnsureValidFocusElement(null);
    }

    public void OnShowScreenComplete(IScreen screen)
    {
        ActivateElements(screen);
        // The screen's initial element gets the focus only if the present one can't keep it.
        EnsureValidFocusElement(screen.InitialFocusElement);
    }

    public void OnExitScreen(IScreen screen)
    {
        // The elements go first, but the screen still blocks those below it until the exit is
        // complete.
        DeactivateElements(screen);
        EnsureValidFocusElement(null);
    }

    public void OnExitScreenComplete(IScreen screen)
    {
        _activeScreens.Remove(screen);
        RefreshBlockingDepth();
        EnsureValidFocusElement(null);
    }

    /// <summary>If the content has changed and the new elements aren't given, all elements may be new.</summary>
    public void OnScreenLayoutChanged(IScreen screen, bool hasContentChanged, IReadOnlyList<IElement>? newElements = null)
    {
        if (hasContentChanged && newElements is not null)
        {
            // Given elements are only added, and the screen's earlier ones stay active.
            foreach (var element in newElements)
                Activate(element);
        }
        else if (hasContentChanged)
        {
            DeactivateElements(screen);
            ActivateElements(screen);
        }
        // The rectangles must be up to date before the focus is checked, because the check
        // compares them with the display.
        for (int i = 0; i < screen.ElementCount; i++)
            screen.GetElement(i).RefreshRect();
        RefreshBlockingDepth();
        EnsureValidFocusElement(null);
    }

    /// <summary>
    /// Direction and distance between the nearest edges. Between overlapping rectangles the distance is 0, and the direction is
    /// that of their centres.
    /// </summary>
    private static (Vector2 Direction, float Distance) GetLinkVector(Rect from, Rect to)
    {
        // A gap of (30, 40) gives the distance 50 and the direction (0.6, 0.8).
        var gap = from.GapTo(to);
        float distance = gap.Length();
        return distance > 0 ? (gap / distance, distance) : (to.Centre - from.Centre, 0);
    }

    /// <summary>The nearest element ahead. Elements straight ahead are preferred to those further to the side.</summary>
    private IElement? GetBestLinkedElement(IElement from, Vector2 inDir, float closeAngleMax, float allowAngleMax)
    {
        inDir = Vectors.Normalise(inDir);
        // Angles are compared by their cosines, which shrink as the angle grows: about 0.985 for
        // 10 degrees and 0.5 for 60.
        float closeCosine = MathF.Cos(closeAngleMax);
        float allowCosine = MathF.Cos(allowAngleMax);
        IElement? best = null;
        bool isBestClose = false;
        float bestDistance = 0;
        foreach (var element in _activeElements)
        {
            if (element == from || !IsElementTargetable(element))
                continue;
            var (direction, distance) = GetLinkVector(from.Rect, element.Rect);
            float dot = Vector2.Dot(direction, inDir);
            bool isClose = dot >= closeCosine;
            // With the default limits, an element 300 pixels straight ahead beats one 50 pixels
            // away at 45 degrees, whichever comes first in the list. Distance only decides between
            // two of the same kind.
            if (dot < allowCosine || (isBestClose && !isClose))
                continue;
            if (best is not null && isClose == isBestClose && distance >= bestDistance)
                continue;
            (best, isBestClose, bestDistance) = (element, isClose, distance);
        }
        return best;
    }

    private void SetFocusElementInt(IElement? newFocusElem)
    {
        if (_focusElem == newFocusElem)
            return;
        var old = _focusElem.OrNone();
        // Stored before anyone is told, so that callbacks that read FocusElement get the new one.
        _focusElem = newFocusElem;
        old?.OnLostFocus();
        old?.Screen?.OnElementLostFocus(old);
        newFocusElem?.OnGainedFocus();
        newFocusElem?.Screen?.OnElementGainedFocus(newFocusElem);
        FocusElementChanged.Raise(old, newFocusElem);
    }

    private bool IsElementTargetable(IElement? element)
    {
        if (!element.Exists() || !element.IsVisible)
            return false;
        if (_blockingScreenDepth is { } screenDepth && element.Screen is { } screen)
        {
            if (screen.Depth < screenDepth)
                return false;
            // A comparison with null is false, so without an element depth the whole screen can be
            // reached.
            if (screen.Depth == screenDepth && element.Depth < _blockingElementDepth)
                return false;
        }
        var rect = element.Rect;
        bool isBeside = rect.Max.X < 0 || rect.X > Screen.Width;
        bool isAboveOrBelow = rect.Max.Y < 0 || rect.Y > Screen.Height;
        return (!isBeside || element.Screen?.IsScrollingHorizontal == true)
            && (!isAboveOrBelow || element.Screen?.IsScrollingVertical == true);
    }

    /// <summary>
    /// Finds the highest depth that blocks, whatever the order of the screens. A blocking screen at
    /// depth 5 and another at 5 that blocks its elements below 3 give (5, 3).
    /// </summary>
    private void RefreshBlockingDepth()
    {
        _blockingScreenDepth = _blockingElementDepth = null;
        foreach (var active in _activeScreens)
        {
            if (active.OrNone() is not { } screen)
            {
                Log.Error(LogTag + "Expected screen to have IScreen");
                continue;
            }
            int depth = screen.Depth;
            if (screen.IsBlocking)
            {
                if (_blockingScreenDepth is null || depth > _blockingScreenDepth)
                    (_blockingScreenDepth, _blockingElementDepth) = (depth, null);
                continue;
            }
            if (depth < _blockingScreenDepth || !screen.GetBlockingElementDepth(out int elementDepth))
                continue;
            bool isHigher = _blockingScreenDepth is null || depth > _blockingScreenDepth;
            // A screen that only blocks its own elements also shuts out the screens below it. At
            // equal depth the highest element depth counts.
            if (isHigher || _blockingElementDepth is null || elementDepth > _blockingElementDepth)
                (_blockingScreenDepth, _blockingElementDepth) = (depth, elementDepth);
        }
    }

    private void EnsureValidFocusElement(IElement? initFocus)
    {
        if (CanKeepFocus(_focusElem))
            return;
        // Falls back to the first reachable element, or to null if there is none.
        SetFocusElementInt(CanKeepFocus(initFocus) ? initFocus : _activeElements.Find(IsElementTargetable));
    }

    private bool CanKeepFocus(IElement? element) =>
        element is not null && _activeElements.Contains(element) && IsElementTargetable(element);

    private void ActivateElements(IScreen screen)
    {
        for (int i = 0; i < screen.ElementCount; i++)
        {
            Activate(screen.GetElement(i));
            screen.GetElement(i).RefreshRect();
        }
    }

    private void Activate(IElement element)
    {
        if (!_activeElements.Contains(element))
            _activeElements.Add(element);
    }

    /// <summary>Deactivates all elements that came from the screen, whether or not it still has them.</summary>
    private void DeactivateElements(IScreen screen)
    {
        // Runs backwards, because removing an element moves the later ones down.
        for (int i = _activeElements.Count - 1; i >= 0; i--)
            if (_activeElements[i].Screen == screen)
                _activeElements.RemoveAt(i);
    }
}
