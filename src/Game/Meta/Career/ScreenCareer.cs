using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Meta.Career;

/// <summary>The trophy road of the season. It opens where the player last looked and moves on from there.</summary>
public sealed class ScreenCareer : ScreenMenu<ScreenCareer>
{
    private new const string LogTag = "ScreenCareer - ";

    private const float NotchesPerSecond = 1.5f;
    private const float SecondsAtNotch = 0.5f;
    private const float SecondsBeforeStart = 1;
    private const float ScrollSeconds = 0.4f;

    private static readonly Saved<string> _lastSeen = Saved.Text("SC_LSP");

    public Label SeasonEndsInValueText = null!;

    /// <summary>Points towards the next notch. At the end of the road some words take its place.</summary>
    public CareerPointsBar PointsBar = null!;
    public Label EndOfRoadText = null!;
    public ScrollView ScrollView = null!;

    /// <summary>One for each notch.</summary>
    public ScreenCareerNotch[] Notches = [];

    /// <summary>Marks the part of the road that the player has done. It begins at the first notch.</summary>
    public InterfaceRect WayDone = null!;

    /// <summary>The button that sells the pass, at the foot of the road.</summary>
    public DrawnElement OfferOfPass = null!;

    /// <summary>Leads up to prizes that wait above the part of the road that is seen.</summary>
    public Button PrizesAboveButton = null!;
    public Label PrizesAboveText = null!;

    private Routine? _progress;

    /// <summary>Number of prizes that the button counts.</summary>
    private int _prizesAbove;

    /// <summary>How much of the road is above the part that is seen.</summary>
    private float RoadPosition
    {
        get => ScrollView.Content!.AnchoredPosition.Y;
        set
        {
            var content = ScrollView.Content!;
            content.AnchoredPosition = content.AnchoredPosition with
            {
                Y = Math.Clamp(value, 0, Math.Max(0, content.Height - ScrollView.Rect.Height)),
            };
        }
    }

    /// <summary>Number of notches that are out of sight above, at least with half of their prizes.</summary>
    private int NotchesAbove => Math.Clamp((int)MathF.Round(RoadPosition / Notches[0].Rect.Height), 0, Notches.Length);

    protected override string Title => string.Format(Localise("SCREEN_CAREER.TITLE"), PilotCareer.CareerSeasonIdx + 1);

    public void OnUnlockVipButton() => StoreWay.Open(StoreGoal.SeasonPass);

    /// <summary>Goes up to the nearest prize that is out of sight.</summary>
    public void OnPrizesAboveButton()
    {
        int notch = NotchesAbove - 1;
        while (notch > 0 && PilotCareer.Road!.GetNumUnclaimedRewards(notch) == _prizesAbove)
            notch--;
        float from = RoadPosition;
        float to = PositionToCentre(notch);
        ScrollView.StopMovement();
        Tweening.Tween(
            0,
            1,
            ScrollSeconds,
            way => RoadPosition = Scalars.Lerp(from, to, way),
            new() { Ease = Easing.EaseType.EaseInOut, Owner = Object }
        );
    }

    protected override void GoBack() => GoToTopLevelMenu();

    protected override void OnShowScreen()
    {
        PilotCareer.CheckVipUnlock();
        if (PilotCareer.Road is null)
        {
            base.OnShowScreen();
            Log.Error($"{LogTag}ScreenCareer.OnShowScreen() - WARNING: there is no active career!");
            return;
        }
        PilotCareer.IsRoadOnShow = true;
        base.OnShowScreen();
        PilotCareer.VipUnlocked += ShowRoad;
        TrophyRoad.PointsChanged += ShowRoad;
    }

    protected override void Draw()
    {
        _prizesAbove = -1;
        if (PilotCareer.Road is not null)
            ShowRoad();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        PilotCareer.VipUnlocked -= ShowRoad;
        TrophyRoad.PointsChanged -= ShowRoad;
        _progress?.Stop();
        PilotCareer.IsRoadOnShow = false;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        SeasonEndsInValueText.Text = PilotCareer.TimeUntilCurrentCareerSeasonEnds.ToStringDHMS(
            includeZeros: true,
            useLeadingZerosForSeconds: true
        );
        if (_progress is { IsOver: false } && (LastInput.IsNew || Pointer.Scroll != 0))
            SkipToEnd();
        ShowPrizesAbove();
    }

