/*
 * Loads the galleries of widgets and motions and checks that texts fit their labels and that
 * nothing goes wrong, then looks for every character of the localised texts in the three fonts.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Game.Tests.Ui;

public sealed class WidgetKitTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.RegisterWithGalleries);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Every_part_of_the_kit_follows_the_language_and_holds_its_texts()
    {
        Scenes.Load("WidgetGallery");
        _host.Advance(0.1);
        // Collected once before the languages change, so these same labels have to take on each
        // new text.
        var labels = Elements.Find("Gallery")!.GetAllInChildren<Label>(includeInactive: false);
        foreach (string language in LocalisedTexts.Instance.AvailableLanguages)
        {
            LocalisedTexts.Instance.ForceLanguage(language);
            _host.Frame();
            // One known text in the current language proves that the labels have followed;
            // otherwise the check of their fit would only measure old texts.
            Assert.Contains(labels, label => label.Text == LocalisedTexts.Instance.GetString("UI.GARAGE.UPGRADE"));
            Assert.All(labels, label => Assert.True(label.FitsIn, $"{language}: \"{label.Text}\" in {label}"));
        }
        Assert.Empty(_host.Problems);
    }

    [Fact]
    public void The_gallery_of_motions_plays_without_a_fault_and_holds_its_texts()
    {
        Scenes.Load("MotionGallery");
        _host.Advance(5);
        Assert.All(Elements.Find("Page")!.GetAllInChildren<Label>(), label => Assert.True(label.FitsIn, $"\"{label.Text}\" in {label}"));
        _host.Tap("Buttons/BOUNCE");
        Assert.Empty(_host.Problems);
    }

    [Fact]
    public void The_fonts_have_every_character_of_the_texts()
    {
        string characters = string.Concat(AssetLibrary.Find<string>("localisation")!.Distinct().Where(c => !char.IsControl(c)));
        foreach (string name in (string[])["Display", "Bold", "Body"])
        {
            var font = Font.Named(name);
            // A character that a font lacks gets the glyph of the question mark. So only the
            // question mark itself may match, and it has to occur in the texts.
            Assert.Equal("?", string.Concat(characters.Where(c => font[c] == font['?'])));
        }
    }
}
