using Quennarvolt.Platform.Interface;

namespace OrvikEngine;

public sealed class HorizontalScrollingPooledList : ScrollingPooledListBase
{
    public override Axis _pScrollAxis => Axis.Horizontal;
}
