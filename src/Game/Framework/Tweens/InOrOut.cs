/*
 * Tells fades their direction: In raises opacity to 1, Out lowers it to 0.
 */
namespace Quennarvolt.Game.Framework.Tweens;

public enum InOrOut
{
    In = 0,
    Out = 1,
}
