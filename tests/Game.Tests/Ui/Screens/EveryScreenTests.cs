using Quennarvolt.Content;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Ui.Localisation;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Ui.Screens;

/// <summary>Opens every screen that is registered. New screens need no line here.</summary>
public sealed class EveryScreenTests
{
    [Theory]
    [InlineData("EN", 720, 1280)]
    [InlineData("FR", 720, 1280)]
    [InlineData("DE", 720, 1280)]
    [InlineData("EN", 1080, 2400)]
    [InlineData("FR", 1080, 2400)]
    [InlineData("DE", 1080, 2400)]
    [InlineData("EN", 1280, 720)]
    [InlineData("FR", 1280, 720)]
    [InlineData("DE", 1280, 720)]
    public void Every_text_fits_and_every_button_can_be_reached(string language, int width, int height)
    {
        using var host = new HeadlessHost(GameContent.Register);
        host.Resize(width, height);
        LocalisationFacade.Instance.ForceLanguage(language);
        var faults = new List<string>();
        ScreenTour.Run(
            host,
            _ =>
            {
                faults.AddRange(World.FindAll<Label>().Where(label => !label.FitsIn).Select(label => $"{label.Object.Path}: \"{label.Text}\" is too long"));
                faults.AddRange(World.FindAll<Button>().Where(button => button.IsInteractable && !CanBeTapped(button)).Select(button => $"{button.Object.Path} can't be tapped"));
            }
        );
        faults.AddRange(host.Errors);
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    private static bool CanBeTapped(Button button)
    {
        var rect = (InterfaceRect)button.Transform;
        return new Rect(0, 0, Screen.Width, Screen.Height).Contains(Elements.MiddleOf(rect)) && Elements.CanReach(rect);
    }
}
