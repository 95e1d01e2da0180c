#!/usr/bin/env python3
"""Writes the game's tables (src/Content/Tables) from a few curves. Change a curve here, run this, then simulate.py and the tests.

Enumeration values are written by name. Texts stand in src/Content/Texts; the tables only hold their keys."""
import json
import os

TABLES = os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "..", "src", "Content", "Tables")
CLASSES = ["D", "C", "B", "A", "S"]
TRACKS = ["VEXHOLT", "QUORMANT", "DRELSPIRE", "TORVENNA", "JANDREL"]
# In the order of the ships: every class starts with a Vortan and ends with a Renquil. Each team has its boss pilot.
TEAMS = ["VORTAN", "KALDOR", "BRISTE", "SOLVEN", "TAMRIK", "ZEPHIL", "ORDANE", "HELVAR", "MURIQ", "PELDOR", "VASKEN", "RENQUIL"]
BOSSES = dict(zip(TEAMS, ["WONCE", "TESKOV", "DRAVIK", "OMUVIE", "SEFNA", "HESKEL", "PELKAN", "CULVARD", "BROLLO", "ARDREY", "PLINTO", "QUOBRIN"]))
SHIP_NAMES = {                         # one ship in each class, D to S
    "VORTAN": ["Polka", "Mambo", "Rumba", "Bolero", "Tango"], "KALDOR": ["Talc", "Calcite", "Feldspar", "Quartz", "Corundum"],
    "BRISTE": ["Muffin", "Bagel", "Pretzel", "Brioche", "Strudel"], "SOLVEN": ["Largo", "Lento", "Andante", "Vivace", "Presto"],
    "TAMRIK": ["Gecko", "Iguana", "Gavial", "Mamba", "Basilisk"], "ZEPHIL": ["Pan", "Mimas", "Tethys", "Dione", "Rhea"],
    "ORDANE": ["Tapir", "Gnu", "Bison", "Hippo", "Rhino"], "HELVAR": ["Dinghy", "Sloop", "Ketch", "Schooner", "Galleon"],
    "MURIQ": ["Krill", "Remora", "Sepia", "Medusa", "Orca"], "PELDOR": ["Maraca", "Tabla", "Conga", "Timpani", "Gong"],
    "VASKEN": ["Paprika", "Wasabi", "Harissa", "Chili", "Habanero"], "RENQUIL": ["Petunia", "Dahlia", "Azalea", "Camelia", "Magnolia"]}
WEAPONS = ["MISSILE", "ROCKET", "PLASMA", "QUAKE", "MINES", "CANNON", "BOMB", "LEECH", "SHOCK", "CLOAK"]
RARITIES = ["COMMON", "UNCOMMON", "RARE", "EPIC", "LEGENDARY"]

# ------------------------------------------------------------------ curves: ships
CLASS_SIZE = 12                        # every class holds one ship of each team
FIRST_INCOME = 5.0                     # coins per second of ship 1
INCOME_GROWTH = 2.2                    # a merge turns 2 x 1 into 2.2: always worth it, never a jump
# How far the free crate lies below the newest ship. One place more doubles the crates that a new ship needs, so this is the calendar.
# It falls back one place a ship for the first four ships of a class, then by this share of a place. 1 is the most that the rules allow.
GIFT_GAP = {"D": 0.35, "C": 0.8, "B": 1, "A": 1, "S": 1}
BUY_AHEAD = 2                          # quick buy, golden and timed crates lie two places above the free crate: worth four of it
# Price in seconds of the ship's own income: first ship of the class, growth a place.
PAYBACK = {"D": (45, 1.9), "C": (300, 1.7), "B": (5e4, 1.2), "A": (2e5, 1.2), "S": (2e5, 1.2)}
GEM_PRICE = (6, 1.55)                  # start, growth a place of the gift gap: gems save minutes early and days late
STAT_FIRST, STAT_GROWTH = 150.0, 1.026  # 2 ships better = 0.75 s a lap = about 73 %, 4 to 5 better = 90 %
# what a team is good at: speed, thrust, shields, handling in percent (each sums to 0)
TEAM_STYLE = {"VORTAN": (0, 0, 0, 0), "KALDOR": (4, -2, 0, -2), "BRISTE": (-2, 4, -2, 0), "SOLVEN": (-1, -1, 6, -4),
              "TAMRIK": (-3, 0, -1, 4), "ZEPHIL": (5, 1, -6, 0), "ORDANE": (0, -4, 5, -1), "HELVAR": (1, 1, 1, -3),
              "MURIQ": (-4, 3, 4, -3), "PELDOR": (2, -4, -2, 4), "RENQUIL": (1, 2, -4, 1), "VASKEN": (-2, 0, -2, 4)}
