namespace Quennarvolt.Game.Data.Defines;

/// <summary>Scenes that the game loads by their names.</summary>
public static class SceneNames
{
    public const string Main = "Main";
    public const string SplashScreen = "SplashScreen";
    public const string PrinterRoom = "PrinterRoom";
    public const string ShootingRange = "WeaponsRnD";
}
