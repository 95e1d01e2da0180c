/*
 * Draws the wave as two renderers of the same mesh, rock and a glow below it, and decides before
 * drawing how much of each is seen from the wave's remoteness.
 */
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Actors;

/// <summary>A wave of rock. Near the camera only its glow is left, from the crests down, and hides nobody whom it strikes.</summary>
internal sealed class QuakeLook : Component
{
    private const float OnlyGlowUpTo = 20;
    private const float OnlyRockFrom = 44;

    private static readonly Material GlowMaterial = new("quake glow", Shading.Light) { Tint = Palette.Amber.WithAlpha(0.3f) };

    /// <summary>
    /// Both are null until AddTo sets them, and OnBeforeDraw doesn't check, so the component has to
    /// be made through AddTo.
    /// </summary>
    public MeshRenderer Rock = null!;
    public MeshRenderer Glow = null!;

    public static Transform AddTo(Transform quake)
    {
        var rock = quake.AddMesh("Model", WeaponModels.Quake, WeaponModels.Material);
        var look = rock.Object.Add<QuakeLook>();
        (look.Rock, look.Glow) = (rock, rock.Transform.AddMesh("Glow", WeaponModels.Quake, GlowMaterial));
        // The glow is a child of the rock, so a caller who scales this transform scales both
        // alike.
        return rock.Transform;
    }

    protected override void OnBeforeDraw()
    {
        // At 0 only the glow is drawn and at 1 only the rock; in between both are, and the rock is
        // partly revealed.
        float rock = Transform.Remoteness(OnlyGlowUpTo, OnlyRockFrom);
        (Rock.IsEnabled, Glow.IsEnabled) = (rock > 0, rock < 1);
        Rock.Overrides.SetFloat(ShaderProperty.Reveal, rock);
    }
}
