namespace Quennarvolt.Platform.Interface.Focusing;

/// <summary>Lets keys go through a list row by row, also where a row has nothing to press.</summary>
public sealed class RowSpot : Control;
