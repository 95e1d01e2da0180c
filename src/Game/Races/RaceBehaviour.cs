using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races;

/// <summary>A race in the scene of a track, below its cup.</summary>
public sealed class RaceBehaviour : Component
{
    public ChallengeBehaviour[] ChallengeBehaviours => field ??= GetAllInChildren<ChallengeBehaviour>(includeInactive: true);

    public CupBehaviour? ParentCupBehaviour => Transform.Parent.OrNone()?.Get<CupBehaviour>();

    public int RaceIndex => ParentCupBehaviour.OrNone() is { } cup ? Array.IndexOf(cup.RaceBehaviours, this) : -1;

    /// <summary>The race from the tables; null if the cup has fewer races.</summary>
    public Race? Race => ParentCupBehaviour.OrNone()?.Cup?.Races.ElementAtOrDefault(RaceIndex);
}
