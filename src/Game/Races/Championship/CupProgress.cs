using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>Which races of the championship the player has won. Each race opens the next one, and a cup's boss opens the next cup.</summary>
public static class CupProgress
{
    private const string LogTag = "ConvertSaveDataFrom10To5Races - ";

    /// <summary>Cups had ten races in older save data. This converts the number of races that were won then.</summary>
    private static readonly int[] _racesWonOfTen = [0, 1, 2, 2, 2, 3, 4, 4, 4, 4, 5];

    /// <summary>One row for each cup, and an unused one for <see cref="CupId.NUM_CUPS"/>.</summary>
    private static readonly SavedRow<bool>[] _saved = Array.ConvertAll(
        Enum.GetValues<CupId>(),
        static cup => new SavedRow<bool>($"WON_RACES_ARRAY_{cup}", bool.TryParse, false)
    );

    /// <summary>Whether the save data counts five races to a cup. It is converted once only: that again would take victories away.</summary>
    private static readonly Saved<bool> _isOfFiveRaces = Saved.Bool("hcf10to5r");

    /// <summary>
    /// Won races by cup and race, read from the save data when they are first needed. Rows from the time of ten races keep their length;
    /// only the first five count.
    /// </summary>
    private static bool[][]? _racesWon;

    static CupProgress() => StaticState.OnReset(static () => (_racesWon, NewCup) = (null, null));

    /// <summary>A cup that the last race has opened, until the player has seen that.</summary>
    public static CupId? NewCup { get; set; }

    private static bool[][] RacesWon => _racesWon ??= Load();

    public static bool GetRaceWon(CupId cup, int raceIndex) => RacesWon[(int)cup][raceIndex];

    public static int GetRacesWon(CupId cup) => RacesWon[(int)cup].Take(Cup.RaceCount).Count(won => won);

    public static int GetTotalRacesWon() => Enumerable.Range(0, (int)CupId.NUM_CUPS).Sum(static cup => GetRacesWon((CupId)cup));

    /// <summary>Share of all races that the player has won, 0 to 1.</summary>
    public static float GetNormalizedChampionshipCompletion() => (float)GetTotalRacesWon() / GameData.Instance.ChampionshipData.TotalRaces;

    public static bool HasBeatenBoss(CupId cup) => GetRaceWon(cup, Cup.RaceCount - 1);

    /// <summary>Whether the last boss is beaten.</summary>
    public static bool IsWon => HasBeatenBoss(CupId.NUM_CUPS - 1);

    public static bool GetCupUnlocked(CupId cup) => cup == 0 || HasBeatenBoss(cup - 1);

    public static bool GetRaceUnlocked(CupId cup, int raceIndex) => raceIndex == 0 || GetRaceWon(cup, raceIndex - 1);

    /// <summary>Any cup, or any of those that are open or have races. Null if there is none.</summary>
    public static Cup? GetRandomCup(bool mustBeUnlocked = false, bool mustHaveRaces = false) =>
        GameData.Instance.ChampionshipData.Cups.GetRandom(cup =>
            (!mustBeUnlocked || GetCupUnlocked(cup.Id)) && (!mustHaveRaces || cup.Races.Length > 0)
        );

    public static CupId GetHighestUnlockedCup()
    {
        var cup = CupId.NUM_CUPS - 1;
        while (!GetCupUnlocked(cup))
            cup--;
        return cup;
    }

    public static int GetIndexOfHighestUnlockedRace(CupId cup)
    {
        int race = Cup.RaceCount - 1;
        while (!GetRaceUnlocked(cup, race))
            race--;
        return race;
    }

    /// <summary>A copy of any race of the cup up to the one after the newest, except the boss's. Null if there is none.</summary>
    public static Race? GetRandomRace(Cup cup) =>
        cup.Races.ElementAtOrDefault(cup.GetIndexOfRandomRace(nonBoss: true, GetIndexOfHighestUnlockedRace(cup.Id) + 1))?.GetClone();

    /// <param name="andSave">Whether to save the change at once. With several changes, save after the last one.</param>
    public static void SetRaceWon(CupId cup, int raceIndex, bool won = true, bool andSave = true)
    {
        RacesWon[(int)cup][raceIndex] = won;
        if (andSave)
            Save();
    }

    /// <summary>Makes the first so many races of the cup the only ones that are won.</summary>
    public static void SetNumRacesWon(CupId cup, int count, bool andSave = true)
    {
        for (int race = 0; race < Cup.RaceCount; race++)
            SetRaceWon(cup, race, race < count, andSave: false);
        if (andSave)
            Save();
    }

    public static void SetAllRacesWon(CupId cup, bool won, bool andSave = true) => SetNumRacesWon(cup, won ? Cup.RaceCount : 0, andSave);

    /// <summary>Takes all victories back.</summary>
    public static void ResetAll()
    {
        foreach (var cup in Enum.GetValues<CupId>())
            SetAllRacesWon(cup, won: false, andSave: false);
        Save();
    }

    public static void Save() => Save(RacesWon);

    private static void Save(bool[][] racesWon)
    {
        for (int cup = 0; cup < _saved.Length; cup++)
            _saved[cup].Save(racesWon[cup]);
    }

    private static bool[][] Load()
    {
        var racesWon = Array.ConvertAll(_saved, static saved => saved.Load(Math.Max(Cup.RaceCount, saved.Length)));
        if (_isOfFiveRaces.Value)
            return racesWon;
        Log.Info($"{LogTag}Converting...");
        foreach (bool[] races in racesWon)
            if (races.Length > Cup.RaceCount)
                Convert(races);
        Save(racesWon);
        _isOfFiveRaces.Value = true;
        return racesWon;
    }

    private static void Convert(bool[] races)
    {
        int wonOfTen = Math.Min(races.Count(won => won), _racesWonOfTen.Length - 1);
        Log.Info($"{LogTag}Converting {wonOfTen} races won to {_racesWonOfTen[wonOfTen]}");
        for (int race = 0; race < Cup.RaceCount; race++)
            races[race] = race < _racesWonOfTen[wonOfTen];
    }
}
