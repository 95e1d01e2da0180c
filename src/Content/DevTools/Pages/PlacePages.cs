using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>Lead anywhere in the game.</summary>
internal static class PlacePages
{
    public static DeveloperPage Tracks() =>
        new("map", "Tracks", static () => [new("Merge on", [.. Enumerable.Range(0, (int)TrackId.NUM_TRACKS).Select(static id => TrackRow((TrackId)id))])])
        {
            State = static () => $"{SceneLoaderHelper.CurrentMergeTrack}",
        };

    public static DeveloperPage Screens() =>
        new("layers", "Screens", static () => [ScreensFrom("Menus", ScreenDepth.Hub + 1, ScreenDepth.Bars), ScreensFrom("Popups", ScreenDepth.Popup, ScreenDepth.Loading)])
        {
            State = static () => Facades<ScreenFacade>.Instance.MainScreenFlow.CurrentScreen.OrNone()?.ScreenName ?? "",
        };

    public static DeveloperPage Races() =>
        new("flag-checkered", "Races", static () => [new("Cups", [.. GameData.Instance.ChampionshipData.Cups.Select(static cup => new PageRow(CupPage(cup)))])]);

    private static ActionRow TrackRow(TrackId track) => new($"{track}", () => SceneLoaderHelper.LoadTrackSceneMergeMode(track)) { LeavesMenu = true };

    /// <summary>In all states that the screen sheet has, as this player sees them.</summary>
    private static DeveloperGroup ScreensFrom(string title, int depth, int end)
    {
        var screens = Facades<ScreenFacade>.Instance;
        var samples = ScreenTemplates.Samples.Where(sample => screens.FindScreen(sample.Screen) is { IsLayer: false } screen && screen.Depth >= depth && screen.Depth < end);
        return new(title, [.. samples.OrderBy(static sample => sample.Name).Select(static sample => new ActionRow(sample.Name["Screen".Length..], () => Show(sample)) { LeavesMenu = true })]);
    }

    /// <summary>To those who haven't got that far, too: their rank grows.</summary>
    private static void Show(ScreenSample sample)
    {
        if (ControllerProgression.PlayerLevel < sample.Player.Rank)
        {
            ControllerProgression.SetPlayerLevel(sample.Player.Rank);
            ControllerProgression.MarkRewarded(sample.Player.Rank);
        }
        ScreenStage.Show(sample);
    }

    private static DeveloperPage CupPage(Cup cup) =>
        new("trophy", cup.Name, () => [new("Race against", [.. cup.Races.Select(race => new ActionRow(race.Opponent.Name, () => Begin(cup, race)) { LeavesMenu = true })])])
        {
            State = () => $"{cup.TrackId}",
        };

    /// <summary>The player flies what the opponent has, so that nobody is better.</summary>
    private static void Begin(Cup cup, Race race)
    {
        ControllerRace.Choose(cup, race, ControllerGameMode.GameMode.Championship);
        ControllerRace.Begin([.. race.Challenges.Select(static (_, round) => ControllerRace.GetRacer(isPlayer: false, round))]);
    }
}
