#!/usr/bin/env python3
"""Checks tables/*.json against the constraints of the game's rules and against the texts. Prints every breach; exit code 1 if any.

  check_tables.py [folder with WORLD.md and localisation.json, default ../world]"""
import json
import os
import re
import sys

from simulate import CLASSES, RARITIES, TRACKS, WEAPONS

HERE = os.path.dirname(os.path.abspath(__file__))
WORLD = sys.argv[1] if len(sys.argv) > 1 else os.path.join(HERE, "..", "world")
T = {}
for f in sorted(os.listdir(os.path.join(HERE, "tables"))):
    with open(os.path.join(HERE, "tables", f), encoding="utf-8") as fh:
        T[f[:-5]] = json.load(fh)
checks, breaches = 0, []


def check(ok, text):
    global checks
    checks += 1
    if not ok:
        breaches.append(text)


def ships():
    rows = T["ships"]["_ships"]
    check(len(rows) == 60, "60 ships")
    check([s["_class"] for s in rows] == [c for c in CLASSES for _ in range(12)], "every class has exactly 12 ships")
    check(all(s["_team"] == rows[i % 12]["_team"] for i, s in enumerate(rows)) and len({s["_team"] for s in rows}) == 12, "every team has one ship in every class, always in the same order")
    firsts = {c: min(s["_itemLevel"] for s in rows if s["_class"] == c) for c in CLASSES}
    names = {s["_itemID"] for s in rows}
    check(len(names) == 60, "unique ids")
    biggest = (1 + max(T["game_data"][f"_shipLevelInfo_Class{c}"]["_percentStatIncreasePerLevel"] for c in CLASSES) / 100) ** (T["game_data"]["_maxShipUpgradeLevel"] - 1)
    for i, s in enumerate(rows):
        n, c = s["_name"], s["_class"]
        check(s["_itemLevel"] == i + 1 and s["_itemID"] == f"SHIP_{i + 1:02d}", f"{n}: level = id + 1, list order")
        check(s["_itemLevel"] == 60 or s["_mergeData"][0] == {"_mergesWith": s["_itemID"], "_creates": f"SHIP_{i + 2:02d}"}, f"{n}: with itself gives the next")
        check(all(m["_creates"] in names and m["_mergesWith"] in names for m in s["_mergeData"]), f"{n}: merge results exist")
        for f in ("_levelQuickBuy", "_levelFreeGift"):
            check(firsts[c] <= s[f] <= s["_itemLevel"], f"{n}: {f} names a found ship of its class")
        check(s["_levelQuickBuy"] >= s["_levelFreeGift"], f"{n}: quick buy not below the free crate")
        check(all(0 < s[f] * biggest <= 999 for f in ("_statSpeed", "_statThrust", "_statShield", "_statHandling")), f"{n}: stats within 999 at full upgrade")
        check(s["_baseCost"] > 0 and s["_baseGemCost"] > 0 and s["_goldPerSecond"] > 0, f"{n}: positive prices and income")
        if i:
            check(s["_goldPerSecond"] >= 2 * rows[i - 1]["_goldPerSecond"], f"{n}: a merge never lowers the income")
            check(rows[i - 1]["_class"] != c or s["_baseCost"] > 2 * rows[i - 1]["_baseCost"], f"{n}: price of one above two of the one below")
    slots = 15
    check(max(s["_itemLevel"] - s["_levelFreeGift"] for s in rows) + 1 < slots, "a chain from free crate to newest ship leaves a free slot")
    g = T["game_data"]
    check(rows[0]["_levelQuickBuy"] == rows[1]["_levelQuickBuy"] == 1, "two quick buys in a row give two equal ships")
    check(g["_initialCoins"] >= rows[0]["_baseCost"] * 2.2, "the first two quick buys are affordable")
    check(g["_goldenShipRewardCratesLevelExtra"] >= 0, "golden crates stay in the class")


