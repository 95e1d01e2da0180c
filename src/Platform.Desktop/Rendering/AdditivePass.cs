/*
 * Draws the additive items of a draw list, if it has any, by summing their colours with what the
 * target already holds. Each item picks the shield or the light program, which then gets the view,
 * the model and its own inputs. Blending and depth writing are changed for the loop and put back
 * after it.
 */
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Adds meshes of light to the picture: beams, holograms and shields.</summary>
internal sealed class AdditivePass(MeshStore meshes, TextureStore textures)
{
    private readonly ShaderProgram _light = new("lit.vert", ["air.glsl", "light.frag"], ["SHADOW_SOFTNESS 0"]);
    private readonly ShaderProgram _shield = new("lit.vert", ["air.glsl", "shield.frag"], ["SHADOW_SOFTNESS 0"]);

    public void Draw(DrawList list, in View view)
    {
        if (list.Additive.Count == 0)
            return;
        Blending.Add();
        // Without depth writes these meshes can't hide one another, and since sums don't depend on
        // order, the list needs no sorting.
        Gl.DepthMask(false);
        foreach (var item in list.Additive)
        {
            bool isShield = item.Material.Shading == Shading.Shield;
            var program = isShield ? _shield : _light;
            program.Use();
            program.Set("viewProjection", view.ViewProjection);
            program.Set("eye", view.Eye);
            program.Set("hazeDensity", view.HazeDensity);
            item.SetModel(program);
            if (isShield)
            {
                program.Set("flash", item.Read(ShaderProperty.Flash));
                program.Set("fade", item.Read(ShaderProperty.Fade));
                program.Set("time", View.Time);
            }
            else
                program.SetTexture("surfaceTexture", textures.Get(item.Material.Texture), 0);
            meshes.Draw(item.Mesh, item.SubMesh);
        }
        // Clearing depth also obeys this mask, so it must be on again for later drawing.
        Gl.DepthMask(true);
        Blending.Off();
    }
}
