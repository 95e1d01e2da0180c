using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;

namespace Quennarvolt.Game.Data.Blueprints;

/// <summary>A value of a blueprint.</summary>
/// <param name="ObjectMemberName">The name of the marked member that gets the value.</param>
public sealed record DataBlueprintProperty(string Name, string ObjectMemberName, JsonNode Value)
{
    /// <summary>A plain value is for the member with the property's own name. An object names another member.</summary>
    public static DataBlueprintProperty Read(string name, JsonNode value) =>
        value is JsonObject ? new(name, value.TryGetString("objectMemberName", name), value.TryGet("value") ?? value) : new(name, name, value);

    public override string ToString() => $"{Value}";
}
