using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Moves a surface's texture in steps.</summary>
public sealed class SteppedPanFX : Component
{
    private const float LastStepBelow = 0.6f;

    /// <summary>Length of a step, as a share of the texture's width. Below 0 the texture moves the other way.</summary>
    public float StepIncrementValue = 0.33f;

    /// <summary>Time between two steps, in physics steps.</summary>
    public int StepIncrementInterval = 10;

    private float _currentStep;
    private int _currentTimer;
    private MeshRenderer? _renderer;

    protected override void OnCreated() => _renderer = Get<MeshRenderer>();

    protected override void OnPhysicsStep()
    {
        if (_currentTimer < StepIncrementInterval)
        {
            _currentTimer++;
            return;
        }
        _currentTimer = 0;
        _currentStep = Math.Abs(_currentStep) < LastStepBelow ? _currentStep + StepIncrementValue : 0;
        _renderer.OrNone()?.Overrides.SetFloat(ShaderProperty.TextureStep, _currentStep);
    }
}
