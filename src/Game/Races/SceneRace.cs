using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races;

/// <summary>A race in the scene of a track, below its cup.</summary>
public sealed class SceneRace : Component
{
    public Round[] Rounds => field ??= GetAllInChildren<Round>(includeInactive: true);

    public SceneCup? ParentCup => Transform.Parent?.Get<SceneCup>();

    public int RaceIndex => ParentCup.OrNone() is { } cup ? Array.IndexOf(cup.Races, this) : -1;

    /// <summary>The race from the tables; null if the cup has fewer races.</summary>
    public Race? Race => ParentCup.OrNone()?.Cup?.Races.ElementAtOrDefault(RaceIndex);
}
