using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Services.Testing;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Services.Testing;

internal static class TestDialogLayout
{
    private const float ButtonWidth = 174;
    private const float ButtonHeight = 72;
    private const float Gap = 14;

    public static void Build(InterfaceRect page, ScreenTestDialog screen)
    {
        var popup = page.FittedPopup("", 640);
        screen.TxtTitle = popup.Ribbon("");
        screen.TxtMessage = popup.Label("Message", Place.Sized(0, 0), "", KitPopups.Reading.Sized(24), align: 0.5f);
        screen.Buttons = popup.Element<DrawnElement>("Buttons", Place.Sized(3 * ButtonWidth + 2 * Gap, ButtonHeight));
        screen.Buttons.Draw = room => DrawButtons(room, screen);
    }

    private static void DrawButtons(InterfaceRect room, ScreenTestDialog screen)
    {
        room.Line(Axis.Horizontal, Gap).AlignX = 0.5f;
        foreach (var answer in screen.Answers)
        {
            var button = room.TextButton(answer.Name, Place.Sized(ButtonWidth, ButtonHeight), ButtonLook.Secondary, "", () => screen.OnBtnAnswer(answer));
            button.GetInChildren<Label>()!.Text = answer.Name;
        }
    }
}
