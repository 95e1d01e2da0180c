using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>What belongs to a hand that drags: a copy of the thing under its finger, dots along the way and a frame around the aim.</summary>
public sealed class DragGuide : Component
{
    public Image Load = null!;
    public InterfaceRect Aim = null!;
    public InterfaceRect[] Dots = null!;

    public void Show(Transform start, Transform finish)
    {
        Object.SetActive(true);
        ShowLoad(start);
        Aim.Object.SetActive(finish is InterfaceRect);
        if (finish is InterfaceRect aim)
            Aim.Surround(aim, aim, margin: 0);
        for (int dot = 0; dot < Dots.Length; dot++)
            Dots[dot].Position = Vector3.Lerp(start.Position, finish.Position, (dot + 1f) / (Dots.Length + 1));
    }

    /// <summary>Of all pictures there the largest is the thing itself.</summary>
    private void ShowLoad(Transform start)
    {
        var pictures = start.GetAllInChildren<Image>().Where(static image => image is { Sprite: not null, IsSilhouette: false });
        if (pictures.MaxBy(static image => image.Rect.Width * image.Rect.Height).OrNone() is not { } thing)
        {
            Load.Sprite = null;
            return;
        }
        (Load.Sprite, Load.Hue) = (thing.Sprite, thing.Hue);
        Load.Rect.Size = thing.Rect.Size;
    }
}
