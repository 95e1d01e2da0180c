using Quennarvolt.Content.Tutorials.Comics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Ui.Guide;

/// <summary>Everybody who speaks, drawn in ink and cut out of white paper.</summary>
internal static class SpeakerPictures
{
    private const int Density = 2;

    /// <summary>For pictures with two pixels for each design unit.</summary>
    public static readonly InkStyle CutOut = new() { PaperEdge = 7 * Density, Line = 3 * Density };

    public static void Register()
    {
        foreach (var character in Enum.GetValues<ComicCharacter>())
        {
            string name = NameOf(character);
            bool isLarge = character == ComicCharacter.YSOLT_LARGE_JUMPING;
            var (width, height) = isLarge ? (460, 560) : (330, 360);
            var picture = new ModelPicture(name, width * Density, height * Density, () =>
                isLarge ? ComicFigures.Shot(Cast.Of(character), -2.0f, 7.9f, CutOut) : ComicFigures.Shot(Cast.Of(character), -1.0f, 5.7f, CutOut)
            );
            AssetLibrary.Register(name, () => new Sprite(name, picture));
        }
    }

    public static Sprite? Of(ComicCharacter character) => AssetLibrary.Find<Sprite>(NameOf(character));

    private static string NameOf(ComicCharacter character) => $"SPEAKER {character}";
}
