using System.Collections;
using System.Numerics;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Hub.Flights;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Garage;

/// <summary>
/// Celebrates an upgrade that the player has just paid: the shards rush into the ship, then its gains count up. A tap closes it at any
/// time, so that somebody with many shards doesn't wait for each of them.
/// </summary>
public sealed class ScreenShipLevelUp : ScreenBase<ScreenShipLevelUp>
{
    private const float FlashSeconds = 0.1f;
    private const float FlashSize = 0.05f;
    private const float BobHeight = 0.075f;
    private const float BobSeconds = 2;
    private const float ShardSeconds = 0.5f;
    private const float ShardDistance = 2000;
    private const float BurstSeconds = 1;
    private const int CoinsInBurst = 20;
    private const float MinTimeBetweenShardSounds = 0.1f;
    private const float TurnSeconds = 0.6f;
    private const float BoomSeconds = 0.5f;
    private const float BoomScale = 1.25f;
    private const float BoomFlashSeconds = 0.3f;
    private const float InfoSeconds = 0.5f;

    /// <summary>Seconds until the last gain has been counted.</summary>
    private const float CountSeconds = 2;

    private static readonly Color HalfLight = new(0.35f, 0.35f, 0.45f, 1);

    public ShipModelViewer ShipModelViewer = null!;
    public ScreenShipLevelUpShipInfo ShipInfo = null!;
    public SceneObject Title = null!;
    public SceneObject HexPulses = null!;

    /// <summary>Asks for the tap that closes the screen, once there is nothing more to come.</summary>
    public SceneObject TapToContinue = null!;

    /// <summary>A burst of light before the ship.</summary>
    public Graphic Flash = null!;

    /// <summary>The shapes of the ship and of its reflection in the colour of shards.</summary>
    public Image ShipFlashPicture = null!;
    public Image ShipFlashReflectionPicture = null!;

    public ActiveCopies<FlyingReward> Flights = null!;
    public RewardLook ShardLook = null!;
    public RewardLook CoinLook = null!;

    private double _lastShardSound;

    /// <summary>Brightness of the flashes. It is 1 when a shard arrives.</summary>
    private float _flash;

    /// <summary>The ship's size without a flash.</summary>
    private float _shipScale;

    private Routine? _ceremony;

    /// <summary>The player wants to see the gains at once.</summary>
    private bool _isHurried;

    /// <summary>
    /// While a lesson speaks of the gains, the first tap only brings them, and the next one closes the screen. The speaker asks for that.
    /// </summary>
    public bool IsToBeSeen { get; set; }

    protected override Action BackAction => OnContinueButton;

    public void Show(Ship ship, Action onClosed)
    {
        Prepare(ship);
        ShowPopupOverlay(this, onPopupOverlayEnd: onClosed);
    }

    public void Prepare(Ship ship)
    {
        ShipModelViewer.SetShip(ship);
        ShipInfo.SetShip(ship);
    }

