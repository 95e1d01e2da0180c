using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Content.Galleries;

/// <summary>Sparks fly from the ground wherever it is pressed, however often.</summary>
internal sealed class TapSparks : Component, IPointerDown
{
    public const string Template = "Tap sparks";

    public static SceneObject MakeTemplate()
    {
        var template = new SceneObject(Template);
        var sparks = template.Add<ParticleSystem>();
        (sparks.Burst, sparks.Duration, sparks.Lifetime) = (24, 0.1f, 1);
        (sparks.StartColor, sparks.EndColor) = (Color.White, Pal.Amber.WithAlpha(0));
        (sparks.Speed, sparks.Gravity) = (30, 40);
        (sparks.Size, sparks.EndSize, sparks.Stretch) = (0.5f, 0.1f, 0.035f);
        return template;
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        var ground = new Plane(Vector3.UnitY, 0);
        if (
            !RenderList.MainCamera.ViewToWorldPositionOnPlane(pointer.Position / new Vector2(Screen.Width, Screen.Height), ground, out var place)
            || Pool.Instance.InstantiateTyped().OrNone() is not { } sparks
        )
            return;
        sparks.Transform.Position = place;
        this.DoWithDelay(() => Pool.Instance.ReturnToPool(sparks), sparks.Lifetime);
    }

    private sealed class Pool : OnDemandPrefabPool<Pool, ParticleSystem>
    {
        protected override SceneObject? Prefab => AssetLibrary.Find<SceneObject>(Template);
    }
}
