using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>A pilot's row in the table of an event.</summary>
/// <param name="Ground">The colour behind the face.</param>
public sealed record Entrant(string Name, Sprite? Avatar, Color Ground, int Wins, int Losses, bool IsPlayer = false);

/// <summary>
/// All pilots of an event. More wins come first, then fewer losses. The player comes after a rival with the same result.
/// </summary>
public sealed class LeagueTable
{
    private readonly Entrant[] _entrants;

    /// <param name="seed">The same seed makes the same rivals.</param>
    /// <param name="player">Null for a player who hasn't entered yet.</param>
    public LeagueTable(EventInfo info, int seed, (int Wins, int Losses)? player)
    {
        var entrants = InventRivals(info, new RandomSource(seed));
        if (player is var (wins, losses))
            entrants = entrants.Append(
                new Entrant(
                    RaceSession.Player.Name,
                    RaceSession.Player.Avatar,
                    DrawGround(LooksOf(RaceSession.Player.Name)),
                    wins,
                    losses,
                    IsPlayer: true
                )
            );
        _entrants = [.. entrants.OrderByDescending(static entrant => entrant.Wins).ThenBy(static entrant => entrant.Losses)];
    }

    public IReadOnlyList<Entrant> Entrants => _entrants;

    /// <summary>The player's place from 1 on, or -1 for a player who hasn't entered yet.</summary>
    public int PlayersPlace => Array.FindIndex(_entrants, static entrant => entrant.IsPlayer) is >= 0 and var index ? index + 1 : -1;

    /// <summary>No name comes twice before all names were used.</summary>
    private static IEnumerable<Entrant> InventRivals(EventInfo info, RandomSource random)
    {
        var faces = Array.ConvertAll(
            GameData.Instance.ProfileCustomisationData.Avatars,
            static avatar => ProfileCustomisationData.GetAvatar(avatar)
        );
        foreach (string name in GameData.Instance.FakePvPNames.GetRandom(info.Rivals, random))
        {
            // Most rivals have few wins, so that somebody who races on most days comes among the first ones now and then.
            int wins = Math.Min(info.MostWins, (int)(MathF.Pow(random.Value, 3) * (info.MostWins + 1)));
            var looks = LooksOf(name);
            yield return new(name, DrawFace(faces, looks), DrawGround(looks), wins, random.Range(0, info.MostWins));
        }
    }

    /// <summary>
    /// The random source that decides how a pilot looks. It depends on the name alone, so that the player knows everybody again at the next
    /// visit and in other events.
    /// </summary>
    private static RandomSource LooksOf(string name) => new(name.Aggregate(0, static (seed, letter) => seed * 31 + letter));

    /// <summary>Draws any face but the player's. Whoever would have that has the next one.</summary>
    private static Sprite? DrawFace(Sprite?[] faces, RandomSource looks)
    {
        int face = looks.Range(0, faces.Length);
        return faces[face] == RaceSession.Player.Avatar ? faces[(face + 1) % faces.Length] : faces[face];
    }

    private static Color DrawGround(RandomSource looks) => Color.FromHue(looks.Value);
}
