/*
 * Puts four texts on one popup, three in chosen colours and one on a ribbon that lies between it
 * and the popup, and expects FaintText.Find to report just the Paper one.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Tests.Ui.Screens;

public sealed class FaintTextTests
{
    [Fact]
    public void Only_a_text_in_the_colour_of_its_ground_is_found()
    {
        using var host = new HeadlessHost(static () => { });
        var popup = Building.NewCanvas("Canvas").Rect.Panel("Popup", Place.Fill(), Styles.Popup);
        Write("White", Palette.Paper);
        Write("Mute", Palette.Mute);
        Write("Hot", Palette.Hot);
        popup.Panel("Ribbon", Place.Fill(), Styles.Ribbon).Label("On ribbon", Place.Fill(), "7", TextStyles.Number);
        host.Frame();
        // Assert.Single fails on none and on two, so this line also proves that the other three
        // texts are left out.
        Assert.StartsWith("Canvas/Popup/White:", Assert.Single(FaintText.Find([.. popup.GetAllInChildren<Graphic>()])));

        void Write(string name, Color color) => popup.Label(name, Place.Fill(), "7", TextStyles.Number).Color = color;
    }
}
