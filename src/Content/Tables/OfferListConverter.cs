/*
 * Reads a JSON array of offers, turning each back into text so that the weapon mark can be
 * replaced before the offer is deserialized. The results keep the order of the list, with the
 * copies of an offer side by side.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Content.Tables;

/// <summary>Where an offer says {weapon}, the list has it once for each weapon.</summary>
internal sealed class OfferListConverter : JsonConverter<PremiumStoreItem[]>
{
    private const string AnyWeapon = "{weapon}";

    public override PremiumStoreItem[] Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        [
            .. JsonNode
                .Parse(ref reader)!
                .AsArray()
                .SelectMany(static offer => ForEachWeapon(offer!.ToJsonString()))
                .Select(offer => JsonSerializer.Deserialize<PremiumStoreItem>(offer, options)!),
        ];

    public override void Write(Utf8JsonWriter writer, PremiumStoreItem[] value, JsonSerializerOptions options) => throw new NotSupportedException();

    /// <summary>
    /// Replaces the mark everywhere in the offer's text, nested entries included. With three valid
    /// weapons, one marked offer gives three, and an offer without the mark passes through once.
    /// </summary>
    private static IEnumerable<string> ForEachWeapon(string offer) =>
        offer.Contains(AnyWeapon)
            ? Enum.GetValues<WeaponType>().Where(static weapon => weapon.IsValid()).Select(weapon => offer.Replace(AnyWeapon, $"{weapon}"))
            : [offer];
}
