using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Game.Meta.Rewards;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Store.Catalogue;
using Quennarvolt.Game.Tutorials.Popups;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Data;

/// <summary>
/// All that was decided before the game starts: the tables of ships, cups, levels and so on, and the values that tune
/// the game. Nothing of the player's is in here. A few values may be changed by the remote configuration.
/// </summary>
public sealed partial class GameData : OrvikScriptableSingleton<GameData>
{
    private readonly Dictionary<eItemID, Ship> _shipLookUp = [];
    private string[] _fakePvPNames = [];

    public ShipData _pShipData { get; } = Table<ShipData>();

    public TrackData _pTrackData { get; } = Table<TrackData>();

    public ChampionshipData _pChampionshipData { get; } = Table<ChampionshipData>();

    public LevelData _pLevelData { get; } = Table<LevelData>();

    public ProfileCustomisationData _pProfileCustomisationData { get; } = Table<ProfileCustomisationData>();

    public CardData _pCardData { get; } = Table<CardData>();

    public PremiumStoreData _pPremiumStoreData { get; } = Table<PremiumStoreData>();

    public RewardBoardData _pRewardBoardData { get; } = Table<RewardBoardData>();

    public AchievementData _pAchievementData { get; } = Table<AchievementData>();

    public DailyGoalData _pDailyGoalData { get; } = Table<DailyGoalData>();

    public CharacterPopupData _pCharacterPopupdata { get; } = Table<CharacterPopupData>();

    public TrophyRoadData _pTrophyRoadData { get; } = Table<TrophyRoadData>();

    /// <summary>For rivals that stand in for people.</summary>
    public IReadOnlyList<string> _pFakePvPNames => _fakePvPNames;

    public Ship? GetShipData(eItemID id) => _shipLookUp.GetValueOrDefault(id);

    public Ship? GetShipData(int level)
    {
        foreach (var ship in _pShipData._pShips)
            if (ship._pItemLevel == level && ship._pUsedInGame)
                return ship;
        return null;
    }

    public bool ValidateShip(eItemID id) => _shipLookUp.ContainsKey(id);

    public Cup? GetCup(eCupID id) => _pChampionshipData.GetCup(id);

    public string GetRandomFakePvPName() => _fakePvPNames.GetRandom() ?? "";

    public Sprite? GetChallengeIcon(Challenge.eIcon icon) => AssetLibrary.Find<Sprite>($"CHALLENGE_{icon}");

    public Sprite? GetTeamLogoSprite(eTeam team, bool isMonotone) =>
        AssetLibrary.Find<Sprite>(isMonotone ? $"TEAM_{team} MONOTONE" : $"TEAM_{team}");

    protected override void Initialise()
    {
        foreach (var ship in _pShipData._pShips)
            if (ship._pUsedInGame && !_shipLookUp.TryAdd(ship._pItemID, ship))
                Log.Error($"Two ships have the id {ship._pItemID}");
        _fakePvPNames = AssetLibrary.Find<string>("FakePvPNames")?.Split(',') ?? [];
    }

    private static T Table<T>()
        where T : DataAsset, new() => AssetLibrary.Find<T>(typeof(T).Name) ?? new T();
}
