using System.Globalization;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Data.Localisation;

/// <summary>
/// All texts that the player reads, by keys such as "Ships.SHIP_07.Name". The player's system decides the language unless one is
/// forced. Texts that are missing in it come from the default language.
/// </summary>
public sealed class LocalisedTexts : LocalisationNode
{
    private static readonly Saved<string> _forcedLanguage = Saved.Text("LFFL", ofDevice: true);
    private static readonly string[] _defaultLanguages = ["EN", "EN_UK"];

    private readonly Dictionary<string, string>[] _foundTexts =
    [
        .. Enum.GetValues<InputDevice>().Select(static _ => new Dictionary<string, string>()),
    ];
    private readonly JobCounter _patchJobs;
    private readonly JsonObject _builtIn;
    private JsonObject? _newTexts;
    private string[]? _availableLanguages;
    private string _language = "";

    static LocalisedTexts() => StaticState.OnReset(static () => CultureInfo.CurrentCulture = CultureInfo.InvariantCulture);

    private LocalisedTexts()
    {
        _patchJobs = new JobCounter(ApplyNewTexts);
        _builtIn = JsonLookups.LoadJson(AssetLibrary.Find<string>("localisation")).TryGet("localisation") as JsonObject ?? [];
        Localisation = _builtIn;
        SetDefaultLanguage();
        ChooseLanguage();
        WriteNumbersLikeTexts();
    }

    /// <summary>Raised when texts have to be fetched again.</summary>
    public static event Action? TextsChanged;

    public static LocalisedTexts Instance
    {
        get
        {
            if (!Service<LocalisedTexts>.Instance.Exists())
                Service<LocalisedTexts>.Register(new LocalisedTexts());
            return Service<LocalisedTexts>.Required;
        }
    }

    public string[] AvailableLanguages =>
        _availableLanguages ??= Localisation.TryGet("Languages").TryGetString("list", "").Split('|', StringSplitOptions.RemoveEmptyEntries);

    public string DefaultLanguage { get; private set; } = _defaultLanguages[0];

    /// <summary>The language for this run. Setting one that isn't available changes nothing.</summary>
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

    /// <summary>For developers: colours all texts of the table, so that others stand out.</summary>
    public bool AreTextsColored
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>For developers: shows each text twice, to find those that have no room for a longer language.</summary>
    public bool AreTextsDoubled
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>For developers: shows keys in place of texts.</summary>
    public bool AreKeysShown
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>The text in the player's language, or the key itself.</summary>
    public static string Of(string key) => Instance.GetString(key) is { Length: > 0 } text ? text : key;

    /// <summary>Players at the keyboard are told keys where others are told to click or to drag, and those with a gamepad neither.</summary>
    public override string GetString(string path)
    {
        var found = _foundTexts[(int)LastInput.Device];
        if (!found.TryGetValue(path, out string? text))
            found[path] = text = base.GetString(InWordsFor(LastInput.Device, path));
        return text;
    }

    private string InWordsFor(InputDevice device, string path)
    {
        string[] keys = device switch
        {
            InputDevice.Keyboard => [$"BY_KEYS.{path}"],
            InputDevice.Gamepad => [$"BY_GAMEPAD.{path}", $"BY_KEYS.{path}"],
            InputDevice.Mouse => [],
        };
        return keys.FirstOrDefault(key => GetData(key) is not null, path);
    }

    /// <summary>Joins names, such as "A and B and C".</summary>
    public string Enumerate(params string[] names) => string.Join($" {GetString("TEXT_AND")} ", names);

    /// <summary>Puts the name of a race or a song into the quotation marks of the player's language.</summary>
    public string Quote(string title) => string.Format(CultureInfo.InvariantCulture, GetString("TEXT_QUOTED"), title);

    /// <summary>True if the player's language uses the singular for that number. French does so for 0, too.</summary>
    public bool IsSingular(int count) =>
        GetData("NumberSigns.Singular").TryGetString(Language, "1").Split('|').Contains(count.ToString(CultureInfo.InvariantCulture));

    /// <summary>Sets the language for this and later runs. An empty text leaves the choice to the system.</summary>
    public void ForceLanguage(string code)
    {
        if (code.Length == 0)
            _forcedLanguage.Delete();
        else
            _forcedLanguage.Value = code;
        Preferences.Save();
        string before = _language;
        ChooseLanguage();
        if (_language != before)
            Refresh();
    }

