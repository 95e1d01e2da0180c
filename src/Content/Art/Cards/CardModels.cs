using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Art.People;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Cards;

/// <summary>
/// The cards to collect as models: thick paper, and on its front a picture with foil, which shines as the card turns. They look along -z,
/// and are one unit thick.
/// </summary>
internal static class CardModels
{
    private const float HalfWidth = 27.5f;
    private const float HalfHeight = 38.5f;
    public const float Height = HalfHeight * 2;
    private const float HalfThickness = 0.5f;
    private const float Border = 2.4f;
    private const float StripHeight = 11;

    /// <summary>Where the words on the back stand, below its sign.</summary>
    private const float BackHalfWidth = 18;
    private const float BackLow = -32;
    private const float BackHigh = -24;

    private const float Corner = 4;
    private const int CornerParts = 5;

    /// <summary>Width to height of the card's picture, which ends above the strip with the name.</summary>
    private const float PictureShape = (HalfWidth - Border) * 2 / (HalfHeight * 2 - Border * 2 - StripHeight);
    private const int PictureHeight = 640;

    private static readonly Material Plain = new("card paper");

    public static void Register()
    {
        foreach (var card in Enum.GetValues<CardId>())
            ModelPicture.Register(NameOf(card), (int)(PictureHeight * PictureShape), PictureHeight, () => ShotOf(card));
    }

    /// <summary>A template of the card, which isn't seen itself. Whoever asks for it destroys it.</summary>
    public static SceneObject Of(CardId card)
    {
        var model = new SceneObject($"{card} model");
        model.SetActive(false);
        model.Transform.AddMesh("Paper", BuildPaper(), Plain);
        var inner = new Vector2(HalfWidth - Border, HalfHeight - Border);
        float strip = -inner.Y + StripHeight;
        var picture = AssetLibrary.Find<Sprite>(NameOf(card))!.Texture;
        model.Transform.AddMesh("Picture", BuildPlate(new(-inner.X, strip), inner), new Material("card picture") { Texture = picture });
        model.Transform.AddMesh("Name", BuildPlate(-inner, new(inner.X, strip)), new Material("card name") { Texture = PaintName(card) });
        var back = BuildPlate(new(BackHalfWidth, BackLow), new(-BackHalfWidth, BackHigh), HalfThickness + 0.4f);
        model.Transform.AddMesh("Back", back, new Material("card back") { Texture = PaintBack() });
        return model;
    }

    private static string NameOf(CardId card) => $"{card} front";

    private static Texture PaintName(CardId card) =>
        PaintWords($"{card} name", GameData.Instance.CardData.GetCard(card)!.Name, Palette.Ink2, Color.White);

    /// <summary>Who turns a card round finds a word there, too.</summary>
    private static Texture PaintBack() =>
        PaintWords("card back", LocalisedTexts.Instance.GetString("UI.CARDS.BACK"), KitCollection.BackTop, Palette.CardTop);

    private static Texture PaintWords(string name, string words, Color ground, Color ink) =>
        PaintCanvas.PaintLater(
            name,
            512,
            112,
            canvas =>
            {
                canvas.Fill(0, 0, canvas.Width, canvas.Height, ground);
                words = words.ToUpperInvariant();
                float height = MathF.Min(58, 58 * canvas.Width * 0.86f / Lettering.WidthOf(words, 58));
                Lettering.Paint(canvas, words, new Vector2(canvas.Width, canvas.Height) / 2, height, ink);
            }
        );

    private static Mesh BuildPaper()
    {
        var builder = new MeshBuilder();
        var outline = Outline(HalfWidth, HalfHeight, Corner);
        AddFace(builder, outline, -HalfThickness, Palette.Paper);
        builder.Surface = Finish.Polished;
        AddFace(builder, outline, HalfThickness, Palette.RowTop);
        AddFace(builder, Outline(HalfWidth - Border, HalfHeight - Border, Corner - 1), HalfThickness + 0.2f, KitCollection.BackTop);
        AddFace(builder, Hexagon(17), HalfThickness + 0.4f, Palette.CardTop);
        AddFace(builder, Hexagon(12), HalfThickness + 0.6f, KitCollection.BackTop);
        builder.Surface = Finish.Matte;
        for (int i = 0; i < outline.Length; i++)
        {
            var (a, b) = (outline[i], outline[(i + 1) % outline.Length]);
            builder.Quad(
                new Vector3(a, -HalfThickness),
                new Vector3(b, -HalfThickness),
                new Vector3(b, HalfThickness),
                new Vector3(a, HalfThickness),
                Palette.Paper3
            );
        }
        return builder.Build("card");
    }

    /// <summary>Adds a flat face as a fan around its middle, visible from the side on which it lies.</summary>
    private static void AddFace(MeshBuilder builder, Vector2[] outline, float z, Color color)
    {
        for (int i = 0; i < outline.Length; i++)
        {
            var (a, b) = (new Vector3(outline[i], z), new Vector3(outline[(i + 1) % outline.Length], z));
            if (z < 0)
                builder.Triangle(new(0, 0, z), b, a, color);
            else
                builder.Triangle(new(0, 0, z), a, b, color);
        }
    }

    /// <summary>The card's outline, against the clock as seen from before the card.</summary>
    private static Vector2[] Outline(float halfWidth, float halfHeight, float corner)
    {
        var points = new List<Vector2>();
        foreach (var (side, above, start) in new[] { (1, 1, 0f), (-1, 1, 0.25f), (-1, -1, 0.5f), (1, -1, 0.75f) })
            for (int i = 0; i <= CornerParts; i++)
            {
                var (sine, cosine) = MathF.SinCos((start + 0.25f * i / CornerParts) * MathF.Tau);
                points.Add(new Vector2(side * (halfWidth - corner) + cosine * corner, above * (halfHeight - corner) + sine * corner));
            }
        return [.. points];
    }

    private static Vector2[] Hexagon(float radius) => [.. Enumerable.Range(0, 6).Select(i => Vectors.OnCircle(i, 6) * radius)];

    /// <summary>Builds a picture between its lower left and its upper right corner. On the back those lie the other way round.</summary>
    private static Mesh BuildPlate(Vector2 least, Vector2 most, float z = -HalfThickness - 0.2f)
    {
        var builder = new MeshBuilder { Surface = Finish.Polished };
        builder.Picture(new(least, z), new(least.X, most.Y, z), new(most, z), new(most.X, least.Y, z), new Rect(0, 0, 1, 1), Color.White);
        return builder.Build("card plate");
    }

    /// <summary>The picture on a card: places fill it, all else stands before rays.</summary>
    private static ModelShot ShotOf(CardId card)
    {
        if (CardPictures.TrackOn(card) is { } track)
            return PlacePictures.ShotOf(track.Id);
        var color = KitCollection.ColorOf(card);
        return Backdrop.Behind(SubjectOf(card), PictureShape, color.Lighter(0.45f), color.Deeper(0.8f), color.Lighter(0.65f));
    }

    private static ModelShot SubjectOf(CardId card) =>
        CardPictures.ShipOn(card) is { } ship ? ShipPictures.ShotOf(ShipModels.Of(ship.ItemId))
        : CardPictures.PersonOn(card) is { } person ? CharacterPictures.ShotOf(person)
        : SignPictures.ShotOfTeam(CardPictures.TeamOn(card));
}
