using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Ui;

/// <summary>The label on a button for which there is no time to lose: it flickers between white and gold.</summary>
internal sealed class UrgentWord : Component
{
    private const double Pace = 16;

    protected override void OnUpdate()
    {
        float gold = (1 + (float)Math.Sin(Clock.Time * Pace)) / 2;
        Get<Label>()!.Color = Color.Lerp(Color.White, Palette.Coin, gold);
    }
}