# The plate behind a ship and the one with its level: middle and edge. Four ships in a row share them.
SHIPS_A_COLOUR = 4
PANEL_COLOURS = [("566D98", "BEC9DB", "1F2631", "C5CFDF"), ("1DA15A", "A0DEC0", "0C3320", "AAE2C7"), ("0E83D5", "96D2F1", "062B3F", "A2D7F3"),
                 ("3544EA", "AEB6F8", "151A43", "B7BEF9"), ("8231EA", "D2ABF8", "2B1343", "D7B5F9"), ("D52782", "F1A5D2", "3F102B", "F3AFD7"),
                 ("EA3B1F", "F8B1A1", "43170D", "F9B9AB"), ("F1820D", "FBD295", "452B06", "FBD7A1")]


def ships():
    rows = []
    for level in range(1, 61):
        c, place = divmod(level - 1, CLASS_SIZE)
        name, team = CLASSES[c], TEAMS[place]
        income = FIRST_INCOME * INCOME_GROWTH ** (level - 1)
        stat = STAT_FIRST * STAT_GROWTH ** (level - 1)
        start, growth = PAYBACK[name]
        gap = min(place, 4) + int(max(0, place - 4) * GIFT_GAP[name])
        gift = level - gap
        rows.append({
            "_name": f"{team.capitalize()} {SHIP_NAMES[team][c]}", "_itemID": f"SHIP_{level:02d}", "_usedInGame": True, "_itemLevel": level,
            "_class": name, "_team": team,
            "_mergeData": [] if level == 60 else [{"_mergesWith": f"SHIP_{level:02d}", "_creates": f"SHIP_{level + 1:02d}"}],
            "_goldPerSecond": nice(income), "_baseCost": nice(income * start * growth ** place),
            "_baseGemCost": int(nice(GEM_PRICE[0] * GEM_PRICE[1] ** gap, 2)),
            "_levelQuickBuy": max(gift, min(gift + BUY_AHEAD, level - 1)), "_levelFreeGift": gift,
            **{f: round(stat * (100 + s) / 100) for f, s in zip(("_statSpeed", "_statThrust", "_statShield", "_statHandling"), TEAM_STYLE[team])},
            **dict(zip(("_colourPanelMain", "_colourPanelEdge", "_colourPanelLevelMain", "_colourPanelLevelEdge"),
                       PANEL_COLOURS[(level - 1) // SHIPS_A_COLOUR % len(PANEL_COLOURS)])),
        })
    return {"_ships": rows}


def nice(x, digits=3):
    return float(f"{x:.{digits}g}")


# ------------------------------------------------------------------ curves: pilot ranks (a merge gives 5 XP)
RANKS = 60
SLOT_RANKS = [2, 3, 4, 5, 6, 7, 8, 10, 12, 14, 16]
SHIP_RANKS = [3, 5, 7, 9, 11, 13, 15, 18, 21, 25, 30, 35]      # one more ship may fly; the best do
FEATURE_RANKS = {3: ["PROFILE"], 4: ["GARAGE"], 5: ["SPY_SHIP"], 6: ["QTE"], 7: ["PREMIUM_STORE"], 8: ["TRACK_SELECT", "UPGRADES"],
                 9: ["ACHIEVEMENTS"], 10: ["CARD_COLLECTION"], 11: ["RACE_AREA", "QUICK_RACE"], 14: ["PRINTER_ROOM"], 15: ["EVENTS"],
                 16: ["CAREER", "SEASONS"], 18: ["CHAMPIONSHIP"], 21: ["WEAPON_RESEARCH_LAB"]}
XP_START = [0, 10, 20, 20, 30, 35, 35, 40, 60, 65, 75, 90, 95, 130, 130, 130, 160, 180, 220, 280]


XP_GROWTH, XP_CALM = (1.075, 1.01), 25  # a rank's growth; from that rank on it hardly grows, so that ranks come in every other sitting for good


def rank_xp(rank):
    if rank <= len(XP_START):
        return XP_START[rank - 1]
    steep, calm = min(rank, XP_CALM) - len(XP_START), max(0, rank - XP_CALM)
    return int(nice(XP_START[-1] * XP_GROWTH[0] ** steep * XP_GROWTH[1] ** calm, 2))


def levels():
    rows = []
    for rank in range(1, RANKS + 1):
        ships = 3 + sum(1 for r in SHIP_RANKS if r <= rank)
        rows.append({
            "_XP": rank_xp(rank), "_maxShipsInPlay": ships, "_unlockMergeSlot": rank in SLOT_RANKS,
            "_gemReward": 0 if rank == 1 else 10 if rank % 10 == 0 else 5 if rank % 2 else 3,
            "_powerCoreReward": 0 if rank < 8 else 4 + rank // 6,
            "_featuresToUnlock": FEATURE_RANKS.get(rank, []),
            "_goldenCrateReward": 1 if rank >= 5 and rank % 2 else 0,
            "_uncommonPrinterReward": 1 if rank >= 13 and (rank - 13) % 3 == 0 else 0,
        })
    return {"_unlockedByDefault": ["HOME"], "_maxLevel": RANKS + 1, "_levels": rows}


# ------------------------------------------------------------------ tracks
LOCATIONS = ["WALES", "USA", "GREENLAND", "ITALY", "AUSTRALIA"]


def tracks():
    return {"_tracks": [{"_id": t, "_nameNode": f"TRACKS.{t}.NAME", "_sceneName": f"Track{t.capitalize()}", "_location": LOCATIONS[i],
                         "_soundGroupWelcomeVO": f"VO_TRACK_{t}", "_mergeModeShipClass": CLASSES[i]} for i, t in enumerate(TRACKS)]}


CUPS = ["VEXHOLT_1", "QUORMANT_1", "DRELSPIRE_1", "TORVENNA_1", "JANDREL_1", "VEXHOLT_2", "QUORMANT_2", "DRELSPIRE_2",
        "TORVENNA_2", "JANDREL_2", "VEXHOLT_3", "QUORMANT_3"]


# ------------------------------------------------------------------ game data
MERGE_MUSIC = ["MUSIC_MERGE_SLOW_ORBIT", "MUSIC_MERGE_GLASS_HARBOUR", "MUSIC_MERGE_PAPER_PLANETS"]
RACE_MUSIC = ["MUSIC_RACE_LIFT_LINE", "MUSIC_RACE_RED_BUTTON", "MUSIC_RACE_STORM_MESA", "MUSIC_RACE_NORTH_LIGHT"]


def printer(rarity, hours, instant, reduce, minutes, tiers, cap, count, colour):
    return {"_rarity": rarity, "_timeToPrintHours": hours, "_gemCostToInstantComplete": instant, "_gemCostToReduceTime": reduce,
            "_minutesToReduceBySpendingGems": minutes, "_color": colour, "_rewardTier": {"_min": tiers[0], "_max": tiers[1]},
            "_rewardsHcValueCap": cap, "_maxNumRewards": count}


def game_data():
    return {
        "_initialCoins": 500.0, "_initialGems": 20.0, "_initialShards": 0, "_autoDeploy": True,
        "_minimumOfflineTimeSecondsForEarnings": 60, "_offlineEarningsMultiplier": 0.2,
        "_offlineEarningCapHours": 8, "_offlineEarningCapBonusesHours": [3, 5, 8],
        "_offlineEarningsBonusMultiplier_RewardVid": 2.0, "_offlineEarningsBonusMultiplier_Gems": 3.0, "_offlineEarningsBonusMultiplier_GemsCost": 8.0,
        "_earningPSMultiplier": [0.5, 1.0, 2.0],
        "_timedEarningTier1Time": 900.0, "_timedEarningTier2Time": 900.0, "_timedEarningTier3Time": 900.0,
        "_timedEarningTier1Multiplier": 0.5, "_timedEarningTier2Multiplier": 1.0, "_timedEarningTier3Multiplier": 2.0,
        "_goldenShipSpawnTime": 150.0, "_goldenShipWarningTime": 5.0,
        "_goldenShipRewardCoinsChance": 5.0, "_goldenShipRewardGemsChance": 2.0, "_goldenShipRewardCratesChance": 2.0, "_goldenShipRewardWeaponsChance": 2.0,
        "_goldenShipRewardCoinsTimeMins": 8.0, "_goldenShipRewardGemsAmount": 3, "_goldenShipRewardCratesCount": 2, "_goldenShipRewardCratesLevelExtra": 0,
        "_goldenShipRewardWeaponRarityMin": 1, "_goldenShipRewardWeaponRarityMax": 2, "_goldenShipGemsClaimCost": 3,
        "_goldenShipFtueRewardAmount": 5.0, "_goldenShipFtueReward": "GEMS", "_goldenShipFtueWeaponReward": "MISSILE", "_goldenShipFtueWeaponRarity": "COMMON",
        "_qteWarningTime": 5.0, "_qteStartTime": 75.0, "_qteTimeScaleAtFire": 0.333, "_qteDuration": 2.5, "_qteSweetSpotCentre": {"_min": 1.2, "_max": 1.8},
        "_qteSweetSpotRangeGreat_PrLvl1": 0.8, "_qteSweetSpotRangeGreat_PrLvl30": 0.5, "_qteSweetSpotRangePerfect": 0.2,
        "_qteRewardSecondsOfEarnings_Ok": 20, "_qteRewardSecondsOfEarnings_Great": 45, "_qteRewardSecondsOfEarnings_Perfect": 90,
        "_storeLevelFromHighestDiscoveredForGems": -4, "_racePointsForWin": 100, "_racePointsPerWinSeconds": 50,
        "_delayAfterCountdownBeforeSwitchToRaceCam": 1.5,
        "_printerRarityData": [
            printer("COMMON", 1, 4, 2, 30, (1, 1), 20, 2, "BFCCD9"),
            printer("UNCOMMON", 3, 10, 4, 60, (1, 2), 50, 5, "4CD973"),
            printer("RARE", 6, 18, 7, 120, (1, 3), 130, 6, "4099FF"),
            printer("EPIC", 10, 28, 11, 180, (2, 5), 420, 6, "B259FF"),
            printer("LEGENDARY", 16, 42, 16, 240, (3, 7), 1300, 7, "FFBF33")],
        "_printerUnlockGemCosts": [0, 80, 240],
        "_numDuplicateWeaponsRequiredToPerformFuse": 3, "_maxAllowedWeaponsInInventory": 150, "_weaponFuseCostForWeaponLevel": [3, 8, 20, 50, 50],
        "_gemCostToPurchaseTicket": 5, "_numTicketsToAwardForWatchingAd": 1,
        "_dynamicTutorialWaitTime": 10.0, "_mergePromptWaitTime": 300.0, "_racePromptWaitTime": 300.0,
        "_maxShipUpgradeLevel": 10,
        "_shipLevelInfo": [{"_percentStatIncreasePerLevel": 2, "_shardMultipleOfCurrentLevelToLevelUp": m} for m in (2, 3, 4, 6, 8)],   # by class
        "_freeShipUpgrade": {"_timeSecondsAfterSessionStartBeforeStartSpawning": 100, "_timeSecondsSpawnInterval": 180, "_levelAboveQuickBuy": 0,
                             "_gemsCostToUpgrade": 3, "_crateTimeout": 20},
        "_minutesOfCreditsFromPreviousTrackToAwardOnNewTrackUnlocked": 20,
        "_statBoostPercentAddition": [3.0, 6.0, 10.0],
        "_damageShieldHitModMultipler": 0.8, "_damageShieldHitModTime": 2.0, "_damageHullHitModMultiplerMin": 0.5, "_damageHullHitModMultiplerMax": 0.35,
        "_damageHullDecimateThreshold": 200.0, "_damageHullHitModTimeBase": 1.0, "_damageHullTimePerDecimateDamage": 0.005,
        "_delayBeforeFire": 1.0, "_speedBoostMultiplier": 1.25, "_speedBoostTime": 3.5, "_enableFTUE": False,
        "_music_MergeMode": MERGE_MUSIC, "_music_RaceMode": RACE_MUSIC,
    }


# ------------------------------------------------------------------ store
WEAPON_GEMS = [10, 33, 105, 330, 1000]         # three of one level and the fuse price cost about one of the next
KEY_GEMS = [18, 50, 130, 340, 900]


def texts(block, lines=(), **more):
    """Text keys of a store item: its title and description, the lines of its popup, and what else it has."""
    keys = {"_titleNode": f"STORE.{block}.TITLE", "_descriptionNode": f"STORE.{block}.DESC", **more}
    return {**keys, **({"_descriptionNodes": [f"STORE.{line}" for line in lines]} if lines else {})}


def store():
    items, tiers = [], {t: [] for t in range(1, 8)}

    def add(kind, name, gems, tier=None, product=None, **fields):
        items.append({"_name": name, "kind": "PremiumStoreItem_" + kind, **({"_productID": product} if product else {}), "_HCCost": gems, **fields})
        if tier:
            tiers[tier].append(name)
        return name

    for r, rarity in enumerate(RARITIES):
        for w in WEAPONS:
            add("Weapon", f"WEAPON_{w}_{rarity}", WEAPON_GEMS[r], (1, 2, 3, 5, 7)[r], _weaponType=w, _rarity=rarity)
        add("PrinterKey", f"KEY_{rarity}", KEY_GEMS[r], (1, 2, 4, 6, 7)[r], _rarity=rarity, _titleNode="STORE.PRINTER_KEY.TITLE")
    for count, gems, tier, sprite in ((10, 10, 1, 1), (35, 32, 2, 2), (110, 95, 3, 3), (220, 180, 4, 4), (450, 350, 6, 5)):
        add("Shards", f"SHARDS_{count}", gems, tier, _count=count, _storeSprite=f"SHARD_{sprite}", _bundleInfoNode="STORE.SHARDS.INFO")
    for minutes, gems, tier in ((30, 8, 1), (120, 25, 2), (480, 80, 3)):
        add("EarningsForHours", f"COINS_{minutes}_MIN", gems, tier, _hours=minutes, _storeSprite="COINS_MEDIUM")   # counts minutes
    for t, (mult, gems, tier) in enumerate(((1.5, 20, 2), (2.0, 45, 4), (3.0, 100, 4))):
        add("EarningsBoost", f"BOOST_{t + 1}", gems, tier, _multiplier=mult, _minutes=15, _tier=f"Tier{t + 1}",
            **texts(f"EARN_BOOST_{t + 1}", ("EARN_BOOST.LINE_1", "EARN_BOOST.LINE_2"), _descriptionNode="STORE.EARN_BOOST.DESC"))
    for hours, gems, tier in ((1, 20, 2), (4, 60, 3), (12, 150, 4)):
        add("TimeWarp", f"TIME_WARP_{hours}H", gems, tier, _hours=hours, **texts("TIME_WARP", ("TIME_WARP.LINE_1", "TIME_WARP.LINE_2")))
    for t, (gems, tier) in enumerate(((6, 1), (14, 2), (30, 4))):
        add("RaceStatBoost", f"STAT_BOOST_{t + 1}", gems, tier, _tier=t,
            **texts(f"STAT_BOOST_{t + 1}", ("STAT_BOOST.LINE_1", "STAT_BOOST.LINE_2"), _descriptionNode="STORE.STAT_BOOST.DESC"))

    gem_packs = [60, 320, 680, 1450, 3800, 8000]
    currency, products = [], []

    def product(pid, kind):
        products.append({"_productId": "quennarvolt." + pid, "_purchaseType": kind})
        return "quennarvolt." + pid

    for i, gems in enumerate(gem_packs):   # the gem cost equals the content: without a shop the pack is no gift
        currency.append(add("Currency", f"GEMS_{gems}", gems, None, product(f"gems_{gems}", "CONSUMABLE"),
                            _currencyUnit="GEM", _amount=gems, _storeSprite=f"GEMS_{i + 1}"))
    currency += ["COINS_30_MIN", "COINS_120_MIN", "COINS_480_MIN"]

    permanent = []
    for t, (pct, gems) in enumerate(((50, 500), (100, 1200), (200, 2500))):
        permanent.append(add("EarningIncrease", f"EARNINGS_T{t + 1}", gems, None, product(f"earnings_t{t + 1}", "NON_CONSUMABLE"),
                             _percentageAmount=pct, _tier=t,
                             **texts(f"EARN_UP_{t + 1}", **{f"_{k}Node": f"STORE.EARN_UP_{t + 1}.{v}" for k, v in (("amount", "AMOUNT"), ("icon", "ICON"), ("bundleInfo", "INFO"))})))
    for t, (hours, gems) in enumerate(((3, 250), (5, 600), (8, 1200))):
        permanent.append(add("OfflineEarning", f"OFFLINE_T{t + 1}", gems, None, product(f"offline_t{t + 1}", "NON_CONSUMABLE"),
                             _offlineHours=hours, _offlineTier=t,
                             **texts(f"OFFLINE_{t + 1}", _amountNode=f"STORE.OFFLINE_{t + 1}.AMOUNT", _bundleInfoNode=f"STORE.OFFLINE_{t + 1}.INFO")))
    permanent.append(add("RemoveAds", "REMOVE_ADS", 600, None, product("remove_ads", "NON_CONSUMABLE"),
                         _titleNode="STORE.NO_ADS.TITLE", _descriptionNodes=[f"STORE.NO_ADS.DESC_{n}" for n in (1, 2, 3)],
                         _iconNode="STORE.NO_ADS.ICON", _bundleInfoNode="STORE.NO_ADS.INFO"))
    permanent.append(add("TrophyRoad", "TROPHY_ROAD_PASS", 900, None, product("trophytoad", "NON_CONSUMABLE"),
                         **texts("SEASON_PASS", [f"SEASON_PASS.DESC_{n}" for n in (1, 2, 3)], _iconNode="STORE.SEASON_PASS.ICON", _bundleInfoNode="STORE.SEASON_PASS.INFO")))

    def slot(sources, currency_type, value=0, excluded=()):
        return {"_itemSources": sources, "_excludedItems": list(excluded), "_currencyType": currency_type, "_currencyValue": value}

    deals = [slot(["TIER_1"], "NONE"), slot(["TIER_1"], "SOFT_TIMED", 90, ["COINS_30_MIN"]), slot(["TIER_2"], "HARD"), slot(["TIER_3"], "HARD"),
             slot(["TIER_4", "TIER_3"], "HARD"), slot(["TIER_5"], "HARD")]
    bundles = []
    for t, (gems, source) in enumerate(((100, "TIER_2"), (350, "TIER_3"), (800, "TIER_5"))):
        pack = add("Currency", f"BUNDLE_GEMS_{gems}", gems, None, None, _currencyUnit="GEM", _amount=gems, _storeSprite="GEMS_2")
        bundles.append(add("ConsumableBundle", f"DAILY_BUNDLE_{t + 1}", gems + (50, 105, 330)[t], None, product(f"daily_bundle_{t + 1}", "CONSUMABLE"),
                           _randomTierItem=slot([source], "REAL"), _hardCurrency=pack, **texts(f"DAILY_BUNDLE_{t + 1}")))
    # A non-consumable product is claimed again at every restore, so it must not hold gems, shards or other goods.
    dynamic, limited = [], []
    for name, pid, rng, gems, content, kind, where in (
            ("STARTER_PACK", "bundle_starter", "STARTERPACK", 150, ["KEY_RARE", "SHARDS_110", "WEAPON_MISSILE_RARE"], "CONSUMABLE", dynamic),
            ("ADVANCED_PACK", "bundle_advanced", "ADVANCEDPACK", 500, ["KEY_EPIC", "SHARDS_220", "TIME_WARP_12H"], "CONSUMABLE", dynamic),
            ("CAREER_PACK", "bundle_vip", "CAREERPACK", 0, ["TROPHY_ROAD_PASS", "REMOVE_ADS"], "NON_CONSUMABLE", dynamic),
            ("WELCOME_BUNDLE", "bundle_welcome", "LMTWELCOMEPACK", 200, ["KEY_RARE", "WEAPON_CANNON_RARE", "TIME_WARP_4H"], "CONSUMABLE", limited),
            ("CHAMPIONSHIP_BUNDLE", "bundle_cupcompletion", "LMTCHAMPPACK", 0, ["TROPHY_ROAD_PASS", "OFFLINE_T1"], "NON_CONSUMABLE", limited)):
        worth = gems + sum(i["_HCCost"] for i in items if i["_name"] in content)
        where.append(add("DynamicBundle", name, worth, None, product(pid, kind), _bundleLevel=rng, _hcGiven=gems, _itemsGiven=content,
                         **texts("PACK_" + name.split("_")[0][:12].replace("CHAMPIONSHIP", "CHAMP"))))
    shown = ("PremiumStoreItem_Weapon", "PremiumStoreItem_PrinterKey", "PremiumStoreItem_Shards")     # kinds that a reward card can draw
    loot = [[i["_name"] for i in items if i["_name"] in tiers[(1, 2, 3, 5, 7)[t - 1]] and i["kind"] in shown] for t in range(1, 6)]
    boxes = []
    for t, gems in enumerate((30, 90, 250, 700, 1800)):
        # 60, 30 and 10 percent, as the texts of the boxes say
        rows = ((60, t + 1, False), (30, t + 2, False), (10, t + 1, True)) if t < 4 else ((60, 5, False), (30, 4, True), (10, 5, True))
        boxes.append(add("LootBox", f"LOOT_BOX_{t + 1}", gems, None, None, _tier=t + 1, **texts(f"BOX_{t + 1}"),
                         _rewardSources=[{"_percentageChance": p, "_itemTier": f"CONSUMABLE_TIER_{k}", "_isWeaponsOnly": only,
                                          "_chanceNode": f"STORE.BOX_{t + 1}.CHANCE_{i + 1}"} for i, (p, k, only) in enumerate(rows)]))
    data = {"_items": items, "_itemsByTier": [tiers[t] for t in tiers], "_currencyItems": currency, "_permanentItems": permanent,
            "_dailyDealSlots": deals, "_consumableBundles": bundles, "_dynamicBundles": dynamic, "_limitedTimeBundles": limited,
            "_lootboxes": boxes, "_lootBoxItemsByTier": loot}
    return data, {"_products": products, "_removeAdsPurchaseIDs": ["quennarvolt.remove_ads", "quennarvolt.bundle_vip"]}


# ------------------------------------------------------------------ reward board, trophy road, goals, achievements
def reward_board():
    return {"_creditRewards": [{"_minutesOfCredits": m, "_rewardIconSize": s} for m, s in ((5, "SMALL"), (10, "SMALL"), (20, "LARGE"), (40, "LARGE"))],
            "_gemRewards": [{"_gems": g, "_rewardIconSize": s} for g, s in ((2, "SMALL"), (4, "SMALL"), (8, "LARGE"))],
            "_shardRewards": [{"_shards": s} for s in (3, 6, 12)],
            "_numCommonPrinterCardRewards": 2, "_numUncommonPrinterCardRewards": 1, "_numCreditRewards": 4, "_numGemRewards": 2, "_numShardRewards": 3,
            "_numTierRewards": [2, 1, 0, 0, 0, 0, 0], "_forcedFirstRewardPremiumItem": "WEAPON_MISSILE_COMMON"}


def trophy_road():
    free = ["Credits_Small", "Shards_Small", "Tier1", "Gems_Small", "Credits_Large", "Shards_Large", "Tier2", "Gems_Large"]
    vip1 = ["Gems_Small", "Tier1", "Credits_Large", "Tier2", "Shards_Large", "Gems_Large", "Tier1", "Tier3"]
    vip2 = ["None", "None", "Shards_Small", "None", "None", "Credits_Large", "None", "Gems_Large"]
    notches = [{"_rewardFree": free[i % 8], "_rewardVip1": vip1[i % 8], "_rewardVip2": vip2[i % 8]} for i in range(32)]
    notches[15]["_rewardFree"], notches[31]["_rewardFree"] = "Tier3", "Tier4"
    return {"_daysPerCareerSeason": 14, "_pointsForRaceLost": 4, "_pointsForRaceWon": 10, "_pointsPerNotch": 12,
            "_creditsRewardSmall": {"_minutesOfCredits": 10, "_rewardIconSize": "SMALL"}, "_creditsRewardLarge": {"_minutesOfCredits": 45, "_rewardIconSize": "LARGE"},
            "_gemsRewardSmall": {"_gems": 4, "_rewardIconSize": "SMALL"}, "_gemsRewardLarge": {"_gems": 10, "_rewardIconSize": "LARGE"},
            "_shardsRewardSmall": {"_shards": 8}, "_shardsRewardLarge": {"_shards": 20}, "_notches": notches}


def goal(name, kind, target, reward, **fields):
    kinds = {"gems": ("GEMS", "_gems"), "minutes": ("CREDITS", "_minutesOfCredits"), "card": ("CARD", "_cardId")}
    (what, value), = reward.items()
    return {"_name": name, "kind": "Achievement_" + kind, "_targetCount": target, **fields, "_reward": {"_type": kinds[what][0], kinds[what][1]: value}}


def daily_goals():
    easy = [("MergeShips", 30), ("QTE", 2), ("VisitTheStore", 1), ("GoldenShip", 1), ("CompleteRaces", 1)]
    medium = [("MergeShips", 80), ("QTE", 5), ("GoldenShip", 3), ("BuyShipsFromGarage", 3), ("CompleteRaces", 4), ("FireWeaponsInRace", 4), ("PrintCrates", 1)]
    hard = [("MergeShips", 160), ("QTE", 9), ("GoldenShip", 5), ("BuyShipsFromGarage", 8), ("CompleteRaces", 9), ("CompleteQuickRaces", 4), ("CompleteChampionshipRaces", 6)]

    def rows(tag, goals, reward):
        return [goal(f"DAILY_{tag}_{k.upper()}", k, n, reward, **({"_shipId": "UNDEFINED", "_onTrack": "NUM_TRACKS"} if k == "MergeShips" else
                {"_withShipId": "UNDEFINED", "_onTrack": "NUM_TRACKS"} if k == "CompleteRaces" else {})) for k, n in goals]
    return {"_goals_Easy": rows("EASY", easy, {"minutes": 15}), "_goals_Medium": rows("MEDIUM", medium, {"gems": 3}), "_goals_Hard": rows("HARD", hard, {"gems": 6})}


def achievements():
    """18 a track. Cards come from achievements only, so 89 of the 90 pay a card; each card shown first pays a gem."""
    cards = []
    for team in TEAMS:
        cards += [f"{team}_SHIP_{k}" for k in range(1, 6)] + [f"TEAM_{team}", f"BOSS_{BOSSES[team]}"]
    data, first = [], 1
    for t, track in enumerate(TRACKS):
        size = CLASS_SIZE
        rows = [("MergeShips", n, {"_shipId": "UNDEFINED", "_onTrack": track}) for n in ((25, 100, 300), (50, 150, 300), (50, 200, 500), (100, 700, 2000), (200, 1500, 5000))[t]]
        # "merge two of ship X" marks the way to the top of the class
        rows += [("MergeShips", 1, {"_shipId": f"SHIP_{first + p - 1:02d}", "_onTrack": track}) for p in (size // 2, size * 3 // 4, size - 1)]
        rows += [("CompleteRaces", n, {"_withShipId": "UNDEFINED", "_onTrack": track}) for n in (3, 15, 60)]
        rows += [("DefeatBoss", 1, {"_cup": cup}) for cup in CUPS if cup.startswith(track)]
        more = ([("VisitTheStore", 1), ("GoldenShip", 2), ("QTE", 5), ("BuyShipsFromGarage", 3), ("UpgradeShipsInGarage", 2), ("CompleteQuickRaces", 3)],
                [("PrintCrates", 1), ("FireWeaponsInRace", 10), ("QTE", 25), ("GoldenShip", 10), ("ViewCards", 5), ("UpgradeShipsInGarage", 8)],
                [("FuseWeapons", 2), ("PrintCrates", 5), ("QTE", 60), ("GoldenShip", 25), ("BuyShipsFromGarage", 25), ("ViewCards", 20), ("CompleteQuickRaces", 20)],
                [("FuseWeapons", 10), ("PrintCrates", 20), ("QTE", 150), ("GoldenShip", 60), ("UpgradeShipsInGarage", 25), ("ViewCards", 40), ("CompleteChampionshipRaces", 60)],
                [("FuseWeapons", 30), ("PrintCrates", 60), ("QTE", 400), ("GoldenShip", 150), ("UpgradeShipsInGarage", 60), ("ViewCards", 70), ("CompleteChampionshipRaces", 150)])[t]
        rows += [(k, n, {}) for k, n in more]
        out = []
        for i, (kind, target, fields) in enumerate(rows):
            reward = {"card": f"TRACK_{track}"} if i == 0 else {"card": cards.pop(0)} if cards else {"gems": 25}
            out.append(goal(f"ACH_{track}_{i + 1:02d}", kind, target, reward, **fields))
        data.append(out)
        first += CLASS_SIZE
    return {"_achievementsByTrack": data, "_earningsPercentBonusPerProgressStar": 5}


def main():
    store_data, products = store()
    tables = {"ships": ships(), "levels": levels(), "tracks": tracks(), "game_data": game_data(),
              "store": store_data, "products": products, "reward_board": reward_board(), "trophy_road": trophy_road(),
              "daily_goals": daily_goals(), "achievements": achievements()}
    for name, data in tables.items():
        with open(os.path.join(TABLES, name + ".json"), "w", encoding="utf-8") as f:
            f.write(compact(data) + "\n")
    print("wrote", ", ".join(tables))


def compact(value, indent=0):
    """JSON with one short record a line, so that a table reads like a table and a change shows as one line."""
    flat = json.dumps(value, ensure_ascii=False)
    if len(flat) <= 150 - indent or not isinstance(value, (dict, list)) or not value:
        return flat
    pad, end = " " * (indent + 1), " " * indent
    if isinstance(value, dict):
        if indent and all(not isinstance(v, (dict, list)) or len(json.dumps(v)) < 90 for v in value.values()) and len(flat) < 700:
            return flat
        body = ",\n".join(f"{pad}{json.dumps(k)}: {compact(v, indent + 1)}" for k, v in value.items())
        return "{\n" + body + "\n" + end + "}"
    return "[\n" + ",\n".join(pad + compact(v, indent + 1) for v in value) + "\n" + end + "]"


if __name__ == "__main__":
    main()
