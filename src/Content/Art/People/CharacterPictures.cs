using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.People;

/// <summary>Pictures of everybody who speaks and of the player, as sprites; with " SMALL" for those that fill no more than a corner.</summary>
public static class CharacterPictures
{
    private const int Size = 768;

    /// <summary>Size of small pictures, the same as that of ships: pictures of one size are drawn in one target.</summary>
    private const int SmallSize = 288;

    /// <summary>Light for faces, warmer than for machines.</summary>
    private static readonly Atmosphere Light = Studio.Light with
    {
        SunLight = new Vector3(2.5f, 2.05f, 1.65f),
        AmbientAbove = new Vector3(0.5f, 0.5f, 0.62f),
        AmbientBelow = new Vector3(0.36f, 0.27f, 0.3f),
    };

    private static readonly Material Painted = new("person");

    public static void Register()
    {
        foreach (var character in Enum.GetValues<ComicCharacter>())
            Register($"{character}", () => Characters.Of(character));
        foreach (var (id, design) in PilotFaces.All)
            Register(id, () => design);
    }

    /// <summary>The key of the character's name in the texts, as opponents carry it.</summary>
    public static string NameOf(ComicCharacter character) => NameOf($"{character}");

    public static Sprite? Of(ComicCharacter character) => AssetLibrary.Find<Sprite>(NameOf(character));

    internal static ModelShot ShotOf(ComicCharacter character) => ShotOf($"{character}", Characters.Of(character));

    private static string NameOf(string id) => $"CHARACTER_POPUP.{id}";

    private static void Register(string id, Func<PersonDesign> find)
    {
        ModelPicture.Register(NameOf(id), Size, Take);
        ModelPicture.Register($"{NameOf(id)} SMALL", SmallSize, Take);

        ModelShot Take() => ShotOf(id, find());
    }

    private static ModelShot ShotOf(string id, PersonDesign who)
    {
        // Arms hang out of the picture, except for one that holds something.
        who = who with
        {
            Stance = new Stance(ArmPose.Hanging, who.Holds == InHand.None ? ArmPose.Hanging : ArmPose.HoldingUp),
        };
        var mesh = PersonBuilder.Build(id, who);
        return new ModelShot(new PicturePart(mesh, Painted, Matrix4x4.Identity))
        {
            Eye = new Vector3(0, -0.36f, -12),
            Target = new Vector3(0, -0.68f, 0),
            FieldOfView = 20,
            Light = Light,
        };
    }
}
