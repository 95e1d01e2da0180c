using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui;

/// <summary>A text and the shape that it stands on.</summary>
public readonly record struct Sign(Shape Ground, Label Label);

/// <summary>A picture with its own outline as a shadow on the ground.</summary>
/// <param name="Rect">The place of both.</param>
public readonly record struct StandingPicture(InterfaceRect Rect, Image Picture, Image Shadow);

/// <summary>A picture that fills its frame; what doesn't fit is cut off.</summary>
public readonly record struct FramedPicture(InterfaceRect Frame, Image Picture);
