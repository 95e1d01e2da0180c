using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Merge.Grids;

/// <summary>
/// A crate drops with a trail of light, is squashed as it lands, where it raises dust, and jumps up once, trembles before it opens,
/// and bursts.
/// </summary>
internal sealed class CrateLook : Component
{
    private const float FallHeight = 300;
    private const float LandSeconds = 0.35f;
    private const float JumpHeight = 26;
    private const float Squash = 0.3f;
    private const float ShakeSeconds = 0.75f;
    private const float ShakesPerSecond = 12;
    private const float ShakeDegrees = 10;
    private const float BurstSeconds = 0.16f;
    private const float BurstScale = 1.7f;

    private const float DustSeconds = 0.4f;

    /// <summary>Height of the dust's ring, which lies on the ground, compared with its width.</summary>
    private const float DustHeight = 0.35f;

    /// <summary>How far the middle of the trail is above that of the crate.</summary>
    private const float TrailHeight = 104;

    public Image Picture = null!;
    public InterfaceRect Trail = null!;
    public Shape Dust = null!;

    private MergeCrate? _shown;

    /// <summary>Progress since the crate hit the ground, 0 to 1.</summary>
    private float _landed;

    /// <summary>How far the dust has spread, 0 to 1.</summary>
    private float _dust = 1;

    /// <summary>Progress since the crate opened, 0 to 1.</summary>
    private float _burst = 1;

    public void Show(MergeCrate? crate)
    {
        if (crate is null)
            ShowBurst();
        else
            ShowWhole(crate);
        ShowDust(crate);
        _shown = crate;
    }

    private void ShowDust(MergeCrate? crate)
    {
        _dust = crate is { IsLanding: false } ? 0 : Math.Min(1, _dust + Clock.UnscaledDelta / DustSeconds);
        bool isSeen = _dust is > 0 and < 1;
        Dust.Object.SetActive(isSeen);
        if (!isSeen)
            return;
        Dust.Alpha = 1 - _dust;
        float width = 0.6f + 0.7f * Motion.OutCubic(_dust);
        Dust.Rect.LocalScale = new Vector3(width, width * DustHeight, 1);
    }

    private void ShowBurst()
    {
        Trail.Object.SetActive(false);
        _burst = _shown is null ? Math.Min(1, _burst + Clock.UnscaledDelta / BurstSeconds) : 0;
        Picture.Object.SetActive(_burst < 1);
        Picture.Flash = _burst;
        Picture.Alpha = 1 - _burst;
        Picture.Rect.LocalScale = new Vector3(Scalars.Lerp(1, BurstScale, _burst));
    }

    private void ShowWhole(MergeCrate crate)
    {
        if (_shown != crate)
            Picture.Sprite = MergeBoard.Instance!.GetCrateSprite(crate.Type);
        Picture.Object.SetActive(true);
        Picture.Flash = 0;
        float fallen = crate.FallProgress;
        Picture.Alpha = Math.Min(1, fallen * 4);

        _landed = crate.HasLanded ? Math.Min(1, _landed + Clock.UnscaledDelta / LandSeconds) : 0;
        float height = crate.HasLanded ? JumpHeight * MathF.Sin(_landed * MathF.PI) : FallHeight * (1 - fallen * fallen);
        float squash = crate.HasLanded ? Squash * MathF.Cos(_landed * MathF.Tau) * (1 - _landed) : 0;
        float shaking = crate.HasLanded ? Math.Max(0, ShakeSeconds - crate.CrateOpenTimer) : 0;
        float strength = shaking / ShakeSeconds;
        Picture.Rect.AnchoredPosition = new Vector2(0, height);
        Trail.Object.SetActive(!crate.HasLanded);
        Trail.SetAlpha(MathF.Sin(fallen * MathF.PI));
        Trail.AnchoredPosition = new Vector2(0, height + TrailHeight);
        Picture.Rect.LocalScale = new Vector3(1 + squash, 1 - squash, 1);
        Picture.Rect.LocalEuler = new Vector3(0, 0, MathF.Sin(shaking * ShakesPerSecond * MathF.Tau) * ShakeDegrees * strength * strength);
    }
}
