using Quennarvolt.Platform.Interface;

namespace OrvikEngine;

public sealed class VerticalScrollingPooledList : ScrollingPooledListBase
{
    public override Axis _pScrollAxis => Axis.Vertical;
}