def levels():
    d = T["levels"]
    rows = d["_levels"]
    check(d["_maxLevel"] > len(rows), "_maxLevel above the number of rows")
    check(sum(r["_unlockMergeSlot"] for r in rows) == 11, "11 rows unlock a slot")
    check(all(a["_maxShipsInPlay"] <= b["_maxShipsInPlay"] for a, b in zip(rows, rows[1:])), "_maxShipsInPlay never falls")
    check(all(r["_gemReward"] <= 50 and r["_powerCoreReward"] <= 50 for r in rows), "gems and shards at most 50 a row")
    check(all(r["_XP"] > 0 for r in rows[1:]), "XP above 0")
    at = {f: i for i, r in reversed(list(enumerate(rows))) for f in r["_featuresToUnlock"]}
    chain = ["PROFILE", "GARAGE", "SPY_SHIP", "QTE", "PREMIUM_STORE", "TRACK_SELECT", "UPGRADES", "ACHIEVEMENTS", "CARD_COLLECTION", "RACE_AREA", "PRINTER_ROOM",
             "CAREER", "CHAMPIONSHIP", "WEAPON_RESEARCH_LAB"]
    check([at.get(f, 999) for f in chain] == sorted(at.get(f, 999) for f in chain) and at.get(chain[-1]), "features unlock in the order of the lessons")
    check("QUICK_RACE" in at and "EVENTS" not in at and d["_unlockedByDefault"] == ["HOME"], "quick race open, events locked, HOME by default")


def races():
    tracks = T["tracks"]["_tracks"]
    check([t["_id"] for t in tracks] == TRACKS and len({t["_mergeModeShipClass"] for t in tracks}) == 5, "five tracks in id order, one class each")
    check(len({t["_sceneName"] for t in tracks}) == 5, "own scene per track")
    ship = {s["_itemID"]: s for s in T["ships"]["_ships"]}
    cups = T["championship"]["_cups"]
    check(len(cups) == 12 and len({c["_id"] for c in cups}) == 12, "12 cups")
    for c in cups:
        check(c["_trackId"] in TRACKS and c["_id"].startswith(c["_trackId"]), f"{c['_id']}: track")
        check([len(r["_challenges"]) for r in c["_races"]] == [3, 3, 3, 3, 1], f"{c['_id']}: 4 races of 3 challenges and a boss race of 1")
        for i, r in enumerate(c["_races"]):
            o, n = r["_opponent"], len(r["_challenges"])
            lists = [o[k] for k in ("_shipIDsForChallenges", "_shipLevelsForChallenges", "_weaponsForChallenges", "_weaponLevelsForChallenges")]
            check(all(len(x) == n for x in lists), f"{c['_id']} {i + 1}: one entry a challenge")
            check(all(CLASSES.index(ship[s]["_class"]) <= CLASSES.index(c["_maxShipClass"]) for s in lists[0]), f"{c['_id']} {i + 1}: ships within the class limit")
            check(len(set(lists[0])) == n, f"{c['_id']} {i + 1}: different ships")
            check(all(1 <= x <= T["game_data"]["_maxShipUpgradeLevel"] for x in lists[1]) and all(1 <= x <= 5 for x in lists[3]) and all(w in WEAPONS for w in lists[2]), f"{c['_id']} {i + 1}: levels and weapons")