    public void OnContinueButton()
    {
        if (_ceremony is null)
            return;
        if (IsToBeSeen && !ShipInfo.Object.IsActive)
            _isHurried = true;
        else
            EndFlow();
    }

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        Flights.Initialize();
        Shown += () => _ceremony = StartRoutine(Animate());
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        Reset();
        IsIntroSequenceRunning = true;
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        this.StopRoutine(ref _ceremony);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        _flash = MathF.Max(0, _flash - Clock.Delta / FlashSeconds);
        ShowFlash(ShipFlashPicture, ShipModelViewer.ShipPicture);
        ShowFlash(ShipFlashReflectionPicture, ShipModelViewer.ShipReflectionPicture);
        ShipModelViewer.Transform.LocalScale = new Vector3(_shipScale * (1 + FlashSize * _flash));
        ShipModelViewer.ShipHeight = MathF.Sin((float)(Clock.Time % BobSeconds) / BobSeconds * MathF.Tau) * BobHeight;
    }

    private void Reset()
    {
        foreach (var part in (SceneObject[])[Title, HexPulses, TapToContinue, Flash.Object, ShipInfo.Object])
            part.SetActive(false);
        ShipModelViewer.IdleRotationSpeed = ShipModelViewer.AngularVelocity = Vector2.Zero;
        Light(HalfLight);
        (_flash, _shipScale, _isHurried) = (0, 1, false);
    }

    private void ShowFlash(Image flash, Image ship) => (flash.Sprite, flash.Alpha) = (ship.Sprite, ship.Alpha * _flash * _flash);

    private void Light(Color light)
    {
        foreach (var picture in (Image[])[ShipModelViewer.ShipPicture, ShipModelViewer.ShipReflectionPicture])
            picture.Color = light.WithAlpha(picture.Alpha);
    }

    private IEnumerator Animate()
    {
        Sounds.PlayFanfare(SoundGroups.GuiFanfareShipUpgraded, hold: 4.5f);
        yield return StartRoutine(RushIn());
        Boom();
        yield return Pause(BoomSeconds);
        Tweening.Fade(ShipInfo, InOrOut.In, InfoSeconds, new() { OnComplete = ShipInfo.AnimateValueAdditions });
        yield return Wait.Seconds(CountSeconds);
        IsIntroSequenceRunning = false;
        yield return Wait.While(() => IsToBeSeen);
        TapToContinue.FlickerIn();
    }

    /// <summary>Shards fly in from all sides, faster and faster.</summary>
    private IEnumerator RushIn()
    {
        double start = Clock.Time;
        float time;
        do
        {
            time = (float)(Clock.Time - start);
            SendShard();
            yield return Wait.Seconds(Scalars.Lerp(0.2f, 0.01f, 2 * time));
        } while (time < BurstSeconds && !_isHurried);
        yield return Pause(ShardSeconds);
    }

    /// <summary>Waits, unless the player is in a hurry.</summary>
    private Wait Pause(float seconds) => Wait.Seconds(seconds).Or(() => _isHurried);

    private void SendShard()
    {
        if (FindShip(out var ship, out var outside))
            Send(ShardLook, from: outside, to: ship, ShardSeconds, FlashShip);
    }

    /// <summary>Shows that the ship earns more.</summary>
    private void BurstCoins()
    {
        for (int i = 0; i < CoinsInBurst; i++)
            if (FindShip(out var ship, out var outside))
                Send(CoinLook, from: ship, to: outside, ShardSeconds * SharedRandom.Range(1f, 2.2f));
    }

    private void Send(RewardLook look, Vector2 from, Vector2 to, float seconds, Action? onArrival = null) =>
        Flights.CreateInstance()!.Initialise(look, from, to, onArrival, InitialImpulse.None, seconds);

    /// <param name="outside">A random place around the ship.</param>
    private bool FindShip(out Vector2 ship, out Vector2 outside)
    {
        var flights = Flights.Rect;
        bool isFound = flights.ScreenToLocal(Elements.MiddleOf(ShipModelViewer.Rect), out ship);
        outside = ship + SharedRandom.OnUnitCircle * (ShardDistance / flights.LocalScale.X);
        return isFound;
    }

    private void FlashShip()
    {
        _flash = 1;
        if (Clock.Time - _lastShardSound < MinTimeBetweenShardSounds)
            return;
        _lastShardSound = Clock.Time;
        var order = new SoundOrder { Repeat = SoundRepeat.Restart | SoundRepeat.Louder | SoundRepeat.Higher };
        Sounds.Play(SoundGroups.GuiCollectShard, order);
    }

    private void Boom()
    {
        Sounds.Play(SoundGroups.VoShipUpgraded);
        Sounds.Play(SoundGroups.GuiShipUpgradedBoom);
        Flash.Object.SetActive(true);
        Tweening.TweenAlpha(Flash, 1, 0, BoomFlashSeconds, new() { OnComplete = () => Flash.Object.SetActive(false) });
        Title.FlickerIn();
        HexPulses.SetActive(true);
        BurstCoins();
        Light(Color.White);
        ShipModelViewer.IdleRotationSpeed = ShipModelViewer.DefaultIdleRotationSpeed;
        float yaw = ShipModelViewer.DefaultAngles.Y;
        ShipModelViewer.TweenAngleY(TurnSeconds, yaw, yaw + 360, Easing.EaseType.EaseOut);
        Tweening.Tween(1, BoomScale, BoomSeconds, scale => _shipScale = scale, new() { Ease = Easing.EaseType.EaseInBack, Owner = Object });
    }
}
