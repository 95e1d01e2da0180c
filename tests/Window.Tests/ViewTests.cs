/*
 * Checks that a view cut down to some rows keeps points on the rows they have in the whole
 * picture.
 */
using System.Numerics;
using Quennarvolt.Platform.Desktop.Rendering;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Window.Tests;

public sealed class ViewTests
{
    [Fact]
    public void What_lies_on_a_row_of_the_whole_picture_lies_on_the_same_one_when_only_some_rows_are_drawn()
    {
        const int Height = 300;
        var whole = View.Of(new ModelShot { Eye = new Vector3(2, 5, -9), Target = Vector3.UnitY }, aspect: 1.5f);
        foreach (var (first, end) in ((int, int)[])[(0, 90), (80, 190), (180, 300)])
        foreach (var point in (Vector3[])[Vector3.Zero, new(1, 2, 3), new(-2, -1, 0.5f)])
            Assert.Equal(PlaceOf(point, whole, Height), PlaceOf(point, whole.OfRows(first, end, Height), end - first) + first, 0.01f);
    }

    private static float PlaceOf(Vector3 point, in View view, int height)
    {
        // Dividing by W gives -1 to 1, then 0 to height. Row 150 of 300 is row 70 of the part from
        // 80 to 190.
        var seen = Vector4.Transform(point, view.ViewProjection);
        return (seen.Y / seen.W + 1) / 2 * height;
    }
}
