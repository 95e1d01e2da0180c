using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tables;

/// <summary>The faces and sayings that a pilot can choose.</summary>
public sealed class ProfileCustomisationData : DataAsset
{
    public string AvatarIdDefault { get; init; } = "";

    /// <summary>Ids of the faces.</summary>
    public string[] Avatars { get; init; } = [];

    /// <summary>
    /// Ids that players may have saved when they could still look like their rivals. They now have the face at the same place of
    /// <see cref="Avatars"/>.
    /// </summary>
    public string[] FormerAvatars { get; init; } = [];

    /// <summary>The saying of pilots who have chosen none.</summary>
    public string TauntIdDefault { get; init; } = "";

    /// <summary>Text keys of the sayings, which are also their ids.</summary>
    public string[] TauntNodes { get; init; } = [];

    /// <summary>The face for a saved id; null if there is none.</summary>
    public string? FindAvatar(string savedId) =>
        Avatars.Contains(savedId) ? savedId : Avatars.ElementAtOrDefault(Array.IndexOf(FormerAvatars, savedId));

    /// <summary>Text keys of what rivals say to a player whom they have greeted before.</summary>
    public string[] NodesForOldRivals { get; init; } = [];

    /// <summary>Adds a face that isn't part of the game.</summary>
    public static void AddAvatar(string id, Sprite picture)
    {
        AssetLibrary.Register(NameOf(id, isSmall: false), () => picture);
        AssetLibrary.Register(NameOf(id, isSmall: true), () => picture);
    }

    public static Sprite? GetAvatar(string id, bool isSmall = false)
    {
        var avatar = AssetLibrary.TryFind<Sprite>(NameOf(id, isSmall));
        if (avatar is null)
            Log.Error($"ProfileCustomisationData.GetAvatar(): Can't find avatar with id \"{id}\"");
        return avatar;
    }

    /// <summary>A saying in the player's language. Empty for one that doesn't exist.</summary>
    public string GetTaunt(string id)
    {
        if (TauntNodes.Contains(id))
            return LocalisedTexts.Instance.GetString(id);
        Log.Error($"ProfileCustomisationData.GetTaunt(): Can't find taunt with id \"{id}\"");
        return "";
    }

    private static string NameOf(string id, bool isSmall) => $"CHARACTER_POPUP.{id}{(isSmall ? " SMALL" : "")}";
}
