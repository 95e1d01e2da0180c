using System.Text.Json.Serialization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tables.Championship;

/// <summary>A few challenges against one opponent. The last race of a cup is against its boss and has a single challenge.</summary>
public sealed record Race
{
    public const int UsualRoundCount = 3;
    public const int BossRoundCount = 1;

    public string NameNode { get; init; } = "";

    public string Name => LocalisedTexts.Instance.GetString(NameNode);

    public Opponent Opponent { get; init; } = new();

    public Challenge[] Challenges { get; init; } = [];

    /// <summary>Shown before the race until the player has won it.</summary>
    public ComicStrip ComicStart { get; init; } = ComicStrip.NONE;

    public ComicStrip ComicBossLose { get; init; } = ComicStrip.NONE;

    public ComicStrip ComicBossWin { get; init; } = ComicStrip.NONE;

    public CharacterPopupData.CharacterPopupTrigger[] CharacterPopups { get; init; } = [];

    /// <summary>Level of the missile for players without a weapon. 0: they fly without one.</summary>
    [JsonIgnore]
    public int LentMissileLevel { get; init; }

    public int IndexInCup { get; internal set; }

    public bool IsBoss => IndexInCup == Cup.RaceCount - 1;

    public Sprite? ChampionshipRaceSelectSprite => AssetLibrary.Find<Sprite>(NameNode);

    /// <summary>The race with so many challenges, of which new ones are empty, and with an opponent who is ready for them.</summary>
    public Race EnsureNumChallenges(int numChallenges) =>
        this with
        {
            Challenges =
            [
                .. Enumerable
                    .Range(0, numChallenges)
                    .Select(index => (Challenges.ElementAtOrDefault(index) ?? new Challenge()) with { IndexInRace = index }),
            ],
            Opponent = Opponent.EnsureNumChallenges(numChallenges),
        };

    /// <summary>
    /// A copy that can be changed for one run. It has no comics or popups, and no challenges that the player is made to win.
    /// </summary>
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
