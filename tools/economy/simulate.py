#!/usr/bin/env python3
"""Plays the economy by the rules of the game, with the numbers of the game's tables.

  simulate.py                      timeline of all player types
  simulate.py regular              one player type in full (explorer, regular, idler, racer, devoted, optimiser)
  simulate.py regular --days 150 --seed 3
  simulate.py table                the same as one table, median of five players each
  simulate.py races                how often a better ship wins
  simulate.py sensitivity          what the calendar does when a number or a habit changes

The player acts like a person: one hand, about a second a drag, sensible but not perfect choices.
Where a rule has a known fault, the sound behaviour is played."""
import argparse
import copy
import json
import os
import random
from collections import Counter, defaultdict
from concurrent.futures import ProcessPoolExecutor

TABLES = os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "..", "src", "Content", "Tables")
DAY, HOUR = 86400, 3600
CLASSES = "DCBAS"
TRACKS = ["VEXHOLT", "QUORMANT", "DRELSPIRE", "TORVENNA", "JANDREL"]
WEAPONS = ["MISSILE", "ROCKET", "PLASMA", "QUAKE", "MINES", "CANNON", "BOMB", "LEECH", "SHOCK", "CLOAK"]
RARITIES = ["COMMON", "UNCOMMON", "RARE", "EPIC", "LEGENDARY"]
BIG_NEWS = {"feature", "track", "class", "cup"}          # what the design target calls "something new"

# seconds a thing takes a person; the race times contain selection, loading, intro, lap, results and reward board
MERGE, BUY, TRASH, OPEN_GARAGE, GARAGE_BUY, REVEAL, RANK_UP, NEW_TRACK = 1.2, 0.6, 1.5, 4, 1.5, 5, 7, 25
RACE_SECONDS = {"quick": 80, "race": 200, "boss": 100}
RACE_NOISE = 1.2         # standard deviation of the finishing margin in seconds: hits, mistakes, luck (an assumption)
PLAYER_SKILL = 0.3       # seconds a person gains by the perfect start, which opponents never have
WEAPON_LEVEL_SECONDS = 0.25
FREE_GEMS, FREE_GEMS_HOURS = 5, 3        # in the shop

#             visits a day as (hour, minutes); share of the time spent in races; share of what others see a video for: the game has no ads, so all of it is free
TYPES = {
    "explorer": dict(visits=[(9, 15), (13, 10), (20, 15)], races=0.2, videos=1.0, days=1),
    "regular": dict(visits=[(8, 6), (11.5, 6), (15, 6), (18.5, 6), (22, 6)], races=0.4, videos=1.0, days=150),
    "idler": dict(visits=[(8, 2), (20, 2)], races=0.0, videos=1.0, days=150),
    "racer": dict(visits=[(12, 10), (18, 10), (21, 10)], races=0.7, videos=1.0, days=150),
    "devoted": dict(visits=[(8 + 2.5 * i, 10) for i in range(6)], races=0.4, videos=1.0, days=7),
    "optimiser": dict(visits=[(8, 6), (11.5, 6), (15, 6), (18.5, 6), (22, 6)], races=0.25, videos=1.0, days=150, garage_always=True),
}


def load_tables():
    names = ("ships", "levels", "tracks", "championship", "game_data", "store", "reward_board", "trophy_road", "daily_goals", "achievements")
    out = {}
    for n in names:
        with open(os.path.join(TABLES, n + ".json"), encoding="utf-8") as f:
            out[n] = one_of_each_weapon(json.load(f))
    return out


def one_of_each_weapon(value):
    """An offer that says {weapon} stands for ten."""
    if isinstance(value, dict):
        return {key: one_of_each_weapon(v) for key, v in value.items()}
    if not isinstance(value, list):
        return value
    rows = []
    for row in value:
        text = json.dumps(row)
        if "{weapon}" in text and not isinstance(row, list):
            rows += [json.loads(text.replace("{weapon}", weapon)) for weapon in WEAPONS]
        else:
            rows.append(one_of_each_weapon(row))
    return rows


# ------------------------------------------------------------------ races
def lap_time(speed, thrust, handling, length=4200.0):
    """Seconds for one lap of a ship whose stats are the given share of the better racer's (1 = the better one)."""
    top, accel, turn = 120 + 104 * speed, 20 + 204 * thrust, handling
    v = x = t = 0.0
    while x < length:
        corner = x % 300 > 165
        want = 80 + (top - 80) * ((1 - 27.5 / 72.5) * turn if corner else 1)
        v = min(want, v + accel * 0.05) if v < want else max(want, v - (160 + 160 * thrust) * 0.05)
        x += v * 0.05
        t += 0.05
    return t


_laps = {}


def margin(mine, theirs):
    """Expected winning margin in seconds; mine and theirs are (speed, thrust, handling)."""
    def lap(a, b):
        key = tuple(round(min(1.0, p / q), 3) for p, q in zip(a, b))
        if key not in _laps:
            _laps[key] = lap_time(*key)
        return _laps[key]
    return lap(theirs, mine) - lap(mine, theirs)


