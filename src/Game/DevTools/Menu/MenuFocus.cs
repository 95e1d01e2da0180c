/*
 * Connects the developers' menu to DpadUI, which picks the next element, while Focus holds the
 * control in use. The menu's events drive it: a redraw gathers the controls into rows, showing and
 * exiting hand this screen to DpadUI and take it back, and in between Focus.Guide points to Move.
 * Move first brings DpadUI up to date with the page and with Focus, then asks for a step, and the
 * chosen row's control is written back to Focus.
 */
using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>Lets arrow keys and gamepad move the focus between the rows and tiles of the developers' menu.</summary>
internal sealed class MenuFocus : DpadUI.IScreen
{
    private readonly DpadUI _focus = new("Developer menu");
    private readonly ScreenDeveloper _menu;
    private Row[] _rows = [];

    public MenuFocus(ScreenDeveloper menu)
    {
        _menu = menu;
        // When nothing is chosen, this clears Focus.Current.
        _focus.FocusElementChanged += static (_, chosen) => Focus.Current = ((Row?)chosen)?.Control;
        menu.Showing += Begin;
        menu.Shown += () => _focus.OnShowScreenComplete(this);
        menu.Exiting += End;
        menu.Exited += () => _focus.OnExitScreenComplete(this);
        menu.LayoutChanged += Refresh;
    }

    int DpadUI.IScreen.ElementCount => _rows.Length;

    DpadUI.IElement? DpadUI.IScreen.InitialFocusElement => _rows.FirstOrDefault();

    int DpadUI.IScreen.Depth => _menu.Depth;

    bool DpadUI.IScreen.IsBlocking => true;

    bool DpadUI.IScreen.IsScrollingHorizontal => false;

    bool DpadUI.IScreen.IsScrollingVertical => true;

    DpadUI.IElement DpadUI.IScreen.GetElement(int i) => _rows[i];

    bool DpadUI.IScreen.GetBlockingElementDepth(out int depth)
    {
        depth = 0;
        return false;
    }

    void DpadUI.IScreen.OnElementGainedFocus(DpadUI.IElement element) => ScrollView.RevealInAll(((Row)element).Control.Rect);

    void DpadUI.IScreen.OnElementLostFocus(DpadUI.IElement element) { }

    private void Begin()
    {
        _focus.OnShowScreen(this);
        Focus.Guide = Move;
    }

    private void End()
    {
        _focus.OnExitScreen(this);
        Focus.Guide = null;
    }

    private void Refresh(bool hasContentChanged)
    {
        // Rows are gathered even while no screen is active. Only the notice to DpadUI below needs
        // one.
        if (hasContentChanged)
            _rows = [.. _menu.Content.GetAllInChildren<Control>().Select(control => new Row(this, control))];
        if (_focus.ActiveScreenCount > 0)
            _focus.OnScreenLayoutChanged(this, hasContentChanged);
    }

    private void Move(Edge edge)
    {
        // The page may have been scrolled, and the mouse may have chosen another row.
        _focus.OnScreenLayoutChanged(this, hasContentChanged: false);
        // Without a match, such as when no control has the focus, the step starts from the element
        // that _focus already holds.
        if (Array.Find(_rows, static row => row.Control == Focus.Current) is { } current)
            _focus.FocusElement = current;
        _focus.ChangeFocus(
            edge switch
            {
                Edge.Left => -Vector2.UnitX,
                Edge.Right => Vector2.UnitX,
                Edge.Top => Vector2.UnitY,
                Edge.Bottom => -Vector2.UnitY,
            }
        );
    }

    /// <summary>A control on the page.</summary>
    private sealed class Row(MenuFocus page, Control control) : DpadUI.IElement
    {
        public Control Control => control;

        public DpadUI.IScreen Screen => page;

        public Rect Rect { get; private set; }

        public int Depth => 0;

        /// <summary>
        /// A control that is gone tests false, so a row that outlives it counts as invisible.
        /// </summary>
        public bool IsVisible => control && control.CanBeUsed;

        public void RefreshRect()
        {
            // Rect is a snapshot in screen space, which scrolling leaves out of date until this
            // runs again.
            if (control)
                Rect = control.Rect.GetScreenArea();
        }

        public void OnGainedFocus() { }

        public void OnLostFocus() { }
    }
}
