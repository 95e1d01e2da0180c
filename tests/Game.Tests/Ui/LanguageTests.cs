/*
 * Checks that a language, named in upper or lower case and with or without a region, ends up as
 * one of the codes on offer.
 */
using OrvikEngine;
using Quennarvolt.Content;
using Quennarvolt.Game.Ui.Localisation;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Ui;

public sealed class LanguageTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData("nn", "NB")]
    [InlineData("es_MX", "ES_MX")]
    [InlineData("es_AR", "ES")]
    [InlineData("gsw_CH", "DE")]
    [InlineData("en_GB", "EN")]
    [InlineData("ES_MX", "ES_MX")]
    [InlineData("it", "EN")]
    public void SystemsAndPlayersMayNameALanguageInManyWays(string name, string code)
    {
        var texts = LocalisationFacade.Instance;
        // The patch offers more languages, so that fallbacks can be told apart: es_AR has no entry
        // and becomes ES, and "it" has none either and ends at EN.
        texts.ApplyPatch(Extensions.LoadJson("""{"localisation":{"Languages":{"list":"EN|FR|DE|ES|ES_MX|NB"}}}"""));
        texts.ForceLanguage(name);
        Assert.Equal(code, texts.language);
    }
}
