using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Races.Menus;

/// <summary>What the menus around races share.</summary>
internal static class KitRaceMenus
{
    private const float LightSeconds = 0.8f;
    private const float SecondsBetweenCards = 0.05f;
    private const float SecondsBeforeWords = 0.35f;

    /// <summary>Seconds in which a title is typed, however long it is.</summary>
    private const float TitleSeconds = 0.3f;

    private static readonly Curve Growth = Easing.CurveOf(Easing.EaseType.EaseOutCircle, 0.25f, 1, 0.25f);

    private static readonly ShapeStyle Reach = ShapeStyle.Plain(Palette.Ink, 8).WithShadow(5, 0.5f, 2);

    /// <summary>A button that is nothing but what is drawn on it.</summary>
    public static Button CardButton(this InterfaceRect parent, string name, Place place, Action? onClick = null) =>
        parent.Button(name, place, ShapeStyle.Plain(Color.Clear), onClick).WithSound().GivesWay();

    /// <summary>A sign that looks like a button to the race. The card that it stands on is the real button.</summary>
    /// <param name="delay">Seconds until it unfolds.</param>
    /// <param name="isAgain">Whether the race was won already, so that others matter more.</param>
    public static void GoSign(this InterfaceRect card, Place place, float delay, bool isAgain = false)
    {
        var sign = card.Decoration("Go", place, (isAgain ? ButtonLook.Secondary : ButtonLook.Primary).Shape).StaysInSight();
        var content = sign.CentredRow("Content", Place.Fill(), spacing: 10);
        float size = sign.Height * 0.46f;
        content.Icon("Flag", Place.Sized(size * 1.15f, size * 1.15f), "flag-checkered", shadow: 2).Rect.FlickersIn(delay);
        var unfolding = sign.Object.Add<UIAnimExpand>();
        (unfolding.From, unfolding.Delay) = (sign.SizeDelta.X - sign.Width, delay);
        sign.Object.Add<UIAnimFade>().Delay = delay;
        content.Text("Text", Place.Sized(10, 10), isAgain ? "UI.RACE.AGAIN" : "BTN_RACE", TextStyles.Button.Sized(size).Shadowed());
    }

    /// <summary>Tells with an arrow and words whom a weapon hits.</summary>
    public static void ReachSign(this InterfaceRect parent, Place place, WeaponType weapon)
    {
        bool isForShipsAhead = WeaponBase.IsForShipsAhead(weapon);
        string key =
            weapon == WeaponType.CLOAK ? "UI.RACE.HIDES"
            : isForShipsAhead ? "UI.RACE.HITS_AHEAD"
            : "UI.RACE.HITS_BEHIND";
        var sign = parent.Decoration("Reach sign", place, Reach);
        var color = isForShipsAhead ? Palette.Coin : Palette.Cyan;
        sign.Icon("Icon", Place.Left(sign.Height, 3), isForShipsAhead ? "chevron-double-up" : "chevron-double-down", color);
        sign.Text("Words", Place.Fill(sign.Height, 0, 6, 0), key, TextStyles.Tag.Sized(15), align: 0.5f).Color = color;
    }

    /// <summary>A card grows into its place; its photo gets light and comes to rest slowly.</summary>
    /// <param name="order">Place of the card in its row: cards follow one another.</param>
    /// <returns>Seconds until the card's words should follow.</returns>
    public static float PopIn(this InterfaceRect card, Image photo, float order)
    {
        float delay = card.PopIn(order);
        var zoom = photo.Object.Add<UIAnimScale>();
        (zoom.Curve, zoom.Delay) = (Motion.PhotoZoom, delay);
        var light = photo.Object.Add<UIAnimImageColorLerp>();
        (light.StartColor, light.EndColor) = (Color.Black.WithAlpha(photo.Color.A), photo.Color);
        (light.AnimTime, light.PlayOnEnableDelay) = (LightSeconds, delay);
        photo.Color = light.StartColor;
        return delay + SecondsBeforeWords;
    }

    /// <returns>Seconds until the card begins to grow.</returns>
    public static float PopIn(this InterfaceRect card, float order)
    {
        float delay = Math.Max(0, order) * SecondsBetweenCards;
        var growth = card.Object.Add<UIAnimScale>();
        (growth.Curve, growth.Delay) = (Growth, delay);
        card.Object.Add<UIAnimFade>().Delay = delay;
        return delay;
    }

    /// <summary>How many cards a card of a list stands behind the middle of what is in sight; negative before it.</summary>
    /// <param name="step">Size of a card with the gap behind it.</param>
    public static float StepsFromMiddle(this ScrollView list, InterfaceRect card, float step)
    {
        var way = list.WayToCentre(card) / step;
        return list.IsHorizontal ? -way.X : way.Y;
    }

    /// <summary>Blinks in with the words of a card.</summary>
    public static void FlickersIn(this InterfaceRect mark, float delay) => mark.Object.Add<UIAnimFlickerIn>().PlayOnEnableDelay = delay;

    public static void TypeIn(this Label title, float delay) => title.TickerText(delay, TitleSeconds);

    /// <summary>Adds a stage for what was unlocked, above everything else on the page.</summary>
    public static UnlockStage UnlockStage(this InterfaceRect page)
    {
        var stage = page.Object.Add<UnlockStage>();
        stage.Dark = page.Panel("Dark", Place.Fill(-Kit.Beyond), ShapeStyle.Plain(Palette.Ink.WithAlpha(0.82f))).Object;
        stage.Dark.SetActive(false);
        return stage;
    }
}
