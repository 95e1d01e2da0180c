/*
 * Registers the pictures of currencies and crates under names and finds them again by the same
 * names. Register has to run before Of can find anything. It stores functions rather than finished
 * sprites: the outer one makes the sprite, and the inner one builds model and camera when the
 * picture asks for its shot.
 */
using System.Numerics;
using GameDefines;
using Quennarvolt.Content.Ships;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Props;

/// <summary>Pictures of currencies and crates, as sprites.</summary>
public static class PropPictures
{
    private const int Size = 192;

    /// <summary>
    /// Shared by all these models; their colours are given to PropModels instead.
    /// </summary>
    private static readonly Material Plain = new("prop");

    public static void Register()
    {
        Register(NameOf(eCurrencyUnit.CREDIT), PropModels.Coin, 20, 8.5f, 21);
        Register(NameOf(eCurrencyUnit.GEM), () => PropModels.Stone("gem", Color.Hex(0x35F08C), 8, 1), 11, 23.4f, 19.5f);
        Register(NameOf(eCurrencyUnit.SHARD), () => PropModels.Stone("shard", Pal.Shard, 5, 1.6f), 11, 18.4f, 28);
        Register(NameOf(eCrateType.STANDARD), () => PropModels.Crate("crate", Color.Hex(0x2F7BFF), Pal.Cyan), 35, 29.5f, 31);
        Register(NameOf(eCrateType.GOLD), () => PropModels.Crate("gold crate", Color.Hex(0xFFB01E), Color.Hex(0xFFF07A)), 35, 29.5f, 31);
        Register(NameOf(eCrateType.PURCHASED), () => PropModels.Crate("bought crate", Pal.Good, Pal.GoodTop), 35, 29.5f, 31);
        Register(NameOf(eCrateType.TIMED), () => PropModels.Crate("timed crate", Color.Hex(0xA24BFF), Pal.OpponentTop), 35, 29.5f, 31);
    }

    /// <summary>
    /// The key for both Register and Of. The word in front keeps currencies and crates apart in the
    /// one library, as in "CURRENCY GEM" and "CRATE GOLD".
    /// </summary>
    public static string NameOf(eCurrencyUnit currency) => $"CURRENCY {currency}";

    public static string NameOf(eCrateType crate) => $"CRATE {crate}";

    /// <summary>
    /// May be null, so callers have to allow for a missing picture.
    /// </summary>
    public static Sprite? Of(eCurrencyUnit currency) => AssetLibrary.Find<Sprite>(NameOf(currency));

    public static Sprite? Of(eCrateType crate) => AssetLibrary.Find<Sprite>(NameOf(crate));

    /// <summary>The model is turned and seen from above by those degrees.</summary>
    private static void Register(string name, Func<Mesh> model, float turn, float above, float fieldOfView) =>
        AssetLibrary.Register(name, () => new Sprite(name, new ModelPicture(name, Size, () => Shot(model(), turn, above, fieldOfView))));

    private static ModelShot Shot(Mesh model, float turn, float above, float fieldOfView) =>
        new(new PicturePart(model, Plain, Matrix4x4.CreateFromQuaternion(Rotations.Euler(0, turn, 0))))
        {
            // The eye swings up on an arc but stays 6.4 from the origin, so the field of view
            // alone decides how large the model appears. With 29.5 degrees the eye is about 3.15
            // high and 5.57 in front.
            Eye = Vector3.Transform(new Vector3(0, 0, -6.4f), Rotations.Euler(above, 0, 0)),
            FieldOfView = fieldOfView,
            Light = Studio.Light,
        };
}
