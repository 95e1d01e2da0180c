using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tables;

/// <summary>What a pilot can choose to look like and to say.</summary>
public sealed class ProfileCustomisationData : DataAsset
{
    public string AvatarIdDefault { get; init; } = "";

    public Sprite? DefaultAvatar => AssetLibrary.Find<Sprite>($"CHARACTER_POPUP.{AvatarIdDefault}");

    /// <summary>Names of pictures.</summary>
    public string[] Avatars { get; init; } = [];

    /// <summary>Text keys.</summary>
    public string[] TauntNodes { get; init; } = [];
}
