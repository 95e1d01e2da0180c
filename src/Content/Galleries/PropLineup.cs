using System.Numerics;
using Quennarvolt.Content.Art;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Galleries;

/// <summary>All pictures except for those of ships and races, and below them the weapons and pads as they are on the track.</summary>
internal static class PropLineup
{
    public static void Build()
    {
        // Other threads paint the cards in colours of the tables, and find only those that were read before.
        _ = GameData.Instance;
        var canvas = Building.NewCanvas("PropLineup");
        var page = canvas.Rect;
        page.Panel("Background", Place.Fill(), Styles.MenuBackground);
        var grid = page.Element("Grid", Place.Fill(10));
        grid.Grid(new Vector2(72, 72), new Vector2(6, 6), 9);

        var pictures = AssetLibrary
            .NamesOf<Sprite>()
            .Where(name => !name.StartsWith("SHIP_", StringComparison.Ordinal) && !name.StartsWith("CUPS.", StringComparison.Ordinal))
            .Order()
            .ToList();
        var filling = grid.Object.Add<Filling>();
        filling.Progress = page.Label("Progress", Place.BottomRight(20, 12, 200, 30), "", TextStyles.Label, align: 1);
        var cards = filling.Cards;
        foreach (string name in pictures)
            cards.Add(() => AddCard(grid, AssetLibrary.Find<Sprite>(name)), name);
        foreach (var mesh in OnTrack())
            cards.Add(() => AddCard(grid, PictureOf(mesh)), mesh.Name);
    }

    private static void AddCard(InterfaceRect grid, Sprite? picture) =>
        grid.Panel("Card", Place.Sized(72, 72), Styles.Panel).Image("Picture", Place.Fill(4), picture);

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

    /// <summary>Has the cards painted a few at a time, so that the window goes on.</summary>
    private sealed class Filling : Component
    {
        private static readonly TimeSpan LongestInFrame = TimeSpan.FromMilliseconds(10);

        /// <summary>Tells how many pictures are there, until they all are.</summary>
        public Label Progress = null!;

        /// <summary>Cards that are done stay in the queue, where they are counted.</summary>
        public ActionQueue Cards { get; } = new("Cards of the prop line-up") { RemovePolicy = ActionRemovePolicy.Unmanaged };

        protected override void OnCreated() => Cards.AllEnded += Cards.Reset;

        protected override void OnUpdate()
        {
            Cards.Start(LongestInFrame);
            Progress.Text = Cards.IsEmpty ? "" : $"{Cards.Actions.Count(static card => card.HasEnded)} of {Cards.Actions.Count}";
        }
    }
}
