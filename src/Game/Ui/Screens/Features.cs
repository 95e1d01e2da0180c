using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Leads the player to the screens of all features.</summary>
public static class Features
{
    /// <summary>Goes from another scene to the merge track and its screen of that class. False when the player is there already.</summary>
    public static readonly Hook<Func<Type, bool>> ReturnToTrack = new("Features.ReturnToTrack");

    /// <summary>True if the pilot has the rank for a feature.</summary>
    public static readonly Hook<Func<Feature, bool>> IsUnlocked = new("Features.IsUnlocked");

    /// <summary>True if the hub shows the feature. It does so only after the player was led there.</summary>
    public static readonly Hook<Func<Feature, bool>> IsWayShown = new("Features.IsWayShown");

    private static readonly Dictionary<Feature, FeatureScreen> Screens = [];
    private static readonly Dictionary<Feature, Func<int>> News = [];

    static Features() =>
        StaticState.OnReset(static () =>
        {
            Screens.Clear();
            News.Clear();
        });

    /// <summary>The hub should show the player the way to a new feature.</summary>
    public static event Action<Feature>? Introduced;

    /// <summary>Replaces an earlier screen of the same feature.</summary>
    public static void Register(FeatureScreen screen) => Screens[screen.Feature] = screen;

    /// <param name="count">Counts what waits there for the player. The hub shows the number on the way to the feature.</param>
    public static void RegisterNews(Feature feature, Func<int> count) => News[feature] = count;

    public static bool Exists(Feature feature) => Screens.GetValueOrDefault(feature) is { Exists: true };

    public static bool IsOpen(Feature feature) => IsUnlocked.Call(feature) && Exists(feature);

    /// <summary>
    /// Opens the feature's screen. False when the player can't go there yet. A popup has to end itself first, because it would stay
    /// on top.
    /// </summary>
    public static bool Open(Feature feature)
    {
        if (!IsOpen(feature))
            return false;
        Screens[feature].Show();
        return true;
    }

    public static void Introduce(Feature feature) => Introduced.Raise(feature);

    /// <summary>Includes the features that are reached through this one. What the player is looking at is no news.</summary>
    public static int CountNews(Feature feature)
    {
        int news = 0;
        foreach (var (source, count) in News)
            if ((source == feature || (ButtonOf(source) == feature && IsOpen(source))) && ScreenOf(source) is not { IsShowing: true })
                news += count();
        return news;
    }

    /// <summary>The feature whose button on the hub leads to this one.</summary>
    public static Feature ButtonOf(Feature feature) => Screens.GetValueOrDefault(feature)?.Within ?? feature;

    /// <summary>The feature whose tab is lit on this one's screen, or null.</summary>
    public static Feature? TabOf(Feature feature) =>
        Screens.GetValueOrDefault(feature) is { IsBesideTabs: true } ? null : ButtonOf(feature);

    /// <summary>Null as long as the screen wasn't made.</summary>
    public static ScreenBase? ScreenOf(Feature feature) => Screens.GetValueOrDefault(feature)?.Instance;

    /// <summary>Null for a screen that belongs to no feature or to several.</summary>
    public static Feature? Of(ScreenBase screen)
    {
        if (screen is IFeaturePart { Feature: var whole })
            return whole;
        foreach (var (feature, place) in Screens)
            if (place.Screen == screen.GetType())
                return feature;
        return null;
    }

    /// <summary>The features that the pilot gets on the way from one rank to another.</summary>
    public static Feature[] Between(int rankBefore, int rank) =>
        [.. GameData.Instance.LevelData.GetLevelsBetween(rankBefore, rank).SelectMany(level => level.FeaturesToUnlock).Where(Exists)];
}
