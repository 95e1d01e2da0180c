using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

public static class RectExtensions
{
    extension(Component part)
    {
        /// <summary>Position and size of the interface element that the component belongs to.</summary>
        public InterfaceRect Rect => (InterfaceRect)part.Transform;
    }

    extension(SceneObject element)
    {
        /// <summary>Position and size of an interface element.</summary>
        public InterfaceRect Rect => (InterfaceRect)element.Transform;
    }
}
