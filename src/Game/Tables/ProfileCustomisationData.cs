using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables;

/// <summary>What a pilot can choose to look like and to say.</summary>
public sealed class ProfileCustomisationData : DataAsset
{
    public string AvatarIdDefault { get; init; } = "";

    /// <summary>Names of pictures.</summary>
    public string[] Avatars { get; init; } = [];

    /// <summary>Text keys.</summary>
    public string[] TauntNodes { get; init; } = [];
}
