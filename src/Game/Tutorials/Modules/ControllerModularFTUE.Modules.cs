using Quennarvolt.Game.Tutorials.Features;

namespace Quennarvolt.Game.Tutorials.Modules;

public sealed partial class ControllerModularFTUE
{
    /// <summary>All lessons in their order. Each waits for those before it, except for the ones that stand apart.</summary>
    public static ModularFTUEBase[] InstantiateModules() =>
        [
            new ModFtue20NewTrack(),
            new ModFtue01PilotRank(),
            new ModFtue10PilotProfile(),
            new ModFtue02Garage(),
            new ModFtue15SpyShip(),
            new ModFtue04QTE(),
            new ModFtue03PremiumStore(),
            new ModFtue13TrackSelect(),
            new ModFtue18ShipUpgrades(),
            new ModFtue21Achievements(),
            new ModFtue17CardCollection(),
            new ModFtue05RaceHub(),
            new ModFtue07ShipSelect(),
            new ModFtue08RaceGameplay(),
            new ModFtue23FirstWeapon(),
            new ModFtue09Printer(),
            new ModFtue12TrophyRoad(),
            new ModFtue11Championship(),
            new ModFtue14WeaponResearch(),
        ];

    /// <summary>Lessons that only come when a developer asks for them.</summary>
    public static ModularFTUEBase[] InstantiateFurtherModules() => [new ModFtue06QuickRace(), new ModFtue16GoalsSystem()];
}
