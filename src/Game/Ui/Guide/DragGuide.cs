using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>
/// What a hand that drags needs: a copy of the thing under its finger, dots along the way and a frame around the target.
/// </summary>
public sealed class DragGuide : Component
{
    public Image Load = null!;
    public InterfaceRect Aim = null!;
    public InterfaceRect[] Dots = null!;

    private Transform? _start;
    private Transform? _finish;

    public void Show(Transform start, Transform finish)
    {
        (_start, _finish) = (start, finish);
        Object.SetActive(true);
        ShowLoad(start);
        Aim.Object.SetActive(finish is InterfaceRect);
        ShowWay();
    }

    protected override void OnUpdate() => ShowWay();

    /// <summary>Draws the way anew in each frame, because both ends move when the window changes.</summary>
    private void ShowWay()
    {
        if (_start.OrNone() is not { } start || _finish.OrNone() is not { } finish)
            return;
        if (finish is InterfaceRect aim)
            Aim.Cover(aim.RestingAreaOn(Aim.ParentRect!).InWindowOf(Aim.ParentRect!));
        for (int dot = 0; dot < Dots.Length; dot++)
            Dots[dot].Position = Vector3.Lerp(start.Position, finish.Position, (dot + 1f) / (Dots.Length + 1));
    }

    /// <summary>Copies the largest picture at the start, which is the thing itself.</summary>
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
