namespace Quennarvolt.Platform.Interface.Focusing;

/// <summary>Lets keys reach an element that isn't a control but can be tapped, dragged or dropped on.</summary>
public sealed class FocusSpot : Control;
