using Quennarvolt.Content.Art.People;
using Quennarvolt.Content.Tutorials.Comics.Strips;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Content.Tutorials.Comics;

/// <summary>All comic strips by their names.</summary>
internal static class ComicStrips
{
    private const float BurstSeconds = 1.5f;

    /// <summary>Place of a burst in a wide window, where it also stands over the track.</summary>
    private static readonly Place BurstBesideGrid = Place.Fill(-Canvas.DesignSize.X / 2, 160, Canvas.DesignSize.X / 2, -160);

    public static IEnumerable<ComicStrip> All => EnumValues.CreateValueArray(ComicStrip.NONE);

    /// <summary>The player's ship in the drawing that this thread is making.</summary>
    [ThreadStatic]
    [NeedsNoReset]
    private static (ItemId Ship, float Hue)? _drawnShip;

    /// <summary>The ship in which the player races, otherwise the best one.</summary>
    public static ItemId YourShip =>
        _drawnShip?.Ship
        ?? (
            RaceSession.IsRaceInProgress
                ? RaceSession.Current!.GetRacer(isPlayer: true).Ship
                : KnownShips.GetBestShip()?.ItemId ?? ItemId.SHIP_01
        );

    /// <summary>Hue of that ship as the player painted it, 0 to 1.</summary>
    public static float YourHue => _drawnShip?.Hue ?? ShipHues.GetShipHue0to1(YourShip);

    /// <summary>A drawing is made later, on another thread, when the race may be over: this makes it with the player's ship of now.</summary>
    public static Func<ModelShot> WithYourShipOfNow(Func<ModelShot> takeShot)
    {
        var now = (YourShip, YourHue);
        return () =>
        {
            _drawnShip = now;
            try
            {
                return takeShot();
            }
            finally
            {
                _drawnShip = null;
            }
        };
    }

    /// <summary>The ship that a boss flies on the track.</summary>
    public static ItemId ShipOf(ComicCharacter boss) =>
        Array.Find(GameData.Instance.ChampionshipData.Cups, cup => cup.Boss.NameNode == CharacterPictures.NameOf(boss))!.BossShip;

    /// <summary>The ship in which the rival begins the race that a strip leads to.</summary>
    public static ItemId RivalShipAfter(ComicStrip strip) =>
        GameData
            .Instance.ChampionshipData.Cups.SelectMany(static cup => cup.Races)
            .First(race => race.ComicStart == strip)
            .Opponent.ShipIdsForChallenges[0];

    /// <summary>The ship that is hit in the running duel.</summary>
    public static ItemId HitShip =>
        Duel.Instance.OrNone()?.Victim is ActorLogicShip { ShipId: >= ItemId.SHIP_01 } ship ? ship.ShipId : ItemId.SHIP_07;

    /// <summary>Whether a strip only comes over the track for a moment, in place of a page to read.</summary>
    public static bool IsBurst(ComicStrip strip) => strip is >= ComicStrip.QTE_01_MISSILE and <= ComicStrip.QTE_06_DRONE;

    public static void Draw(ComicStrip strip, InterfaceRect paper)
    {
        var taps = paper.Object.Add<ComicTapControl>();
        // The cache knows drawings by the names on the way to them.
        paper.Object.Name = IsBurst(strip) ? $"{strip} {HitShip}" : $"{strip} {YourShip} {YourHue:0.###}";
        LayOut(strip, paper);
        taps.AutoDismiss = IsBurst(strip);
        taps.CanTapToSkip = !taps.AutoDismiss;
        taps.TapTimes = [taps.AutoDismiss ? BurstSeconds : ComicMotion.SecondsOf(paper)];
        if (taps.AutoDismiss)
            paper.WhenWide(BurstBesideGrid);
        else
            ComicSpread.Open(paper);
    }

