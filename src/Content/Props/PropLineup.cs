/*
 * Fills one grid with two kinds of pictures: sprites that AssetLibrary finds by name, and sprites
 * that PictureOf makes from the meshes listed in OnTrack. The named ones have to be registered
 * before Build runs, as it only looks them up.
 */
using System.Numerics;
using GameDefines;
using Quennarvolt.Content.Ships;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Props;

/// <summary>The pictures of all small things, and below them the weapons and pads as they are on the track.</summary>
internal static class PropLineup
{
    public static void Build()
    {
        var canvas = Building.NewCanvas("PropLineup");
        var page = (InterfaceRect)canvas.Transform;
        page.Panel("Background", Place.Fill(), Styles.MenuBackground);
        var grid = page.Element("Grid", Place.Fill(14));
        grid.Grid(new Vector2(132, 120), new Vector2(8, 8), 5);

        var names = Enum.GetValues<eCurrencyUnit>().Select(PropPictures.NameOf)
            .Concat(Enum.GetValues<eRarity>().Select(PropPictures.KeyOf))
            .Concat(Enum.GetValues<eRarity>().Select(PropPictures.BoxOf))
            .Concat(Enumerable.Range(0, TeamShips.All.Count).Select(PropPictures.PilotOf));
        // Nothing is looked up or made yet: the sequence is lazy, and the loop below fetches each
        // sprite just before its card is added.
        var pictures = names.Select(AssetLibrary.Find<Sprite>).Concat(OnTrack().Select(PictureOf));
        foreach (var sprite in pictures)
            grid.Panel("Card", Place.Sized(132, 120), Styles.Panel).Image("Picture", Place.Fill(6), sprite);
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
            PadModels.Marker,
        ];

    private static Sprite PictureOf(Mesh mesh)
    {
        var turned = Matrix4x4.CreateFromQuaternion(Rotations.Euler(0, 120, 0));
        // Half the diagonal of the bounds. The eye's distance grows with it, so that a small mine
        // and a large pad fill their pictures about equally: at size 2 the eye is at (0, 5, -9).
        float size = mesh.Bounds.HalfSize.Length();
        var shot = new ModelShot(new PicturePart(mesh, WeaponModels.Material, turned))
        {
            Eye = new Vector3(0, 2.5f, -4.5f) * size,
            Target = mesh.Bounds.Centre,
            FieldOfView = 22,
            Light = Studio.Light,
        };
        // The shot is put together once, above, and the function only hands it over.
        return new Sprite(mesh.Name, new ModelPicture(mesh.Name, 256, () => shot));
    }
}