    /// <summary>Adds texts that have arrived later. Each replaces the one with the same key and language.</summary>
    public void ApplyPatch(JsonNode? patchData)
    {
        if (patchData is not JsonObject)
            return;
        BeginPatches();
        _newTexts = JsonEditing.MergeJsonObjects(_newTexts, patchData.TryGet("localisation"));
        EndPatches();
    }

    /// <summary>Like <see cref="ApplyPatch"/>, but nothing stays of earlier patches.</summary>
    public void ReplacePatches(JsonObject? patchData)
    {
        if (patchData is null && Localisation == _builtIn)
            return;
        (Localisation, _availableLanguages) = (_builtIn, null);
        ApplyPatch(patchData ?? []);
    }

    /// <summary>Begins several patches. The texts are refreshed once, at <see cref="EndPatches"/>.</summary>
    public void BeginPatches() => _patchJobs.BeginJob();

    public void EndPatches() => _patchJobs.EndJob();

    /// <summary>Shows developers what they want to see of a text.</summary>
    internal string Mark(string path, string text)
    {
        if (text is "" or Missing.Text)
            return text;
        string shown = AreKeysShown ? path : text;
        if (AreTextsDoubled)
            shown = $"{shown} {shown}";
        return AreTextsColored ? $"<color=#C90020>{shown}</color>" : shown;
    }

    private void ApplyNewTexts()
    {
        if (_newTexts is null)
            return;
        PatchCheck.RemoveUnusable(_newTexts, Localisation);
        Localisation = JsonEditing.MergeJsonObjects(Localisation, _newTexts);
        (_newTexts, _availableLanguages) = (null, null);
        SetDefaultLanguage();
        Refresh();
    }

    private void SetDefaultLanguage()
    {
        if (Array.Find(_defaultLanguages, AvailableLanguages.Contains) is { } language)
        {
            DefaultLanguage = language;
            Log.Info($"[LocalisationFacade] Setting default language to '{language}'");
        }
        else
        {
            Log.Warning("[LocalisationFacade] Failed to set a valid default language");
        }
    }

    /// <summary>The chosen language may lack texts, or all of them, because patches can bring them later.</summary>
    private void ChooseLanguage()
    {
        Log.Info($"LocalisationFacade: Default language code [{DefaultLanguage}].");
        _language = _forcedLanguage.IsStored ? FindForcedLanguage() : FindSystemLanguage();
    }

    private string FindForcedLanguage()
    {
        Log.Info($"LocalisationFacade: Language code received [{_forcedLanguage.Value}]");
        string language = LanguageCodes.Of(_forcedLanguage.Value) ?? DefaultLanguage;
        Log.Info($"LocalisationFacade: Language code returned [{language}]");
        return language;
    }

    /// <summary>The default language for a system's language without a code, such as English. The log tells of it.</summary>
    private string FindSystemLanguage()
    {
        string system = Application.SystemLanguage;
        if (LanguageCodes.Of(system) is { } language)
            return language;
        if (system.Length == 0)
        {
            Log.Warning("[LocalisationFacade] GetLanguageCode: Unknown system language");
            system = "Unknown";
        }
        Log.Warning(
            $"[LocalisationFacade] GetLanguageCode: Unexpected system language: {system}. The game speaks its default language, {DefaultLanguage}."
        );
        return DefaultLanguage;
    }

    /// <summary>
    /// Writes numbers by the rules of the game's language, which needn't be the system's. A German reads 1.5 thousand as "1,5K"
    /// and takes "1.234K" for a million.
    /// </summary>
    private void WriteNumbersLikeTexts()
    {
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        culture.NumberFormat.NumberDecimalSeparator = GetData("NumberSigns.Decimal").TryGetString(Language, ".");
        culture.NumberFormat.NumberGroupSeparator = GetData("NumberSigns.Thousands").TryGetString(Language, ",");
        CultureInfo.CurrentCulture = culture;
    }

    private void Refresh()
    {
        WriteNumbersLikeTexts();
        foreach (var texts in _foundTexts)
            texts.Clear();
        TextsChanged.Raise();
    }
}
