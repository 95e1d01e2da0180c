using System.Globalization;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Meta.Career;

/// <summary>
/// The rewards that the player had reached in a season, but not taken when it ended. They wait for the next visit, and are worth what they
/// would be on the road that day.
/// </summary>
public sealed class SeasonParcel
{
    /// <summary>The rewards by season.</summary>
    private static readonly Saved<string> _parcels = Saved.Text("CC_PARCELS");

    private readonly string _name;

    private SeasonParcel(string name, JsonArray rewards)
    {
        _name = name;
        Season = int.TryParse(name, CultureInfo.InvariantCulture, out int season) ? season : 0;
        RewardAmount[] promised = [.. rewards.Select(static reward => TrophyRoadNotch.PromiseOf(SavedReward.Read(reward)))];
        var fitting = TrophyRoadNotch.FitIntoArmoury(promised);
        HasCoinsForWeapons = !fitting.SequenceEqual(promised);
        Content = SumUp(fitting);
    }

    public static bool IsWaiting => _parcels.Value.Length > 0;

    /// <summary>Number of the season, from 0 on.</summary>
    public int Season { get; }

    /// <summary>One amount for each kind of reward, however many notches have brought it.</summary>
    public IReadOnlyList<RewardAmount> Content { get; }

    /// <summary>Whether coins are in the place of weapons that the armoury has no room for.</summary>
    public bool HasCoinsForWeapons { get; }

    /// <summary>The parcel that has waited longest; null if there is none.</summary>
    public static SeasonParcel? FindNext() => Read().FirstOrDefault() is (string name, JsonArray rewards) ? new(name, rewards) : null;

    /// <summary>Gives the player the content. The parcel is gone with that, so nothing comes twice.</summary>
    public void Open()
    {
        var parcels = Read();
        if (!parcels.Remove(_name))
            return;
        Write(parcels);
        foreach (var reward in Content)
            Rewards.GiveAtOnce(reward, RewardSource.TROPHY_ROAD);
    }

    public static void Pack(int season, IReadOnlyCollection<RewardBase> rewards)
    {
        if (rewards.Count == 0)
            return;
        var parcels = Read();
        string name = season.ToString(CultureInfo.InvariantCulture);
        if (parcels[name] is not JsonArray parcel)
            parcels[name] = parcel = [];
        foreach (var reward in rewards)
            parcel.Add((JsonNode)reward.ToJson());
        Write(parcels);
    }

    internal static void Clear() => _parcels.Delete();

    private static RewardAmount[] SumUp(IEnumerable<RewardAmount> rewards) =>
        [
            .. rewards
                .GroupBy(static reward => reward.Kind)
                .Select(static same => new RewardAmount(same.Key, same.Sum(static reward => reward.Amount))),
        ];

    private static JsonObject Read() => JsonLookups.LoadJson(_parcels.Value) as JsonObject ?? [];

    private static void Write(JsonObject parcels) => _parcels.Value = parcels.Count > 0 ? parcels.ToJsonString() : "";
}
