/*
 * Registers pictures of currencies, crates, boxes, keys, heaps and pilots under names, and finds
 * some of them again by the same names. Register has to run before a lookup can find anything.
 * Each entry hands ModelPicture a function that builds the mesh and sets up its shot: Shot for a
 * single thing, Heap for many. The name methods are the link between registering and finding, so
 * both sides must go on using them.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Boxes;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Props;

/// <summary>Pictures of currencies, crates, keys and pilots, as sprites.</summary>
public static class PropPictures
{
    private const int Size = 512;

    /// <summary>Pixels for pictures of coins, gems and their like, alone and in heaps: no screen shows them large.</summary>
    private const int MoneySize = 320;

    private const string ExperienceName = "EXPERIENCE";

    private static readonly Material Plain = new("prop");

    /// <summary>How many things lie in the store's pictures, from the cheapest offer to the best.</summary>
    private static readonly int[] HeapSizes = [1, 3, 6, 10, 16, 26];

    /// <summary>Room around a heap, from the middle of its outer things.</summary>
    private const float RoomAround = 2.6f;

    private static readonly Color[] Visors = [Color.Hex(0x2A3E66), Color.Hex(0xC07A1E), Color.Hex(0x2C6E86)];

    public static void Register()
    {
        Register(NameOf(CurrencyUnit.CREDIT), PropModels.Coin, turn: 20, above: 8.5f, fieldOfView: 21, size: MoneySize);
        Register(NameOf(CurrencyUnit.GEM), Gem, turn: 11, above: 23.4f, fieldOfView: 19.5f, size: MoneySize);
        Register(NameOf(CurrencyUnit.SHARD), Shard, turn: 11, above: 18.4f, fieldOfView: 28, size: MoneySize);
        Register(ExperienceName, PropModels.Star, turn: 14, above: 6, fieldOfView: 20, size: MoneySize);
        // The loop variable is new in each round, so each function keeps its own crate.
        foreach (var crate in LootBoxDesign.Crates)
            Register(NameOf(crate), () => new LootBoxModel(LootBoxDesign.Of(crate)).Whole(), turn: 35, above: 29.5f, fieldOfView: 30);
        foreach (var rarity in Enum.GetValues<Rarity>())
        {
            Register(
                KeyOf(rarity),
                () => PropModels.Key($"{rarity} key", rarity.GetColor()),
                turn: 24,
                above: 12,
                fieldOfView: 23,
                new Vector3(0, 0.15f, 0)
            );
            Register(BoxOf(rarity), () => new LootBoxModel(LootBoxDesign.Of(rarity)).Whole(), turn: 35, above: 29.5f, fieldOfView: 31);
        }
        // The names count from 1 while the sizes count from 0: GEMS_4 shows HeapSizes[3], which is
        // 10 gems.
        for (int i = 0; i < HeapSizes.Length; i++)
        {
            int size = HeapSizes[i];
            RegisterHeap($"GEMS_{i + 1}", Gem, size);
            RegisterHeap($"SHARD_{i + 1}", Shard, size);
        }
        // Coins come in three heaps only and take every second size: 3, 10 and 26.
        RegisterHeap("COINS_SMALL", PropModels.Coin, HeapSizes[1]);
        RegisterHeap("COINS_MEDIUM", PropModels.Coin, HeapSizes[3]);
        RegisterHeap("COINS_LARGE", PropModels.Coin, HeapSizes[5]);
        for (int i = 0; i < TeamShips.All.Count; i++)
            RegisterPilot(i, TeamShips.All[i].Paint);
    }

    /// <summary>
    /// Looked up anew at each call, and null if there is no such sprite.
    /// </summary>
    public static Sprite? Experience => AssetLibrary.Find<Sprite>(ExperienceName);

    public static string NameOf(CurrencyUnit currency) => $"CURRENCY {currency}";

    public static string NameOf(CrateType crate) => $"CRATE {crate}";

    /// <summary>The picture of a printer's key.</summary>
    public static string KeyOf(Rarity rarity) => $"KEY {rarity}";

    /// <summary>The picture of a printed box.</summary>
    public static string BoxOf(Rarity rarity) => $"BOX {rarity}";

    /// <summary>A pilot with a helmet, 0 to 11, in the colours of that team.</summary>
    public static string PilotOf(int team) => $"PILOT {team}";

    public static Sprite? Of(CurrencyUnit currency) => AssetLibrary.Find<Sprite>(NameOf(currency));

    public static Sprite? Of(CrateType crate) => AssetLibrary.Find<Sprite>(NameOf(crate));

    private static Mesh Gem() => PropModels.Stone("gem", Color.Hex(0x35F08C), 8, 1);

    private static Mesh Shard() => PropModels.Stone("shard", Palette.Shard, 5, 1.6f);

    private static void RegisterHeap(string name, Func<Mesh> model, int count) =>
        ModelPicture.Register(name, MoneySize, () => Heap(model(), count));

    /// <summary>Spirals of things, each layer smaller than the one below, in the middle of the picture.</summary>
    private static ModelShot Heap(Mesh thing, int count)
    {
        var parts = new List<PicturePart>();
        var fromHeap = new Vector3(0, 7, -15);
        // At a right angle to the line of sight: 7 * 15 - 15 * 7 = 0. Distances along it are
        // heights as the camera sees them.
        var up = Vector3.Normalize(new Vector3(0, -fromHeap.Z, fromHeap.Y));
        // Starts the wrong way round, so that the first thing sets both bounds.
        var (least, most) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        // Three fifths of the things, rounded up, lie in the lowest layer: 6 of 10, 16 of 26.
        int inLayer = (count * 3 + 4) / 5;
        // Each layer has half as many, so 10 things lie as 6, 3 and 1, and 26 as 16, 8 and the 2
        // that remain. At least 1 per layer keeps the loop from going on forever without adding
        // anything.
        for (float height = 0; parts.Count < count; height += 1.15f, inLayer = Math.Max(1, inLayer / 2))
        for (int i = 0; i < inLayer && parts.Count < count; i++)
        {
            // Steps of 2.4 radians, about 137 degrees, keep things from lining up in rows. Adding
            // the height turns each layer against the one below.
            var (sine, cosine) = MathF.SinCos(i * 2.4f + height);
            var place = new Vector3(sine, 0, cosine) * (1.05f * MathF.Sqrt(i)) + Vector3.UnitY * height;
            var seen = new Vector2(place.X, Vector3.Dot(place, up));
            (least, most) = (Vector2.Min(least, seen), Vector2.Max(most, seen));
            // Remainders give turns that look random but are the same each time: -24 to 15, 20 to
            // 69 and -25 to 24 degrees. A single thing stands upright, turned by 20.
            var turn = Rotations.Euler(count == 1 ? 0 : -24 + i * 37 % 40, 20 + i * 71 % 50, count == 1 ? 0 : i * 53 % 50 - 25);
            // Turned first and moved after; the other way round the thing would swing about the
            // heap's origin.
            parts.Add(new PicturePart(thing, Plain, Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(place)));
        }
        // The middle of what is seen, not of the heap in space. The larger of the two spans sets
        // the field of view, so the heap fits the square picture both ways.
        var middle = Vector3.UnitX * ((least.X + most.X) / 2) + up * ((least.Y + most.Y) / 2);
        return new ModelShot([.. parts])
        {
            Target = middle,
            Eye = middle + fromHeap,
            FieldOfView = Camera.FieldOfViewFor(MathF.Max(most.X - least.X, most.Y - least.Y) + RoomAround, fromHeap.Length()),
            Light = Studio.Light,
        };
    }

    private static void RegisterPilot(int team, ShipPaint paint)
    {
        // Captures the parameter, not the caller's loop counter, which would have moved on. The
        // team is also the style: stripes and visor colour both repeat after 3 teams, the visor's
        // shape after 2.
        Mesh Build() => PilotModels.Build($"pilot {team}", paint.Main, paint.Second, Visors[team % Visors.Length], team);
        // Neighbours look to opposite sides. The target lies below the helmet's middle to show
        // some collar, yet the collar's lower end at -2.15 stays outside the picture.
        Register(PilotOf(team), Build, turn: team % 2 == 0 ? -24 : 24, above: 2, fieldOfView: 29, new Vector3(0, -0.28f, 0));
    }

    /// <summary>The model is turned and seen from above by those degrees.</summary>
    private static void Register(
        string name,
        Func<Mesh> model,
        float turn,
        float above,
        float fieldOfView,
        Vector3 target = default,
        int size = Size
    ) => ModelPicture.Register(name, size, () => Shot(model(), turn, above, fieldOfView, target));

    /// <summary>
    /// The models face against the z axis, so the camera starts 6.4 in front of them on that side
    /// and is then raised about the target. The turn moves the model only, so the light keeps its
    /// direction in the picture.
    /// </summary>
    private static ModelShot Shot(Mesh model, float turn, float above, float fieldOfView, Vector3 target) =>
        new(new PicturePart(model, Plain, Matrix4x4.CreateFromQuaternion(Rotations.Euler(0, turn, 0))))
        {
            Target = target,
            Eye = target + Vector3.Transform(new Vector3(0, 0, -6.4f), Rotations.Euler(above, 0, 0)),
            FieldOfView = fieldOfView,
            Light = Studio.Light,
        };
}