def game_data():
    g = T["game_data"]
    for k, v in g.items():
        if k.startswith("_timedEarning") and k.endswith("Time"):
            check(v > 2, f"{k} set")
        if k.startswith("_printerRarityData"):
            t = v["_rewardTier"]
            check(1 <= t["min"] <= t["max"] <= 7 and v["_timeToPrintHours"] >= 1 and v["_maxNumRewards"] > 0 and v["_rewardsHcValueCap"] > 0, f"{k}: tiers 1 to 7, positive values")
            check(v["_gemCostToReduceTime"] <= v["_gemCostToInstantComplete"] and v["_minutesToReduceBySpendingGems"] > 0, f"{k}: gem costs")
    for k in ("_offlineEarningCapHours", "_numDuplicateWeaponsRequiredToPerformFuse", "_maxAllowedWeaponsInInventory", "_maxShipUpgradeLevel", "_gemCostToPurchaseTicket",
              "_numTicketsToAwardForWatchingAd", "_goldenShipGemsClaimCost", "_offlineEarningsBonusMultiplier_RewardVid", "_offlineEarningsBonusMultiplier_Gems",
              "_offlineEarningsBonusMultiplier_GemsCost", "_statBoostPercentAddition_Tier1", "_qteDuration", "_minutesOfCreditsFromPreviousTrackToAwardOnNewTrackUnlocked"):
        check(g[k] > 0, f"{k} above 0")
    check(len(g["_printerUnlockGemCosts"]) == 3 and len(g["_weaponFuseCostForWeaponLevel"]) == 5, "printer and fuse cost tables")
    check(all(g[f"_shipLevelInfo_Class{c}"]["_shardMultipleOfCurrentLevelToLevelUp"] > 0 for c in CLASSES), "shard multiples above 0")
    wide = max(g["_qteSweetSpotRangeGreat_PrLvl1"], g["_qteSweetSpotRangeGreat_PrLvl30"], g["_qteSweetSpotRangePerfect"]) / 2
    check(g["_qteSweetSpotCentre"]["min"] - wide >= 0 and g["_qteSweetSpotCentre"]["max"] + wide <= g["_qteDuration"], "duel windows lie inside the duration")
    check(sum(g[f"_goldenShipReward{k}Chance"] for k in ("Coins", "Gems", "Crates", "Weapons")) > 0, "golden-ship weights")
    check(1 <= g["_goldenShipRewardWeaponRarityMin"] <= g["_goldenShipRewardWeaponRarityMax"] <= 5, "golden-ship weapon rarity")
    check(g["_freeShipUpgrade"]["_crateTimeout"] > 0, "timed crate stays a while")


