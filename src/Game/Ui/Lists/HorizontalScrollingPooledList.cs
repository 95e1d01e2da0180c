/*
 * Runs the pooled list sideways, so widths and left insets count.
 */
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Lists;

public sealed class HorizontalScrollingPooledList : ScrollingPooledListBase
{
    public override Axis ScrollAxis => Axis.Horizontal;
}
