using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Painting;

/// <summary>For looks that change when the camera comes close.</summary>
internal static class ViewDistance
{
    /// <summary>How far a place is from the camera, from 0 at the near distance to 1 at the far one. Also 1 without a camera.</summary>
    public static float Remoteness(this Transform place, float near, float far) =>
        RenderList.MainCamera is { } camera
            ? Scalars.InverseLerp(near, far, Vector3.Distance(camera.Transform.Position, place.Position))
            : 1;
}