def store():
    s = T["store"]
    item = {i["_name"]: i for i in s["items"]}
    slot = {d["_name"]: d for d in s["dealSlots"]}
    products = {p["_productId"] for p in T["products"]["_products"]}
    kind = {p["_productId"]: p["_purchaseType"] for p in T["products"]["_products"]}
    check(len(item) == len(s["items"]) and all("," not in n for n in item), "item names unique, no comma")
    rewardable = [n for n, i in item.items() if i["kind"][17:] in ("Weapon", "PrinterKey", "Shards")]
    for t in range(1, 8):
        names = s[f"_itemsTier{t}"]
        check(any(n in rewardable for n in names), f"tier {t} holds an item available as a reward")
        check(all(n in item and item[n]["_HCCost"] > 0 for n in names), f"tier {t}: gem costs above 0")
        check(all(item[n]["kind"][17:] not in ("RemoveAds", "EventTicket") for n in names), f"tier {t}: no removal of ads, no tickets")

    def candidates(d):
        return [n for t in d["_itemSources"] for n in s["_itemsTier" + t[5:]] if n not in d["_excludedItems"]]
    deals = [slot[n] for n in s["_dailyDealSlots"]]
    check(deals and deals[0]["_currencyType"] == "NONE" and all(d["_currencyType"] != "NONE" for d in deals[1:]), "the free deal comes first")
    for d in deals:
        check(len(set(candidates(d))) > len(deals), f"{d['_name']}: more candidates than deals")
    check(len(s["_consumableBundles"]) >= 3, "three daily bundles")
    for n in s["_consumableBundles"]:
        check(len(set(candidates(slot[item[n]["_randomTierItem"]]))) > len(deals), f"{n}: more candidates than deals")
    for n in s["_lootboxes"]:
        rows = item[n]["_rewardSources"]
        check(sum(r["_percentageChance"] for r in rows) == 100 and item[n]["_HCCost"] > 0, f"{n}: chances add up to 100")
        for r in rows:
            content = s["_lootBoxData"]["_itemsTier" + r["_itemTier"][-1]]
            check(content and all(item[x]["_HCCost"] > 0 for x in content), f"{n}: {r['_itemTier']} has items with a price")
            check(not r["_isWeaponsOnly"] or any(item[x]["kind"].endswith("_Weapon") for x in content), f"{n}: weapons where asked for")
    for i in item.values():
        pid = i["_iapProductID"]
        check(pid is None or (pid in products and pid.startswith("quennarvolt.") and i["_HCCost"] > 0), f"{i['_name']}: product known, gem cost above 0")
        if i["kind"].endswith("_Currency") and pid:
            check(i["_HCCost"] >= i["_amount"], f"{i['_name']}: without a shop the pack is no gift")
        if pid and kind[pid] == "NON_CONSUMABLE" and i["kind"].endswith("DynamicBundle"):
            check(i["_hcGiven"] == 0 and all(item[x]["kind"][17:] in ("TrophyRoad", "RemoveAds", "OfflineEarning", "EarningIncrease") for x in i["_itemsGiven"]),
                  f"{i['_name']}: a restored product grants no goods")
    check(products == {i["_iapProductID"] for i in item.values() if i["_iapProductID"]}, "every product has its item")
    check({"quennarvolt.bundle_cupcompletion", "quennarvolt.bundle_vip", "quennarvolt.trophytoad"} <= products, "VIP products")
    check(len(s["_limitedTimeBundles"]) == 2 and all(item[n]["_iapProductID"] for n in s["_limitedTimeBundles"]), "two limited bundles")
    for r in RARITIES:
        check(f"KEY_{r}" in item and all(f"WEAPON_{w}_{r}" in item for w in WEAPONS), f"{r}: key and ten weapons")


def rewards():
    b = T["reward_board"]
    check(sum(v for k, v in b.items() if k.startswith("_num")) == 15, "reward board of 15 cards")
    check(b["_creditRewards"] and b["_gemRewards"] and b["_shardRewards"], "reward pools filled")
    check(b["_forcedFirstRewardPremiumItem"] in {i["_name"] for i in T["store"]["items"]}, "forced first reward exists")
    r = T["trophy_road"]
    check(min(r["_daysPerCareerSeason"], r["_pointsForRaceLost"], r["_pointsForRaceWon"], r["_pointsPerNotch"]) >= 1 and r["_notches"], "trophy road at least 1 each")
    legal = {"None", "Credits_Small", "Credits_Large", "Gems_Small", "Gems_Large", "Shards_Small", "Shards_Large", *(f"Tier{t}" for t in range(1, 8))}
    check(all(v in legal for n in r["_notches"] for v in n.values()), "trophy road reward names")
    goals, ach = T["daily_goals"], [a for k, v in T["achievements"].items() if isinstance(v, list) for a in v]
    open_at_start = {"MergeShips", "GoldenShip", "QTE", "VisitTheStore", "BuyShipsFromGarage", "UpgradeShipsInGarage"}
    every = list(ach)
    for k, rows in goals.items():
        every += rows
        check(len({g["kind"][12:] for g in rows} & open_at_start) >= 3, f"{k}: three kinds open when ACHIEVEMENTS unlocks")
        check(all(g["_reward"]["_type"] in ("GEMS", "CREDITS") for g in rows), f"{k}: gems or coins only")
    check(len({a["_name"] for a in every}) == len(every), "names unique over achievements and daily goals")
    check(all(a["_targetCount"] >= 1 for a in every), "targets at least 1")
    check(all(T["achievements"]["_achievements_" + t.capitalize()] for t in TRACKS), "no empty achievement list")
    cards = [a["_reward"]["_cardId"] for a in ach if a["_reward"]["_type"] == "CARD"]
    check(len(cards) == len(set(cards)) == 89, "89 cards are won once each (the guide's card is given)")


