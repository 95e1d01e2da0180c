/*
 * Builds a canvas with one card for each value of eComicCharacter, in the order in which
 * Enum.GetValues returns them.
 */
using System.Numerics;
using GameDefines;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.People;

/// <summary>Everybody who speaks, side by side.</summary>
internal static class CharacterLineup
{
    public static void Build()
    {
        var canvas = Building.NewCanvas("CharacterLineup");
        var page = (InterfaceRect)canvas.Transform;
        page.Panel("Background", Place.Fill(), Styles.MenuBackground);
        var grid = page.Element("Grid", Place.Fill(14));
        grid.Grid(new Vector2(132, 148), new Vector2(8, 8), 5);
        foreach (var character in Enum.GetValues<eComicCharacter>())
        {
            // The remainder runs through five colours again and again: character 7 gets
            // Pal.Rarity[2]. Pal.Rarity therefore needs at least five entries.
            var card = grid.Panel(character.ToString(), Place.Sized(132, 148), Styles.Card(Pal.Rarity[(int)character % 5], 14));
            card.Image("Face", Place.Bottom(130, 2, 2, 2), CharacterPictures.Of(character));
        }
    }
}
