using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races;

/// <summary>A race of the cup above it.</summary>
public sealed class RaceBehaviour : Component
{
    public ChallengeBehaviour[] ChallengeBehaviours => field ??= GetAllInChildren<ChallengeBehaviour>(includeInactive: true);

    public CupBehaviour? ParentCupBehaviour => Transform.Parent.OrNone()?.Get<CupBehaviour>();

    public int RaceIndex => ParentCupBehaviour.OrNone() is { } cup ? Array.IndexOf(cup.RaceBehaviours, this) : -1;

    /// <summary>None where the cup has fewer races.</summary>
    public Race? Race => ParentCupBehaviour.OrNone()?.Cup?.Races.ElementAtOrDefault(RaceIndex);
}
