/*
 * Keeps a row of buttons in step with one index: a click sets Current, which repaints the tabs and
 * then raises Changed.
 */
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Ui;

/// <summary>Leaning tabs side by side, of which one is active.</summary>
public sealed class TabRow : Component
{
    public Button[] Tabs = [];

    [field: Designer]
    public event Action<int>? Changed;

    public int Current
    {
        get;
        set
        {
            // Choosing the active tab again repaints nothing and raises no event.
            if (field == value)
                return;
            field = value;
            ShowState();
            Changed?.Invoke(value);
        }
    }

    protected override void OnCreated()
    {
        for (int i = 0; i < Tabs.Length; i++)
        {
            // The loop has one i for all handlers, which would equal Tabs.Length by the time of a
            // click.
            int index = i;
            Tabs[i].Clicked += () => Current = index;
        }
        ShowState();
    }

    private void ShowState()
    {
        for (int i = 0; i < Tabs.Length; i++)
        {
            bool isActive = i == Current;
            Tabs[i].Get<Shape>()!.Style = isActive ? Styles.ActiveTab : Styles.Tab;
            Tabs[i].Label.Color = isActive ? Palette.Hot : Palette.Body;
        }
    }
}
