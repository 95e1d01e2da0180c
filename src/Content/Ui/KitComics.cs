using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui;

internal static class KitComics
{
    /// <summary>Lets a part move with the strip or the screen on which it is.</summary>
    public static ComicElement Moves(this InterfaceRect part, ComicMotionStage stage, params ComicElementMotion[] motions)
    {
        var element = part.Object.Add<ComicElement>();
        (element.Stage, element.Motions) = (stage, [.. motions]);
        return element;
    }
}
