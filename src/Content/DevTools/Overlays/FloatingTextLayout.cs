/*
 * Registers a template under the pool's template name, with Build as the way to make it. Build
 * nests a card in a canvas that stands in the world and a label in the card, then hands that label
 * to the DebugFloatingText on the canvas object.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.DevTools.Drawing;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.DevTools.Overlays;

/// <summary>Words beside a place of the 3D view, on a dark card that fits them.</summary>
internal static class FloatingTextLayout
{
    public static void Register() => AssetLibrary.Register(DebugFloatingTextPool.TemplateName, Build);

    private static SceneObject Build()
    {
        var canvas = Building.NewCanvas(DebugFloatingTextPool.TemplateName);
        canvas.IsInWorld = true;
        canvas.Object.Add<FadeGroup>().TakesTouches = false;
        var card = canvas.Rect.Panel("Card", Place.Centre(10, 30), DeveloperOverlays.Glass);
        // A pivot left of the card's own edge puts the card beside the place, not over it: at a
        // width of 200 the gap is 10.
        card.Pivot = new(-0.05f, 0.5f);
        var line = card.Line(Axis.Horizontal, padding: new Padding(8, 8));
        line.GivesWidth = line.FillsHeight = true;
        // The width follows the text, so the card's 10 is just a start value; the height stays at
        // 30.
        var fitter = card.Object.Add<ContentFitter>();
        (fitter.FitsWidth, fitter.FitsHeight) = (true, false);
        canvas.Object.Add<DebugFloatingText>().UiText = card.Label("Text", Place.Sized(10, 30), "", TextStyles.Label.Sized(24));
        return canvas.Object;
    }
}
