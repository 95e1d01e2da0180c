using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui;

/// <summary>The bar at the foot of the hub.</summary>
public static class KitNavigation
{
    /// <summary>How far the white bar goes on beside the outer tabs; in a wide window its round corners are seen.</summary>
    private const float Overhang = 20;

    private static readonly ShapeStyle Ground = Styles.Bar with { Box = Styles.Bar.Box with { Radius = Overhang } };

    /// <summary>The white bar at the foot of the hub.</summary>
    public static InterfaceRect NavigationBar(this InterfaceRect screen)
    {
        var bar = screen.Element("Navigation", Place.Bottom(KitMenus.NavigationHeight));
        bar.Object.Add<Ledge>();
        bar.Panel("Ground", Place.Fill(-Overhang, 0, -Overhang, -Overhang), Ground)
            .WhenWide(Place.Fill(0, 0, -Overhang, -Overhang))
            .Panel("Line", Place.Top(4, 0, Overhang - 2, Overhang - 2), Styles.HotLine);
        return bar;
    }

    /// <summary>One place of the navigation bar; the active one is red.</summary>
    public static Button NavigationTab(
        this InterfaceRect bar,
        string name,
        float centre,
        string icon,
        string key,
        bool isActive,
        Action? onClick = null
    )
    {
        var tab = bar.TouchArea(name, Place.At(centre - 56, 8, 112, 124)).Object.Add<Button>();
        tab.Role = FocusRole.Way;
        if (onClick is not null)
            tab.Clicked += onClick;
        var effects = tab.Object.Add<ButtonEffects>();
        effects.PressEffect = ButtonEffects.PressEffectKind.BOUNCE_LIGHT;
        effects.SetAlphaBasedOnInteractability = false;
        var color = isActive ? Palette.Hot : Palette.Ink;
        tab.Rect.Icon("Icon", Place.TopCentre(16, 52, 52), icon, color);
        tab.Rect.Text("Text", Place.Top(24, 78), key, TextStyles.Label.Sized(19), align: 0.5f).Color = color;
        return tab;
    }
}
