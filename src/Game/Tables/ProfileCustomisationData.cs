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

    /// <summary>One that the game doesn't bring itself.</summary>
    public static void AddAvatar(string id, Sprite picture)
    {
        AssetLibrary.Register(NameOf(id, isSmall: false), () => picture);
        AssetLibrary.Register(NameOf(id, isSmall: true), () => picture);
    }

    public static Sprite? GetAvatar(string id, bool isSmall = false) => AssetLibrary.Find<Sprite>(NameOf(id, isSmall));

    private static string NameOf(string id, bool isSmall) => $"CHARACTER_POPUP.{id}{(isSmall ? " SMALL" : "")}";
}
