using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Services.Testing;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Services.Testing;

/// <summary>A title across the window and large buttons in its middle, which nobody takes for a part of the game.</summary>
internal static class TestDialogLayout
{
    /// <summary>Width and height of a button, as shares of the window.</summary>
    private const float ButtonShare = 0.2f;

    /// <summary>Gap between two buttons, as a share of the window's width.</summary>
    private const float GapShare = 0.2f * ButtonShare;

    public static void Build(InterfaceRect page, ScreenTestDialog screen)
    {
        page.FillsWindow();
        page.Dim();
        var title = page.Panel("Title", Share(0, 0.1f, 1, 0.2f), Styles.Panel);
        screen.TitleText = title.Label("Text", Place.Fill(), "", TextStyles.Title, align: 0.5f);
        screen.Buttons = page.Element<DrawnElement>("Buttons", Place.Fill());
        screen.Buttons.Draw = room => DrawButtons(room, screen);
        screen.MessageText = page.Label("Message", Share(0.1f, 0.65f, 0.8f, 0.25f), "", TextStyles.Body.Sized(24).Wrapping(), align: 0.5f);
    }

    private static void DrawButtons(InterfaceRect room, ScreenTestDialog screen)
    {
        float left = (1 - screen.Answers.Count * ButtonShare - (screen.Answers.Count - 1) * GapShare) / 2;
        foreach (var answer in screen.Answers)
        {
            var button = room.Button(
                answer.Name,
                Share(left, (1 - ButtonShare) / 2, ButtonShare, ButtonShare),
                ButtonLook.Secondary,
                () => screen.OnAnswerButton(answer)
            );
            button.Rect.Label("Text", Place.Fill(), answer.Name, TextStyles.Title.Sized(26), align: 0.5f);
            left += ButtonShare + GapShare;
        }
    }

    /// <summary>A place in shares of the window, from its upper left corner.</summary>
    private static Place Share(float x, float y, float width, float height) =>
        new(new Vector2(x, 1 - y - height), new Vector2(x + width, 1 - y), Vector2.Zero, Vector2.Zero);
}
