using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Meta.Profile;

/// <summary>What a pilot can choose to look like and to say.</summary>
public sealed class ProfileCustomisationData : DataAsset
{
    public string _pAvatarIdDefault { get; init; } = "";

    /// <summary>Names of pictures.</summary>
    public string[] _pAvatars { get; init; } = [];

    /// <summary>Text keys.</summary>
    public string[] _pTauntNodes { get; init; } = [];
}
