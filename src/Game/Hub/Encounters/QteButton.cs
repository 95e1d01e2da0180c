using System.Numerics;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Encounters;

/// <summary>
/// The player's shot in a duel. The button stands over the attacker, and a marker runs around it; the better the moment of
/// the press, the more coins. It runs on real time: the duel's slow motion doesn't slow it.
/// </summary>
public sealed class QteButton : Component
{
    private const float IntroSeconds = 0.5f;
    private const float OutroSeconds = 2;
    private const float VolumeOfTheRest = Shares.Half;
    private const int MostCoins = 60;

    /// <summary>Who moves through the grid by keys presses on for so long before noticing the marker. No good moment comes earlier.</summary>
    private const float SecondsToNotice = 1;

    /// <summary>Height above the attacker at which the button is placed, in units of the track.</summary>
    private const float TargetWorldPositionOffsetY = 2;

    /// <summary>The button is moved up by this share of its height, so that it doesn't hide the ship.</summary>
    private const float Lift = 0.65f;

    public ThumbButton FireButton = null!;

    /// <summary>Has the focus until the player has fired, so that the confirm key fires and opens nothing else.</summary>
    public FocusSpot KeySpot = null!;

    /// <summary>All that is seen of the button. It is gone as soon as the player has fired.</summary>
    public SceneObject Face = null!;

    /// <summary>Bursts from the button when the player fires.</summary>
    public Graphic Burst = null!;
    public Color BurstColorGreat;
    public Image IconPicture = null!;
    public QteGauge Gauge = null!;

    /// <summary>The words for each <see cref="Accuracy"/>.</summary>
    public SceneObject[] Results = [];
    public SceneObject Missed = null!;

    /// <summary>Darkens the merge grid.</summary>
    public SceneObject GridShade = null!;

    /// <summary>Has the clips "In", "Out" when the time is over, and "Hit" after a shot.</summary>
    public ClipPlayer Movement = null!;

    /// <summary>The area that the button doesn't leave.</summary>
    public InterfaceRect ButtonArea = null!;

    /// <summary>The marker stops in the best moment, for a player who learns it.</summary>
    public bool StopsInBestMoment;

    private State _state;
    private float _stateTime;
    private Range _great;
    private Range _perfect;

    /// <summary>Null before the marker's first frame.</summary>
    private Accuracy? _lastAccuracy;
    private readonly Hush _hush = new();

    public static event Action? DuelBegun;

    /// <summary>Gets how well the player has timed the shot, or null if none came from the button.</summary>
    public static event Action<Accuracy?>? DuelEnded;

    public enum Accuracy
    {
        Ok,
        Great,
        Perfect,
    }

    private enum State
    {
        Idle,
        Intro,
        Running,
        Outro,
    }

    /// <summary>The marker is moving, and a press counts.</summary>
    public bool IsRunning => _state == State.Running;

    public Accuracy CurrentAccuracy =>
        _perfect.Contains(_stateTime) ? Accuracy.Perfect
        : _great.Contains(_stateTime) ? Accuracy.Great
        : Accuracy.Ok;

    public void OnFireButton()
    {
        if (_state != State.Running || Duel.Instance is not { IsReadyForInput: true } duel)
            return;
        if (Focus.IsUsing && _stateTime < SecondsToNotice)
            return;
        var accuracy = CurrentAccuracy;
        duel.Fire();
        Sounds.Play(SoundGroups.QteButtonPress);
        Sounds.Play(SoundGroups.GuiClaimReward);
        Pay(accuracy);
        for (int i = 0; i < Results.Length; i++)
            Results[i].SetActive(i == (int)accuracy);
        Face.SetActive(false);
        Burst.Color = accuracy == Accuracy.Ok ? Color.White : BurstColorGreat;
        Burst.Object.SetActive(true);
        Leave("Hit");
        DuelEnded.Raise(accuracy);
    }

    /// <summary>Draws the good moments. They stay the same for all duels until the hub opens again, so that practice pays.</summary>
    protected override void OnEnabled()
    {
        Stop();
        var table = GameData.Instance;
        float centre = table.GetRandomQteSweetSpotCentre();
        _great = Around(centre, table.GetQteSweetSpotRangeGreat(PilotProgress.PlayerLevel));
        _perfect = Around(centre, table.QteSweetSpotRangePerfect);
        Gauge.SetSweetSpots(_great, _perfect, table.QteDuration);

        static Range Around(float centre, float width) => new(centre - width / 2, centre + width / 2);
    }

    protected override void OnDisabled() => Stop();

