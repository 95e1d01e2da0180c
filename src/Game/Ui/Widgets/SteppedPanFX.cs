using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui;

/// <summary>Moves a surface's texture in steps.</summary>
public sealed class SteppedPanFX : Component
{
    private const float LastStepBelow = 0.6f;
    private static readonly int ShaderStepValue = ShaderProperty.Id("_ShaderStepValue");

    public float stepIncrementValue = 0.33f;

    /// <summary>In physics steps.</summary>
    public int stepIncrementInterval = 10;

    private float currentStep;
    private int currentTimer;
    private MeshRenderer? _renderer;

    protected override void OnCreated() => _renderer = Get<MeshRenderer>();

    protected override void OnPhysicsStep()
    {
        if (currentTimer < stepIncrementInterval)
        {
            currentTimer++;
            return;
        }
        currentTimer = 0;
        currentStep = currentStep < LastStepBelow ? currentStep + stepIncrementValue : 0;
        if (_renderer)
            _renderer.Overrides.SetFloat(ShaderStepValue, currentStep);
    }
}
