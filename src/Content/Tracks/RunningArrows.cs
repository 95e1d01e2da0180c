using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Tracks;

/// <summary>The boards before tight bends: a light runs through their arrows along the road.</summary>
internal sealed class RunningArrows : Component
{
    private const int Count = 4;
    private const int Size = 128;
    private const float StepsPerSecond = 9;

    private static readonly Lazy<Texture> Painted = new(Paint);
    private static readonly int Step = ShaderProperty.Id("_ShaderStepValue");

    private MeshRenderer _boards = null!;

    /// <summary>Four arrows that point to the right; they repeat.</summary>
    public static Texture Texture => Painted.Value;

    protected override void OnCreated() => _boards = Get<MeshRenderer>()!;

    protected override void OnUpdate() => _boards.Overrides.SetFloat(Step, 1 - (int)(Clock.Time * StepsPerSecond % Count) / (float)Count);

    /// <summary>The last arrow is lit, and those before it have been.</summary>
    private static Texture Paint()
    {
        var canvas = new Canvas(Size * Count, Size);
        canvas.Fill(
            static (x, y) =>
            {
                int place = x + Math.Abs(y - Size / 2);
                if (place % Size >= Size / 2)
                    return Color.Hex(0x14181F);
                float light = MathF.Pow(0.45f, Count - 1 - place / Size % Count);
                return MeshBuilder.Glowing(Color.Lerp(Color.Hex(0x6A4310), Pal.Amber, light), 0.1f + 0.9f * light);
            }
        );
        return canvas.ToSurface("running arrows", isTiled: true);
    }
}
