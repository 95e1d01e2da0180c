using System.Globalization;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Data.Localisation;

/// <summary>
/// All texts that the player reads, by keys such as "Ships.SHIP_07.Name". The player's system decides the language unless
/// one is forced; what a text lacks in it, the default language gives.
/// </summary>
public sealed class LocalisationFacade
{
    public const string InvalidString = "INVALID";

    private static readonly Saved<string> _forcedLanguage = Saved.Text("LFFL", ofDevice: true);
    private static readonly string[] _defaultLanguages = ["EN", "EN_UK"];

    private readonly Dictionary<string, string> _foundTexts = [];
    private JsonObject _texts;
    private string _language = "";

    static LocalisationFacade() =>
        StaticState.OnReset(() =>
        {
            TextsChanged = null;
            CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        });

    private LocalisationFacade()
    {
        _texts = JsonLookups.LoadJson(AssetLibrary.Find<string>("localisation")).TryGet("localisation") as JsonObject ?? [];
        ChooseLanguage();
        WriteNumbersLikeTexts();
    }

    /// <summary>Texts have to be fetched again.</summary>
    public static event Action? TextsChanged;

    public static LocalisationFacade Instance
    {
        get
        {
            if (!Facades<LocalisationFacade>.Instance.Exists())
                Facades<LocalisationFacade>.Register(new LocalisationFacade());
            return Facades<LocalisationFacade>.Instance;
        }
    }

    public string[] AvailableLanguages =>
        _texts.TryGet("Languages").TryGetString("list", "").Split('|', StringSplitOptions.RemoveEmptyEntries);

    public string DefaultLanguage => _defaultLanguages.FirstOrDefault(AvailableLanguages.Contains) ?? _defaultLanguages[0];

    /// <summary>For this run; one that isn't available changes nothing.</summary>
    public string Language
    {
        get => _language;
        set
        {
            if (!AvailableLanguages.Contains(value))
                Log.Info($"LocalisationFacade: Cannot set language to '{value}' because it is not in available list of languages");
            else if (_language != value)
            {
                _language = value;
                Refresh();
            }
        }
    }

    /// <summary>For developers: what isn't coloured then doesn't come from the table.</summary>
    public bool AreTextsColoured
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>For developers: in place of the texts.</summary>
    public bool AreKeysShown
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>In the player's language. Empty for a key that doesn't exist. Full stops and slashes divide a key alike.</summary>
    public string GetString(string path)
    {
        if (!_foundTexts.TryGetValue(path, out string? text))
            _foundTexts[path] = text = Mark(path, FindString(path));
        return text;
    }

    /// <summary>Such as "A, B and C".</summary>
    public string Enumerate(params string[] names) =>
        names is [.. { Length: > 0 } others, var last] ? $"{string.Join(", ", others)} {GetString("TEXT_AND")} {last}" : string.Concat(names);

    /// <summary>The name of a race or a song, in the quotation marks of the player's language.</summary>
    public string Quote(string title) => string.Format(CultureInfo.InvariantCulture, GetString("TEXT_QUOTED"), title);

    /// <summary>Whether the player's language speaks of so many things as of one. French does so of none.</summary>
    public bool IsSingular(int count) =>
        _texts.TryGet("NumberSigns").TryGet("Singular").TryGetString(Language, "1").Split('|').Contains(count.ToString(CultureInfo.InvariantCulture));

    /// <summary>From now on and in later runs; an empty text gives the choice back to the system.</summary>
    public void ForceLanguage(string code)
    {
        if (code.Length == 0)
            _forcedLanguage.Delete();
        else
            _forcedLanguage.Value = code;
        Preferences.Save();
        ChooseLanguage();
        Refresh();
    }

    /// <summary>Texts that came later: each replaces the one of the same key and language.</summary>
    public void ApplyPatch(JsonNode? patchData)
    {
        if (patchData is not JsonObject)
            return;
        var newTexts = JsonEditing.MergeJsonObjects(null, patchData.TryGet("localisation"));
        PatchCheck.RemoveUnusable(newTexts, _texts);
        _texts = JsonEditing.MergeJsonObjects(_texts, newTexts);
        Refresh();
    }

    private string Mark(string path, string text)
    {
        string shown = AreKeysShown && text.Length > 0 ? path : text;
        return AreTextsColoured && shown.Length > 0 ? $"<color=#FF3050>{shown}</color>" : shown;
    }

    private string FindString(string path)
    {
        if (path.Length == 0)
            return "";
        if (new DataPath(path).Get(_texts) is not JsonNode texts)
        {
            Log.Warning($"There is no text \"{path}\"");
            return "";
        }
        return texts.TryGetString(Language, texts.TryGetString(DefaultLanguage, InvalidString));
    }

    /// <summary>It may lack texts, or all of them: patches can bring them later.</summary>
    private void ChooseLanguage() =>
        _language = LanguageCodes.Of(_forcedLanguage.IsStored ? _forcedLanguage.Value : Application.SystemLanguage) ?? DefaultLanguage;

    /// <summary>In the game's language, which needn't be the system's: a German reads 1.5 thousand as "1,5K" and takes "1.234K" for a million.</summary>
    private void WriteNumbersLikeTexts()
    {
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        var signs = _texts.TryGet("NumberSigns");
        culture.NumberFormat.NumberDecimalSeparator = signs.TryGet("Decimal").TryGetString(Language, ".");
        culture.NumberFormat.NumberGroupSeparator = signs.TryGet("Thousands").TryGetString(Language, ",");
        CultureInfo.CurrentCulture = culture;
    }

    private void Refresh()
    {
        WriteNumbersLikeTexts();
        _foundTexts.Clear();
        TextsChanged.Raise();
    }
}
