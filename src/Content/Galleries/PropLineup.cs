using System.Numerics;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Galleries;

/// <summary>All pictures except for those of ships and races, and below them the weapons and pads as they are on the track.</summary>
internal static class PropLineup
{
    public static void Build()
    {
        var canvas = Building.NewCanvas("PropLineup");
        var page = (InterfaceRect)canvas.Transform;
        page.Panel("Background", Place.Fill(), Styles.MenuBackground);
        var grid = page.Element("Grid", Place.Fill(10));
        grid.Grid(new Vector2(72, 72), new Vector2(6, 6), 9);

        var pictures = AssetLibrary
            .NamesOf<Sprite>()
            .Where(name => !name.StartsWith("SHIP_", StringComparison.Ordinal) && !name.StartsWith("CUPS.", StringComparison.Ordinal))
            .Order()
            .ToList();
        foreach (var sprite in pictures.Select(AssetLibrary.Find<Sprite>).Concat(OnTrack().Select(PictureOf)))
            grid.Panel("Card", Place.Sized(72, 72), Styles.Panel).Image("Picture", Place.Fill(4), sprite);
    }

    private static IEnumerable<Mesh> OnTrack() =>
        [
            WeaponModels.Missile,
            WeaponModels.Rocket,
            WeaponModels.Plasma,
            WeaponModels.Mine,
            WeaponModels.Bomb,
            WeaponModels.Quake,
            PadModels.Weapon,
            PadModels.Boost,
        ];

    private static Sprite PictureOf(Mesh mesh)
    {
        var turned = Matrix4x4.CreateFromQuaternion(Rotations.Euler(0, 120, 0));
        float size = mesh.Bounds.HalfSize.Length();
        var shot = new ModelShot(new PicturePart(mesh, WeaponModels.Material, turned))
        {
            Eye = new Vector3(0, 2.5f, -4.5f) * size,
            Target = mesh.Bounds.Centre,
            FieldOfView = 22,
            Light = Studio.Light,
        };
        return new Sprite(mesh.Name, new ModelPicture(mesh.Name, 256, () => shot));
    }
}
