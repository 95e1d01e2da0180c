/*
 * Runs the pooled list downwards, so heights and top insets count.
 */
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Lists;

public sealed class VerticalScrollingPooledList : ScrollingPooledListBase
{
    public override Axis ScrollAxis => Axis.Vertical;
}
