using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>The ground below the column at the side of a wide window. It also shows while a menu there makes room for the next.</summary>
internal sealed class SideGround : Component
{
    private const float Border = 4;
    private const float Corners = 30;

    /// <summary>Place of the ground in a wide window. Only its border at the track is seen.</summary>
    public static Place WidePlace { get; } = Place.Right(Canvas.DesignSize.X + 2 * Border, -Border, -Corners, -Corners);

    public SceneObject Ground = null!;

    public static void AddTo(InterfaceRect window)
    {
        var ground = window.Object.Add<SideGround>();
        ground.Ground = window.Decoration("Side ground", WidePlace, Styles.Shelf).Object;
    }

    /// <summary>Shows the ground in the same picture as the screen that needs the column, or the whole window.</summary>
    protected override void OnLateUpdate() => Ground.SetActive(SideColumn.Width > 0);
}
