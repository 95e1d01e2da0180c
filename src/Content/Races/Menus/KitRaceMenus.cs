using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Races.Menus;

/// <summary>What the menus around races share.</summary>
internal static class KitRaceMenus
{
    private const float LightSeconds = 0.8f;

    private static readonly ShapeStyle Reach = ShapeStyle.Plain(Pal.Ink, 8).WithShadow(5, 0.5f, 2);

    /// <summary>Looks like a button that leads to the race. The card that it stands on is the button.</summary>
    public static void GoSign(this InterfaceRect card, Place place)
    {
        var sign = card.Decoration("Go", place, ButtonLook.Primary.Shape);
        var line = sign.Line(Axis.Horizontal, 10);
        line.AlignX = line.AlignY = 0.5f;
        line.GivesWidth = line.FillsHeight = true;
        float size = sign.Height * 0.46f;
        sign.Icon("Flag", Place.Sized(size * 1.15f, size * 1.15f), "flag-checkered", shadow: 2);
        sign.Object.Add<UIAnimExpand>().From = sign.SizeDelta.X - sign.Width;
        sign.Text("Text", Place.Sized(10, 10), "BTN_RACE", TextStyles.Button.Sized(size).Shadowed());
    }

    /// <summary>On weapons it tells for whom they are, and on racers which weapons suit them.</summary>
    /// <param name="isForShipsAhead">Else for whoever follows.</param>
    public static void ReachMark(this InterfaceRect parent, Place place, bool isForShipsAhead) =>
        parent.Decoration("Reach", place, Reach).Icon("Icon", Place.Fill(3), isForShipsAhead ? "chevron-double-up" : "chevron-double-down", isForShipsAhead ? Pal.Coin : Pal.Cyan);

    /// <summary>The content of a card pops in; its photo gets light and comes to rest slowly.</summary>
    /// <param name="order">Cards follow one another.</param>
    public static void PopIn(this InterfaceRect content, Image photo, int order)
    {
        var entrance = content.Object.Add<Entrance>();
        (entrance.IsPopup, entrance.Delay) = (true, Math.Max(0, order) * Motion.Stagger);
        photo.Object.Add<UIAnimScale>().Curve = Motion.PhotoZoom;
        var light = photo.Object.Add<UIAnimImageColorLerp>();
        (light.StartColor, light.EndColor) = (Color.Black.WithAlpha(photo.Color.A), photo.Color);
        (light.AnimTime, light.PlayOnEnableDelay) = (LightSeconds, entrance.Delay);
        photo.Color = light.StartColor;
    }

    /// <summary>Above everything else on the page.</summary>
    public static UnlockStage UnlockStage(this InterfaceRect page)
    {
        var stage = page.Object.Add<UnlockStage>();
        stage.Dark = page.Panel("Dark", Place.Fill(-Kit.Beyond), ShapeStyle.Plain(Pal.Ink.WithAlpha(0.82f))).Object;
        stage.Dark.SetActive(false);
        return stage;
    }
}
