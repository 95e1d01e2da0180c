using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Meta.Career;

/// <summary>
/// The road of a season. Points bring the player from notch to notch. Each notch has rewards that can be taken once, and the
/// first one is reached from the start.
/// </summary>
public sealed class TrophyRoad
{
    private const string NotchesKey = "road";
    private const string IndexKey = "notch";
    private const string PointsKey = "points";
    private static readonly string[] ClaimKeys = ["free", "vip"];

    private static readonly Saved<string> _savedNotches = Saved.Text("CC_TR");
    private static readonly Saved<int> _notchIndex = Saved.Int("TRPP_NI");
    private static readonly Saved<int> _pointsInNotch = Saved.Int("TRPP_PIN");

    /// <summary>One for each <see cref="TrophyRoadSide"/>.</summary>
    private readonly NotchClaims[] _claims = MakeClaims();

    private TrophyRoad(TrophyRoadNotch[] notches) => Notches = notches;

    public static event Action? PointsChanged;

    /// <summary>Raised once when the player has moved on, however many notches that were.</summary>
    public static event Action? NotchIndexChanged;

    public IReadOnlyList<TrophyRoadNotch> Notches { get; }

    /// <summary>The last notch that the player has reached.</summary>
    public int NotchIndex => Math.Clamp(_notchIndex.Value, 0, Notches.Count - 1);

    /// <summary>Points towards the next notch.</summary>
    public int PointsInNotch => Math.Clamp(_pointsInNotch.Value, 0, PointsPerNotch - 1);

    private static int PointsPerNotch => GameData.Instance.TrophyRoadData.PointsPerNotch;

    /// <summary>Starts a new road in place of the last one.</summary>
    internal static TrophyRoad Start()
    {
        var road = new TrophyRoad(DrawNotches());
        _notchIndex.Value = _pointsInNotch.Value = 0;
        foreach (var claims in road._claims)
            claims.Clear(road.Notches.Count);
        return road;
    }

    /// <summary>Loads the road as the player left it.</summary>
    internal static TrophyRoad Load()
    {
        var road = new TrophyRoad(ReadNotches() ?? DrawNotches());
        foreach (var claims in road._claims)
            claims.Load(road.Notches.Count, road.NotchIndex);
        return road;
    }

    /// <summary>Brings back a road as it was when its season ended.</summary>
    internal static TrophyRoad Resume(JsonNode road)
    {
        _savedNotches.Value = road.TryGet(NotchesKey)?.PrettyPrint() ?? "";
        _notchIndex.Value = road.TryGetInt(IndexKey, 0);
        _pointsInNotch.Value = road.TryGetInt(PointsKey, 0);
        foreach (var (key, claims) in ClaimKeys.Zip(MakeClaims()))
            claims.Text = road.TryGetString(key, "");
        return Load();
    }

    /// <returns>The road as <see cref="Resume"/> takes it.</returns>
    internal JsonObject End()
    {
        var road = new JsonObject
        {
            [NotchesKey] = JsonLookups.LoadJson(_savedNotches.Value),
            [IndexKey] = NotchIndex,
            [PointsKey] = PointsInNotch,
        };
        foreach (var (key, claims) in ClaimKeys.Zip(_claims))
            road[key] = claims.Text;
        return road;
    }

    /// <summary>Points beyond the last notch are lost. None are ever taken away.</summary>
    public void AddPoints(int points)
    {
        int before = NotchIndex;
        if (points == 0 || before == Notches.Count - 1)
            return;
        int end = (Notches.Count - 1) * PointsPerNotch;
        int total = Math.Min(before * PointsPerNotch + PointsInNotch + Math.Max(0, points), end);
        (_notchIndex.Value, _pointsInNotch.Value) = Math.DivRem(total, PointsPerNotch);
        PointsChanged.Raise();
        if (NotchIndex != before)
            NotchIndexChanged.Raise();
    }

    public bool IsClaimed(TrophyRoadSide side, int notch) => _claims[(int)side][notch];

    /// <summary>The notch is reached and has rewards on that side that the player hasn't taken yet.</summary>
    public bool CanClaim(TrophyRoadSide side, int notch) =>
        notch <= NotchIndex
        && !IsClaimed(side, notch)
        && Notches[notch].HasRewards(side)
        && (side == TrophyRoadSide.Free || PilotCareer.IsVipUnlocked);

    /// <returns>What the player has got: nothing if there is nothing to take.</returns>
    public RewardAmount[] Claim(TrophyRoadSide side, int notch)
    {
        if (!CanClaim(side, notch))
            return [];
        _claims[(int)side].Take(notch);
        var promised = Notches[notch].GetPromised(side);
        var won = Notches[notch].Take(side);
        // A reward that can't be read today may be known again tomorrow, so it isn't overwritten without need.
        if (!won.SequenceEqual(promised))
            Save(Notches);
        foreach (var reward in won)
            Rewards.GiveAtOnce(reward, RewardSource.TROPHY_ROAD);
        return won;
    }

    /// <summary>Marks everything that the player can take as taken, and returns it for somebody else to give.</summary>
    public List<RewardBase> HandOver()
    {
        var rewards = new List<RewardBase>();
        foreach (var side in Enum.GetValues<TrophyRoadSide>())
            for (int notch = 0; notch <= NotchIndex; notch++)
                if (CanClaim(side, notch))
                {
                    _claims[(int)side].Take(notch);
                    rewards.AddRange(Notches[notch].On(side));
                }
        return rewards;
    }

    public int GetNumUnclaimedRewards() => GetNumUnclaimedRewards(NotchIndex + 1);

    /// <summary>Counts what the player could take at the first notches.</summary>
    public int GetNumUnclaimedRewards(int notches)
    {
        int count = 0;
        for (int notch = 0; notch < notches; notch++)
            count += (CanClaim(TrophyRoadSide.Free, notch) ? 1 : 0) + (CanClaim(TrophyRoadSide.Vip, notch) ? 1 : 0);
        return count;
    }

    private static NotchClaims[] MakeClaims() => [new("TRPP_CRF"), new("TRPP_CRV")];

    private static TrophyRoadNotch[] DrawNotches()
    {
        var notches = Array.ConvertAll(GameData.Instance.TrophyRoadData.Notches, TrophyRoadNotch.Draw);
        Save(notches);
        return notches;
    }

    private static void Save(IEnumerable<TrophyRoadNotch> notches) =>
        _savedNotches.Value = new JsonObject
        {
            ["notches"] = new JsonArray([.. notches.Select(static notch => notch.ToJson())]),
        }.PrettyPrint();

    /// <summary>Null if the saved text is no road, or a road of another length than today's.</summary>
    private static TrophyRoadNotch[]? ReadNotches() =>
        JsonLookups.LoadJson(_savedNotches.Value).TryGet("notches") is JsonArray notches
        && notches.Count == GameData.Instance.TrophyRoadData.Notches.Length
            ? [.. notches.Select(static notch => TrophyRoadNotch.Read(notch!))]
            : null;
}
