using GameDefines;
using Quennarvolt.Game.Ui.Localisation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>The pilot to beat in a race, with a ship and a weapon for each of its challenges.</summary>
public sealed record Opponent
{
    /// <summary>The key of the name is also who the opponent is.</summary>
    public string _pNameNode { get; init; } = "";

    public string _pOpponentId => _pNameNode;

    public string _pName => LocalisationFacade.Instance.GetString(_pNameNode);

    public string _pTauntNode { get; init; } = "";

    public string _pTaunt => LocalisationFacade.Instance.GetString(_pTauntNode);

    public Sprite? _pAvatar => AssetLibrary.Find<Sprite>(_pNameNode);

    /// <summary>Pilot level.</summary>
    public int _pLevel { get; init; }

    public eItemID[] _pShipIDsForChallenges { get; init; } = [];

    public int[] _pShipLevelsForChallenges { get; init; } = [];

    public eWeaponType[] _pWeaponsForChallenges { get; init; } = [];

    public int[] _pWeaponLevelsForChallenges { get; init; } = [];
}
