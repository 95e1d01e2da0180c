using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races;

/// <summary>
/// A cup in the scene of a track, with its races below it and their rounds below them. Only the round that is flown is switched on.
/// </summary>
public sealed class SceneCup : Component
{
    public CupId CupId;

    public Cup? Cup => GameData.Instance.GetCup(CupId);

    public SceneRace[] Races => field ??= GetAllInChildren<SceneRace>(includeInactive: true);

    public static SceneCup? FindInScene() => World.FindFirst<SceneCup>();
}
