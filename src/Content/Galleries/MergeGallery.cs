/*
 * Puts a game slot and the merge grid on a canvas of their own, and opens the board for one track
 * as soon as the grid starts.
 */
using Quennarvolt.Content.Merge.Grids;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Galleries;

/// <summary>The merge grid alone, to look at and to play with.</summary>
internal static class MergeGallery
{
    public static void Build()
    {
        var screen = Building.NewCanvas("Merge gallery").Rect;
        screen.MenuBackground();
        screen.TouchArea("Track view", Place.Top(400)).Object.Add<GameSlot>();
        screen.MergeGrid(Place.Centre(MergeGridLayout.Width, MergeGridLayout.Height)).Object.Add<FirstGrid>();
    }

    private sealed class FirstGrid : Component
    {
        /// <summary>
        /// Relies on MergeGrid having put a MergeBoard on this same object; without one the call
        /// throws.
        /// </summary>
        protected override void OnStart() => Get<MergeBoard>()!.OnShow(TrackId.VEXHOLT);
    }
}
