using Quennarvolt.Game.Tables.Championship;

namespace Quennarvolt.Game.Races.Championship;

/// <param name="IsNewlyWon">For the first time: it opens what comes next.</param>
public sealed record CupRaceResult(Cup Cup, Race Race, bool IsWon, bool IsNewlyWon);
