using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Ui;

/// <summary>Square pictures of places in frames of any shape.</summary>
public static class KitPhotos
{
    /// <summary>Adds a picture that fills its frame; what doesn't fit is cut off.</summary>
    /// <param name="centre">Which part of a picture that is too high stays, from 0 for its foot to 1 for its top.</param>
    public static FramedPicture Photo(this InterfaceRect parent, string name, Place place, Sprite? picture, float centre = 0.5f)
    {
        var view = parent.Element<Mask>(name, place).Rect;
        float size = MathF.Max(view.Width, view.Height);
        return new(view, view.Image("Picture", Place.Centre(size, size, 0, (centre - 0.5f) * (size - view.Height)), picture));
    }

    /// <summary>Lies over the edges of a picture, so that it has round corners.</summary>
    public static void PhotoFrame(this InterfaceRect parent, Color color, float width = 5, float radius = 16) =>
        parent.Decoration("Frame", Place.Fill(), ShapeStyle.Gradient(Color.Clear, Color.Clear, radius, width, color));

    /// <summary>Adds the flag and name of the country where a track lies.</summary>
    public static void Location(this InterfaceRect parent, float x, float y, Track track)
    {
        parent.Image("Flag", Place.At(x, y, 36, 36), GameData.Instance.GetLocationFlag(track.Location));
        parent
            .Label("Location", Place.At(x + 46, y + 4, 250, 28), track.Location.ToStringPretty(), TextStyles.Tag.Sized(21).Shadowed(3))
            .Color = Palette.Body;
    }
}
