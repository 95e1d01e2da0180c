/*
 * The stages of a start-up job, which begins at 0, waiting.
 */
namespace Quennarvolt.Game.Framework.StartUp;

public enum InitialisationState
{
    WaitingToStart = 0,
    Initialising = 1,
    Finished = 2,
}
