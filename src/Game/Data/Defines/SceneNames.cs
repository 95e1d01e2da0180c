namespace Quennarvolt.Game.Data.Defines;

/// <summary>Scenes that the game loads by their names.</summary>
public static class SceneNames
{
    public const string Main = "Main";
    public const string SplashScreen = "SplashScreen";
    public const string PrinterRoom = "PrinterRoom";
    public const string ShootingRange = "WeaponsRnD";

    /// <summary>A track on which one race follows the other.</summary>
    public static string Round(TrackId track) => $"Round {track}";

    public static string Round(TrackId track, Stretch stretch) => $"Round {track} {stretch}";

    /// <summary>The race against a cup's boss.</summary>
    public static string Round(CupId cup) => $"Round {cup}";
}
