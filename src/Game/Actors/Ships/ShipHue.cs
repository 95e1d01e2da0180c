/*
 * Turns a hue from 0 to 1 into degrees around zero for the shader: 0.75 gives 270, wrapped to -90.
 */
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Actors.Ships;

public static class ShipHue
{
    /// <param name="hue0to1">The hue; 0 leaves the team's colours.</param>
    public static void SetHue(this ShaderValues values, float hue0to1) =>
        values.SetFloat(ShaderProperty.Hue, Maths.Wrap(hue0to1 * 360, -180, 180));
}
