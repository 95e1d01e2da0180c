using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>Which races of the championship the player has won. Each opens the next one, a cup's boss the next cup.</summary>
public static class ControllerChampionship
{
    private const int RacesPerCup = GlobalDefines.RacesPerCup;

    /// <summary>Cups once had ten races: what the number of won ones is worth today.</summary>
    private static readonly int[] _racesWonOfTen = [0, 1, 2, 2, 2, 3, 4, 4, 4, 4, 5];

    /// <summary>The end of the list of cups has a row, too, which is never won.</summary>
    private static readonly SavedRow<bool>[] _saved = Array.ConvertAll(
        Enum.GetValues<CupId>(),
        static cup => new SavedRow<bool>($"WON_RACES_ARRAY_{cup}", bool.TryParse, false)
    );

    private static readonly Saved<int> _newCup = Saved.Int("NEW_CUP");

    /// <summary>By cup and race; read from the save data when first asked for.</summary>
    private static bool[][]? _racesWon;

    static ControllerChampionship() => StaticState.OnReset(() => _racesWon = null);

    /// <summary>Is open, but the player hasn't seen that yet. The first cup is never new.</summary>
    public static CupId? NewCup
    {
        get => _newCup.Value is > 0 and < (int)CupId.NUM_CUPS and var cup ? (CupId)cup : null;
        set => _newCup.Value = (int)(value ?? 0);
    }

    private static bool[][] RacesWon => _racesWon ??= Load();

    public static bool GetRaceWon(CupId cup, int raceIndex) => RacesWon[(int)cup][raceIndex];

    public static int GetRacesWon(CupId cup) => RacesWon[(int)cup].Count(won => won);

    public static int GetTotalRacesWon() => RacesWon.Take((int)CupId.NUM_CUPS).Sum(races => races.Count(won => won));

    /// <summary>0 to 1.</summary>
    public static float GetNormalizedChampionshipCompletion() =>
        (float)GetTotalRacesWon() / GameData.Instance.ChampionshipData.TotalRaces;

    public static bool HasBeatenBoss(CupId cup) => GetRaceWon(cup, RacesPerCup - 1);

    /// <summary>No boss is left.</summary>
    public static bool IsWon => HasBeatenBoss(CupId.NUM_CUPS - 1);

    public static bool GetCupUnlocked(CupId cup) => cup == 0 || HasBeatenBoss(cup - 1);

    public static bool GetRaceUnlocked(CupId cup, int raceIndex) => raceIndex == 0 || GetRaceWon(cup, raceIndex - 1);

    public static CupId GetHighestUnlockedCup()
    {
        var cup = CupId.NUM_CUPS - 1;
        while (!GetCupUnlocked(cup))
            cup--;
        return cup;
    }

    public static int GetIndexOfHighestUnlockedRace(CupId cup)
    {
        int race = RacesPerCup - 1;
        while (!GetRaceUnlocked(cup, race))
            race--;
        return race;
    }

    /// <summary>One that the player could win now, against anybody but the boss, for a run of its own.</summary>
    public static Race GetRandomRace(Cup cup) =>
        cup.Races[cup.GetIndexOfRandomRace(nonBoss: true, GetIndexOfHighestUnlockedRace(cup.Id) + 1)].GetClone();

    /// <param name="andSave">Whoever changes more saves all at the end.</param>
    public static void SetRaceWon(CupId cup, int raceIndex, bool won = true, bool andSave = true)
    {
        RacesWon[(int)cup][raceIndex] = won;
        if (andSave)
            Save();
    }

    /// <summary>The first so many races of the cup, and no other.</summary>
    public static void SetNumRacesWon(CupId cup, int count, bool andSave = true)
    {
        for (int race = 0; race < RacesPerCup; race++)
            SetRaceWon(cup, race, race < count, andSave: false);
        if (andSave)
            Save();
    }

    public static void SetAllRacesWon(CupId cup, bool won, bool andSave = true) => SetNumRacesWon(cup, won ? RacesPerCup : 0, andSave);

    /// <summary>As if nobody had ever raced.</summary>
    public static void ResetAll()
    {
        foreach (var cup in Enum.GetValues<CupId>())
            SetAllRacesWon(cup, won: false, andSave: false);
        Save();
    }

    public static void Save()
    {
        for (int cup = 0; cup < _saved.Length; cup++)
            _saved[cup].Save(RacesWon[cup]);
    }

    private static bool[] FirstWon(int count) => [.. Enumerable.Range(0, RacesPerCup).Select(race => race < count)];

    private static bool[][] Load() => Array.ConvertAll(_saved, Load);

    private static bool[] Load(SavedRow<bool> saved)
    {
        if (saved.Length <= RacesPerCup)
            return saved.Load(RacesPerCup);
        int wonOfTen = Math.Min(saved.Load(saved.Length).Count(won => won), _racesWonOfTen.Length - 1);
        Log.Info($"Converting {wonOfTen} races won to {_racesWonOfTen[wonOfTen]}");
        return FirstWon(_racesWonOfTen[wonOfTen]);
    }
}