    private void ShowPrizesAbove()
    {
        int prizes = _progress is { IsOver: false } ? 0 : PilotCareer.Road?.GetNumUnclaimedRewards(NotchesAbove) ?? 0;
        PrizesAboveButton.Object.SetActive(prizes > 0);
        if (_prizesAbove != prizes)
            PrizesAboveText.Text = string.Format(Localise("UI.CAREER.PRIZES_ABOVE"), prizes);
        _prizesAbove = prizes;
    }

    /// <summary>Shows the road as the player last saw it, and leads on to where the player is now.</summary>
    private void ShowRoad()
    {
        _progress?.Stop();
        ShowOfferOfPass();
        var now = CareerProgress.Now;
        var seen = new CareerProgress(now.Season, Notch: 0, Points: 0);
        if (CareerProgress.Read(_lastSeen.Value) is { } last)
        {
            Log.Info($"{LogTag}Last seen seasonIdx/notchIdx/points: {last.Season}/{last.Notch}/{last.Points}");
            Log.Info($"{LogTag}Current seasonIdx/notchIdx/points: {now.Season}/{now.Notch}/{now.Points}");
            if (last.Season == now.Season)
                seen = last;
        }
        _lastSeen.Value = now.ToString();
        if (!seen.IsBefore(now))
            seen = now;
        foreach (var notch in Notches)
            notch.Show(notch.Index <= seen.Notch);
        MoveTo(seen.Notch, seen.Points);
        _progress = seen == now ? null : StartRoutine(LeadOn(seen, now));
    }

    /// <summary>Shows the button that sells the pass to players without it, and ends the road above it.</summary>
    private void ShowOfferOfPass()
    {
        bool isOffered = !PilotCareer.IsVipUnlocked;
        OfferOfPass.Object.SetActive(isOffered);
        if (isOffered)
            OfferOfPass.Redraw();
        var view = ScrollView.Rect;
        view.OffsetMin = view.OffsetMin with { Y = isOffered ? OfferOfPass.Rect.Height : 0 };
    }

    private void SkipToEnd()
    {
        _progress!.Stop();
        _progress = null;
        var road = PilotCareer.Road!;
        foreach (var notch in Notches)
            if (notch.Index <= road.NotchIndex && !notch.IsReached)
                notch.Show(isReached: true);
        ShowProgress(road.NotchIndex, road.PointsInNotch);
    }

    private IEnumerator LeadOn(CareerProgress from, CareerProgress to)
    {
        int full = GameData.Instance.TrophyRoadData.PointsPerNotch;
        yield return Wait.Seconds(SecondsBeforeStart);
        for (int notch = from.Notch; notch <= to.Notch; notch++)
        {
            if (notch > from.Notch)
                yield return Reach(notch);
            float points = notch == from.Notch ? from.Points : 0;
            float end = notch == to.Notch ? to.Points : full;
            for (; points < end; points += full * NotchesPerSecond * Clock.UnscaledDelta)
            {
                MoveTo(notch, points);
                yield return null;
            }
            MoveTo(notch, end);
        }
    }

    private IEnumerator Reach(int notch)
    {
        MoveTo(notch, 0);
        Notches[notch].Show(isReached: true, isNew: true);
        Haptics.DoHaptic(HapticType.MediumImpact);
        Sounds.DipVolume(SoundSystem.Group.MusicMaster, 0.2f, attack: 0, hold: 0.5f, release: 0.5f);
        Sounds.Play(SoundGroups.GuiOpenCrate);
        yield return Wait.UnscaledSeconds(SecondsAtNotch);
    }

    private void ShowProgress(int notch, float points)
    {
        float rowHeight = Notches[0].Rect.Height;
        WayDone.PlaceAtEdge(Edge.Top, 0, rowHeight * (notch + points / GameData.Instance.TrophyRoadData.PointsPerNotch));
        PointsBar.Object.SetActive(notch < Notches.Length - 1);
        EndOfRoadText.Object.SetActive(notch == Notches.Length - 1);
        PointsBar.Show(notch, points);
    }

    private void MoveTo(int notch, float points)
    {
        ShowProgress(notch, points);
        CentreOn(notch, points);
    }

    /// <summary>The road rests a little at each notch and passes quickly between two.</summary>
    private void CentreOn(int notch, float points)
    {
        float way = Easing.Ease(Easing.EaseType.EaseInOut, points, GameData.Instance.TrophyRoadData.PointsPerNotch, 0, 1);
        RoadPosition = PositionToCentre(notch + way);
    }

    private float PositionToCentre(float notch) => (notch + 0.5f) * Notches[0].Rect.Height - ScrollView.Rect.Height / 2;
}
