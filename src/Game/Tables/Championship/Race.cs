using System.Text.Json.Serialization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tables.Championship;

/// <summary>A few challenges against one opponent. The last race of a cup is that of its boss and has a single challenge.</summary>
public sealed record Race
{
    public string NameNode { get; init; } = "";

    public string Name => LocalisationFacade.Instance.GetString(NameNode);

    public Opponent Opponent { get; init; } = new();

    public Challenge[] Challenges { get; init; } = [];

    /// <summary>Before the race, until it is won.</summary>
    public ComicStrip ComicStart { get; init; } = ComicStrip.NONE;

    public ComicStrip ComicBossLose { get; init; } = ComicStrip.NONE;

    public ComicStrip ComicBossWin { get; init; } = ComicStrip.NONE;

    public CharacterPopupData.CharacterPopupTrigger[] CharacterPopups { get; init; } = [];

    /// <summary>Whoever brings no weapon flies with a missile of this level; 0 for none.</summary>
    [JsonIgnore]
    public int LentMissileLevel { get; init; }

    public int IndexInCup { get; internal set; }

    public bool IsBoss => IndexInCup == GlobalDefines.RacesPerCup - 1;

    public Sprite? ChampionshipRaceSelectSprite => AssetLibrary.Find<Sprite>(NameNode);

    /// <summary>With so many rounds, and what the opponent needs for them. New ones are empty.</summary>
    public Race EnsureNumChallenges(int numChallenges) =>
        this with
        {
            Challenges = [.. Challenges.Take(numChallenges), .. Enumerable.Range(0, Math.Max(0, numChallenges - Challenges.Length)).Select(static _ => new Challenge())],
            Opponent = Opponent.EnsureNumChallenges(numChallenges),
        };

    /// <summary>To be changed for one run: without comics and popups, and without challenges that the player is made to win.</summary>
    public Race GetClone() =>
        this with
        {
            Challenges = Array.ConvertAll(Challenges, challenge => challenge.GetClone()),
            ComicStart = ComicStrip.NONE,
            ComicBossLose = ComicStrip.NONE,
            ComicBossWin = ComicStrip.NONE,
            CharacterPopups = [],
        };
}
