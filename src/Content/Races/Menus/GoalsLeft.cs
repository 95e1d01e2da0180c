/*
 * Lists what a player has yet to reach as rows of buttons, each opening the feature it belongs to.
 * Draw takes the goals from FindAll, drops the completed ones, fits the parent of the given room
 * to the rest and leaves each row to DrawGoal. A goal without a total never counts as completed
 * and gets a note instead of a progress bar.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Races.Menus;

/// <summary>For whoever has won the last cup: what the game still has, and the way there.</summary>
internal static class GoalsLeft
{
    private const float TitleHeight = 52;
    private const float RowHeight = 76;
    private const float Gap = 10;

    /// <param name="Total">None for what never ends.</param>
    private readonly record struct Goal(Feature Feature, string Icon, string Name, int Count = 0, int? Total = null);

    public static void Draw(InterfaceRect room)
    {
        // With 12 of 12 ships unlocked, 12 < 12 is false and that row goes. Events have no total,
        // so at least one row stays.
        var left = Array.FindAll(FindAll(), static goal => goal.Total is null || goal.Count < goal.Total);
        var card = room.ParentRect!;
        // The room's parent takes the new height, so the room must have one. Three goals give 52 +
        // 3 * (76 + 10) = 310, with a gap below the last row too.
        card.SizeDelta = card.SizeDelta with { Y = TitleHeight + left.Length * (RowHeight + Gap) };
        room.SectionTitle("Title", Place.Top(40, 4), "UI.RACE.GOALS_LEFT");
        for (int i = 0; i < left.Length; i++)
            DrawGoal(room, Place.Top(RowHeight, TitleHeight + i * (RowHeight + Gap)), left[i]);
    }

    /// <summary>
    /// Counts are read anew at each call, so a redraw shows progress made since.
    /// </summary>
    private static Goal[] FindAll() =>
        [
            new(Feature.EVENTS, "ticket", "FEATURE_EVENTS"),
            new(Feature.GARAGE, "garage-variant", "UI.PROFILE.SHIPS", ControllerProgression.GetNumShipsUnlocked(), GameData.Instance.ShipData.Ships.Length),
            new(Feature.PROFILE, "racing-helmet", "UI.PROFILE.RANK", ControllerProgression.PlayerLevel, GameData.Instance.LevelData.MaxLevel),
            new(Feature.CARD_COLLECTION, "cards", "UI.PROFILE.CARDS", ControllerCards.UnlockedCount, ControllerCards.TotalCards),
        ];

    private static void DrawGoal(InterfaceRect room, Place place, Goal goal)
    {
        var row = room.Button($"{goal.Feature}", place, Styles.Panel, () => Features.Open(goal.Feature)).WithSound().Rect;
        row.Icon("Icon", Place.At(22, 16, 44, 44), goal.Icon, Pal.Cyan, shadow: 2);
        row.Text("Name", Place.At(86, 16, 270, 44), goal.Name, TextStyles.Row.Sized(26).InCapitals());
        if (goal.Total is { } total)
            row.CountBar("Progress", Place.TopRight(22, 20, 280, 36), goal.Count, total, Pal.Amber);
        else
            row.Text("Note", Place.TopRight(22, 20, 280, 36), "UI.RACE.EVENT_NOTE", TextStyles.Row.Sized(20), align: 1).Color = Pal.Body;
    }
}
