using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Data.Blueprints;

/// <summary>When a component takes over what its blueprint says.</summary>
public enum InitializeType
{
    /// <summary>When it is created.</summary>
    Awake,

    /// <summary>Before its first update.</summary>
    Start,

    /// <summary>When somebody tells it to.</summary>
    Manual,
}

/// <summary>A component that a blueprint fills.</summary>
public abstract class DataBlueprintBehaviour : Component
{
    [Designer]
    private string _blueprintName = "";

    /// <summary>A component that is alive already takes over another blueprint at once. A name that no blueprint has is refused.</summary>
    public string BlueprintName
    {
        get => _blueprintName;
        set
        {
            if (value.Length > 0 && BlueprintManager.GetBlueprint(value) is null)
            {
                Log.Error($"Blueprint \"{value}\" not found!", this);
                return;
            }
            _blueprintName = value;
            if (HasBlueprintBehaviourInitialised)
                InitialiseBlueprintBehaviour();
        }
    }

    public DataBlueprint? Blueprint => BlueprintManager.GetBlueprint(BlueprintName);

    public bool HasBlueprintBehaviourInitialised { get; private set; }

    protected virtual InitializeType InitialisationType => InitializeType.Manual;

    public virtual void InitialiseBlueprintBehaviour()
    {
        if (Blueprint is not { } blueprint)
            return;
        HasBlueprintBehaviourInitialised = true;
        blueprint.ApplyTo(this);
    }

    /// <summary>Unless that was done before: any other part of the object may be the first to need it.</summary>
    public void EnsureBlueprint()
    {
        if (!HasBlueprintBehaviourInitialised)
            InitialiseBlueprintBehaviour();
    }

    protected override void OnCreated()
    {
        if (InitialisationType == InitializeType.Awake)
            EnsureBlueprint();
    }

    protected override void OnStart()
    {
        if (InitialisationType == InitializeType.Start)
            EnsureBlueprint();
    }
}
