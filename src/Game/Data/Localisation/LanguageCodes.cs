namespace Quennarvolt.Game.Data.Localisation;

/// <summary>Finds the code by which the text table knows a language. Systems have several names for each.</summary>
internal static class LanguageCodes
{
    /// <summary>Such as ES_MX for "es_MX" and NB for "no". Null for a language without a code.</summary>
    public static string? Of(string locale)
    {
        string[] parts = locale.ToLowerInvariant().Split('_');
        return parts[0] switch
        {
            "da" or "dan" => "DA",
            "de" or "deu" or "ger" or "gsw" or "gmh" or "gem" or "nds" or "goh" => "DE",
            "el" or "ell" or "gre" => "EL",
            "es" or "spa" or "lad" => parts is [_, "mx", ..] ? "ES_MX" : "ES",
            "fr" or "fra" or "fre" => "FR",
            "hr" or "sh" => "HR",
            "it" or "ita" => "IT",
            "ja" or "jp" => "JA",
            "nb" or "no" or "nn" => "NB",
            "nl" or "nld" or "dut" or "dum" => "NL",
            "pt" or "por" => "PT",
            "ua" or "uk" => "UA",
            "zh" or "zhsi" => "ZH",
            "zhhans" or "zh-hans" => "ZHHANS",
            "zhhant" or "zh-hant" => "ZHHANT",
            "ae" or "ar" or "bp" or "cs" or "fi" or "hi" or "hu" or "ko" or "pl" or "ptbr" or "ro" or "ru" or "sv" or "tr" => parts[0]
                .ToUpperInvariant(),
            _ => null,
        };
    }
}
