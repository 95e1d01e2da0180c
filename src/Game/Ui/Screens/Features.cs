using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>The ways to all features, for everybody who wants to lead the player there.</summary>
public static class Features
{
    /// <summary>From another scene to the merge track, and there to the screen of that name. False when the player is there already.</summary>
    public static readonly Hook<Func<string, bool>> ReturnToTrack = new("Features.ReturnToTrack");

    /// <summary>The pilot has the rank for a feature.</summary>
    public static readonly Hook<Func<Feature, bool>> IsUnlocked = new("Features.IsUnlocked");

    /// <summary>The hub has a button for it, or it happens there by itself. Players who are still to be led there do not see it yet.</summary>
    public static readonly Hook<Func<Feature, bool>> IsOnHub = new("Features.IsOnHub");

    private static readonly Dictionary<Feature, FeatureScreen> Screens = [];
    private static readonly Dictionary<Feature, Func<int>> News = [];

    static Features() =>
        StaticState.OnReset(static () =>
        {
            Screens.Clear();
            News.Clear();
        });

    /// <summary>The player is to see the way to a new feature.</summary>
    public static event Action<Feature>? Introduced;

    /// <summary>In place of an earlier screen of that feature.</summary>
    public static void Register(FeatureScreen screen) => Screens[screen.Feature] = screen;

    /// <param name="count">How much waits there for the player. The hub shows it on the way to the feature.</param>
    public static void RegisterNews(Feature feature, Func<int> count) => News[feature] = count;

    public static bool Exists(Feature feature) => Screens.GetValueOrDefault(feature) is { Exists: true };

    public static bool IsOpen(Feature feature) => IsUnlocked.Call(feature) && Exists(feature);

    /// <summary>False when the player can't go there yet. A popup that leads away ends first: it would stay on top.</summary>
    public static bool Open(Feature feature)
    {
        if (!IsOpen(feature))
            return false;
        Screens[feature].Show();
        return true;
    }

    public static void Introduce(Feature feature) => Introduced.Raise(feature);

    /// <summary>Also of features that are reached through this one.</summary>
    public static int CountNews(Feature feature)
    {
        int news = 0;
        foreach (var (source, count) in News)
            if (source == feature || (ButtonOf(source) == feature && IsOpen(source)))
                news += count();
        return news;
    }

    /// <summary>The feature whose button on the hub leads there.</summary>
    public static Feature ButtonOf(Feature feature) => Screens.GetValueOrDefault(feature)?.Within ?? feature;

    /// <summary>The feature whose tab is lit there, if it has one.</summary>
    public static Feature? TabOf(Feature feature) => Screens.GetValueOrDefault(feature) is { IsBesideTabs: true } ? null : ButtonOf(feature);

    /// <summary>None while it is still to come.</summary>
    public static ScreenBase? ScreenOf(Feature feature) => Screens.GetValueOrDefault(feature)?.Instance;

    /// <summary>None for a screen that belongs to no feature or to several.</summary>
    public static Feature? Of(ScreenBase screen)
    {
        if (screen is IFeaturePart { Feature: var whole })
            return whole;
        foreach (var (feature, place) in Screens)
            if (place.Screen == screen.GetType())
                return feature;
        return null;
    }

    /// <summary>Those that the pilot gets with all ranks above one up to another.</summary>
    public static Feature[] Between(int rankBefore, int rank) =>
        [.. GameData.Instance.LevelData.GetLevelsBetween(rankBefore, rank).SelectMany(level => level.FeaturesToUnlock).Where(Exists)];
}
