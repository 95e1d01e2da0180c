using Quennarvolt.Content.Art.People;
using Quennarvolt.Content.Tutorials.Comics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Ui.Guide;

/// <summary>Everybody who speaks, drawn in ink and cut out of white paper.</summary>
internal static class SpeakerPictures
{
    private const int Density = 2;

    /// <summary>Ink for pictures with two pixels for each design unit.</summary>
    public static readonly InkStyle CutOut = new() { PaperEdge = 7 * Density, Line = 3 * Density };

    public static void Register()
    {
        foreach (var character in Enum.GetValues<ComicCharacter>())
        {
            // People are seen from the feet, from the hips or from the chest on.
            var (width, height, middle, seen) = character switch
            {
                ComicCharacter.YSOLT_LARGE_JUMPING => (460, 560, -2.0f, 7.9f),
                ComicCharacter.YSOLT_ROUND_WELCOME or ComicCharacter.YSOLT_ROUND_NEUTRAL => (330, 360, 0.0f, 3.5f),
                _ => (330, 360, -1.0f, 5.7f),
            };
            ModelPicture.Register(
                NameOf(character),
                width * Density,
                height * Density,
                () => ComicFigures.Shot(Characters.Of(character), middle, seen, CutOut)
            );
        }
    }

    public static Sprite? Of(ComicCharacter character) => AssetLibrary.Find<Sprite>(NameOf(character));

    private static string NameOf(ComicCharacter character) => $"SPEAKER {character}";
}
