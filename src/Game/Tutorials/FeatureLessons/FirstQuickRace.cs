using System.Collections;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>
/// The quick race of players who are yet to be shown how to fly one: the first round of the first cup, against a beginner with the first
/// ship and a small missile, while who has no weapon gets the best one. It brings no card, and the trainer says that the next ones do.
/// </summary>
public static class FirstQuickRace
{
    /// <summary>Level of the rival's missile: of one that a lesson leads to, and of one that the player has found alone.</summary>
    private const int MissileLevelInLesson = 4;
    private const int MissileLevel = 1;

    private static bool IsDue => Guidance.IsOn && !Lessons.HasLearntToRace;

    /// <summary>Called once, when the program starts.</summary>
    public static void Watch() =>
        RaceSession.RaceCompleted += static _ =>
        {
            if (RaceSession.Current!.IsLesson && !RewardPicks.HasTakenPromised)
                LastingRoutines.Instance.StartRoutine(TellOfCards());
        };

    /// <summary>False for players who know how to race, and get any other one.</summary>
    public static bool TryChoose()
    {
        if (!IsDue && Lessons.Current != LessonId.QuickRace)
            return false;
        var cup = GameData.Instance.ChampionshipData.Cups[0];
        var race = cup.Races[0].GetClone().EnsureNumChallenges(1) with { LentMissileLevel = WeaponKind.HighestLevel };
        RaceSession.Choose(cup, race, GameModes.GameMode.QuickRace);
        var chosen = RaceSession.Current!;
        chosen.IsLesson = !Lessons.HasCompleted(LessonId.FirstRace);
        int missileLevel = Lessons.Current == LessonId.QuickRace ? MissileLevelInLesson : MissileLevel;
        chosen.ChangeRival(0, new RivalChange(ItemId.SHIP_01, 1, WeaponType.MISSILE, missileLevel));
        return true;
    }

    private static IEnumerator TellOfCards()
    {
        yield return Wait.For(static () =>
            RaceSession.Current is null || ScreenRaceResults.Instance is { IsShowing: true, IsLeaving: false }
        );
        if (RaceSession.Current is not null)
            ScreenCharacterPopup.ShowYsolt(
                tapToContinue: true,
                new CharacterPopupData.ComicNode(ComicCharacter.YSOLT_POSE_03, "FTUE_MSG_RACE_2")
            );
    }
}
