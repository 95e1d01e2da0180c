/*
 * Plays comic strips over the hub from three triggers. Unlocking a ship that has a strip only
 * saves the strip's number, which a hub moment later plays and clears. The first undisturbed view
 * of the race menu is polled for in each update, and a perfect duel shot starts a routine that
 * plays its strip after a delay. Strips for ships and duels are prepared before they are played.
 */
using System.Collections;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tutorials.Comics;

/// <summary>Tells the parts of the story that don't belong to a race: about new ships, perfect shots and the way to the races.</summary>
public sealed class HubComics : Component
{
    private const double SecondsAfterShot = 1;

    /// <summary>By the ships' numbers.</summary>
    private static readonly (int Ship, ComicStrip Comic)[] _ofShips = [(4, ComicStrip.CUP02_RACE05), (8, ComicStrip.FTUE_03)];

    /// <summary>The comic strip that the player has yet to read. A newer one takes its place.</summary>
    private static readonly Saved<int> _waiting = Saved.Int("CMP_WAITING", (int)ComicStrip.NONE);

    private static readonly Saved<bool> _hasSeenRaces = Saved.Bool("RACE_MENU_COMIC");

    /// <summary>
    /// The saved flag is tested first, so once the strip has been shown the other conditions are no
    /// longer evaluated each frame.
    /// </summary>
    private static bool IsTimeForRaces =>
        !_hasSeenRaces.Value
        && ScreenRaceMenu.Instance is { IsShowing: true, IsTweening: false } menu
        && Lessons.Current is null
        && Lessons.HasCompleted(LessonId.NewTrack)
        && ScreenStack.Instance.IsUncovered(menu);

    protected override void OnCreated()
    {
        KnownShips.ShipUnlocked += OnShipUnlocked;
        QteButton.DuelEnded += OnDuelEnded;
        // The condition is also false for a saved number that the enum doesn't define, which Tell
        // would otherwise cast blindly.
        HubMoments.Add(
            HubMoment.Comic,
            static () => _waiting.Value != (int)ComicStrip.NONE && Enum.IsDefined((ComicStrip)_waiting.Value),
            Tell
        );
    }

    protected override void OnUpdate()
    {
        // Prepare the strip before the player takes aim, which nothing may disturb.
        if (Duel.Instance is { IsActive: true, IsStaged: false } duel)
            ScreenComicPopup.Prepare(StripOf(duel));
        if (!IsTimeForRaces)
            return;
        // Set before playing, so that the next update finds the condition false and doesn't start
        // the strip again.
        _hasSeenRaces.Value = true;
        ScreenComicPopup.PlayComic(ComicStrip.RACE_HUB);
    }

    private static void Tell()
    {
        var comic = (ComicStrip)_waiting.Value;
        ScreenComicPopup.PlayComic(comic);
        // Only the strip is saved, so its ship is looked up backwards: CUP02_RACE05 gives 4, which
        // OnShipUnlocked passes over from then on.
        ToldShips.Add(Array.Find(_ofShips, story => story.Comic == comic).Ship);
        _waiting.Value = (int)ComicStrip.NONE;
    }

    private static void OnShipUnlocked(Ship ship)
    {
        // Without a match, Find returns a default tuple with ship 0, which the pattern rejects.
        // Ship 8 yields FTUE_03 unless it has been told.
        if (
            Array.Find(_ofShips, story => story.Ship == ship.Number) is not (Ship: > 0, Comic: var comic)
            || ToldShips.Contains(ship.Number)
        )
            return;
        _waiting.Value = (int)comic;
        ScreenComicPopup.Prepare(comic);
    }

    private void OnDuelEnded(QteButton.Accuracy? accuracy)
    {
        // The strip is chosen before the routine starts waiting, so a later change of the duel
        // can't alter it.
        if (accuracy == QteButton.Accuracy.Perfect && Duel.Instance is { } duel)
            StartRoutine(Burst(StripOf(duel)));

        static IEnumerator Burst(ComicStrip comic)
        {
            yield return Wait.UnscaledSeconds(SecondsAfterShot);
            yield return Wait.For(static () => !PlayerOnHub.AreHandsFull);
            // Other screens may have opened during the waits. The strip is then dropped, not put
            // off.
            if (!ScreenStack.IsHubUncovered)
                yield break;
            Sounds.Play(SoundGroups.QteExplosion);
            Sounds.Play(SoundGroups.VoContenderEliminated);
            Sounds.DipVolume(SoundSystem.Group.MusicMaster, 0.1f, attack: 0.1f, hold: 1, release: 1);
            Sounds.DipVolume(SoundSystem.Group.SfxGame, 0.1f, attack: 0.1f, hold: 1, release: 1);
            ScreenComicPopup.PlayComic(comic, isQuiet: true);
        }
    }

    /// <summary>
    /// An enemy ship as victim decides the strip whatever the weapon; otherwise the weapon needs a
    /// kind.
    /// </summary>
    private static ComicStrip StripOf(Duel duel) =>
        duel.Victim is ActorLogicShip { Allegiance: Allegiance.Enemy } ? ComicStrip.QTE_06_DRONE : WeaponKind.Of(duel.Weapon)!.DuelComic;
}