def weapons():
    w = T["weapons"]
    check(sum(n[-3] == "_" for n in w) == 50, "50 blueprints TYPE_LL")
    own = {"MISSILE": ("TimeLockOn", "FireBeforeLockOn", "ProjectileRange"), "ROCKET": ("BurstSize", "BurstRate"), "PLASMA": ("TimeCharge",), "QUAKE": ("ProjectileSpeed", "ProjectileLifeTime"),
           "MINES": ("ProjectileRange", "ProjectileLifeTime", "BurstSize", "BurstRate"), "BOMB": ("ProjectileLifeTime",), "CANNON": ("BurstSize", "BurstRate"),
           "LEECH": ("TimeLockOn", "RangeWp", "ArcHeight", "EffectLength", "SpeedMultiplierTarget", "SpeedMultiplierOwner"), "SHOCK": ("RangeWp", "ArcHeight", "EffectLength", "SpeedMultiplier"), "CLOAK": ("TimeActive",)}
    kinds = {"Int": ("Ammo", "FireRangeMin", "FireRangeMax", "BurstSize", "RangeWp", "DamageType"), "Bool": ("FireBeforeLockOn",), "String": ("Name",)}
    for t in WEAPONS:
        for lv in range(1, 6):
            name, v, at, seen = f"{t}_{lv:02d}", {}, f"{t}_{lv:02d}", 0
            while at and seen < 9:                       # own values first, then the parents'
                check(at in w, f"{name}: parent exists")
                for p in w[at]["properties"]:
                    v.setdefault(p["name"], p["value"])
                    want = next((k for k, names in kinds.items() if p["name"] in names), "Float")
                    check(p["type"] == want, f"{name}: {p['name']} is {want}")
                at, seen = w[at]["parentBlueprint"], seen + 1
            check(seen < 9, f"{name}: no loop of parents")
            missing = [k for k in ("Damage", "Ammo", "FireRangeMin", "FireRangeMax", "BlastRadius", *own[t]) if k not in v]
            check(not missing, f"{name}: missing {missing}")
            if missing:
                continue
            check(v["Ammo"] >= 1, f"{name}: ammunition")
            check({"ROCKET": lambda: v["BurstSize"] == 3, "PLASMA": lambda: v["TimeCharge"] > 0, "QUAKE": lambda: v["ProjectileLifeTime"] > 1.5,
                   "MINES": lambda: v["ProjectileLifeTime"] > 0 and v["FireRangeMax"] < 0 and v["ProjectileRange"] <= 60 and v["BurstSize"] > 1,
                   "BOMB": lambda: v["ProjectileLifeTime"] > 0 and v["FireRangeMax"] < 0, "CANNON": lambda: v["BurstRate"] > 0,
                   "LEECH": lambda: v["SpeedMultiplierOwner"] > 1 > v["SpeedMultiplierTarget"], "SHOCK": lambda: v["SpeedMultiplier"] < 1}.get(t, lambda: True)(), f"{name}: the type's own rule")
            check(v["FireRangeMin"] < v["FireRangeMax"], f"{name}: fire range")