    protected override void OnUpdate()
    {
        var duel = Duel.Instance;
        if (!IsRunning || duel is not { IsHeld: true })
            _stateTime += Clock.UnscaledDelta;
        // Where frames take long, the best moment could be over between two of them.
        if (IsRunning && StopsInBestMoment)
            _stateTime = MathF.Min(_stateTime, _perfect.Centre);
        // Another duel may begin as soon as one is over.
        bool isOver = duel is not { IsActive: true } || (_state is State.Intro or State.Running && !duel.IsReadyForInput);
        if (_state != State.Idle && isOver)
            Stop();
        else if (_state == State.Idle && duel is { IsReadyForInput: true })
            Appear(duel);
        else if (_state == State.Intro && _stateTime > IntroSeconds)
            SwitchTo(State.Running);
        else if (_state == State.Running)
            Run(duel!);
        else if (_state == State.Outro && _stateTime > OutroSeconds)
            Stop();
    }

    protected override void OnBeforeDraw()
    {
        if (_state is not (State.Intro or State.Running) || SceneCameras.ActiveCamera.OrNone() is not { } camera)
            return;
        if (Duel.Instance?.Attacker is not { } attacker)
            return;
        var place = camera.WorldToScreen(attacker.TargetTrans.Position + attacker.TargetTrans.Up * TargetWorldPositionOffsetY);
        if (place.Z <= 0 || !ButtonArea.ScreenToLocal(new Vector2(place.X, place.Y), out var local))
            return;
        local.Y += FireButton.Rect.Height * Lift;
        var area = ButtonArea.Area;
        FireButton.Rect.LocalPosition = new Vector3(Vector2.Clamp(local, area.Min, area.Max), 0);
    }

    private void Appear(Duel duel)
    {
        // The button follows its ship over all of the track.
        ScreenMainUI.Instance?.DailyGoalsDrawer.Shut();
        Gauge.SetTime(0);
        Gauge.SetFrameColor(isGreat: false);
        IconPicture.Sprite = WeaponBase.GetPicture(duel.Weapon);
        FireButton.Object.SetActive(true);
        KeySpot.IsEnabled = true;
        Focus.Offer(KeySpot);
        Face.SetActive(true);
        GridShade.SetActive(true);
        Movement.Play("In");
        Sounds.Play(SoundGroups.QteAppear);
        _hush.Begin(crossfade: 0.2f, VolumeOfTheRest);
        SwitchTo(State.Intro);
        DuelBegun.Raise();
    }

    private void Run(Duel duel)
    {
        float duration = GameData.Instance.QteDuration;
        Gauge.SetTime(_stateTime / duration);
        Gauge.SetFrameColor(CurrentAccuracy > Accuracy.Ok);
        if (CurrentAccuracy > _lastAccuracy)
            Haptics.DoHaptic(HapticType.LightImpact);
        _lastAccuracy = CurrentAccuracy;
        if (_stateTime < duration)
            return;
        duel.FinishUp();
        Missed.SetActive(true);
        Leave("Out");
        DuelEnded.Raise(null);
    }

    /// <summary>Pays some seconds' worth of what all the player's ships on this track earn.</summary>
    private void Pay(Accuracy accuracy)
    {
        var table = GameData.Instance;
        int seconds = accuracy switch
        {
            Accuracy.Perfect => table.QteRewardSecondsOfEarningsPerfect,
            Accuracy.Great => table.QteRewardSecondsOfEarningsGreat,
            Accuracy.Ok => table.QteRewardSecondsOfEarningsOk,
        };
        Rewards.Give(
            RewardKind.Coins,
            seconds * Earnings.GetEarningsPerSecond(MergeBoard.Instance!.CurrentlyLoadedGrid, includeNotInPlay: true),
            RewardSource.QTE,
            Elements.MiddleOf(FireButton.Rect),
            icons: Math.Min(seconds, MostCoins),
            iconsHeard: 0
        );
    }

    private void Leave(string clip)
    {
        KeySpot.IsEnabled = false;
        Movement.Play(clip);
        _hush.End(crossfade: 0.5f);
        SwitchTo(State.Outro);
    }

    private void Stop()
    {
        if (_state is State.Intro or State.Running)
            DuelEnded.Raise(null);
        FireButton.Object.SetActive(false);
        Burst.Object.SetActive(false);
        GridShade.SetActive(false);
        foreach (var result in (SceneObject[])[.. Results, Missed])
            result.SetActive(false);
        _hush.End();
        SwitchTo(State.Idle);
    }

    private void SwitchTo(State state) => (_state, _stateTime, _lastAccuracy) = (state, 0, null);
}
