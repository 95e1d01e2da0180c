/*
 * Lays out the popup of a single ship and hands its parts to the ScreenShipPopup, which has to
 * fill them and answer their events. From top to bottom come the stage with the model and its
 * header, the description, the values, and a strip for painting. A foot with the take button
 * shares the bottom with that strip and starts switched off. Build runs through all this once, and
 * Header adds the texts and badges over the stage.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Merge.Ships;

/// <summary>A ship alone on its stage, to be turned and painted.</summary>
internal static class ShipPopupLayout
{
    private const float Width = 672;
    private const float Height = 1056;
    private const float SecondsBeforeValues = 0.1f;
    /// <summary>
    /// Each value appears this much after the one before: the first after 0.1 seconds, the third
    /// after 0.26.
    /// </summary>
    private const float ValueStagger = 0.08f;
    private const float PaintHeight = 156;
    private const float TakeHeight = 100;

    public static void Build(InterfaceRect page, ScreenShipPopup screen)
    {
        var (popup, stage) = page.StagePopup(Width, Height, stageHeight: 620, Palette.Player, screen.OnBackButton);
        screen.Popup = popup;
        screen.Stage = stage.Colored(static color => Styles.Card(color, 18));
        stage.Light(Place.Centre(380, 260, 0, 40), Color.White.WithAlpha(0.5f), 90);
        // The tallest fin ends below the badges.
        screen.ShipModelViewer = stage.ShipViewer("Viewer", Place.Fill(4), size: 610, down: 28);
        screen.ShipModelViewer.Object.Add<Mask>();
        screen.ShipModelViewerFadeIn = screen.ShipModelViewer.Object.Add<UIAnimFade>();
        // The same delay as for the first value, so model and values begin to appear together.
        screen.ShipModelViewerFadeIn.Delay = SecondsBeforeValues;
        screen.ShipModelViewer.DragHint = stage.DragHint(bottom: 16);
        screen.ShipInfoHeader = Header(stage);

        var reading = KitPopups.Reading.Sized(23);
        screen.DescriptionText = popup.Label("Description", Place.Top(62, 644, 44, 44), "", reading, align: 0.5f);
        screen.Stats = popup.Panel("Values", Place.Top(172, 716, 14, 14), Styles.Panel).ShipValues(top: 26, rowHeight: 74);
        for (int i = 0; i < screen.Stats.Length; i++)
            screen.Stats[i].Object.Add<UIAnimFlickerIn>().PlayOnEnableDelay = SecondsBeforeValues + i * ValueStagger;
        // Fills the lowest 156 of the popup, from 900 down, just below the values, which end at
        // 716 + 172 = 888.
        screen.Paint = popup.Element("Colour", Place.Top(PaintHeight, Height - PaintHeight));
        screen.Paint.Text("Paint hint", Place.Top(28, 8, 44, 44), "UI.GARAGE.PAINT_HINT", reading, align: 0.5f);
        screen.Paint.Icon("Paint", Place.At(30, 58, 54, 54), "palette", Palette.Hot);
        (screen.ColorSlider, screen.Rainbow) = screen.Paint.HueSlider(
            "Hue",
            Place.Top(70, 50, 94, 30),
            () => screen.CurrentShipData!.Color
        );
        // Changed reports new colours, while Down reports the press itself, even if the colour
        // stays the same. The slider reads its colour through the function above, which needs
        // CurrentShipData to be set whenever it is called.
        screen.ColorSlider.Changed += screen.OnColorSliderChanged;
        screen.ColorSlider.Object.Add<PointerHandlers>().Down = _ => screen.OnSliderPress();
        screen.Foot = popup.Element("Foot", Place.Bottom(TakeHeight));
        screen.TakeButton = screen
            .Foot.TextButton("Take", Place.TopCentre(-8, 340, 84), ButtonLook.Primary, "UI.RACE.TAKE", screen.OnTakeButton)
            .Pulsing();
        // The foot takes the lowest 100, which lie within the paint strip's 156. Whoever switches
        // it on has to keep the two from overlapping.
        screen.Foot.Object.SetActive(false);
    }

    /// <summary>
    /// Puts the ShipInfoHeader on the stage's own object and gives it its parts. The labels start
    /// empty, and ShipBadges receives the header along with the places of two badges.
    /// </summary>
    private static ShipInfoHeader Header(InterfaceRect stage)
    {
        var header = stage.Object.Add<ShipInfoHeader>();
        header.TeamPicture = stage.Image("Team logo", Place.At(22, 20, 60, 60));
        header.TeamText = stage.Label("Team", Place.At(92, 26, 260, 26), "", TextStyles.Tag.Sized(24).Shadowed());
        header.ModelText = stage.Label("Model", Place.At(90, 50, 460, 62), "", TextStyles.Title.Sized(62).InCapitals().Shadowed(4));
        stage.ShipBadges(header, Place.At(24, 124, 66, 42), Place.At(98, 124, 66, 42));
        header.ClassInWordsText = stage.Label("Class in words", Place.At(176, 124, 380, 42), "", TextStyles.Row.Sized(22).Shadowed());
        return header;
    }
}