def texts():
    """Every text key of the tables exists, and ships, pilots, races and chances are those of the world's description."""
    try:
        with open(os.path.join(WORLD, "localisation.json"), encoding="utf-8") as f:
            table = json.load(f)["localisation"]
        with open(os.path.join(WORLD, "WORLD.md"), encoding="utf-8") as f:
            rows = [[c.strip(" *") for c in line.strip("|\n ").split("|")] for line in f if line.startswith("|")]
    except OSError as e:
        return check(False, f"texts not checked, give their folder: {e}")

    def text(key):
        node = table
        for part in key.split("."):
            node = node.get(part, {})
        check("EN" in node, f"no text {key}")
        return node.get("EN", "")

    def nodes(value):                                  # every field of the tables that holds a text key
        for k, v in value.items() if isinstance(value, dict) else enumerate(value):
            if isinstance(v, (dict, list)):
                yield from nodes(v)
            elif str(k).endswith("Node"):
                yield v
    for key in {n for t in T.values() for n in nodes(t)}:
        text(key)
    teams = [(r[0], r[4].split(", ")) for r in rows if len(r) == 6 and r[4].count(",") == 4 and r[0] != "team"]
    check(len(teams) == 12, "twelve teams in WORLD.md")
    for i, s in enumerate(T["ships"]["_ships"]):
        team, names = teams[i % 12]
        check(s["_team"] == team.upper() and s["_name"] == f"{team} {names[i // 12]}", f"{s['_itemID']}: is {s['_name']}, WORLD.md has {team} {names[i // 12]}")
        check(text(f"Ships.{s['_itemID']}.Name") == text(f"CARDS.{s['_team']}_SHIP_{i // 12 + 1}.NAME") == names[i // 12], f"{s['_itemID']}: name in the texts and on its card")
    cups = [r for r in rows if len(r) == 5 and r[0].isdigit()]
    check(len(cups) == 12, "twelve cups in WORLD.md")
    for cup, (_, name, track, races, boss) in zip(T["championship"]["_cups"], cups):
        check(text(cup["_nameNode"]) == name and text(f"TRACKS.{cup['_trackId']}.NAME") == track, f"{cup['_id']}: name and track")
        want = re.findall(r"(.+?) \((\w+)\)(?:, |$)", races) + re.findall(r"(.+) \((\w+)\)", boss)
        got = [(text(r["_nameNode"]), text(r["_opponent"]["_nameNode"])) for r in cup["_races"]]
        check(got == want, f"{cup['_id']}: races {got}, WORLD.md has {want}")
        check(text(f"CARDS.{cup['_cardReward']}.NAME") == want[-1][1], f"{cup['_id']}: the card shows the boss")
        for r, race in enumerate(cup["_races"]):
            check(race["_opponent"]["_tauntNode"] == f"CUPS.{cup['_id']}.RACE{r + 1}.TAUNT", f"{cup['_id']} {r + 1}: the taunt belongs to the race")
            check(all(c["_nameNode"] == f"SECTIONS.{cup['_trackId']}.{'Lap' if r == 4 else c['_icon']}" for c in race["_challenges"]), f"{cup['_id']} {r + 1}: stretches of this track")
    for t in T["tracks"]["_tracks"]:
        where = [r[1] for r in rows if len(r) == 4 and r[0].upper() == t["_id"]]
        check([text("LOCATION_" + t["_location"])] == where, f"{t['_id']}: lies in {where}")
    for a in (a for v in T["achievements"].values() if isinstance(v, list) for a in v if a["_reward"]["_type"] == "CARD"):
        text(f"CARDS.{a['_reward']['_cardId']}.NAME")
    for w in WEAPONS:
        for r in RARITIES:
            text(f"WEAPONS.{w}.{r}.NAME")
    item = {i["_name"]: i for i in T["store"]["items"]}
    for n in T["store"]["_lootboxes"]:
        for row in item[n]["_rewardSources"]:
            said = text(row["_chanceNode"])
            check(said.startswith(f"{row['_percentageChance']}%") and ("weapon" in said) == row["_isWeaponsOnly"], f"{n}: the text says {said}")
    for n, hours in enumerate(T["game_data"]["_offlineEarningCapBonusesHours"], 1):
        check(text(f"STORE.OFFLINE_{n}.AMOUNT") == f"{hours} H", f"offline tier {n}: hours in the text")


for part in (ships, levels, races, game_data, store, rewards, weapons, texts):
    part()
for b in breaches:
    print("BREACH", b)
print(f"{checks} checks, {len(breaches)} breaches")
sys.exit(bool(breaches))
