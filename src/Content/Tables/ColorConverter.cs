/*
 * Reads a colour from a JSON string of hexadecimal digits and supports no writing.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Tables;

/// <summary>"RRGGBB".</summary>
internal sealed class ColorConverter : JsonConverter<Color>
{
    /// <summary>
    /// The hexadecimal style takes no "#" or "0x" in front. Text that can't be parsed becomes a
    /// JsonException, which names the text.
    /// </summary>
    public override Color Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        uint.TryParse(reader.GetString(), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint rgb)
            ? Color.Hex(rgb)
            : throw new JsonException($"{reader.GetString()} is no colour");

    public override void Write(Utf8JsonWriter writer, Color value, JsonSerializerOptions options) => throw new NotSupportedException();
}
