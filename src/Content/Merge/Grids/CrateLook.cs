using System.Numerics;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Merge.Grids;

/// <summary>A crate drops, is squashed as it lands and jumps up once, trembles before it opens, and bursts.</summary>
internal sealed class CrateLook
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

    private MergeCrate? _shown;

    /// <summary>Progress since the crate hit the ground, 0 to 1.</summary>
    private float _landed;

    /// <summary>Progress since the crate opened, 0 to 1.</summary>
    private float _burst = 1;

    public void Show(MergeCrate? crate, Image picture)
    {
        if (crate is null)
            ShowBurst(picture);
        else
            ShowWhole(crate, picture);
        _shown = crate;
    }

    private void ShowBurst(Image picture)
    {
        _burst = _shown is null ? Math.Min(1, _burst + Clock.UnscaledDelta / BurstSeconds) : 0;
        picture.Object.SetActive(_burst < 1);
        picture.Flash = _burst;
        picture.Alpha = 1 - _burst;
        picture.Rect.LocalScale = new Vector3(Scalars.Lerp(1, BurstScale, _burst));
    }

    private void ShowWhole(MergeCrate crate, Image picture)
    {
        if (_shown != crate)
            picture.Sprite = MergeManager.Instance!.GetCrateSprite(crate.Type);
        picture.Object.SetActive(true);
        picture.Flash = 0;
        float fallen = crate.FallProgress;
        picture.Alpha = Math.Min(1, fallen * 4);

        _landed = crate.HasLanded ? Math.Min(1, _landed + Clock.UnscaledDelta / LandSeconds) : 0;
        float height = crate.HasLanded ? JumpHeight * MathF.Sin(_landed * MathF.PI) : FallHeight * (1 - fallen * fallen);
        float squash = crate.HasLanded ? Squash * MathF.Cos(_landed * MathF.Tau) * (1 - _landed) : 0;
        float shaking = crate.HasLanded ? Math.Max(0, ShakeSeconds - crate.CrateOpenTimer) : 0;
        float strength = shaking / ShakeSeconds;
        picture.Rect.AnchoredPosition = new Vector2(0, height);
        picture.Rect.LocalScale = new Vector3(1 + squash, 1 - squash, 1);
        picture.Rect.LocalEuler = new Vector3(0, 0, MathF.Sin(shaking * ShakesPerSecond * MathF.Tau) * ShakeDegrees * strength * strength);
    }
}