class Game:
    """One player and everything the rules keep for him."""

    def __init__(self, tables, habits, seed=1):
        self.T, self.habits, self.rng = tables, habits, random.Random(seed)
        self.g = tables["game_data"]
        self.ship = [None] + tables["ships"]["_ships"]
        self.cls = [None] + [CLASSES.index(s["_class"]) for s in self.ship[1:]]
        self.first = [self.cls.index(c) for c in range(5)]
        self.last = [60 - self.cls[:0:-1].index(c) for c in range(5)]
        self.rows = tables["levels"]["_levels"]
        self.feature_rank = {f: i + 1 for i, r in reversed(list(enumerate(self.rows))) for f in r["_featuresToUnlock"]}
        self.items = {i["_name"]: i for i in tables["store"]["_items"]}

        self.now = 0.0
        self.active = 0                                   # seconds played
        self.coins, self.gems, self.shards = self.g["_initialCoins"], self.g["_initialGems"], self.g["_initialShards"]
        self.rank, self.xp, self.slots = 1, 0, 4
        self.track = 0
        self.grids = [[] for _ in range(5)]
        self.highest = [0] * 5
        self.bought = Counter()                           # purchases per ship level: never forgotten
        self.upgrade = Counter()
        self.left = [None] * 5                            # when each grid was left
        self.free_timer, self.crates, self.golden_crates = 1.0, [], 0
        self.keys, self.printers = Counter(), [None, "locked", "locked"]
        self.weapons = Counter()
        self.won = set()
        self.season, self.notch, self.points = 0, 0, 0
        self.counts = Counter()                           # what achievements and daily goals count
        self.done, self.cards = set(), 0
        self.goals, self.goal_base = [], {}
        self.login = 0
        self.next_free_gems = 0.0
        self.race_seconds = 0.0
        self.golden, self.duel = self.g["_goldenShipSpawnTime"], self.g["_qteStartTime"]
        self.free_upgrade = 0.0
        # records
        self.log, self.visit, self.visit_news = [], 0, []
        self.waits, self.last_use = [], 0.0
        self.stage = Counter()                            # worth of free and bought crates since the last new ship
        self.stages, self.gem_log, self.race_log = [], Counter(), Counter()

    # ---- records
    def news(self, kind, what):
        self.log.append((self.now, self.active, self.visit, kind, what))
        self.visit_news[-1].add(kind)

    def useful(self):
        self.waits.append((self.active, self.active - self.last_use))
        self.last_use = self.active

    # ---- income
    def rate_of(self, track):
        total = 0.0
        for level in sorted(self.grids[track], reverse=True)[:self.rows[min(self.rank, len(self.rows)) - 1]["_maxShipsInPlay"]]:
            info = self.g["_shipLevelInfo"][self.cls[level]]
            total += self.ship[level]["_goldPerSecond"] * (1 + info["_percentStatIncreasePerLevel"] / 100) ** self.upgrade[level]
        return total * (1 + self.stars(track) * self.T["achievements"]["_earningsPercentBonusPerProgressStar"] / 100) * self.habits.get("income", 1)

    def stars(self, track):
        rows = self.T["achievements"]["_achievementsByTrack"][track]
        done = sum(1 for r in rows if r["_name"] in self.done)
        return int(done / len(rows) * 4) + 1 if done else 0

    def refresh_rate(self):
        self.rate = self.rate_of(self.track)
        self.total_rate = self.rate + sum(self.rate_of(t) for t in range(5) if t != self.track and self.grids[t])

    # ---- ships
    @property
    def grid(self):
        return self.grids[self.track]

    def top(self):
        return self.highest[self.track]

    def quick_buy(self):
        return self.ship[self.top()]["_levelQuickBuy"] if self.top() else self.first[self.track]

    def gift(self):
        return self.ship[self.top()]["_levelFreeGift"] if self.top() else self.first[self.track]

    def price(self, level):
        return self.ship[level]["_baseCost"] * 1.2 ** self.bought[level]

    def room(self):
        return self.slots - len(self.grid) - len(self.crates)

    def worth(self, level):
        return 2.0 ** (level - self.first[self.track])

    def crate(self, level, source):
        self.crates.append((self.active + 2, level))       # falls, is tapped, opens
        self.stage[source] += self.worth(level)
        self.unlock(level)

    def unlock(self, level):
        c = self.cls[level]
        if level <= self.highest[c]:
            return False
        first_of_class = self.highest[c] == 0
        self.highest[c] = level
        self.stages.append((level, self.now, self.active, dict(self.stage)))
        self.stage = Counter()
        self.news("class" if first_of_class and c else "ship", level)
        if level == self.last[c] and c < 4:
            self.news("track", TRACKS[c + 1])
        return True

    # ---- pilot rank
    def add_xp(self, amount):
        self.xp += amount
        if self.rank >= self.T["levels"]["_maxLevel"]:
            return 0
        need = self.rows[self.rank]["_XP"] if self.rank < len(self.rows) else 50
        if self.xp < need:
            return 0
        self.rank, self.xp = self.rank + 1, 0
        row = self.rows[min(self.rank, len(self.rows)) - 1]
        self.slots += row["_unlockMergeSlot"]
        self.gain_gems(row["_gemReward"], "rank")
        self.shards += row["_powerCoreReward"]
        self.keys["UNCOMMON"] += row["_uncommonPrinterReward"]
        self.golden_crates += row["_goldenCrateReward"]
        self.news("rank", self.rank)
        for f in row["_featuresToUnlock"]:
            self.news("feature", f)
        self.free_timer = 10
        return RANK_UP

    def has(self, feature):
        return self.rank >= self.feature_rank.get(feature, 10 ** 9)

    def gain_gems(self, n, source):
        self.gems += n
        self.gem_log[source] += n

    # ---- rewards
    def grant_item(self, name):
        item = self.items[name]
        kind = item["kind"][17:]
        if kind == "Weapon":
            key = (item["_weaponType"], RARITIES.index(item["_rarity"]) + 1)
            if not any(self.weapons[key[0], lv] for lv in range(1, 6)):
                self.news("weapon", key[0])
            self.weapons[key] += 1
        elif kind == "PrinterKey":
            self.keys[item["_rarity"]] += 1
        elif kind == "Shards":
            self.shards += item["_count"]

    def tier_item(self, tier):
        self.grant_item(self.rng.choice([n for n in self.T["store"]["_itemsByTier"][tier - 1] if self.rewardable(n)]))

    def rewardable(self, name):
        return self.items[name]["kind"] in ("PremiumStoreItem_Weapon", "PremiumStoreItem_PrinterKey", "PremiumStoreItem_Shards")

    def minutes(self, n):
        self.coins += self.total_rate * 60 * n

    def reward_board(self, picks):
        b, cards = self.T["reward_board"], []
        cards += [("item", "KEY_COMMON")] * b["_numCommonPrinterCardRewards"] + [("item", "KEY_UNCOMMON")] * b["_numUncommonPrinterCardRewards"]
        cards += [("minutes", self.rng.choice(b["_creditRewards"])["_minutesOfCredits"]) for _ in range(b["_numCreditRewards"])]
        cards += [("gems", self.rng.choice(b["_gemRewards"])["_gems"]) for _ in range(b["_numGemRewards"])]
        cards += [("shards", self.rng.choice(b["_shardRewards"])["_shards"]) for _ in range(b["_numShardRewards"])]
        cards += [("tier", t) for t in range(1, 8) for _ in range(b["_numTierRewards"][t - 1])]
        for kind, value in self.rng.sample(cards, picks):
            self.grant(kind, value, "board")

    def grant(self, kind, value, source):
        if kind == "item":
            self.grant_item(value)
        elif kind == "tier":
            self.tier_item(value)
        elif kind == "minutes":
            self.minutes(value)
        elif kind == "gems":
            self.gain_gems(value, source)
        elif kind == "shards":
            self.shards += value

    def open_box(self, rarity):
        """A printed box: prizes up to a budget, the rest of it in gems."""
        p = self.g["_printerRarityData"][RARITIES.index(rarity)]
        pool = [n for t in range(int(p["_rewardTier"]["_min"]), int(p["_rewardTier"]["_max"]) + 1) for n in self.T["store"]["_itemsByTier"][t - 1] if self.rewardable(n)]
        budget = p["_rewardsHcValueCap"]
        for _ in range(p["_maxNumRewards"]):
            fits = [n for n in pool if self.items[n]["_HCCost"] <= budget]
            if fits:
                pick = self.rng.choice(fits)
                pool.remove(pick)
                budget -= self.items[pick]["_HCCost"]
                self.grant_item(pick)
        self.gain_gems(min(budget, 15 * (RARITIES.index(rarity) + 1)), "printer")
        self.counts["PrintCrates"] += 1

    # ---- one visit
    def play_visit(self, start, seconds):
        self.now, self.visit = start, self.visit + 1
        self.visit_news.append(set())
        end = self.active + seconds
        self.last_use = self.active
        self.refresh_rate()
        self.hub_shown(self.active)
        spent = self.arrive()
        self.pass_time(spent)
        self.race_seconds += seconds * self.habits["races"] if self.has("RACE_AREA") else 0
        hand, looked_in_garage = 0.0, False
        while self.active < end and self.highest[4] < 60:
            kind = self.wanted_race()
            if kind and self.active > end - seconds * 0.65 and self.race_seconds >= RACE_SECONDS[kind] * 0.8 and not self.merge_pair():
                self.race(kind)
                continue
            self.second()
            hand = min(hand + 1, 2.5)
            while hand > 0:
                cost = self.act(looked_in_garage)
                if cost is None:
                    break
                looked_in_garage |= cost == OPEN_GARAGE
                hand -= cost
        self.waits.append((self.active, self.active - self.last_use))
        self.check_achievements()
        self.left[self.track] = self.now

    def pass_time(self, seconds):
        for _ in range(int(seconds)):
            self.second()

    def second(self):
        """One second on the merge track: income, free crate, golden ship, duel."""
        self.now += 1
        self.active += 1
        self.coins += self.rate
        for c in [c for c in self.crates if c[0] <= self.active]:
            self.crates.remove(c)
            self.grid.append(c[1])
            self.refresh_rate()
        self.free_timer = max(0, self.free_timer - 1)
        if self.room() > 0:
            if self.golden_crates:
                self.golden_crates -= 1
                self.crate(min(self.quick_buy() + self.g["_goldenShipRewardCratesLevelExtra"], self.last[self.track]), "gold")
            elif self.free_timer == 0:
                timed = self.g["_freeShipUpgrade"]
                level, source = self.gift(), "free"
                better = min(self.quick_buy() + timed["_levelAboveQuickBuy"], self.last[self.track])
                if self.active >= self.free_upgrade and level < better and self.watches_video(after=timed["_timeSecondsSpawnInterval"]):
                    level, source = better, "timed"
                self.crate(level, source)
                self.free_timer = 10
        if self.has("SPY_SHIP"):
            self.golden -= 1
            if self.golden <= 0:
                self.golden = self.g["_goldenShipSpawnTime"]
                self.counts["GoldenShip"] += 1
                if self.rng.random() < self.habits["videos"]:
                    self.claim_golden()
                self.useful()
        if self.has("QTE"):
            self.duel -= 1
            if self.duel <= 0:
                self.duel = self.g["_qteStartTime"] + 20
                self.counts["QTE"] += 1
                result = self.rng.choices(("Ok", "Great", "Perfect"), (4, 4, 2))[0]
                self.coins += self.rate * self.g["_qteRewardSecondsOfEarnings_" + result]
                self.useful()

    def watches_video(self, after):
        self.free_upgrade = self.active + after
        return self.rng.random() < self.habits["videos"]

    def hub_shown(self, session_start):
        """every showing of the hub puts the next timed crate off by a full interval."""
        timed = self.g["_freeShipUpgrade"]
        self.free_upgrade = max(session_start + timed["_timeSecondsAfterSessionStartBeforeStartSpawning"], self.active + timed["_timeSecondsSpawnInterval"])

    def claim_golden(self):
        g = self.g
        kind = self.rng.choices(("coins", "gems", "crates", "weapon"), [g[f"_goldenShipReward{k}Chance"] for k in ("Coins", "Gems", "Crates", "Weapons")])[0]
        if kind == "coins":
            self.coins += self.rate * 60 * g["_goldenShipRewardCoinsTimeMins"]
        elif kind == "gems":
            self.gain_gems(g["_goldenShipRewardGemsAmount"], "golden ship")
        elif kind == "crates":
            self.golden_crates += g["_goldenShipRewardCratesCount"]
        else:
            rarity = self.rng.randint(g["_goldenShipRewardWeaponRarityMin"], g["_goldenShipRewardWeaponRarityMax"]) - 1
            self.grant_item(f"WEAPON_{self.rng.choice(WEAPONS)}_{RARITIES[rarity]}")

    # ---- what the hand does next; returns the seconds it took, or None when there is nothing to do
    def merge_pair(self):
        seen = set()
        for level in sorted(self.grid):
            if level in seen and level != self.last[self.track]:
                return level
            seen.add(level)
        return None

    def act(self, looked_in_garage):
        pair = self.merge_pair()
        if pair:
            self.grid.remove(pair)
            self.grid.remove(pair)
            self.grid.append(pair + 1)
            self.counts["MergeShips"] += 1
            self.counts["MergeShips", TRACKS[self.track]] += 1
            self.counts["MergeShips", f"SHIP_{pair:02d}", TRACKS[self.track]] += 1
            self.useful()
            cost = MERGE + self.add_xp(5)
            if self.unlock(pair + 1):
                cost += REVEAL
            self.refresh_rate()
            if self.top() == self.last[self.track] and self.track < 4 and self.has("TRACK_SELECT"):
                self.next_track()
                cost += NEW_TRACK
            return cost
        level, room = self.quick_buy(), self.room()
        if room > 0 and self.coins >= self.price(level) and (room > 1 or level in self.grid):
            self.buy(level)
            return BUY
        if self.has("GARAGE") and self.top() and room > 1 and not looked_in_garage:
            if self.visit_to_garage():
                return OPEN_GARAGE
        if room <= 0 and not self.crates:
            self.grid.remove(min(self.grid))                # full of odd ships: the smallest goes to the trash
            self.counts["trashed"] += 1
            self.refresh_rate()
            return TRASH
        return None

    def buy(self, level):
        self.coins -= self.price(level)
        self.bought[level] += 1
        self.crate(level, "bought")
        self.useful()

    def visit_to_garage(self):
        """Garage rows: coins up to H + offset, gems above, never the newest ship."""
        offset, top = self.g["_storeLevelFromHighestDiscoveredForGems"], self.top()
        acted = False
        limit = 99 if self.habits.get("garage_always") else 3
        while limit and self.room() > 1:
            offers = [(self.price(lv) / self.worth(lv), lv) for lv in range(self.first[self.track], top + offset + 1) if self.price(lv) <= self.coins]
            if not offers:
                break
            level = min(offers)[1]
            self.buy(level)
            self.counts["BuyShipsFromGarage"] += 1
            self.pass_time(GARAGE_BUY)
            limit, acted = limit - 1, True
        near = top - 1
        if self.habits.get("gem_ships", True) and "locked" not in self.printers and near >= self.first[self.track] and near in self.grid \
                and top - self.first[self.track] >= 6 and self.gems >= self.ship[near]["_baseGemCost"] + 20 and top < self.last[self.track]:
            self.gems -= self.ship[near]["_baseGemCost"]
            self.gem_log["spent on ships"] += self.ship[near]["_baseGemCost"]
            self.bought[near] += 1
            self.crate(near, "gems")
            acted = True
        return acted

    def next_track(self):
        """First visit of a track: some minutes of the old income and the first ship of the new class."""
        self.left[self.track] = self.now
        self.coins += self.rate * 60 * self.g["_minutesOfCreditsFromPreviousTrackToAwardOnNewTrackUnlocked"]
        self.crates = []
        self.track += 1
        self.free_timer = 10
        self.crate(self.first[self.track], "free")
        self.refresh_rate()

    # ---- coming back: offline coins, printers, login, goals, shards, weapons
    def arrive(self):
        spent = 0
        left = self.left[self.track]
        if left is not None:
            away = min(self.now - left, self.g["_offlineEarningCapHours"] * HOUR)
            coins = away * self.rate * self.g["_offlineEarningsMultiplier"]
            if self.rng.random() < self.habits["videos"]:
                coins *= self.g["_offlineEarningsBonusMultiplier_RewardVid"]
            self.coins += coins
            spent += 4
            if self.habits.get("crates_wait"):              # not in the rules: what a small change would do for short visits
                for _ in range(min(self.room() - 1, int(away // (4 * HOUR)))):
                    self.crate(self.quick_buy(), "waited")
        self.free_timer = 10 if self.grid else 1
        if self.has("GARAGE") and self.login < self.now // DAY + 1:
            self.login = self.now // DAY + 1
            day = self.counts["login"] % 7 + 1
            self.counts["login"] += 1
            self.grant(*{1: ("minutes", 5), 2: ("gems", 3), 3: ("minutes", 15), 4: ("gems", 5), 5: ("item", "KEY_UNCOMMON"), 6: ("minutes", 30), 7: ("item", "KEY_RARE")}[day], "login")
            spent += 5
        if self.has("PREMIUM_STORE") and self.counts["free deal"] < self.now // DAY + 1:
            self.counts["free deal"] = int(self.now // DAY + 1)
            self.counts["VisitTheStore"] += 1
            self.tier_item(1)
            spent += 8
        if self.has("PREMIUM_STORE") and self.now >= self.next_free_gems:
            self.next_free_gems = self.now + FREE_GEMS_HOURS * HOUR
            self.gain_gems(FREE_GEMS, "shop")
            spent += 4
        spent += self.use_printers() + self.daily_goals()
        if self.has("UPGRADES"):
            spent += self.spend_shards()
        if self.has("WEAPON_RESEARCH_LAB"):
            spent += self.fuse()
        return spent

    def use_printers(self):
        if not self.has("PRINTER_ROOM"):
            return 0
        spent = 0
        for i, state in enumerate(self.printers):
            if state == "locked" and self.gems >= self.g["_printerUnlockGemCosts"][i]:
                self.gems -= self.g["_printerUnlockGemCosts"][i]
                self.gem_log["spent on printers"] += self.g["_printerUnlockGemCosts"][i]
                self.printers[i] = state = None
                self.news("printer", i + 1)
            if state == "locked":
                break
            if state and state[1] <= self.now:
                self.open_box(state[0])
                self.printers[i] = state = None
                spent += 8
            if state is None and sum(self.keys.values()):
                rarity = [r for r in reversed(RARITIES) if self.keys[r]][0]
                self.keys[rarity] -= 1
                self.printers[i] = (rarity, self.now + self.g["_printerRarityData"][RARITIES.index(rarity)]["_timeToPrintHours"] * HOUR)
                spent += 4
        return spent

    def spend_shards(self):
        """The three ships that the next championship race admits; half of the shards are kept for the next ship."""
        nxt = self.next_championship_race() if self.has("CHAMPIONSHIP") else None
        spent = 0
        for level in self.fleet(nxt[0]) if nxt else [max(self.highest)]:
            multiple = self.g["_shipLevelInfo"][self.cls[level]]["_shardMultipleOfCurrentLevelToLevelUp"]
            while self.upgrade[level] + 1 < self.g["_maxShipUpgradeLevel"] and self.shards >= 2 * multiple * (self.upgrade[level] + 1):
                self.shards -= multiple * (self.upgrade[level] + 1)
                self.upgrade[level] += 1
                self.counts["UpgradeShipsInGarage"] += 1
                spent += 3
        return min(spent, 12)

    def fuse(self):
        spent, n = 0, self.g["_numDuplicateWeaponsRequiredToPerformFuse"]
        for lv in range(1, 5):
            for w in WEAPONS:
                price = self.g["_weaponFuseCostForWeaponLevel"][lv - 1] * 60 * self.total_rate
                while self.weapons[w, lv] >= n and self.coins >= price:
                    self.coins -= price
                    self.weapons[w, lv] -= n
                    self.weapons[w, lv + 1] += 1
                    self.counts["FuseWeapons"] += 1
                    spent += 5
        return min(spent, 15)

    def count_of(self, goal):
        kind = goal["kind"][12:]
        if kind == "MergeShips" and goal["_onTrack"] != "NUM_TRACKS":
            return self.counts[(kind, goal["_onTrack"]) if goal["_shipId"] == "UNDEFINED" else (kind, goal["_shipId"], goal["_onTrack"])]
        if kind == "CompleteRaces" and goal["_onTrack"] != "NUM_TRACKS":
            return self.counts[kind, goal["_onTrack"]]
        if kind == "DefeatBoss":
            return int((goal["_cup"], 4) in self.won)
        return self.cards if kind == "ViewCards" else self.counts[kind]

    def daily_goals(self):
        if not self.has("ACHIEVEMENTS"):
            return 0
        spent = 0
        for goal in list(self.goals):
            if self.count_of(goal) - self.goal_base[goal["_name"]] >= goal["_targetCount"]:
                self.goals.remove(goal)
                reward = goal["_reward"]
                self.grant("gems", reward["_gems"], "daily goals") if reward["_type"] == "GEMS" else self.minutes(reward["_minutesOfCredits"])
                spent += 2
        if self.counts["goal day"] < self.now // DAY + 1:
            self.counts["goal day"] = int(self.now // DAY + 1)
            self.goals, kinds = [], set()
            needs = {"CompleteRaces": "RACE_AREA", "FireWeaponsInRace": "RACE_AREA", "CompleteQuickRaces": "RACE_AREA", "PrintCrates": "PRINTER_ROOM", "CompleteChampionshipRaces": "CHAMPIONSHIP"}
            for name in ("_goals_Easy", "_goals_Medium", "_goals_Hard"):
                fit = [g for g in self.T["daily_goals"][name] if g["kind"] not in kinds and self.has(needs.get(g["kind"][12:], "ACHIEVEMENTS"))]
                goal = self.rng.choice(fit)
                kinds.add(goal["kind"])
                self.goals.append(goal)
                self.goal_base[goal["_name"]] = self.count_of(goal)
        return spent

    def check_achievements(self):
        for track in TRACKS:
            for a in self.T["achievements"]["_achievementsByTrack"][TRACKS.index(track)]:
                if a["_name"] not in self.done and self.count_of(a) >= a["_targetCount"]:
                    self.done.add(a["_name"])
                    if a["_reward"]["_type"] == "CARD":
                        self.cards += 1
                        self.gain_gems(1, "cards")           # a card opened for the first time pays a gem
                    else:
                        self.gain_gems(a["_reward"]["_gems"], "cards")
                    if self.has("ACHIEVEMENTS"):
                        self.news("achievement", a["_name"])

    # ---- races
    def stats(self, level, upgrade):
        info = self.g["_shipLevelInfo"][self.cls[level]]
        m = (1 + info["_percentStatIncreasePerLevel"] / 100) ** max(0, upgrade)
        return tuple(self.ship[level][f] * m for f in ("_statSpeed", "_statThrust", "_statHandling"))

    def fleet(self, cup):
        cap = min(max(self.highest), self.last[CLASSES.index(cup["_maxShipClass"])])
        mine = [lv for lv in range(cap, 0, -1) if lv <= self.highest[self.cls[lv]]]
        return sorted(mine, key=lambda lv: -self.stats(lv, self.upgrade[lv])[0])[:3]

    def arms(self):
        return [lv for lv in range(5, 0, -1) for w in WEAPONS for _ in range(min(3, self.weapons[w, lv]))][:3]

    def edge(self, cup, race, k, mine, arms):
        foe = race["_opponent"]
        level = int(foe["_shipIDsForChallenges"][k][5:])
        gap = margin(self.stats(mine, self.upgrade[mine]), self.stats(level, foe["_shipLevelsForChallenges"][k] - 1))
        return gap + PLAYER_SKILL + WEAPON_LEVEL_SECONDS * ((arms[k] if k < len(arms) else 0) - foe["_weaponLevelsForChallenges"][k])

    def with_equal_rivals(self, cup):
        """In quick races they fly about the player's ships, and nothing better than in the cup."""
        best = self.fleet(cup)[0]
        races = []
        for race in cup["_races"]:
            foe = race["_opponent"]
            level = max(1, min(best + self.rng.randint(-2, 1), int(foe["_shipIDsForChallenges"][0][5:])))
            upgrade = min(self.upgrade[best] + 1, foe["_shipLevelsForChallenges"][0])
            races.append({**race, "_opponent": {**foe, "_shipIDsForChallenges": [f"SHIP_{level:02d}"], "_shipLevelsForChallenges": [upgrade],
                                                "_weaponLevelsForChallenges": [foe["_weaponLevelsForChallenges"][0] if self.arms() else 0]}})
        return {**cup, "_races": races}

    def next_championship_race(self):
        for cup in self.T["championship"]["_cups"]:
            for r in range(5):
                if (cup["_id"], r) not in self.won:
                    return cup, r
        return None

    def wanted_race(self):
        if not self.has("RACE_AREA") or not self.habits["races"] or max(self.highest) < 3:
            return None
        nxt = self.next_championship_race() if self.has("CHAMPIONSHIP") else None
        if nxt:
            cup, r = nxt
            mine, arms, race = self.fleet(cup), self.arms(), cup["_races"][r]
            edges = [self.edge(cup, race, k, mine[k], arms) for k in range(len(race["_challenges"]))]
            if sum(edges) / len(edges) > -0.9:              # a fair chance: worth a try
                return "boss" if r == 4 else "race"
        return "quick"

    def race(self, kind):
        self.race_seconds -= RACE_SECONDS[kind]
        cups = self.T["championship"]["_cups"]
        if kind == "quick":                                 # any unlocked cup, up to one past its highest open race, first challenge
            open_cups = [c for i, c in enumerate(cups) if i == 0 or (cups[i - 1]["_id"], 4) in self.won]
            cup = self.rng.choice(open_cups)
            r = self.rng.randint(0, min(3, 1 + sum((cup["_id"], k) in self.won for k in range(5))))
            challenges = 1
            cup = self.with_equal_rivals(cup)
        else:
            cup, r = self.next_championship_race()
            challenges = len(cup["_races"][r]["_challenges"])
        race, mine, arms = cup["_races"][r], self.fleet(cup), self.arms()
        results = [self.rng.gauss(self.edge(cup, race, k, mine[k], arms), RACE_NOISE) for k in range(challenges)]
        points = sum((self.g["_racePointsForWin"] if m >= 0 else 0) + max(0, int(self.g["_racePointsPerWinSeconds"] * m)) for m in results)
        theirs = sum((self.g["_racePointsForWin"] if m < 0 else 0) + max(0, int(-self.g["_racePointsPerWinSeconds"] * m)) for m in results)
        won = points >= theirs
        self.race_log[kind, won] += 1
        if won and kind != "quick":
            self.won.add((cup["_id"], r))
            self.news("opponent", f"{cup['_id']} race {r + 1}")
            if r == 4:
                self.news("cup", cup["_id"] + " won")
        picks = (3 if won else 0) if kind == "boss" else sum(m >= 0 for m in results)
        if picks:
            for _ in range(2 if self.rng.random() < self.habits["videos"] else 1):   # the board is offered once more for a video
                self.reward_board(picks)
        for key, n in (("CompleteRaces", challenges), (("CompleteRaces", cup["_trackId"]), challenges), ("FireWeaponsInRace", challenges if arms else 0),
                       ("CompleteQuickRaces", 1 if kind == "quick" else 0), ("CompleteChampionshipRaces", 0 if kind == "quick" else challenges)):
            self.counts[key] += n
        if self.has("CAREER"):
            self.trophy_points(won)
        self.coins += RACE_SECONDS[kind] * self.rate * self.g["_offlineEarningsMultiplier"]      # the grid earns offline coins meanwhile
        self.now += RACE_SECONDS[kind]
        self.active += RACE_SECONDS[kind]
        self.last_use = self.active
        self.free_timer = 10
        self.hub_shown(0)
        self.refresh_rate()

    def trophy_points(self, won):
        road = self.T["trophy_road"]
        season = int(self.now // (road["_daysPerCareerSeason"] * DAY))
        if season != self.season:
            self.news("season", season)
            self.season, self.notch, self.points = season, 0, 0
        self.points += road["_pointsForRaceWon"] if won else road["_pointsForRaceLost"]
        while self.points >= road["_pointsPerNotch"] and self.notch < len(road["_notches"]) - 1:
            self.points -= road["_pointsPerNotch"]
            self.notch += 1
            kind = road["_notches"][self.notch]["_rewardFree"]
            if kind.startswith("Tier"):
                self.tier_item(int(kind[4:]))
            elif kind != "None":
                what, size = kind.split("_")
                r = road[f"_{what.lower()}Reward{size}"]
                self.grant({"Credits": "minutes", "Gems": "gems", "Shards": "shards"}[what], r.get("_minutesOfCredits") or r.get("_gems") or r.get("_shards"), "trophy road")


def play(tables, kind, seed=1, days=None, **habits):
    habit = {**TYPES[kind], **habits}
    game = Game(tables, habit, seed)
    for day in range(days or habit["days"]):
        for hour, minutes in habit["visits"]:
            game.play_visit(day * DAY + (hour - habit["visits"][0][0]) * HOUR, minutes * 60)
            if game.highest[4] == 60 and not days:
                return game
    return game


# ------------------------------------------------------------------ reports
def clock(seconds):
    return f"day {int(seconds // DAY) + 1:3d} {int(seconds % DAY // HOUR):02d}:{int(seconds % HOUR // 60):02d}"


def played(seconds):
    return f"{seconds / 60:.1f} min" if seconds < 2 * HOUR else f"{seconds / HOUR:.1f} h"


def day_of(game, kind, what):
    return next((t / DAY for t, _, _, k, w in game.log if k == kind and w == what), None)


def summary(game):
    out = {f"ship {n}": day_of(game, "ship", n) for n in game.last}
    out.update({f"track {i + 1}": day_of(game, "track", t) for i, t in enumerate(TRACKS) if i})
    out["cups"] = sum((c["_id"], 4) in game.won for c in game.T["championship"]["_cups"])
    out["rank"], out["end"] = game.rank, game.now / DAY
    return out


def bought_share(stage):
    total = sum(stage.values())
    return (stage.get("bought", 0) + stage.get("gems", 0)) / total if total else None


def report(game, name, full):
    print(f"\n=== {name}: {game.visit} visits, {played(game.active)} played, until {clock(game.now)}")
    if full:
        last = 0
        for t, active, visit, kind, what in game.log:
            if kind in ("achievement",) or (kind == "rank" and what > 20 and what % 5):
                continue
            print(f"  {clock(t)}  visit {visit:4d}  {played(active):>9}  (+{played(active - last):>8})  {kind:8} {what}")
            last = active
        print("  bought share of each new ship:", " ".join(f"{lv}:{bought_share(s):.0%}" for lv, _, _, s in game.stages if s))
    first_hour = [w for a, w in game.waits if a <= HOUR]
    print(f"  longest wait with nothing to do, first hour of play: {max(first_hour):.0f} s; waits over 30 s: {sum(w > 30 for w in first_hour)}; ever: {max(w for _, w in game.waits):.0f} s")
    week = game.visit_news[:7 * len(game.habits["visits"])]
    print(f"  visits of the first week with a feature, track, class or cup: {sum(bool(v & BIG_NEWS) for v in week)} of {len(week)}; "
          f"with any news (ship, rank, opponent, weapon ...): {sum(bool(v) for v in week)}")
    print("  " + ", ".join(f"{k} {'-' if v is None else round(v, 1)}" for k, v in summary(game).items()))
    print("  races won:", {k: f"{game.race_log[k, True]}/{game.race_log[k, True] + game.race_log[k, False]}" for k in RACE_SECONDS},
          "gems:", dict(game.gem_log), "left", round(game.gems), "shards", game.shards, "cards", game.cards)


def race_table(tables):
    game = Game(tables, TYPES["regular"])
    from statistics import NormalDist
    print("chance to win one challenge by how many ships one is better (same upgrades and weapons, no perfect start):")
    for ahead in (0, 1, 2, 3, 4, 5, 7):
        gaps = [margin(game.stats(lv + ahead, 0), game.stats(lv, 0)) for lv in range(1, 60 - ahead)]
        chance = [NormalDist(0, RACE_NOISE).cdf(g) for g in gaps]
        print(f"  {ahead} better: {sum(chance) / len(chance):.0%} (from {min(chance):.0%} to {max(chance):.0%}, team styles), margin {sum(gaps) / len(gaps):.2f} s")


def _job(args):
    tables, kind, seed, kw = args
    return summary(play(tables, kind, seed, **kw))


MILESTONES = [("first merge", "ship", 2), ("rank 2", "rank", 2), ("5th ship", "ship", 5), ("10th ship", "ship", 10), ("first race", "feature", "RACE_AREA"),
              ("printers", "feature", "PRINTER_ROOM"), ("2nd track", "track", TRACKS[1]), ("championship", "feature", "CHAMPIONSHIP"), ("weapon lab", "feature", "WEAPON_RESEARCH_LAB"),
              ("3rd track", "track", TRACKS[2]), ("4th track", "track", TRACKS[3]), ("cup 1 won", "cup", "VEXHOLT_1 won"), ("cup 4 won", "cup", "TORVENNA_1 won"),
              ("40th ship", "ship", 40), ("cup 8 won", "cup", "DRELSPIRE_2 won"), ("5th track", "track", TRACKS[4]), ("50th ship", "ship", 50), ("cup 12 won", "cup", "QUORMANT_3 won"), ("60th ship", "ship", 60)]


def _milestones(args):
    tables, kind, seed = args
    log = play(tables, kind, seed).log
    return [next(((t, a) for t, a, _, k, w in log if k == kind_ and w == what), None) for _, kind_, what in MILESTONES]


def milestone_table(tables, seeds=5):
    kinds = [k for k in TYPES if k != "optimiser"]
    jobs = [(tables, k, s) for k in kinds for s in range(1, seeds + 1)]
    with ProcessPoolExecutor() as pool:
        results = list(pool.map(_milestones, jobs))
    print("| | " + " | ".join(kinds) + " |")
    print("|---" * (len(kinds) + 1) + "|")
    for i, (name, _, _) in enumerate(MILESTONES):
        cells = []
        for k in range(len(kinds)):
            got = sorted(r[i] for r in results[k * seeds:(k + 1) * seeds] if r[i])
            if len(got) <= seeds // 2:
                cells.append("")
            else:
                t, a = got[seeds // 2 if len(got) == seeds else len(got) // 2]
                cells.append(f"{a:.0f} s" if a < 60 else f"{a / 60:.0f} min" if a < 45 * 60 and t < DAY else f"day {int(t / DAY) + 1}")
        print(f"| {name} | " + " | ".join(cells) + " |")


def sensitivity(tables):
    def changed(table, **values):
        t = copy.deepcopy(tables)
        t[table].update(values)
        return t

    def prices(factor):
        t = copy.deepcopy(tables)
        for s in t["ships"]["_ships"]:
            s["_baseCost"] *= factor
        return t
    cases = [("as delivered", tables, {}), ("prices x 2", prices(2), {}), ("prices / 2", prices(0.5), {}), ("all earnings bonuses (x 4.5)", tables, dict(income=4.5)),
             ("offline factor 0.4", changed("game_data", _offlineEarningsMultiplier=0.4), {}), ("offline cap 24 h", changed("game_data", _offlineEarningCapHours=24), {}),
             ("golden ship every 30 s", changed("game_data", _goldenShipSpawnTime=30), {}), ("half of the free extras left", tables, dict(videos=0.5)),
             ("no gems spent on ships", tables, dict(gem_ships=False)), ("no races", tables, dict(races=0.0)), ("a crate per 4 h away (rule change)", tables, dict(crates_wait=True)), ("visits of 10 minutes", tables, dict(visits=[(h, 10) for h, _ in TYPES["regular"]["visits"]]))]
    jobs = [(t, "regular", seed, {**kw, "days": None}) for _, t, kw in cases for seed in (1, 2, 3)]
    with ProcessPoolExecutor() as pool:
        results = list(pool.map(_job, jobs))
    print(f"{'regular player, mean of 3 seeds':36} " + " ".join(f"{h:>8}" for h in ("track 2", "track 3", "track 4", "track 5", "ship 60")))
    for i, (name, _, _) in enumerate(cases):
        rows = results[3 * i:3 * i + 3]
        cells = []
        for key in ("track 2", "track 3", "track 4", "track 5", "ship 60"):
            got = [r[key] for r in rows if r[key] is not None]
            cells.append(f"{sum(got) / len(got):8.1f}" if len(got) == 3 else f"{'>150':>8}")
        print(f"{name:36} " + " ".join(cells))


def main():
    ap = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    ap.add_argument("what", nargs="?", default="all", choices=["all", "table", "races", "sensitivity", *TYPES])
    ap.add_argument("--days", type=int)
    ap.add_argument("--seed", type=int, default=1)
    args = ap.parse_args()
    tables = load_tables()
    if args.what == "races":
        race_table(tables)
    elif args.what == "table":
        milestone_table(tables)
    elif args.what == "sensitivity":
        sensitivity(tables)
    else:
        for kind in (TYPES if args.what == "all" else [args.what]):
            report(play(tables, kind, args.seed, args.days), kind, args.what != "all")


if __name__ == "__main__":
    main()
