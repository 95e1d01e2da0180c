using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Developer;

/// <summary>Draws developer pages once a frame, after all updates. Whoever has one to show adds its painter.</summary>
public sealed class Pages : WorldSystem
{
    private static readonly List<Action<Page>> Painters = [];

    static Pages() => StaticState.OnReset(Painters.Clear);

    /// <summary>None while no page is open.</summary>
    internal static PaintList? Picture => Painters.Count > 0 ? Page.Picture : null;

    internal static Page Page { get; } = new();

    public static void Add(Action<Page> painter) => Painters.Add(painter);

    public static void Remove(Action<Page> painter) => Painters.Remove(painter);

    protected internal override void OnDraw()
    {
        if (Painters.Count == 0)
            return;
        Page.Begin();
        // Painters may add and remove others.
        for (int i = 0; i < Painters.Count; i++)
            try
            {
                Painters[i](Page);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, Painters[i].Target);
            }
        Page.End();
    }
}
