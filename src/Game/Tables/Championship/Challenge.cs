using GameDefines;
using Quennarvolt.Game.Ui.Localisation;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>One stretch of track that two ships race on, and the stat that decides there.</summary>
public sealed record Challenge
{
    public enum eIcon
    {
        Chicane,
        Bottleneck,
        Bend,
        Hairpin,
        Jump,
        Loop,
        S,
        Slalom,
        Slope,
        Straight,
    }

    public string _pNameNode { get; init; } = "";

    public string _pName => LocalisationFacade.Instance.GetString(_pNameNode);

    public eShipStat _pStat { get; init; }

    public eIcon _pIcon { get; init; }

    public bool _pFlipIcon { get; init; }

    public bool _pForcePlayerWin { get; init; }

    public int _pIndexInRace { get; internal set; }

    /// <summary>For another race. Only the original may force the player's win.</summary>
    public Challenge GetClone() => this with { _pForcePlayerWin = false };
}
