using System.Numerics;
using OrvikEngine;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Localisation;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors;

/// <summary>A remark that pops up over a ship for a few seconds.</summary>
public sealed class SpeechBubble : Component
{
    private const float TIME_LIFE = 4;
    private const float DIST_FROM_CAM_FOR_100_PERCENT_SCALE = 30;
    private const float Y_OFFSET_FROM_SHIP = 3;
    private const float GrowthWithDistance = 0.75f;
    private const int RemarkCount = 10;

    public Label? _txtMsg;
    public ClipPlayer? _anim;

    private ActorLogicShip? _ship;
    private float _timer;

    public void SetUpForUse(ActorLogicShip ship, bool positive)
    {
        _ship = ship;
        _timer = 0;
        int remark = SharedRandom.Range(1, RemarkCount + 1);
        if (_txtMsg)
            _txtMsg!.Text = LocalisationFacade.Instance.GetString($"SPEECHBUBBLE_{(positive ? "POS" : "NEG")}{remark:00}") ?? "";
        if (!_anim)
            return;
        _anim!.Rewind();
        _anim.Play();
    }

    protected override void OnLateUpdate()
    {
        _timer += Clock.UnscaledDelta;
        if (!_ship || _timer >= TIME_LIFE)
        {
            Finish();
            return;
        }
        if (GameCameraManager._pActiveCamera.OrNone() is not { } camera)
            return;
        Transform.Position = _ship!._pPosition + _ship._pUp * Y_OFFSET_FROM_SHIP;
        var way = Transform.Position - camera.Transform.Position;
        Transform.Rotation = Rotations.Look(way, camera.Transform.Up);
        Transform.LocalScale = new Vector3(1 + (way.Length() / DIST_FROM_CAM_FOR_100_PERCENT_SCALE - 1) * GrowthWithDistance);
    }

    private void Finish()
    {
        _ship = null;
        if (PoolHubLocal._pInstance.OrNone()?.ReturnInstance(Object.InstanceId, ePooledObjectType.SPEECH_BUBBLE) != true)
            Object.Destroy();
    }
}
