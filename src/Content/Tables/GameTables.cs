/*
 * Registers the game's tables and texts in the AssetLibrary, where they are found by class name or
 * by a fixed name. Most tables are wrapped in a Lazy that is shared by the library and the Readers
 * list, so a table is read once, either by ReadAhead or by the first request. Register has to run
 * before ReadAhead, because it fills that list. The text comes from Folder or from the assembly's
 * resources, and Parse hands it to TableReader.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Quennarvolt.Content.Meta.Profile;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Services.Configuration;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Content.Tables;

/// <summary>The tables of this folder and the texts, as assets. A table with a mistake stays empty.</summary>
public static partial class GameTables
{
    /// <summary>Reads the tables that <see cref="GameData"/> puts together.</summary>
    [NeedsNoReset]
    private static readonly List<Action> Readers = [];

    /// <summary>For tools that try values: tables in this folder are read in place of those that were built in.</summary>
    [NeedsNoReset]
    public static string? Folder { get; set; }

    public static void Register()
    {
        // Without this, a second call would leave the earlier readers in the list, and ReadAhead
        // would read their tables too.
        Readers.Clear();
        // Goes straight to the library, so it isn't among the Readers and ReadAhead leaves it out.
        AssetLibrary.Register(nameof(GameData), () => Read<GameData>("game_data.json"));
        Register<ShipData>("ships");
        Register<TrackData>("tracks");
        Register<ChampionshipData>("championship");
        Register<RouteData>("routes");
        Register<LevelData>("levels");
        Register<ProfileCustomisationData>("profile");
        Register<CardData>("cards");
        // Offers are multiplied in the text before it is parsed, so TableReader never sees the
        // {weapon} mark inside an offer that the pattern matches.
        Register(() => Parse<PremiumStoreData>("store.json", ForEachWeapon(Text("store.json"))));
        Register<RewardBoardData>("reward_board");
        Register<AchievementData>("achievements");
        Register<GameServicesData>("game_services");
        Register<DailyGoalData>("daily_goals");
        Register<CharacterPopupData>("character_popups");
        Register<TrophyRoadData>("trophy_road");
        Register(static () => new ProductSettings { Data = Read<ProductData>("products.json") });
        Register(static () => new AdSettings { Data = Read<AdData>("ads.json") });
        Register<EventData>("events");
        Register<PublisherPages>("publisher");
        Register(Blueprints);
        AssetLibrary.Register("localisation", () => Text("localisation.json"));
        AssetLibrary.Register(RemoteConfig.StaticConfigAsset, () => Text("static_config.json"));
        AssetLibrary.Register(SampleAccount.UsersAsset, () => Text("sample_accounts.json"));
        AssetLibrary.Register("FakePvPNames", () => Text("rivals.txt"));
    }

    /// <summary>Reads the tables on other threads, so that they are there when the first screen asks for them.</summary>
    public static void ReadAhead()
    {
        // A screen that asks for a table while it is being read waits for that same read, since a
        // Lazy lets one thread make the value.
        foreach (var read in Readers)
            Task.Run(read);
    }

    private static void Register<T>(string table)
        where T : DataAsset, new() => Register(() => Read<T>($"{table}.json"));

    private static void Register<T>(Func<T> read)
        where T : DataAsset
    {
        var asset = new Lazy<T>(read);
        Readers.Add(() => _ = asset.Value);
        AssetLibrary.Register(typeof(T).Name, () => asset.Value);
    }

    private static T Read<T>(string file)
        where T : new() => Parse<T>(file, Text(file));

    private static T Parse<T>(string file, string text)
        where T : new()
    {
        try
        {
            // TableReader reports mistakes in a table as JsonException, and only those end in an
            // empty table. Other failures, such as a file that can't be opened, pass through.
            return TableReader.Read<T>(text);
        }
        catch (JsonException exception)
        {
            Log.Error($"{nameof(GameTables)} - The table {file} can't be read: {exception.Message}");
            return new T();
        }
    }

    /// <summary>An offer that says {weapon}, or its name in a list, stands for one of each.</summary>
    private static string ForEachWeapon(string offers)
    {
        // The copies are joined by commas so that the list around them stays valid. With two
        // weapons A and B, "BOX_{weapon}" becomes "BOX_A","BOX_B".
        return WeaponOffer()
            .Replace(offers, offer => string.Join(',', WeaponKind.All.Select(weapon => offer.Value.Replace("{weapon}", $"{weapon}"))));
    }

    /// <summary>
    /// The first half matches an object with the mark in it and no other braces, the second a
    /// quoted name with the mark. An object that nests another one isn't matched as a whole, but a
    /// marked name within it still is.
    /// </summary>
    [GeneratedRegex(@"\{[^{}]*(\{weapon\}[^{}]*)+\}|""\w*\{weapon\}\w*""")]
    private static partial Regex WeaponOffer();

    private static BlueprintLibrary Blueprints()
    {
        // The three tables share one library. They are read as plain JSON nodes and don't pass
        // through Parse.
        var library = new BlueprintLibrary();
        foreach (string table in new[] { "weapons.json", "actors.json", "screens.json" })
        foreach (var (name, values) in JsonNode.Parse(Text(table))!.AsObject())
            library.Add(new DataBlueprint(name, values!));
        return library;
    }

    private static string Text(string file)
    {
        // Decided file by file: one that Folder lacks still comes from the resources. Folder must
        // be set before a table is first read, because the Lazy keeps the result.
        if (Folder is { } folder && Path.Combine(folder, file) is var tried && File.Exists(tried))
            return File.ReadAllText(tried);
        using var stream = typeof(GameTables).Assembly.GetManifestResourceStream(file)!;
        return new StreamReader(stream).ReadToEnd();
    }
}
