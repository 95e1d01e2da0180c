#!/usr/bin/env python3
"""Writes the tables of ships, ranks, tracks and goals (src/Content/Tables) from a few curves. Change a curve here, run this, then simulate.py and the tests.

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

# ------------------------------------------------------------------ curves: ships
CLASS_SIZE = 12                        # every class holds one ship of each team
FIRST_INCOME = 5.0                     # coins per second of ship 1
INCOME_GROWTH = 2.2                    # a merge turns 2 x 1 into 2.2: always worth it, never a jump
# How far the free crate lies below the newest ship. One place more doubles the crates that a new ship needs, so this is the calendar.
# It falls back one place a ship for the first four ships of a class, then by this share of a place. 1 is the most that the rules allow.
GIFT_GAP = {"D": 0.35, "C": 0.8, "B": 1, "A": 1, "S": 1}
MOST_GAP = 9                           # else the last two ships of a class take days each
BUY_AHEAD = 2                          # quick buy, golden and timed crates lie two places above the free crate: worth four of it
# Price in seconds of the ship's own income: first ship of the class, growth a place, and the most. Where it stops growing, twice the strength
# costs little more than twice as much: there the quick buy is as good a bargain as the garage.
PAYBACK = {"D": (45, 1.9, 300), "C": (300, 1.7, 1e9), "B": (300, 3.3, 1e9), "A": (500, 4, 1e9), "S": (500, 4, 1e9)}
GEM_PRICE = (6, 1.67)                # start, growth a place of the gift gap: gems save minutes early and days late
STAT_FIRST, STAT_GROWTH = 150.0, 1.026  # 2 ships better = 0.75 s a lap = about 73 %, 4 to 5 better = 90 %
# what a team is good at: speed, thrust, shields, handling in percent (each sums to 0). One of speed wins as much as three of handling and far
# more than the rest, so a fast ship handles badly: otherwise the ship after it is no better, after days of work.
TEAM_STYLE = {"VORTAN": (0, 0, 0, 0), "KALDOR": (1, -2, 4, -3), "BRISTE": (0, 4, -4, 0), "SOLVEN": (1, -3, 6, -4),
              "TAMRIK": (-1, -1, -1, 3), "ZEPHIL": (2, 5, -2, -5), "ORDANE": (0, -4, 4, 0), "HELVAR": (1, 1, 1, -3),
              "MURIQ": (-1, -4, 2, 3), "PELDOR": (1, 4, -2, -3), "VASKEN": (-1, 2, -4, 3), "RENQUIL": (1, 2, -4, 1)}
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
        start, growth, most = PAYBACK[name]
        gap = min(MOST_GAP, min(place, 4) + int(max(0, place - 4) * GIFT_GAP[name]))
        gift = level - gap
        rows.append({
            "_name": f"{team.capitalize()} {SHIP_NAMES[team][c]}", "_itemID": f"SHIP_{level:02d}", "_usedInGame": True, "_itemLevel": level,
            "_class": name, "_team": team,
            "_mergeData": [] if level == 60 else [{"_mergesWith": f"SHIP_{level:02d}", "_creates": f"SHIP_{level + 1:02d}"}],
            "_goldPerSecond": nice(income), "_baseCost": nice(income * min(start * growth ** place, most)),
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
FEATURE_RANKS = {3: ["PROFILE"], 4: ["RACE_AREA", "QUICK_RACE"], 5: ["GARAGE"], 6: ["SPY_SHIP"], 7: ["QTE"], 8: ["PREMIUM_STORE"],
                 9: ["TRACK_SELECT", "UPGRADES"], 10: ["ACHIEVEMENTS"], 11: ["CARD_COLLECTION"], 14: ["PRINTER_ROOM"], 15: ["EVENTS"],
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
CUP_BOSSES = dict(zip(CUPS, ["QUOBRIN", "TESKOV", "OMUVIE", "DRAVIK", "PELKAN", "WONCE", "SEFNA", "BROLLO", "CULVARD", "ARDREY", "PLINTO", "HESKEL"]))


# ------------------------------------------------------------------ goals, achievements
def goal(name, kind, target, reward, **fields):
    kinds = {"gems": ("GEMS", "_gems"), "minutes": ("CREDITS", "_minutesOfCredits"), "card": ("CARD", "_cardId")}
    (what, value), = reward.items()
    return {"_name": name, "kind": "Achievement_" + kind, "_targetCount": target, **fields, "_reward": {"_type": kinds[what][0], kinds[what][1]: value}}


def daily_goals():
    easy = [("MergeShips", 30), ("QTE", 2), ("VisitTheStore", 1), ("GoldenShip", 1),
            ("MergeShips", 2, "MERGESHIP", "SHIP_05"), ("CompleteRaces", 1, "RACEWITHSHIP", "SHIP_08"), ("CompleteRaces", 1)]
    medium = [("MergeShips", 80), ("QTE", 5), ("GoldenShip", 3), ("BuyShipsFromGarage", 3), ("CompleteRaces", 4),
              ("CompleteRaces", 2, "RACEWITHSHIPATTRACK", "SHIP_07", "VEXHOLT"), ("FireWeaponsInRace", 4), ("PrintCrates", 1)]
    hard = [("MergeShips", 160), ("QTE", 9), ("GoldenShip", 5), ("BuyShipsFromGarage", 8), ("CompleteRaces", 9), ("CompleteQuickRaces", 4), ("CompleteChampionshipRaces", 6)]

    def row(tag, reward, kind, count, name="", ship="UNDEFINED", track="NUM_TRACKS"):
        ships = {"MergeShips": "_shipId", "CompleteRaces": "_withShipId"}
        return goal(f"DAILY_{tag}_{name or kind.upper()}", kind, count, reward, **({ships[kind]: ship, "_onTrack": track} if kind in ships else {}))

    def rows(tag, goals, reward):
        return [row(tag, reward, *each) for each in goals]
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
    bring_bosses(data)
    return {"_achievementsByTrack": data, "_earningsPercentBonusPerProgressStar": 5}


def bring_bosses(data):
    """Who beats a boss gets the card that shows him; the achievement that had it gets the other one."""
    rows = {row["_name"]: row for track in data for row in track}
    for row in rows.values():
        if "_cup" in row:
            card = f"BOSS_{CUP_BOSSES[row['_cup']]}"
            other = next(r for r in rows.values() if r["_reward"].get("_cardId") == card)
            row["_reward"], other["_reward"] = other["_reward"], row["_reward"]


def main():
    tables = {"ships": ships(), "levels": levels(), "tracks": tracks(), "daily_goals": daily_goals(), "achievements": achievements()}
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
