using System.Runtime.CompilerServices;
using Quennarvolt.Content;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Actors;

/// <summary>
/// Plays a track with a fixed seed, and sums up once a second where everything is and how it is turned. Two builds of the game that give
/// the same numbers fly and fight alike, to the last bit.
/// </summary>
internal static class FlightTrace
{
    private const int PlayersShips = 20;

    /// <summary>The player's ships on a merge track, among its traffic. All but every third carry weapons, which they fire and renew.</summary>
    public static List<ulong> OfMergeTrack(int seconds)
    {
        using var host = new HeadlessHost(GameContent.Register);
        GameModes.Current = GameModes.GameMode.Merge;
        Scenes.Load(Track.SceneOf("VEXHOLT"));
        PickupPad.LevelOf.Fill(static _ => 2);
        for (int i = 0; i < PlayersShips; i++)
        {
            var weapon = i % 3 == 0 ? WeaponType.NONE : WeaponKind.All[i % WeaponKind.All.Length];
            ShipLaunches.ScheduleShipSpawn(ItemId.SHIP_01 + i * 3, Allegiance.Player, ship => Arm(ship, weapon));
        }
        return Follow(host, seconds);

        static void Arm(ActorLogicShip ship, WeaponType weapon)
        {
            if (weapon != WeaponType.NONE)
                ship.AttachWeapon(weapon, level: 2);
        }
    }

    /// <summary>A race of two armed ships.</summary>
    public static List<ulong> OfRace(WeaponType weapon, WeaponType rivalsWeapon, int seconds)
    {
        using var host = new HeadlessHost(GameContent.Register);
        Scenes.Load(SceneNames.Round(TrackId.VEXHOLT));
        host.Advance(0.2);
        World.FindFirst<Round>()!.StartRound(new Racer(ItemId.SHIP_20, 1, weapon), new Racer(ItemId.SHIP_21, 1, rivalsWeapon));
        return Follow(host, seconds);
    }

    private static List<ulong> Follow(HeadlessHost host, int seconds)
    {
        var trace = new List<ulong>();
        for (int second = 0; second < seconds; second++)
        {
            host.Advance(1);
            trace.Add(SumUp());
        }
        host.AssertNoErrors();
        return trace;
    }

    private static ulong SumUp()
    {
        ulong sum = 14695981039346656037;
        foreach (var transform in World.FindAll<Transform>())
        {
            Add(transform.Position);
            Add(transform.Rotation);
        }
        // Random numbers that are drawn in another order would soon change everything.
        Add(SharedRandom.Value);
        return sum;

        void Add<T>(T value)
            where T : unmanaged
        {
            for (int i = 0; i < Unsafe.SizeOf<T>() / sizeof(uint); i++)
                sum = (sum ^ Unsafe.Add(ref Unsafe.As<T, uint>(ref value), i)) * 1099511628211;
        }
    }
}
