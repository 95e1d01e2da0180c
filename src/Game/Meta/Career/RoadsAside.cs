using System.Globalization;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.Meta.Career;

/// <summary>
/// Keeps the last few roads that the player left, by season. If the computer's date was wrong for a while, the right road comes
/// back.
/// </summary>
internal static class RoadsAside
{
    private const int Most = 4;

    private static readonly Saved<string> _roads = Saved.Text("CC_TR_ASIDE");

    public static void Put(int season, JsonObject road)
    {
        var roads = Read();
        roads[NameOf(season)] = road;
        if (roads.Count > Most)
            roads.RemoveAt(0);
        _roads.Value = roads.ToJsonString();
    }

    /// <summary>Null if the player had no road in that season, or left it too long ago.</summary>
    public static JsonNode? Take(int season)
    {
        var roads = Read();
        if (!roads.Remove(NameOf(season), out var road))
            return null;
        _roads.Value = roads.ToJsonString();
        return road;
    }

    public static void Clear() => _roads.Delete();

    private static JsonObject Read() => JsonLookups.LoadJson(_roads.Value) as JsonObject ?? [];

    private static string NameOf(int season) => season.ToString(CultureInfo.InvariantCulture);
}
