using GameDefines;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Ui.Localisation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>A place to race at, and the class of ships that is bred on its merge grid.</summary>
public sealed class Track
{
    public eTrackID _pId { get; init; }

    public string _pNameNode { get; init; } = "";

    public string _pName => LocalisationFacade.Instance.GetString(_pNameNode);

    public string _pSceneName { get; init; } = "";

    public eLocation _pLocation { get; init; }

    public Sprite? _pLocationFlag => AssetLibrary.Find<Sprite>($"LOCATION_{_pLocation}");

    public string _pSoundGroupWelcomeVO { get; init; } = "";

    public eShipClass _pMergeModeShipClass { get; init; }

    public Sprite? _pMergeTrackSelectSprite => AssetLibrary.Find<Sprite>($"{_pId} LARGE");

    public Sprite? _pIcon => AssetLibrary.Find<Sprite>(_pId.ToString());

    /// <summary>None for the first one.</summary>
    public Track? _pPrevTrack => GameData._pInstance._pTrackData.GetTrack(_pId - 1);

    public int _pHighestShipLevelInClass => GameData._pInstance._pShipData.GetHighestShipLevelInClass(_pMergeModeShipClass);

    public static Track? GetTrackFromCurrentlyLoadedScene() =>
        Array.Find(GameData._pInstance._pTrackData._pTracks, track => track._pSceneName == Scenes.Active?.Name);
}
