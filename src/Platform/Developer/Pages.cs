using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Developer;

/// <summary>Draws developer pages once a frame, after all updates. Whoever has one to show adds its painter.</summary>
public sealed class Pages : WorldSystem
{
    private static readonly List<Action<Page>> Painters = [];
    private static readonly List<Action<Page>> ViewPainters = [];

    static Pages() =>
        StaticState.OnReset(static () =>
        {
            Painters.Clear();
            ViewPainters.Clear();
        });

    /// <summary>What developer pages paint over the interface; null while no page is open.</summary>
    internal static PaintList? Picture => Painters.Count > 0 ? Page.Picture : null;

    /// <summary>What developer pages paint between the 3D view and the interface; null while there is nothing.</summary>
    internal static PaintList? ViewPicture => ViewPainters.Count > 0 ? ViewPage.Picture : null;

    internal static Page Page { get; } = new();

    private static Page ViewPage { get; } = new();

    public static void Add(Action<Page> painter) => Painters.Add(painter);

    /// <summary>Adds a painter for marks in the 3D view: the interface lies over them.</summary>
    public static void AddToView(Action<Page> painter) => ViewPainters.Add(painter);

    public static void Remove(Action<Page> painter)
    {
        Painters.Remove(painter);
        ViewPainters.Remove(painter);
    }

    protected internal override void OnDraw()
    {
        Paint(ViewPage, ViewPainters);
        Paint(Page, Painters);
    }

    private static void Paint(Page page, List<Action<Page>> painters)
    {
        if (painters.Count == 0)
            return;
        page.Begin();
        // Painters may add and remove others.
        for (int i = 0; i < painters.Count; i++)
            try
            {
                painters[i](page);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, painters[i].Target);
            }
        page.End();
    }
}