    private static void LayOut(ComicStrip strip, InterfaceRect paper)
    {
        Action<InterfaceRect> layOut = strip switch
        {
            ComicStrip.CUP01_RACE01 => PhotoStrip.Build,
            ComicStrip.CUP01_RACE05 => QuobrinStrips.QuickFish,
            ComicStrip.CUP01_RACE10 => QuobrinStrips.Autograph,
            ComicStrip.CUP01_RACE10_LOSE => HairStrip.Build,
            ComicStrip.CUP02_RACE01 => TeskovStrips.Watches,
            ComicStrip.CUP02_RACE05 => ScrewsStrip.Build,
            ComicStrip.CUP02_RACE10 => TeskovStrips.OnTime,
            ComicStrip.CUP03_RACE01 => OmuvieStrips.PianoOnIce,
            ComicStrip.CUP03_RACE05 => OmuvieStrips.TwoCoats,
            ComicStrip.CUP03_RACE10 => OmuvieStrips.LastNote,
            ComicStrip.CUP04_RACE01 => DravikStrips.FortyChairs,
            ComicStrip.CUP04_RACE05 => DravikStrips.Swans,
            ComicStrip.CUP04_RACE10 => DravikStrips.ThePot,
            ComicStrip.CUP05_RACE01 => PelkanStrips.Parking,
            ComicStrip.CUP05_RACE05 => PelkanStrips.SandInTheTea,
            ComicStrip.CUP05_RACE10 => PelkanStrips.TheGap,
            ComicStrip.CUP06_RACE01 => WonceStrips.ShallWe,
            ComicStrip.CUP06_RACE05 => WonceStrips.TheRhythm,
            ComicStrip.CUP06_RACE10 => WonceStrips.Tango,
            ComicStrip.CUP07_RACE01 => MirrorStrip.Build,
            ComicStrip.CUP07_RACE05 => SefnaStrips.TheHat,
            ComicStrip.CUP07_RACE10 => SefnaStrips.TheScarf,
            ComicStrip.CUP08_RACE01 => BrolloStrips.VerseTwelve,
            ComicStrip.CUP08_RACE05 => BrolloStrips.TheChoir,
            ComicStrip.CUP08_RACE10 => BrolloStrips.OneWord,
            ComicStrip.CUP09_RACE01 => CulvardStrips.InLine,
            ComicStrip.CUP09_RACE05 => CulvardStrips.RuleFiftyOne,
            ComicStrip.CUP09_RACE10 => CulvardStrips.TheHatComesOff,
            ComicStrip.CUP10_RACE01 => ArdreyStrips.Hello,
            ComicStrip.CUP10_RACE05 => ArdreyStrips.SignLanguage,
            ComicStrip.CUP10_RACE10 => ArdreyStrips.Birds,
            ComicStrip.CUP11_RACE01 => PlintoStrips.TheSpoon,
            ComicStrip.CUP11_RACE05 => PlintoStrips.KeepIt,
            ComicStrip.CUP11_RACE10 => PlintoStrips.InThatOrder,
            ComicStrip.CUP12_RACE01 => HeskelStrips.HelloYsolt,
            ComicStrip.CUP12_RACE05 => HeskelStrips.TheOldSpanner,
            ComicStrip.CUP12_RACE10 => HeskelStrips.ThirteenCups,
            ComicStrip.FTUE_01 => IntroStrip.Build,
            ComicStrip.FTUE_02 => GarageStrips.SomebodyWillCome,
            ComicStrip.FTUE_03 => BinocularsStrip.Build,
            ComicStrip.QTE_01_MISSILE => DuelStrip.Missile,
            ComicStrip.QTE_02_MINES => DuelStrip.Mines,
            ComicStrip.QTE_03_CANNON => DuelStrip.Cannon,
            ComicStrip.QTE_04_BOMB => DuelStrip.Bomb,
            ComicStrip.QTE_05_QUAKE => DuelStrip.Quake,
            ComicStrip.QTE_06_DRONE => DuelStrip.Drone,
            ComicStrip.RACE_HUB => GarageStrips.BehindTheDoor,
            ComicStrip.NONE => throw new ArgumentOutOfRangeException(nameof(strip), strip, "This strip isn't drawn"),
        };
        layOut(paper);
    }
}
