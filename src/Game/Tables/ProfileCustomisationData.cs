using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tables;

/// <summary>What a pilot can choose to look like and to say.</summary>
public sealed class ProfileCustomisationData : DataAsset
{
    public string AvatarIdDefault { get; init; } = "";

    /// <summary>Their ids.</summary>
    public string[] Avatars { get; init; } = [];

    /// <summary>Text keys.</summary>
    public string[] TauntNodes { get; init; } = [];

    public static Sprite? GetAvatar(string id, bool isSmall = false) => AssetLibrary.Find<Sprite>($"CHARACTER_POPUP.{id}{(isSmall ? " SMALL" : "")}");
}
