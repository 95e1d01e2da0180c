using Quennarvolt.Content.Tutorials.Comics;
using Quennarvolt.Content.Ui.Guide;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Popups;

/// <summary>
/// The trainer, who looks over the edge of a card with the answers. She asks between two places, where nothing else is to be seen, so she
/// brings the ground of a menu along.
/// </summary>
internal static class TrainerPopupLayout
{
    private const float Width = 640;
    private const float CardHeight = 136;
    private const float TrainerHeight = 360;

    public static void Build(InterfaceRect page, ScreenTrainerPopup screen)
    {
        page.MenuBackground();
        page.Rays(Place.Centre(1900, 1900), Palette.Amber.WithAlpha(0.22f), 18);
        var popup = page.Element("Popup", Place.Centre(Width, TrainerHeight + CardHeight));
        popup.Object.Add<Entrance>().IsPopup = true;
        var view = popup.Element<Mask>("View", Place.At(-30, 0, 330, TrainerHeight)).Rect;
        view.Image("Trainer", Place.Fill(), SpeakerPictures.Of(ComicCharacter.YSOLT_POSE_01));
        var balloon = popup.Balloon("Balloon", Place.At(270, 16, 380, 212), new(-230, 30));
        screen.MessageText = balloon.Label("Message", Place.Fill(40, 26, 40, 26), "", KitPopups.Reading.Sized(25), align: 0.5f);
        var card = popup.Panel("Card", Place.Bottom(CardHeight), Styles.Popup);
        var buttons = card.Element("Buttons", Place.Fill(0, 32, 0, 32));
        buttons.Line(Axis.Horizontal, 20).AlignX = 0.5f;
        buttons.AddAnswers(screen, yes: ButtonLook.Buy, no: ButtonLook.Light);
    }
}
