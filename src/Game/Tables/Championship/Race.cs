using GameDefines;
using Quennarvolt.Game.Tutorials.Popups;
using Quennarvolt.Game.Ui.Localisation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>A few challenges against one opponent. The last race of a cup is that of its boss and has a single challenge.</summary>
public sealed record Race
{
    public string _pNameNode { get; init; } = "";

    public string _pName => LocalisationFacade.Instance.GetString(_pNameNode);

    public Opponent _pOpponent { get; init; } = new();

    public Challenge[] _pChallenges { get; init; } = [];

    /// <summary>Before the race, until it is won.</summary>
    public eComicStrip _pComicStart { get; init; } = eComicStrip.NONE;

    public eComicStrip _pComicBossLose { get; init; } = eComicStrip.NONE;

    public eComicStrip _pComicBossWin { get; init; } = eComicStrip.NONE;

    public CharacterPopupData.CharacterPopupTrigger[] _pCharacterPopups { get; init; } = [];

    public int _pIndexInCup { get; internal set; }

    public bool _pIsBoss => _pIndexInCup == GlobalDefines.RACES_PER_CUP - 1;

    public Sprite? _pChampionshipRaceSelectSprite => AssetLibrary.Find<Sprite>(_pNameNode);

    /// <summary>To be changed for one run: without comics and popups, and without challenges that the player is made to win.</summary>
    public Race GetClone() =>
        this with
        {
            _pChallenges = Array.ConvertAll(_pChallenges, challenge => challenge.GetClone()),
            _pComicStart = eComicStrip.NONE,
            _pComicBossLose = eComicStrip.NONE,
            _pComicBossWin = eComicStrip.NONE,
            _pCharacterPopups = [],
        };
}
