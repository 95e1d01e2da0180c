using System.Text.Json.Serialization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tables.Championship;

/// <summary>The pilot whom the player has to beat in a race, with a ship and a weapon for each of its challenges.</summary>
public sealed record Opponent
{
    public string NameNode { get; init; } = "";

    public string Name => LocalisedTexts.Instance.GetString(NameNode);

    public string TauntNode { get; init; } = "";

    public string Taunt => LocalisedTexts.Instance.GetString(TauntNode);

    public Sprite? Avatar => AssetLibrary.Find<Sprite>(NameNode);

    /// <summary>The pilot's level.</summary>
    public int Level { get; init; }

    [JsonPropertyName("_shipIDsForChallenges")]
    public ItemId[] ShipIdsForChallenges { get; init; } = [];

    public int[] ShipLevelsForChallenges { get; init; } = [];

    public WeaponType[] WeaponsForChallenges { get; init; } = [];

    public int[] WeaponLevelsForChallenges { get; init; } = [];

    /// <summary>Adds what is missing for so many challenges: the first ship of all, with a missile.</summary>
    public Opponent EnsureNumChallenges(int numChallenges)
    {
        return this with
        {
            ShipIdsForChallenges = Resize(ShipIdsForChallenges),
            ShipLevelsForChallenges = Resize(ShipLevelsForChallenges),
            WeaponsForChallenges = Resize(WeaponsForChallenges),
            WeaponLevelsForChallenges = Resize(WeaponLevelsForChallenges),
        };

        T[] Resize<T>(T[] values)
        {
            var resized = values;
            ListExtensions.SetLength(ref resized, numChallenges, default!);
            return resized;
        }
    }
}
