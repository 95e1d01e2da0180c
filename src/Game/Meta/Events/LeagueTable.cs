using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>A pilot's row in the table of an event.</summary>
public sealed record Entrant(string Name, Sprite? Avatar, int Wins, int Losses, bool IsPlayer = false);

/// <summary>All pilots of an event: more wins come first, then fewer losses. Of two who are level, the player is second.</summary>
public sealed class LeagueTable
{
    private readonly Entrant[] _entrants;

    /// <param name="seed">Makes the same rivals each time.</param>
    /// <param name="player">None for a player who isn't in yet.</param>
    public LeagueTable(EventInfo info, int seed, (int Wins, int Losses)? player)
    {
        var entrants = InventRivals(info, new RandomSource(seed));
        if (player is var (wins, losses))
            entrants = entrants.Append(new Entrant(ControllerRace.Player.Name, ControllerRace.Player.Avatar, wins, losses, IsPlayer: true));
        _entrants = [.. entrants.OrderByDescending(static entrant => entrant.Wins).ThenBy(static entrant => entrant.Losses)];
    }

    public IReadOnlyList<Entrant> Entrants => _entrants;

    /// <summary>From 1 on; 0 as long as the player isn't in.</summary>
    public int PlayersPlace => Array.FindIndex(_entrants, static entrant => entrant.IsPlayer) + 1;

    /// <summary>No name comes twice before all have had their turn.</summary>
    private static IEnumerable<Entrant> InventRivals(EventInfo info, RandomSource random)
    {
        string[] avatars = GameData.Instance.ProfileCustomisationData.Avatars;
        foreach (string name in GameData.Instance.FakePvPNames.GetRandom(info.Rivals, random))
        {
            // Few are really good.
            int wins = Math.Min(info.MostWins, (int)(MathF.Pow(random.Value, 2) * (info.MostWins + 1)));
            yield return new(name, ProfileCustomisationData.GetAvatar(avatars.GetRandom(random)!), wins, random.Range(0, info.MostWins));
        }
    }
}
