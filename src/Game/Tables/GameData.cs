using System.Runtime.CompilerServices;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tables;

/// <summary>
/// Everything that is decided before the game starts: the tables of ships, cups, levels and so on, and the values that tune the
/// game. It contains nothing of the player's. The remote configuration may change a few values.
/// </summary>
public sealed partial class GameData : OneAsset<GameData>
{
    private const string LogTag = "GameData - ";

    private readonly Dictionary<ItemId, Ship> _shipLookUp = [];
    private string[] _fakePvPNames = [];

    public ShipData ShipData { get; } = Table<ShipData>();

    public TrackData TrackData { get; } = Table<TrackData>();

    public ChampionshipData ChampionshipData { get; } = Table<ChampionshipData>();

    public LevelData LevelData { get; } = Table<LevelData>();

    public ProfileCustomisationData ProfileCustomisationData { get; } = Table<ProfileCustomisationData>();

    public CardData CardData { get; } = Table<CardData>();

    public PremiumStoreData PremiumStoreData { get; } = Table<PremiumStoreData>();

    public RewardBoardData RewardBoardData { get; } = Table<RewardBoardData>();

    public AchievementData AchievementData { get; } = Table<AchievementData>();

    public GameServicesData GameServicesData { get; } = Table<GameServicesData>();

    public DailyGoalData DailyGoalData { get; } = Table<DailyGoalData>();

    public CharacterPopupData CharacterPopupData { get; } = Table<CharacterPopupData>();

    public TrophyRoadData TrophyRoadData { get; } = Table<TrophyRoadData>();

    /// <summary>Names of rivals that stand in for other players.</summary>
    public IReadOnlyList<string> FakePvPNames => _fakePvPNames;

    protected override string WarningWhenMissing =>
        LogTag
        + (
            AssetLibrary.NamesOf<GameData>().Any()
                ? "INSTANCE NOT FOUND, MAKE SURE PREFAB HAS ONE. Its table is game_data.json."
                : "PREFAB NOT FOUND, MAKE SURE ITS IN RESOURCES. Register it in GameContent."
        );

    public string? GetRandomFakePvPName() => _fakePvPNames.GetRandom();

    public Ship? GetShipData(ItemId id) => _shipLookUp.GetValueOrDefault(id);

    /// <summary>For numbers that were saved or stand in tables. Everybody else names a ship by its id, which is the number less one.</summary>
    public Ship? GetShipByNumber(int number) => GetShipData((ItemId)(number - 1));

    public bool ValidateShip(ItemId id) => _shipLookUp.ContainsKey(id);

    public Cup? GetCup(CupId id) => ChampionshipData.GetCup(id);

    /// <summary>For numbers that were saved. The first cup takes the place of one that there isn't.</summary>
    public Cup GetCupByNumber(int number) => GetCup((CupId)number) ?? ChampionshipData.Cups[0];

    public Sprite? GetChallengeIcon(Stretch stretch) => AssetLibrary.TryFind<Sprite>($"CHALLENGE_{stretch}");

    public Sprite? GetTeamLogoSprite(Team team, bool isMonotone) =>
        Picture(isMonotone ? $"TEAM_{team} MONOTONE" : $"TEAM_{team}", $"{nameof(GetTeamLogoSprite)}() - No sprites found for team {team}");

    public Sprite? GetLocationFlag(Location location) =>
        Picture($"LOCATION_{location}", $"GetLocationData() - No LocationData found for location {location}");

    protected override void Initialise()
    {
        Log.Info($"{LogTag}First Call to Game Data, instantiating prefab, Name: {nameof(GameData)}");
        foreach (var ship in ShipData.Ships)
            if (ship.UsedInGame && !_shipLookUp.TryAdd(ship.ItemId, ship))
                Log.Error($"{LogTag}Two ships have the id {ship.ItemId}");
        _fakePvPNames = AssetLibrary.Find<string>("FakePvPNames")?.Split(',') ?? [];
    }

    /// <summary>
    /// If there is no such entry, the complaint is logged with what was asked for, and the result is an empty entry. The whole line is only
    /// put together then, since ships ask in each frame.
    /// </summary>
    private static T Entry<T, TCase>(T[] entries, int index, string complaint, TCase asked, [CallerMemberName] string method = "")
        where T : struct
    {
        if (index >= 0 && index < entries.Length)
            return entries[index];
        Log.Error($"{LogTag}{method}(): {complaint}: {asked}");
        return default;
    }

    private static Sprite? Picture(string name, string complaint)
    {
        var picture = AssetLibrary.TryFind<Sprite>(name);
        if (picture is null)
            Log.Error($"{nameof(GameData)}.{complaint}");
        return picture;
    }

    private static T Table<T>()
        where T : DataAsset, new() => AssetLibrary.Find<T>(typeof(T).Name) ?? new T();
}
