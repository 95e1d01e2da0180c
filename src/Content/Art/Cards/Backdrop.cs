using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Cards;

/// <summary>A wall with rays behind a model, which fills the picture.</summary>
internal static class Backdrop
{
    private const int Rays = 12;

    /// <summary>Distance of the wall, as a multiple of the model's distance.</summary>
    private const float Depth = 1.7f;

    /// <summary>Distance of the rays, as a share of the wall's.</summary>
    private const float DepthOfRays = 0.995f;

    private static readonly Material Painted = new("backdrop");

    /// <param name="shape">Width to height of the picture. The shot was framed for a square.</param>
    public static ModelShot Behind(ModelShot shot, float shape, Color top, Color bottom, Color ray)
    {
        var ahead = Vectors.Normalise(shot.Target - shot.Eye);
        var right = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, ahead));
        var up = Vector3.Cross(ahead, right);
        float distance = Vector3.Distance(shot.Eye, shot.Target) * Depth;
        float slope = Camera.SlopeOf(shot.FieldOfView) / shape;
        float half = slope * distance * 1.05f;
        var builder = new MeshBuilder();
        builder.Quad(
            new Corner(At(-shape, -1, 1), Lit(bottom)),
            new Corner(At(-shape, 1, 1), Lit(top)),
            new Corner(At(shape, 1, 1), Lit(top)),
            new Corner(At(shape, -1, 1), Lit(bottom))
        );
        for (int i = 0; i < Rays; i++)
        {
            float angle = i * MathF.Tau / Rays;
            builder.Triangle(At(0, 0.1f, DepthOfRays), Ray(angle + 0.11f), Ray(angle - 0.11f), Lit(Color.Lerp(bottom, ray, 0.5f)));
        }
        return shot with
        {
            Parts = [new PicturePart(builder.Build("backdrop"), Painted, Matrix4x4.Identity), .. shot.Parts],
            FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(slope)),
        };

        Vector3 At(float aside, float above, float depth) => shot.Eye + (ahead * distance + (right * aside + up * above) * half) * depth;

        Vector3 Ray(float angle) => At(MathF.Cos(angle) * 2, 0.1f + MathF.Sin(angle) * 2, DepthOfRays);
    }

    /// <summary>A colour that looks the same in any light.</summary>
    private static Color Lit(Color color) => MeshBuilder.Glowing(color, 1);
}
