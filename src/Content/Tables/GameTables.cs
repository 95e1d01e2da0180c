using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Content.Tables;

/// <summary>
/// The tables of this folder and the texts, as assets. An entry "_initialCoins" fills the property InitialCoins; one
/// that fills nothing is a mistake, and the table then stays empty.
/// </summary>
public static class GameTables
{
    private static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        PropertyNamingPolicy = new MemberNames(),
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters =
        {
            new JsonStringEnumConverter(),
            new ColorConverter(),
            new KindConverter<PremiumStoreItem>(),
            new OfferListConverter(),
            new KindConverter<Achievement>(),
        },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { FindStoredValues } },
    };

    /// <summary>Reads the tables that <see cref="GameData"/> puts together.</summary>
    private static readonly List<Action> Readers = [];

    public static void Register()
    {
        Readers.Clear();
        AssetLibrary.Register(nameof(GameData), () => Read<GameData>("game_data.json"));
        Register<ShipData>("ships");
        Register<TrackData>("tracks");
        Register<ChampionshipData>("championship");
        Register<RouteData>("routes");
        Register<LevelData>("levels");
        Register<ProfileCustomisationData>("profile");
        Register<CardData>("cards");
        Register<PremiumStoreData>("store");
        Register<RewardBoardData>("reward_board");
        Register<AchievementData>("achievements");
        Register<DailyGoalData>("daily_goals");
        Register<CharacterPopupData>("character_popups");
        Register<TrophyRoadData>("trophy_road");
        Register<ProductData>("products");
        Register<AdData>("ads");
        Register<EventData>("events");
        Register<PublisherPages>("publisher");
        Register(Blueprints);
        AssetLibrary.Register("localisation", () => Text("localisation.json"));
        AssetLibrary.Register("FakePvPNames", () => Text("rivals.txt"));
    }

    /// <summary>On other threads, so that the tables are there when the first screen asks for them.</summary>
    public static void ReadAhead()
    {
        Options.MakeReadOnly();
        Task.Run(static () => Options.GetTypeInfo(typeof(GameData)));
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
        where T : DataAsset, new()
    {
        try
        {
            return JsonSerializer.Deserialize<T>(Text(file), Options)!;
        }
        catch (JsonException exception)
        {
            Log.Error($"The table {file} can't be read: {exception.Message}");
            return new T();
        }
    }

    private static BlueprintManager Blueprints()
    {
        var manager = new BlueprintManager();
        foreach (string table in new[] { "weapons.json", "actors.json" })
            foreach (var (name, values) in JsonNode.Parse(Text(table))!.AsObject())
                manager.Add(new DataBlueprint(name, values!));
        return manager;
    }

    private static string Text(string file)
    {
        using var stream = typeof(GameTables).Assembly.GetManifestResourceStream(file)!;
        return new StreamReader(stream).ReadToEnd();
    }

    /// <summary>What the game itself may only read is filled, too; what is worked out from other values is no part of a table.</summary>
    private static void FindStoredValues(JsonTypeInfo type)
    {
        for (int i = type.Properties.Count - 1; i >= 0; i--)
        {
            var property = type.Properties[i];
            if (property is { Set: null, AttributeProvider: PropertyInfo { SetMethod: not null } member })
                property.Set = member.SetValue;
            if (property.Set is null)
                type.Properties.RemoveAt(i);
        }
    }

    private sealed class MemberNames : JsonNamingPolicy
    {
        /// <summary>ItemLevel is "_itemLevel", but XP is "_XP".</summary>
        public override string ConvertName(string name) =>
            char.IsUpper(name[1]) ? $"_{name}" : $"_{char.ToLowerInvariant(name[0])}{name[1..]}";
    }
}
