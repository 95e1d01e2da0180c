using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Tracks;

/// <summary>The visible part of a road's surface at a section, in shares of the half width: -1 is the left edge.</summary>
/// <param name="OpenSide">The side on which the edge line is broken, because another road parts or comes in; 0 for none.</param>
internal readonly record struct SurfaceSpan(float From, float To, int OpenSide = 0)
{
    public float At(float share) => Scalars.Lerp(From, To, share);

    /// <summary>Place across the texture. A broken edge line shows the dashes that mark the middle of a road.</summary>
    public float PictureAt(float share)
    {
        float place = (At(share) + 1) / 2;
        float beyond = (place - 0.5f) * OpenSide - 0.25f;
        return beyond > 0 ? place - 2 * beyond * OpenSide : place;
    }
}
