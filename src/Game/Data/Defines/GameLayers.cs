namespace Quennarvolt.Game.Data.Defines;

/// <summary>The layers of the physics, which decide what meets what.</summary>
public static class GameLayers
{
    public const int Track = 10;
    public const int Pickup = 11;
    public const int Ship = 12;
    public const int Projectile = 13;

    /// <summary>Everything that ships can crash into.</summary>
    public const int Collision = 14;

    /// <summary>Where ships on the merge track complete their lap.</summary>
    public const int LapLine = 22;

    public const uint ShipMask = 1u << Ship;
    public const uint CollisionMask = 1u << Collision;
}
