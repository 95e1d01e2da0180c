using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Data.Blueprints;

/// <summary>A component that gets its values from a blueprint.</summary>
public abstract class BlueprintComponent : Component
{
    /// <summary>Setting it gives the component the blueprint's values at once. A name that no blueprint has is refused.</summary>
    public string BlueprintName
    {
        get;
        set
        {
            if (value.Length > 0 && BlueprintLibrary.GetBlueprint(value) is null)
            {
                Log.Error($"Blueprint \"{value}\" not found!", this);
                return;
            }
            field = value;
            InitialiseBlueprintBehaviour();
        }
    } = "";

    public DataBlueprint? Blueprint
    {
        get => BlueprintLibrary.GetBlueprint(BlueprintName);
        set => BlueprintName = value?.Name ?? "";
    }

    public bool HasBlueprintBehaviourInitialised { get; private set; }

    /// <summary>When the component gets the blueprint's values.</summary>
    protected virtual InitializeType InitialisationType => InitializeType.Manual;

    public virtual void InitialiseBlueprintBehaviour()
    {
        if (Blueprint is not { } blueprint)
            return;
        HasBlueprintBehaviourInitialised = true;
        blueprint.ApplyTo(this);
    }

    /// <summary>
    /// Applies the blueprint unless that was done before. To be called by every part of the object that may be the first to need
    /// its values.
    /// </summary>
    public void EnsureBlueprint()
    {
        if (!HasBlueprintBehaviourInitialised)
            InitialiseBlueprintBehaviour();
    }

    protected override void OnCreated()
    {
        if (InitialisationType == InitializeType.Creation)
            EnsureBlueprint();
    }

    protected override void OnStart()
    {
        if (InitialisationType == InitializeType.Start)
            EnsureBlueprint();
    }
}
